import { rowsOf } from 'kovan-component/list/PagedList';
import { hasModal } from 'kovan-component/overlay';
import { confirm } from 'kovan-state/alerts';
import type { RootStore } from 'kovan-state/rootStore';
import { toasts } from 'kovan-state/toast';
import { Failure, ignoreFailure } from 'kovan-util/failure';
import { observable, when } from 'mobx';
import { timers } from '../core/timers';
import { activityService } from './activityService';
import { ifSameClub, isClubLost } from './context';
import { activityNotice } from './dialogTexts';
import { refreshClubs } from './events';
import type { ActivityAlert, ActivityDialogEntry } from './types';

const popUpDelay = 800;
const refreshInterval = 20_000;
const importTipKey = 'firstEnterClubMemberTipCount';

/**
 * A visit to a club's home page. Shows what is new, one pop-up at a time, and keeps the club's record up to
 * date.
 */
export class ClubVisit {
  @observable accessor isOver = false;
  /** True while the manager is typing or speaking in the chat, when no pop-up may open. */
  @observable accessor isBusy = false;

  constructor(private readonly root: RootStore) {}

  begin() {
    ignoreFailure(this.#showNotices());
    ignoreFailure(this.#pollClub());
  }

  /**
   * Ends the visit and reloads the counts of unread messages. `read` resolves once the messaging service
   * knows which messages were read: before that, the counts would still include them.
   */
  async end(read?: Promise<unknown>) {
    const { club, home, user } = this.root;
    this.isOver = true;
    club.activityControllerInstance.closeScore();
    await read;
    if (!user.isLogin()) return;
    refreshClubs();
    ignoreFailure(home.fetchClubUnreadCount());
  }

  /**
   * Reloads the club's record regularly. Leaves the club's home page if the club was closed or the manager
   * may no longer run it.
   */
  async #pollClub() {
    const { nav, club } = this.root;
    const manager = club.clubInfoManagerControllerInstance;
    for (;;) {
      await timers.pause(refreshInterval);
      if (this.isOver) return;
      try {
        await manager.getClubDetail();
      } catch (cause) {
        if (!isClubLost(cause)) continue;
        // Don't interrupt the manager on a screen above the home page: wait until it has closed.
        await when(() => this.isOver || nav.isTopRouter('ChatIndexPage'));
        if (!this.isOver) manager.onClubLost(Failure.from(cause).message);
        return;
      }
    }
  }

  async #showNotices() {
    const { activityControllerInstance: activities } = this.root.club;
    const request = ignoreFailure(ifSameClub(activityService.getActivityAlertsCheck()));
    await this.#showImportNotice();
    const entries: ActivityDialogEntry[] = rowsOf((await request)?.data);
    for (const { activity_fail, activity_pay, score } of entries) {
      for (const notice of [activity_fail, activity_pay]) {
        if (notice?.title && notice.content) await this.#showWhenFree(() => this.#showActivityNotice(notice));
      }
      if (score?.activity_id) await this.#showWhenFree(() => activities.askForScore(score));
    }
  }

  /**
   * Shows a pop-up once the club's home page has been free for a moment: on top, with no dialog or sheet
   * open and nobody typing.
   */
  async #showWhenFree(show: () => Promise<unknown>) {
    const { nav } = this.root;
    // Wait for a blocking loading toast too: a tap may be opening another screen, which would close the
    // pop-up.
    const isBlocked = () => hasModal() || this.isBusy || toasts.loading?.isBlocking;
    const isFree = () => this.isOver || (nav.isTopRouter('ChatIndexPage') && !isBlocked());
    do {
      await when(isFree);
      await timers.pause(popUpDelay);
    } while (!isFree());
    if (this.isOver) throw new Failure('', { stale: true });
    await show();
  }

  /** Tells the manager, once per venue, that the venue's players were added to its default club. */
  async #showImportNotice() {
    const { club, stadium, nav } = this.root;
    if (Number(club.info.is_default) !== 1) return;
    if (await ifSameClub(stadium.getCacheWithStadiumId(importTipKey, 0))) return;
    await this.#showWhenFree(async () => {
      stadium.setCacheWithStadiumId(importTipKey, 1);
      const opensMembers = await confirm({
        title: '俱乐部成员',
        contentText: `已为您自动导入场馆用户${club.info.member_count ?? 0}人，为精选活跃用户或按用户注册时间排序，如有需要您现在可以进行删减或增加`,
        confirmText: '管理用户',
      });
      if (opensMembers) nav.navigate('MemberManagerPage');
    });
  }

  async #showActivityNotice(notice: ActivityAlert) {
    const { alert, club } = this.root;
    const { activity_id: id } = notice;
    const onSeen = () =>
      id && ignoreFailure(activityService.postUpdateActivityStatus(id).catch(alert.rejectWith));
    const opensActivity = await confirm({
      ...activityNotice(notice),
      confirmText: '查看详情',
      cancelText: '关闭',
      cancelCallback: onSeen,
    });
    if (!opensActivity) return;
    if (!id) return alert.toast('网络异常，请稍后再试');
    onSeen();
    club.activityControllerInstance.goActivityDetailPage(id);
  }
}
