import { PictureView } from 'kovan-icon/PictureView';
import { getSize } from 'kovan-style/style';

const tag = (text: string, width: number) => () => (
  <PictureView
    picture={{ text, color: '#fff', fill: '#423E3C', radius: 4 }}
    style={{ width: getSize(width), height: getSize(28) }}
  />
);

export const TagAI = tag('AI', 51);
export const Tag24hour = tag('24小时', 95);
export const TagUnattended = tag('无人值守', 86);
export const TagActionRegcore = tag('动作识别', 86);
export const TagAIService = tag('智能服务', 86);
