import { place } from 'kovan-state/scope';
import { quietly } from 'kovan-util/failure';
import { observable, observableRef, when } from 'mobx';
import { timers } from '../core/timers';
import { activityService } from './activityService';
import { ClubController } from './ClubController';
import { inClub } from './context';
import { guarantee } from './dialogTexts';
import { refreshActivities, refreshClubs } from './events';
import { TYPE_DATE_BALL } from './kinds';
import type { ClubActivity, PaymentDemand, ScoreRequest } from './types';

type Id = number | string;

const rechargePause = 500;

const titleOf = (activityType: Id | undefined, game: string, challenge: string) => ({
  title: Number(activityType) === TYPE_DATE_BALL ? game : challenge,
});

/** What a manager does with the games and challenges of a club. */
export class ActivityController extends ClubController {
  /** The challenge whose score is asked for: the dialog that asks shows while there is one. */
  @observableRef accessor postScoreData: ScoreRequest | undefined;
  /** The servers have refused the report: the dialog may be closed without one. */
  @observable accessor isScoreRefused = false;

  /** Opens the form, unless the servers allow no new activity now. */
  goActivityCreatePage(activityType: number) {
    return this.fetchWith('goActivityCreatePage', async () => {
      const from = place();
      await inClub(activityService.getCreateActivityEnable()).catch(this.rejectWith);
      const title = titleOf(activityType, '我要发起约球', '我要发起挑战');
      if (from === place()) this.rootStore.nav.navigate('ActivityCreatePage', { activityType, ...title });
    });
  }

  goActivityDetailPage(activityId: Id, activityType?: Id) {
    const title = titleOf(activityType, '约球活动详情', '挑战活动详情');
    this.rootStore.nav.navigate('ActivityDetailPage', { activityId, ...title });
  }

  isMine(userId?: Id) {
    const own = Number(this.rootStore.stadiumManager.info.user_id);
    return own > 0 && own === Number(userId);
  }

  async onJoinActivity({ id, bill }: ClubActivity) {
    const fee = Number(bill?.fee) || 0;
    const { alert } = this.rootStore;
    if (fee > 0 && !(await alert.tapConfirmBase(guarantee(fee)))) return;
    await this.#change(activityService.postJoinActivity, id);
  }

  async onExitActivity({ id }: ClubActivity) {
    if (await this.#asks('确定取消参与活动？')) await this.#change(activityService.postExitActivity, id);
  }

  async onCancelActivity({ id }: ClubActivity) {
    if (!(await this.#asks('确定取消发起的活动？'))) return;
    await this.#change(activityService.postCancelActivity, id, '已取消发起的活动');
    refreshClubs();
  }

  #asks(title: string) {
    const buttons = { confirmText: '确定取消', cancelText: '关闭' };
    return this.rootStore.alert.tapConfirmBase({ title, danger: true, ...buttons });
  }

  /** Whoever shows the activity reads it anew, also after a refusal: the last place may have gone meanwhile. */
  #change(post: (id: Id) => Promise<{ data: unknown }>, id: Id, done?: string) {
    const sent = () =>
      post(id).catch((cause) => {
        refreshActivities();
        throw cause;
      });
    return this.send('changeActivity', sent, (data) => {
      if (this.isKovanBalanceCharge(data)) return;
      this.toast(done ?? String(data ?? ''));
      refreshActivities();
      quietly(this.rootStore.club.clubInfoManagerControllerInstance.getClubDetail());
    });
  }

  /** The servers ask for a recharge in place of what was wanted. It is offered a moment later. */
  isKovanBalanceCharge(data: unknown): boolean {
    const { action, fee = 0 } = (data ?? {}) as PaymentDemand;
    if (action !== 'recharge') return false;
    const from = place();
    timers.after(rechargePause, () => from === place() && quietly(this.#offerRecharge(fee)));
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
  postReportScore(score: number) {
    return this.baseFetch('postReportScore', async () => {
      const challenge = this.postScoreData;
      if (!challenge?.activity_id) return;
      try {
        await inClub(activityService.postReportScore(challenge.activity_id, score));
      } catch (cause) {
        this.isScoreRefused = true;
        return this.rejectWith(cause);
      }
      this.toast('上报成功~');
      if (challenge === this.postScoreData) this.closeScore();
      refreshActivities();
    });
  }

  resetVenue() {
    this.closeScore();
  }
}
