import { confirm } from 'kovan-state/alerts';
import type { RecordForm } from 'kovan-state/RecordForm';
import { now } from 'kovan-util/clock';
import type { Rule } from 'kovan-util/validate';
import { ClubController } from './ClubController';
import { clubService } from './clubService';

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
export class LargeActivityController extends ClubController {
  /** Publishes a form that keeps the rules, and leads to the club's home. Answers no when the manager thinks again. */
  async onAddActivity(form: RecordForm<BulletinForm>): Promise<boolean> {
    const { club } = this.rootStore;
    const { title, endTime: endtime, content } = form.data;
    if (!(await confirm({ title: '您确定发布内容？', confirmText: '确定并发布' }))) return false;
    await this.changeClub('addBulletin', {
      send: () => clubService.postAddLargeActivity({ title, endtime, content }),
      // Also where that was only found out after a lost answer.
      after: () => form.saving(Promise.resolve()),
      done: '大型活动发布成功~',
      once: {
        of: `bulletin ${club.id}`,
        act: '发布',
        records: '俱乐部的大型活动',
        earlier: async () => (await clubService.getLatestLargeActivity()).data?.id ?? 0,
        async found(earlier) {
          const reply = await clubService.getLatestLargeActivity();
          const isNew = earlier !== undefined && reply.data?.id !== earlier;
          return isNew && reply.data?.title === title ? reply : undefined;
        },
      },
    });
    await club.chatControllerInstance.goChatIndexPage();
    return true;
  }

  /** Deletes the current one. Answers no when the manager thinks again. */
  async onDeleteActivity(id: number | string, reload: () => unknown): Promise<boolean> {
    if (!(await confirm({ title: '确定删除大型活动？', danger: true }))) return false;
    await this.changeClub('deleteBulletin', {
      send: () => clubService.postDelLargeActivity({ id }),
      done: '删除成功~',
      reload,
    });
    return true;
  }
}
