import { Column } from 'kovan-component/layout';
import { EmptyView, TipText } from 'kovan-component/tips';
import { NotAIVenueTip } from '@/components/robot/NotAIVenueTip';

export const Tips = () => (
  <Column>
    <Column height={500} color="black">
      <EmptyView showIcon />
    </Column>
    <Column height={500}>
      <NotAIVenueTip showIcon textColor="black" />
    </Column>
    <Column height={500}>
      <NotAIVenueTip custom text="找不到符合结果" textColor="black" />
    </Column>
    <TipText text="加载中..." height={80} />
  </Column>
);
