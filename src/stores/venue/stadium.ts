import { defaultSetting, isApproved } from 'kovan-stadium/venue/complete';
import { isOpenAt } from 'kovan-stadium/venue/hours';
import { isLockedToAI, limitsAI } from 'kovan-stadium/venue/modes';
import type { PromotionRule } from 'kovan-stadium/venue/types';
import { notice } from 'kovan-state/alerts';
import { ifSameScreen, ifSameVenue } from 'kovan-state/scope';
import { dayjs } from 'kovan-util/clock';
import { isZero } from 'kovan-util/date';
import { computed, observableRef } from 'mobx';
import { payByWechat } from '../payments/payByWechat';
import { confirmRenewal } from '../payments/renewal';
import { defaultBusinessDate } from './current/mixins/time';
import { VenueAgreements } from './current/VenueAgreements';
import { type ClosedPeriod, stadiumService } from './stadiumService';

declare module 'kovan-state/rootStore' {
  interface Stores {
    stadium: StadiumStore;
  }
}

/** The current venue. Everything that the app shows or does relates to it. */
export class StadiumStore extends VenueAgreements {
  @observableRef accessor disableBusinessTimeArr: ClosedPeriod[] = [];

  async fetchBusinessDate(): Promise<void> {
    this.business_date = defaultBusinessDate;
    if (!(Number(this.info.id) > 0)) return this.reject('无场馆');
    const response = await ifSameVenue(stadiumService.getStadiumBusinessDate(this.info.id)).catch(
      () => undefined,
    );
    if (!response?.data) return;
    const { clock_start, clock_end } = response.data;
    this.business_date = { clock_start, clock_end: Number(clock_end) === 24 ? 0 : clock_end };
  }

  /**
   * Asks the platform to approve new opening hours. The current ones stay in effect until it does. An `end`
   * of 0 is midnight.
   */
  async saveBusinessDate(start: number, end: number): Promise<void> {
    const clock_end = end || 24;
    if (start >= clock_end) return this.rejectWith('营业开始时间不能大于结束时间');
    const hours = { stadium_id: this.info.id, clock_start: start, clock_end };
    const send = () => stadiumService.postStadiumBusinessDate(hours);
    await this.sendChange('saveBusinessDate', { send, message: '正在保存中...', successText: '申请已提交' });
  }

  async getDisableBusinessTime(): Promise<void> {
    const { data } = await ifSameVenue(stadiumService.getDisableBusinessTime(this.info.id));
    this.disableBusinessTimeArr = data ?? [];
  }

  /** Whether players can book at `hour`. */
  showTime(hour: number | string): boolean {
    return isOpenAt(this.info, Number(hour));
  }
  showTimeByInfo(hour: number | string): boolean {
    return this.showTime(hour);
  }

  /**
   * Returns true if features are locked because the current venue isn't an AI venue; the caller then has to
   * stop. Also shows a notice.
   *
   * The arguments can be in any order: `true` suppresses the notice, and a number checks only for that level
   * of the lock, like `isLockedToAI`.
   */
  hasLimitAI(...args: [(boolean | number)?, (boolean | number)?]): true | undefined {
    const silent = args.findLast((one) => typeof one === 'boolean');
    const level = args.findLast((one) => typeof one === 'number');
    if (!isLockedToAI(this.info, Number(level) || 0)) return undefined;
    if (!silent) notice({ title: '此功能需升级AI馆才能使用', alertText: '知道了' });
    return true;
  }

  IsLimitAI(level?: number): boolean {
    return limitsAI(this.info, level);
  }

  isImportVip(): boolean {
    return Number(this.info.has_import_vip) === 1;
  }

  @computed get promotion_rule(): PromotionRule {
    return { ...defaultSetting.promotion_rule, ...this.info.setting?.promotion_rule };
  }

  get isPlayerImportEnableLite(): boolean {
    const { detail, is_invite } = this.info;
    return !isZero(detail?.online_read_time) && !Number(is_invite) && this.rootStore.auth.is_master;
  }

  /** Whether the venue is approved, but its manager, who is signed in, still has to put it online. */
  get isReadyToGoOnline(): boolean {
    return isApproved(this.info) && !this.hasOpened && this.rootStore.auth.is_master;
  }

  get isUnRechargedStadiumManage(): boolean {
    return isZero(this.info.expired_date);
  }

  /** Pays the venue's management fee. `fee` is in fen. */
  async stadiumManageRecharge(fee?: number): Promise<unknown> {
    const { id, expired_date: knownEnd } = this.info;
    const order = () => ({ stadium_id: id, fee: fee ?? (Number(this.info.stadium_manage_fee) || 0) });
    const { result } = await this.sendChange('stadium-manage-recharge', {
      before: async () => {
        const { expired_date: end } = await ifSameScreen(this.fetchStadiumPureInfo(id));
        return (
          isZero(end) || confirmRenewal(end !== knownEnd, `有效期至${dayjs(end).format('YYYY年MM月D日')}`)
        );
      },
      send: () => payByWechat(stadiumService.postManageFee(order())),
      successText: '支付成功',
      reload: () => id === this.info.id && this.fetchStadiumPureInfo(id),
      repeatGuard: { key: `management fee ${id}`, action: '支付', shownIn: '购买记录' },
    });
    this.rootStore.nav.goBack();
    return result;
  }

  override resetVenue() {
    super.resetVenue();
    this.business_date = defaultBusinessDate;
    this.disableBusinessTimeArr = [];
  }
}
