import { timeText } from 'kovan-stadium/time';
import type { VenueRecord } from 'kovan-stadium/venue/types';
import type { AskOptions } from 'kovan-state/AlertBase';
import { Base } from 'kovan-state/Base';
import { now } from 'kovan-util/clock';
import { isZero } from 'kovan-util/date';
import { quietly } from 'kovan-util/failure';
import { applicationKey } from '../core/enter';
import { applyService } from './applyService';
import { openApplication } from './openApplication';

declare module 'kovan-state/rootStore' {
  interface Stores {
    applyCheck: ApplyCheckStore;
  }
}

/** Tells a manager, outside of the application's own pages, what the platform has decided about it. */
export class ApplyCheckStore extends Base {
  #isAsking = false;

  /** Whoever finds out calls this: the question comes once, and leads to what has to be mended. */
  async checkFailed(
    venueId: VenueRecord['id'],
    words?: Pick<AskOptions, 'title' | 'contentText' | 'confirmText'>,
  ) {
    if (this.#isAsking) return;
    this.#isAsking = true;
    const { alertOther, permission } = this.rootStore;
    const mends =
      (await quietly(permission.mayDoAt(Number(venueId), applicationKey))) &&
      (await alertOther.tapConfirmBase({
        title: '审核未通过',
        contentText: '请重新核实所填写信息，\n修改后重新提交',
        cancelText: '稍后处理',
        confirmText: '立即修改',
        backWithCancel: false,
        withHideMask: false,
        ...words,
      }));
    this.#isAsking = false;
    if (mends) openApplication(venueId);
  }

  /** An approval that the manager hasn't heard of yet: there the venue's robot is activated. */
  checkSuccessWithCache({ id, detail }: VenueRecord) {
    const { auth, nav, stadium } = this.rootStore;
    if (this.#isAsking || !auth.is_master || !id || !detail || !isZero(detail.online_read_time)) return;
    nav.navigate('JoinApplySucceedPage', {
      transition: 'SlideUp',
      callback() {
        quietly(applyService.postStadiumOnlineIsRead({ stadium_id: id }));
        const online_read_time = timeText(now());
        if (stadium.info.id === id) stadium.updateAttr({ detail: { ...detail, online_read_time } });
      },
    });
  }
}
