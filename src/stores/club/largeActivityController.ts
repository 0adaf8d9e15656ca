import { confirm } from 'kovan-state/alerts';
import type { RecordForm } from 'kovan-state/RecordForm';
import { now } from 'kovan-util/clock';
import type { Rule } from 'kovan-util/validate';
import { ClubController } from './ClubController';
import { clubService } from './clubService';

export interface BulletinForm {
  title: string;
  /** Time until which the club shows the bulletin. */
  endTime: string;
  content: string;
}

const maxTitleLength = 40;

export const bulletinRules: readonly Rule<BulletinForm>[] = [
  { field: 'title', test: 'required', message: '请输入活动主题' },
  { field: 'endTime', test: 'required', message: '请输入公告时间' },
  { field: 'content', test: 'required', message: '请输入活动内容' },
  {
    field: 'title',
    test: (title: string) => title.length <= maxTitleLength,
    message: `活动主题最大长度为${maxTitleLength}字哦`,
  },
  {
    field: 'endTime',
    test: (time: string) => !now().isAfter(time),
    message: '活动开始时间必须大于当前时间',
  },
];

/** Publishes and deletes the bulletin about a large activity. A club has one at a time. */
export class LargeActivityController extends ClubController {
  /**
   * Publishes the bulletin, then opens the club's home page. The form has to be valid. Resolves to false if
   * the manager cancels.
   */
  async onAddActivity(form: RecordForm<BulletinForm>): Promise<boolean> {
    const { club } = this.rootStore;
    const { title, endTime: endtime, content } = form.data;
    if (!(await confirm({ title: '您确定发布内容？', confirmText: '确定并发布' }))) return false;
    await this.changeClub('addBulletin', {
      send: () => clubService.postAddLargeActivity({ title, endtime, content }),
      // Mark the form as saved here and not in `send`: `onSuccess` also runs if the request turns out to have
      // succeeded after its response was lost.
      onSuccess: () => form.saving(Promise.resolve()),
      successText: '大型活动发布成功~',
      repeatGuard: {
        key: `bulletin ${club.id}`,
        action: '发布',
        shownIn: '俱乐部的大型活动',
        readBefore: async () => (await clubService.getLatestLargeActivity()).data?.id ?? 0,
        async findExisting(previousId) {
          const reply = await clubService.getLatestLargeActivity();
          const isNew = previousId !== undefined && reply.data?.id !== previousId;
          return isNew && reply.data?.title === title ? reply : undefined;
        },
      },
    });
    await club.chatControllerInstance.goChatIndexPage();
    return true;
  }

  /** Deletes the current bulletin. Resolves to false if the manager cancels. */
  async onDeleteActivity(id: number | string, reload: () => unknown): Promise<boolean> {
    if (!(await confirm({ title: '确定删除大型活动？', danger: true }))) return false;
    await this.changeClub('deleteBulletin', {
      send: () => clubService.postDelLargeActivity({ id }),
      successText: '删除成功~',
      reload,
    });
    return true;
  }
}
