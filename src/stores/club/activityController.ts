import { confirm } from 'kovan-state/alerts';
import { stillHere, whileHere } from 'kovan-state/scope';
import { quietly } from 'kovan-util/failure';
import { observable, observableRef, when } from 'mobx';
import { timers } from '../core/timers';
import { activityService } from './activityService';
import { ClubController } from './ClubController';
import { guarantee } from './dialogTexts';
import { refreshActivities } from './events';
import { activityTitle, activityTypeText } from './texts';
import type { ClubActivity, PaymentDemand, ScoreRequest } from './types';

type Id = number | string;

const rechargePause = 500;

const isRecharge = (data: unknown): data is PaymentDemand =>
  (data as PaymentDemand | null)?.action === 'recharge';

/** What a manager does with the games and challenges of a club. */
export class ActivityController extends ClubController {
  /** The challenge whose score is asked for: the dialog that asks shows while there is one. */
  @observableRef accessor postScoreData: ScoreRequest | undefined;
  /** The report has failed: the dialog may be closed without one. */
  @observable accessor isScoreRefused = false;

  /** Opens the form, unless the servers allow no new activity now. */
  goActivityCreatePage(activityType: number) {
    return this.fetchWith('goActivityCreatePage', async () => {
      await whileHere(activityService.getCreateActivityEnable()).catch(this.rejectWith);
      const title = `我要发起${activityTypeText(activityType)}`;
      this.rootStore.nav.navigate('ActivityCreatePage', { activityType, title });
    });
  }

  goActivityDetailPage(activityId: Id, activityType?: Id) {
    this.rootStore.nav.navigate('ActivityDetailPage', { activityId, title: activityTitle(activityType) });
  }

  isMine(userId?: Id) {
    const own = Number(this.rootStore.stadiumManager.info.user_id);
    return own > 0 && own === Number(userId);
  }

  async onJoinActivity(id: Id, { bill }: Pick<ClubActivity, 'bill'> = {}) {
    const fee = Number(bill?.fee) || 0;
    if (fee > 0 && !(await confirm(guarantee(fee)))) return;
    await this.#change(activityService.postJoinActivity, id);
  }

  async onExitActivity(id: Id) {
    if (await this.#asks('确定取消参与活动？')) await this.#change(activityService.postExitActivity, id);
  }

  async onCancelActivity(id: Id) {
    if (await this.#asks('确定取消发起的活动？'))
      await this.#change(activityService.postCancelActivity, id, '已取消发起的活动');
  }

  #asks(title: string) {
    const buttons = { confirmText: '确定取消', cancelText: '关闭' };
    return confirm({ title, danger: true, ...buttons });
  }

  /** Whoever shows the activity reads it anew, also after a refusal: the last place may have gone meanwhile. */
  async #change(post: (id: Id) => Promise<{ data: unknown }>, id: Id, done?: string) {
    const { data } = await this.changeClub('changeActivity', {
      send: () => post(id),
      done: ({ data }) => !isRecharge(data) && (done ?? String(data ?? '')),
      reload: refreshActivities,
    });
    this.isKovanBalanceCharge(data);
  }

  /** The servers ask for a recharge in place of what was wanted. It is offered a moment later. */
  isKovanBalanceCharge(data: unknown): boolean {
    if (!isRecharge(data)) return false;
    const isHere = stillHere();
    timers.after(rechargePause, () => isHere() && quietly(this.#offerRecharge(data.fee ?? 0)));
    return true;
  }

  async #offerRecharge(fee: Id) {
    const { alertRepeat, nav } = this.rootStore;
    const wants = await alertRepeat.tapConfirmBase({ ...guarantee(fee), confirmText: '去充值' });
    if (wants) nav.navigate('PlatformRechargePage');
  }

  /** Ends when the score has been reported or can't be, or the club was left. */
  async askForScore(challenge: ScoreRequest) {
    this.isScoreRefused = false;
    this.postScoreData = challenge;
    await when(() => this.postScoreData !== challenge);
  }

  closeScore() {
    this.postScoreData = undefined;
  }

  /** The rounds that the manager has won. */
  async postReportScore(score: number) {
    const challenge = this.postScoreData;
    const id = challenge?.activity_id;
    if (!id) return;
    const sent = this.sendChange('postReportScore', {
      send: () => activityService.postReportScore(id, score),
      after: () => challenge === this.postScoreData && this.closeScore(),
      done: '上报成功~',
      reload: refreshActivities,
    });
    await sent.catch((cause) => {
      this.isScoreRefused = true;
      throw cause;
    });
  }

  resetVenue() {
    this.closeScore();
  }
}
