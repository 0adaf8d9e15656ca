import { Base } from 'kovan-state/Base';
import { now } from 'kovan-util/clock';
import type { Rule } from 'kovan-util/validate';
import { clubService } from './clubService';
import { inClub } from './context';

export interface BulletinForm {
  title: string;
  /** Until then the club shows it. */
  endTime: string;
  content: string;
}

const longestTitle = 40;

export const bulletinRules: readonly Rule<BulletinForm>[] = [
  { field: 'title', test: 'required', message: '请输入活动主题' },
  { field: 'endTime', test: 'required', message: '请输入公告时间' },
  { field: 'content', test: 'required', message: '请输入活动内容' },
  {
    field: 'title',
    test: (title: string) => title.length <= longestTitle,
    message: `活动主题最大长度为${longestTitle}字哦`,
  },
  {
    field: 'endTime',
    test: (time: string) => !now().isAfter(time),
    message: '活动开始时间必须大于当前时间',
  },
];

/** The bulletin about a large activity: a club has one at a time. */
export class LargeActivityController extends Base {
  /** Publishes a form that keeps the rules, and leads to the club's home, which shows it. Answers no when given up. */
  async onAddActivity({ title, endTime: endtime, content }: BulletinForm) {
    const { alert, club } = this.rootStore;
    if (!(await alert.tapConfirmBase({ title: '您确定发布内容？', confirmText: '确定并发布' }))) return false;
    await this.fetchWith('changeBulletin', {
      message: '正在处理中',
      callback: async () => {
        await inClub(clubService.postAddLargeActivity({ title, endtime, content })).catch(this.rejectWith);
        this.toast('大型活动发布成功~');
      },
    });
    await club.chatControllerInstance.goChatIndexPage();
    return true;
  }

  /** Deletes the current one. Its page is left to whoever asks. */
  async onDeleteActivity(id: number | string) {
    const { alert, club } = this.rootStore;
    if (!(await alert.tapConfirmBase({ title: '确定删除大型活动？', danger: true }))) return false;
    await this.fetchWith('changeBulletin', {
      message: '正在处理中',
      callback: async () => {
        await inClub(clubService.postDelLargeActivity({ id })).catch(this.rejectWith);
        this.toast('删除成功~');
        await club.clubInfoManagerControllerInstance.getClubDetail().catch(() => {});
      },
    });
    return true;
  }
}
