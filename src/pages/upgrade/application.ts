import { isTouched, itemState, type ProjectItem } from '@/stores/upgrade/upgradeItems';

interface Application {
  /** The example of how the equipment is installed and operated, which the manager has to read first. */
  example: ProjectItem;
  documents: ProjectItem;
  video: ProjectItem;
  /** Storage paths of the documents' images, as shown on the screen. */
  files: string[];
}

export const filesOf = ({ user_content }: ProjectItem) => user_content?.split(',').filter(Boolean) ?? [];

export const isChanged = (documents: ProjectItem, files: string[]) =>
  files.join() !== (documents.user_content ?? '');

interface SubmitButtonState {
  text: string;
  /** What is missing before the button can be used. */
  missing?: string | false;
  isWaiting?: boolean;
  /** Whether everything has passed the review. The button then leads to the site survey. */
  isPassed?: boolean;
}

/** Returns the label and state of the button with which the venue applies for the equipment. */
export function submitButtonState({ example, documents, video, files }: Application): SubmitButtonState {
  const state = itemState(documents);
  const videoState = itemState(video);
  const text = '提交';
  if (state === 'submitted' || (state === 'passed' && videoState === 'submitted'))
    return { text: '已提交，等待审核', isWaiting: true };
  if (state === 'passed') {
    if (videoState === 'passed') return { text: '审核通过，下一步', isPassed: true };
    return { text, missing: videoState === 'rejected' ? '请重新视频签约' : '请完成视频签约' };
  }
  const missing =
    (!isTouched(example) && '请先确认运营示例') ||
    (!files.length && '请上传协议和证明') ||
    (state === 'rejected' && !isChanged(documents, files) && '请修改后再提交') ||
    (!isTouched(video) && '请完成视频签约');
  return { text, missing };
}
