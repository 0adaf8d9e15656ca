import { timeText } from 'kovan-stadium/time';
import type { VenueRecord } from 'kovan-stadium/venue/types';
import type { AskOptions } from 'kovan-state/AlertBase';
import { Base } from 'kovan-state/Base';
import { now } from 'kovan-util/clock';
import { isZero } from 'kovan-util/date';
import { ignoreFailure } from 'kovan-util/failure';
import { applicationPermission } from '../core/enter';
import { applyService } from './applyService';
import { openApplication } from './openApplication';

declare module 'kovan-state/rootStore' {
  interface Stores {
    applyCheck: ApplyCheckStore;
  }
}

/** Tells managers that the platform has approved or rejected their venue. */
export class ApplyCheckStore extends Base {
  #isDialogOpen = false;

  /**
   * Asks the manager to correct a venue's rejected application, and opens its form if they agree. Does
   * nothing if the dialog is already open.
   */
  async checkFailed(
    venueId: VenueRecord['id'],
    dialogTexts?: Pick<AskOptions, 'title' | 'contentText' | 'confirmText'>,
  ) {
    if (this.#isDialogOpen) return;
    this.#isDialogOpen = true;
    const { alertOther, permission } = this.rootStore;
    const wantsToFix =
      (await ignoreFailure(permission.isAllowedAt(Number(venueId), applicationPermission))) &&
      (await alertOther.tapConfirmBase({
        title: '审核未通过',
        contentText: '请重新核实所填写信息，\n修改后重新提交',
        cancelText: '稍后处理',
        confirmText: '立即修改',
        backWithCancel: false,
        withHideMask: false,
        ...dialogTexts,
      }));
    this.#isDialogOpen = false;
    if (wantsToFix) openApplication(venueId);
  }

  /**
   * Opens the approval screen, where the venue's robot is activated, unless the manager has already seen it.
   */
  checkSuccessWithCache({ id, detail }: VenueRecord) {
    const { auth, nav, stadium } = this.rootStore;
    if (this.#isDialogOpen || !auth.is_master || !id || !detail || !isZero(detail.online_read_time)) return;
    nav.navigate('JoinApplySucceedPage', {
      transition: 'SlideUp',
      callback() {
        ignoreFailure(applyService.postStadiumOnlineIsRead({ stadium_id: id }));
        const online_read_time = timeText(now());
        if (stadium.info.id === id) stadium.updateAttr({ detail: { ...detail, online_read_time } });
      },
    });
  }
}
