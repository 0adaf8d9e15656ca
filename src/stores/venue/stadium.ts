import { defaultSetting, isApproved } from 'kovan-stadium/venue/complete';
import { isOpenAt } from 'kovan-stadium/venue/hours';
import { isLockedToAI, limitsAI } from 'kovan-stadium/venue/modes';
import type { PromotionRule } from 'kovan-stadium/venue/types';
import { notice } from 'kovan-state/alerts';
import { inScope, whileHere } from 'kovan-state/scope';
import { dayjs } from 'kovan-util/clock';
import { isZero } from 'kovan-util/date';
import { computed, observableRef } from 'mobx';
import { agreeToRenewal } from '../payments/renewal';
import { wechatPaid } from '../payments/wechatPaid';
import { defaultBusinessDate } from './current/mixins/time';
import { VenueAgreements } from './current/VenueAgreements';
import { type ClosedPeriod, stadiumService } from './stadiumService';

declare module 'kovan-state/rootStore' {
  interface Stores {
    stadium: StadiumStore;
  }
}

/** The current venue. Whatever the app shows or does, it shows and does for this one. */
export class StadiumStore extends VenueAgreements {
  @observableRef accessor disableBusinessTimeArr: ClosedPeriod[] = [];

  async fetchBusinessDate(): Promise<void> {
    this.business_date = defaultBusinessDate;
    if (!(Number(this.info.id) > 0)) return this.reject('无场馆');
    const answer = await inScope(stadiumService.getStadiumBusinessDate(this.info.id)).catch(() => undefined);
    if (!answer?.data) return;
    const { clock_start, clock_end } = answer.data;
    this.business_date = { clock_start, clock_end: Number(clock_end) === 24 ? 0 : clock_end };
  }

  /** Asks the platform for other opening hours; they stay as they are until it agrees. An end of 0 is midnight. */
  async saveBusinessDate(start: number, end: number): Promise<void> {
    const clock_end = end || 24;
    if (start >= clock_end) return this.rejectWith('营业开始时间不能大于结束时间');
    const hours = { stadium_id: this.info.id, clock_start: start, clock_end };
    const send = () => stadiumService.postStadiumBusinessDate(hours);
    await this.sendChange('saveBusinessDate', { send, message: '正在保存中...', done: '申请已提交' });
  }

  async getDisableBusinessTime(): Promise<void> {
    const { data } = await inScope(stadiumService.getDisableBusinessTime(this.info.id));
    this.disableBusinessTimeArr = data ?? [];
  }

  /** Whether players can book at that hour. */
  showTime(hour: number | string): boolean {
    return isOpenAt(this.info, Number(hour));
  }
  showTimeByInfo(hour: number | string): boolean {
    return this.showTime(hour);
  }

  /**
   * Screens stop when this says yes: the function is kept for AI venues. Yes or no among the arguments means
   * "without telling the manager", a number a level of the lock.
   */
  hasLimitAI(...given: [(boolean | number)?, (boolean | number)?]): true | undefined {
    const silent = given.findLast((one) => typeof one === 'boolean');
    const level = given.findLast((one) => typeof one === 'number');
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

  /** Approved, and it takes no bookings until its manager has put it online. */
  get isToGoOnline(): boolean {
    return isApproved(this.info) && !this.hasOpened && this.rootStore.auth.is_master;
  }

  get isUnRechargedStadiumManage(): boolean {
    return isZero(this.info.expired_date);
  }

  /** Pays the management fee, in fen. */
  async stadiumManageRecharge(fee?: number): Promise<unknown> {
    const { id, expired_date: known } = this.info;
    const order = () => ({ stadium_id: id, fee: fee ?? (Number(this.info.stadium_manage_fee) || 0) });
    const { result } = await this.sendChange('stadium-manage-recharge', {
      before: async () => {
        const { expired_date: end } = await whileHere(this.fetchStadiumPureInfo(id));
        return isZero(end) || agreeToRenewal(end !== known, `有效期至${dayjs(end).format('YYYY年MM月D日')}`);
      },
      send: () => wechatPaid(stadiumService.postManageFee(order())),
      done: '支付成功',
      reload: () => id === this.info.id && this.fetchStadiumPureInfo(id),
      once: { of: `management fee ${id}`, act: '支付', records: '购买记录' },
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
