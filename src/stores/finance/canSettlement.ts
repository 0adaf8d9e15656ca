import { currentScope, stillHere } from 'kovan-state/scope';
import { isRefusal } from 'kovan-util/apiResult';
import { Failure, quietly } from 'kovan-util/failure';
import { delay } from 'kovan-util/tools';
import { observable } from 'mobx';
import { settlementService } from '../orders/settlementService';
import { wechatPaid } from '../payments/wechatPaid';
import { OpenStatement } from './OpenStatement';
import { HeldUp, sendTransfer, tellNewAmount } from './sendTransfer';

declare module 'kovan-state/rootStore' {
  interface Stores {
    canSettlement: CanSettlementStore;
  }
}

/** Moves the money of the open statement: out to the venue, or in for the fees that it owes. */
export class CanSettlementStore extends OpenStatement {
  /** The servers have taken its transfer. */
  @observable accessor isSent = false;
  /** A try has failed: the servers' statement may be another by now. */
  @observable private accessor isInDoubt = false;
  /** Maybe only its answer was lost. */
  #mayBeSent = false;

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
    this.#mayBeSent = false;
  }

  /** To a bank card or Alipay. */
  submit(force = false): Promise<void> {
    return this.#transfer(
      force ? { is_force: 1 } : {},
      () => this.needPreview(),
      () => {
        const { nav, homeStadiumManager } = this.rootStore;
        if (nav.isTopRouter('Settle')) homeStadiumManager.openSettleSuccessVisible();
        else this.toastSuccess('结算申请成功');
      },
    );
  }

  /** WeChat change is found by the manager's account, so it goes on without a payee. */
  async submitToWechat(force = false): Promise<void> {
    await this.#transfer(
      { is_force: Number(force) },
      () => this.forStatement(quietly(this.needPreview())),
      () => this.toastSuccess('提现成功'),
    );
    this.#leave();
  }

  /** Resolves once WeChat has the fees. */
  async payment(): Promise<void> {
    const { receipts, ai } = this.rootStore;
    const [subject, period] = [this.feesOf(), this.#period()];
    await this.sendChange('submit', {
      message: '处理中',
      before: async () => {
        // It may have been paid in another tab of the browser.
        await receipts.restore(subject);
        if (this.areFeesPaid) throw new Failure('已支付，无需重复支付');
      },
      send: async () => {
        await wechatPaid(settlementService.postSettlementPay(period));
        receipts.add(subject);
      },
      done: '支付成功',
      reload: () => {
        ai.fetchStatisticsSettlement();
        return this.#refresh();
      },
      once: { of: subject, act: '支付', records: '微信账单' },
    });
  }

  /** The success dialog is acknowledged. */
  async refresh() {
    const { homeStadiumManager, nav } = this.rootStore;
    if (!homeStadiumManager.settleSuccessVisible) return;
    homeStadiumManager.hideSettleSuccessVisible();
    // The dialog closes first.
    await delay(50);
    // A tapped message closes it too: what that has opened stays.
    if (nav.isTopRouter('Settle')) this.#leave();
  }

  #period() {
    const { date_from, date_end, pure_earning: earning } = this;
    return { stadium_id: currentScope().venue, date_from, date_end, earning, fee: 0 };
  }

  /** `tell` says that it is under way, wherever the manager is by then. */
  #transfer(more: { is_force?: number }, getPayee: () => Promise<unknown>, tell: () => void): Promise<void> {
    const { turn } = this;
    const period = this.#period();
    const isHere = stillHere();
    let payee: ReturnType<typeof this.payee>;
    return this.sendChange('submit', {
      message: '处理中',
      before: async () => {
        if (!this.canTransfer) throw new Failure(this.isSent ? '' : '暂无入账金额');
        if (this.isInDoubt) await this.#readAgain(isHere);
        await getPayee();
        payee = this.payee();
      },
      send: async () => {
        try {
          await sendTransfer({ ...period, ...payee, ...more });
        } catch (cause) {
          if (turn === this.turn && !(cause instanceof HeldUp)) {
            this.isInDoubt = true;
            // That a second one was refused says nothing of the first.
            this.#mayBeSent ||= !isRefusal(cause);
          }
          throw cause;
        }
      },
      after: () => {
        // One that was loaded while this was under way may still show the money.
        if (turn === this.turn) [this.isSent, this.isInDoubt] = [true, false];
        else if (period.stadium_id === currentScope().venue) this.reset();
        tell();
      },
      done: '',
      refused: (failure) => failure instanceof HeldUp && turn === this.turn,
      reload: () => {
        this.rootStore.ai.fetchStatisticsSettlement();
        if (this.isInDoubt && turn === this.turn) return this.#readAgain(isHere);
      },
      once: { of: `transfer ${period.stadium_id} ${period.date_from}`, act: '转出', records: '转出记录' },
    });
  }

  /** A second try goes out only for the very statement that the manager has agreed to. */
  async #readAgain(isHere: () => boolean) {
    const agreed = () => [this.date_from, this.pure_earning, this.settle_type].join();
    const before = agreed();
    await this.#refresh();
    if (agreed() === before) return;
    if (isHere()) this.#closeTransferPage();
    tellNewAmount('对账单已更新', this.#mayBeSent ? '转出记录' : undefined);
    throw new Failure();
  }

  async #refresh() {
    this.take(await this.forStatement(this.read()));
  }

  private payee() {
    const { payee_name, bank_id, card_no } = this.preview;
    return { payee_name, payee_bank_id: Number(bank_id) || 0, payee_bank_card_no: card_no };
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
