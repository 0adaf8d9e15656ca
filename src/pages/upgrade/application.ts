import { isTouched, itemState, type ProjectItem } from '@/stores/upgrade/upgradeItems';

interface Application {
  /** The plan and operation example, which the manager reads first. */
  example: ProjectItem;
  papers: ProjectItem;
  video: ProjectItem;
  /** The pictures of the papers as the screen holds them. */
  files: string[];
}

export const filesOf = ({ user_content }: ProjectItem) => user_content?.split(',').filter(Boolean) ?? [];

export const isChanged = (papers: ProjectItem, files: string[]) =>
  files.join() !== (papers.user_content ?? '');

interface NextStep {
  text: string;
  /** Keeps the manager from it. */
  missing?: string | false;
  isWaiting?: boolean;
  /** Everything has passed: on to the site survey. */
  isPassed?: boolean;
}

/** What the application's button does, and what is missing until it does. */
export function nextStep({ example, papers, video, files }: Application): NextStep {
  const state = itemState(papers);
  const signing = itemState(video);
  const text = '提交';
  if (state === 'submitted' || (state === 'passed' && signing === 'submitted'))
    return { text: '已提交，等待审核', isWaiting: true };
  if (state === 'passed') {
    if (signing === 'passed') return { text: '审核通过，下一步', isPassed: true };
    return { text, missing: signing === 'rejected' ? '请重新视频签约' : '请完成视频签约' };
  }
  const missing =
    (!isTouched(example) && '请先确认运营示例') ||
    (!files.length && '请上传协议和证明') ||
    (state === 'rejected' && !isChanged(papers, files) && '请修改后再提交') ||
    (!isTouched(video) && '请完成视频签约');
  return { text, missing };
}
