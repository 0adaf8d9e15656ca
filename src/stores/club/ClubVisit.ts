import { rowsOf } from 'kovan-component/list/PagedList';
import { hasModal } from 'kovan-component/overlay';
import { confirm } from 'kovan-state/alerts';
import type { RootStore } from 'kovan-state/rootStore';
import { toasts } from 'kovan-state/toast';
import { Failure, quietly } from 'kovan-util/failure';
import { observable, when } from 'mobx';
import { timers } from '../core/timers';
import { activityService } from './activityService';
import { inClub, isLost } from './context';
import { noticeOf } from './dialogTexts';
import { refreshClubs } from './events';
import type { ActivityAlert, ActivityDialogEntry } from './types';

const popUpPause = 800;
const refreshPause = 20_000;
const importTipKey = 'firstEnterClubMemberTipCount';

/** One stay in the home of a club: what it has to tell, one pop-up at a time, and its record, kept up to date. */
export class ClubVisit {
  @observable accessor isOver = false;
  /** The manager writes or speaks in the chat: nothing may come under his fingers. */
  @observable accessor isBusy = false;

  constructor(private readonly root: RootStore) {}

  begin() {
    quietly(this.#tell());
    quietly(this.#follow());
  }

  /** What the manager has read counts as news until the messaging service has heard of it: `read` ends then. */
  async end(read?: Promise<unknown>) {
    const { club, home, user } = this.root;
    this.isOver = true;
    club.activityControllerInstance.closeScore();
    await read;
    if (!user.isLogin()) return;
    refreshClubs();
    quietly(home.fetchClubUnreadCount());
  }

  /** Once the club is lost, this leads out of it. */
  async #follow() {
    const { nav, club } = this.root;
    const manager = club.clubInfoManagerControllerInstance;
    for (;;) {
      await timers.pause(refreshPause);
      if (this.isOver) return;
      try {
        await manager.getClubDetail();
      } catch (cause) {
        if (!isLost(cause)) continue;
        // What has been opened above the home is left to the manager.
        await when(() => this.isOver || nav.isTopRouter('ChatIndexPage'));
        if (!this.isOver) manager.onClubLost(Failure.from(cause).message);
        return;
      }
    }
  }

  async #tell() {
    const { activityControllerInstance: activities } = this.root.club;
    const asked = quietly(inClub(activityService.getActivityAlertsCheck()));
    await this.#tellOfImport();
    const entries: ActivityDialogEntry[] = rowsOf((await asked)?.data);
    for (const { activity_fail, activity_pay, score } of entries) {
      for (const notice of [activity_fail, activity_pay]) {
        if (notice?.title && notice.content) await this.#next(() => this.#tellOf(notice));
      }
      if (score?.activity_id) await this.#next(() => activities.askForScore(score));
    }
  }

  /** Shows a pop-up a moment after the home lies open: on top, without a dialog or a sheet, and nobody writes. */
  async #next(show: () => Promise<unknown>) {
    const { nav } = this.root;
    // A tap may be on its way to another screen, which would take the pop-up along.
    const isTaken = () => hasModal() || this.isBusy || toasts.loading?.isBlocking;
    const isFree = () => this.isOver || (nav.isTopRouter('ChatIndexPage') && !isTaken());
    do {
      await when(isFree);
      await timers.pause(popUpPause);
    } while (!isFree());
    if (this.isOver) throw new Failure('', { stale: true });
    await show();
  }

  /** Once for each venue: its players are in its own club already. */
  async #tellOfImport() {
    const { club, stadium, nav } = this.root;
    if (Number(club.info.is_default) !== 1) return;
    if (await inClub(stadium.getCacheWithStadiumId(importTipKey, 0))) return;
    await this.#next(async () => {
      stadium.setCacheWithStadiumId(importTipKey, 1);
      const manages = await confirm({
        title: '俱乐部成员',
        contentText: `已为您自动导入场馆用户${club.info.member_count ?? 0}人，为精选活跃用户或按用户注册时间排序，如有需要您现在可以进行删减或增加`,
        confirmText: '管理用户',
      });
      if (manages) nav.navigate('MemberManagerPage');
    });
  }

  async #tellOf(notice: ActivityAlert) {
    const { alert, club } = this.root;
    const { activity_id: id } = notice;
    const onSeen = () => id && quietly(activityService.postUpdateActivityStatus(id).catch(alert.rejectWith));
    const opens = await confirm({
      ...noticeOf(notice),
      confirmText: '查看详情',
      cancelText: '关闭',
      cancelCallback: onSeen,
    });
    if (!opens) return;
    if (!id) return alert.toast('网络异常，请稍后再试');
    onSeen();
    club.activityControllerInstance.goActivityDetailPage(id);
  }
}
