import { confirm } from 'kovan-state/alerts';
import { ifSameScreen, trackScreen } from 'kovan-state/scope';
import { ignoreFailure } from 'kovan-util/failure';
import { observable, observableRef, when } from 'mobx';
import { timers } from '../core/timers';
import { activityService } from './activityService';
import { ClubController } from './ClubController';
import { courtFeeNotice } from './dialogTexts';
import { refreshActivities } from './events';
import { activityTitle, activityTypeText } from './texts';
import type { ClubActivity, PaymentDemand, ScoreRequest } from './types';

type Id = number | string;

const rechargeDelay = 500;

const isRechargeDemand = (data: unknown): data is PaymentDemand =>
  (data as PaymentDemand | null)?.action === 'recharge';

/** Actions on a club's games and challenges: joining, leaving, cancelling and reporting the score. */
export class ActivityController extends ClubController {
  /** The challenge whose score the manager has to report. The score dialog is open while this is set. */
  @observableRef accessor postScoreData: ScoreRequest | undefined;
  /** Whether reporting the score has failed. The score dialog can then be closed without a report. */
  @observable accessor hasReportFailed = false;

  /** Opens the form for a new activity, if the servers allow one now. */
  goActivityCreatePage(activityType: number) {
    return this.fetchWith('goActivityCreatePage', async () => {
      await ifSameScreen(activityService.getCreateActivityEnable()).catch(this.rejectWith);
      const title = `我要发起${activityTypeText(activityType)}`;
      this.rootStore.nav.navigate('ActivityCreatePage', { activityType, title });
    });
  }

  goActivityDetailPage(activityId: Id, activityType?: Id) {
    this.rootStore.nav.navigate('ActivityDetailPage', { activityId, title: activityTitle(activityType) });
  }

  isMine(userId?: Id) {
    const ownId = Number(this.rootStore.stadiumManager.info.user_id);
    return ownId > 0 && ownId === Number(userId);
  }

  async onJoinActivity(id: Id, { bill }: Pick<ClubActivity, 'bill'> = {}) {
    const fee = Number(bill?.fee) || 0;
    if (fee > 0 && !(await confirm(courtFeeNotice(fee)))) return;
    await this.#change(activityService.postJoinActivity, id);
  }

  async onExitActivity(id: Id) {
    if (await this.#confirmCancel('确定取消参与活动？'))
      await this.#change(activityService.postExitActivity, id);
  }

  async onCancelActivity(id: Id) {
    if (await this.#confirmCancel('确定取消发起的活动？'))
      await this.#change(activityService.postCancelActivity, id, '已取消发起的活动');
  }

  #confirmCancel(title: string) {
    const buttons = { confirmText: '确定取消', cancelText: '关闭' };
    return confirm({ title, danger: true, ...buttons });
  }

  /**
   * Sends a change to an activity. Every screen that shows the activity reloads it, even if the request was
   * rejected: the activity may have filled up meanwhile.
   */
  async #change(post: (id: Id) => Promise<{ data: unknown }>, id: Id, done?: string) {
    const { data } = await this.changeClub('changeActivity', {
      send: () => post(id),
      successText: ({ data }) => !isRechargeDemand(data) && (done ?? String(data ?? '')),
      reload: refreshActivities,
    });
    this.isKovanBalanceCharge(data);
  }

  /**
   * Returns true if the servers demand a top-up of the manager's balance instead of carrying out the request.
   * If so, offers the top-up after a short pause.
   */
  isKovanBalanceCharge(data: unknown): boolean {
    if (!isRechargeDemand(data)) return false;
    const isHere = trackScreen();
    timers.after(rechargeDelay, () => isHere() && ignoreFailure(this.#offerRecharge(data.fee ?? 0)));
    return true;
  }

  async #offerRecharge(fee: Id) {
    const { alertRepeat, nav } = this.rootStore;
    const confirmed = await alertRepeat.tapConfirmBase({ ...courtFeeNotice(fee), confirmText: '去充值' });
    if (confirmed) nav.navigate('PlatformRechargePage');
  }

  /**
   * Opens the score dialog. Resolves once the score has been reported or can't be reported, or once the
   * manager has left the club.
   */
  async askForScore(challenge: ScoreRequest) {
    this.hasReportFailed = false;
    this.postScoreData = challenge;
    await when(() => this.postScoreData !== challenge);
  }

  closeScore() {
    this.postScoreData = undefined;
  }

  /** Reports the number of rounds that the manager has won. */
  async postReportScore(score: number) {
    const challenge = this.postScoreData;
    const id = challenge?.activity_id;
    if (!id) return;
    const request = this.sendChange('postReportScore', {
      send: () => activityService.postReportScore(id, score),
      onSuccess: () => challenge === this.postScoreData && this.closeScore(),
      successText: '上报成功~',
      reload: refreshActivities,
    });
    await request.catch((cause) => {
      this.hasReportFailed = true;
      throw cause;
    });
  }

  resetVenue() {
    this.closeScore();
  }
}
