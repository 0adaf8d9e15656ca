import { currentScope } from 'kovan-state/scope';
import { Failure, quietly } from 'kovan-util/failure';
import { delay } from 'kovan-util/tools';
import { observable } from 'mobx';
import { settlementService } from '../orders/settlementService';
import { wechatPaid } from '../payments/wechatPaid';
import { OpenStatement } from './OpenStatement';
import { sendTransfer, tellMayBeSent } from './sendTransfer';
import type { WithdrawLimitInfo } from './types';

declare module 'kovan-state/rootStore' {
  interface Stores {
    canSettlement: CanSettlementStore;
  }
}

/** Nothing when the transfer is under way, else the day's limit that has held it up. */
type Outcome = Promise<WithdrawLimitInfo | undefined>;

/** Moves the money of the open statement: out to the venue, or in for the fees that it owes. */
export class CanSettlementStore extends OpenStatement {
  /** The servers have taken its transfer. */
  @observable accessor isSent = false;
  /** A transfer has failed, maybe only on its way back: the servers' statement may be another by now. */
  @observable private accessor isInDoubt = false;

  get canTransfer(): boolean {
    return this.isLoaded && !this.isSent && this.pure_earning > 0;
  }

  /** A page that shows the statement has to load it. */
  get isOutdated(): boolean {
    return this.isBlank || this.isSent || this.isInDoubt;
  }

  get isMoving(): boolean {
    return this.loading('submit');
  }

  override reset() {
    super.reset();
    this.isSent = false;
    this.isInDoubt = false;
  }

  /** To a bank card or Alipay. */
  submit(force = false): Outcome {
    return this.#move(async () => {
      const { turn } = this;
      await this.#prepare(() => this.needPreview());
      const limit = await this.#post(force ? { is_force: 1 } : {});
      if (limit) return limit;
      const { nav, homeStadiumManager } = this.rootStore;
      if (turn === this.turn && nav.isTopRouter('Settle')) homeStadiumManager.openSettleSuccessVisible();
      else this.toastSuccess('结算申请成功');
    });
  }

  /** WeChat change is found by the manager's account, so it goes on without a payee. */
  submitToWechat(force = false): Outcome {
    return this.#move(async () => {
      const { turn } = this;
      await this.#prepare(() => this.forStatement(quietly(this.needPreview())));
      const limit = await this.#post({ is_force: Number(force) });
      if (limit) return limit;
      if (turn === this.turn && this.rootStore.nav.isTopRouter('CashOutPage')) this.#leave();
      this.toastSuccess('提现成功');
    });
  }

  /** Resolves once WeChat has the fees. */
  payment(isWanted?: () => boolean): Promise<void> {
    return this.#move(async () => {
      const { receipts, ai } = this.rootStore;
      if (this.areFeesPaid) throw new Failure('已支付，无需重复支付');
      const subject = this.feesOf();
      const post = settlementService.postSettlementPay(this.#period());
      await wechatPaid(post, { isWanted, reload: ai.fetchStatisticsSettlement });
      receipts.add(subject);
    });
  }

  /** The success dialog is acknowledged. */
  async refresh() {
    const { homeStadiumManager } = this.rootStore;
    if (!homeStadiumManager.settleSuccessVisible) return;
    homeStadiumManager.hideSettleSuccessVisible();
    // The dialog closes first.
    await delay(50);
    this.#leave();
  }

  #move<T>(task: () => Promise<T>): Promise<T> {
    return this.fetchWith('submit', { message: '处理中', callback: () => task().catch(this.rejectWith) });
  }

  #period() {
    const { date_from, date_end, pure_earning: earning } = this;
    return { stadium_id: currentScope().venue, date_from, date_end, earning, fee: 0 };
  }

  async #prepare(getPayee: () => Promise<unknown>) {
    if (!this.canTransfer) throw new Failure(this.isSent ? '' : '暂无入账金额');
    if (this.isInDoubt) await this.#readAgain();
    await getPayee();
  }

  /** A second try goes out only for the very statement that the manager has agreed to. */
  async #readAgain() {
    const agreed = () => [this.date_from, this.pure_earning, this.settle_type].join();
    const before = agreed();
    this.take(await this.forStatement(this.read()));
    this.isInDoubt = false;
    if (agreed() === before) return;
    this.rootStore.ai.fetchStatisticsSettlement();
    this.#closeTransferPage();
    tellMayBeSent('对账单已更新', '转出记录');
    throw new Failure();
  }

  async #post(more: { is_force?: number }): Outcome {
    const { turn, preview } = this;
    const period = this.#period();
    const request = {
      ...period,
      payee_name: preview.payee_name,
      payee_bank_id: Number(preview.bank_id) || 0,
      payee_bank_card_no: preview.card_no,
      ...more,
    };
    const heldUp = await sendTransfer(request, () => {
      this.isInDoubt = true;
      this.rootStore.ai.fetchStatisticsSettlement();
    });
    if (heldUp) {
      if (turn !== this.turn) throw new Failure(heldUp.message);
      return heldUp.limit;
    }
    // One that was loaded while this was under way may still show the money.
    if (turn === this.turn) this.isSent = true;
    else if (period.stadium_id === currentScope().venue) this.reset();
    this.rootStore.ai.fetchStatisticsSettlement();
  }

  #closeTransferPage() {
    const { nav } = this.rootStore;
    nav.goBack(nav.isTopRouter('CashOutPage') ? 'CashOutPage' : 'Settle');
  }

  /** No way leads back to the button that has moved the money. */
  #leave() {
    const { nav, stadium, homeRefresh } = this.rootStore;
    this.#closeTransferPage();
    if (stadium.wechatStadiumId) return nav.navigate('WechatStadiumManagePage');
    nav.push('SettledAccount', { to: 'HomeAI' });
    homeRefresh.refreshByIndex(2, true);
  }
}
