import { currentScope, trackScreen } from 'kovan-state/scope';
import { isRefusal } from 'kovan-util/apiResult';
import { Failure, ignoreFailure } from 'kovan-util/failure';
import { delay } from 'kovan-util/tools';
import { observable } from 'mobx';
import { settlementService } from '../orders/settlementService';
import { payByWechat } from '../payments/payByWechat';
import { OpenStatement } from './OpenStatement';
import { DailyLimitFailure, sendTransfer, showNewAmount } from './sendTransfer';

declare module 'kovan-state/rootStore' {
  interface Stores {
    canSettlement: CanSettlementStore;
  }
}

/** Settles the open statement: transfers the money to the venue, or pays the fees that the venue owes. */
export class CanSettlementStore extends OpenStatement {
  /** Whether the servers have accepted the transfer. */
  @observable accessor isSent = false;
  /**
   * Whether a transfer attempt has failed. The statement may have changed on the servers since, so it is
   * reloaded before the next attempt.
   */
  @observable private accessor hasFailedAttempt = false;
  /** Whether a transfer that seemed to fail may have succeeded, with only its response lost. */
  #mayHaveSucceeded = false;

  get canTransfer(): boolean {
    return this.isLoaded && !this.isSent && this.pure_earning > 0;
  }

  /** Whether a page that shows the statement has to load it first. */
  get isOutdated(): boolean {
    return this.isBlank || this.isSent || this.hasFailedAttempt;
  }

  get isSubmitting(): boolean {
    return this.loading('submit');
  }

  override reset() {
    super.reset();
    this.isSent = false;
    this.hasFailedAttempt = false;
    this.#mayHaveSucceeded = false;
  }

  /** Transfers the money to a bank card or an Alipay account. */
  submit(force = false): Promise<void> {
    return this.#transfer(
      force ? { is_force: 1 } : {},
      () => this.ensurePreview(),
      () => {
        const { nav, homeStadiumManager } = this.rootStore;
        if (nav.isTopRouter('Settle')) homeStadiumManager.openSettleSuccessVisible();
        else this.toastSuccess('结算申请成功');
      },
    );
  }

  /**
   * Transfers the money to the manager's WeChat balance (零钱). Continues even if the payee can't be loaded,
   * because WeChat finds the balance by the manager's account.
   */
  async submitToWechat(force = false): Promise<void> {
    await this.#transfer(
      { is_force: Number(force) },
      () => this.ifSameStatement(ignoreFailure(this.ensurePreview())),
      () => this.toastSuccess('提现成功'),
    );
    this.#leave();
  }

  /** Pays the fees that the venue owes. Resolves once they have been paid through WeChat. */
  async payment(): Promise<void> {
    const { receipts, ai } = this.rootStore;
    const [receiptKey, period] = [this.feeReceiptKey(), this.#period()];
    await this.sendChange('submit', {
      message: '处理中',
      before: async () => {
        // Load the fees' receipt from the device again: they may have been paid in another browser tab.
        await receipts.restore(receiptKey);
        if (this.areFeesPaid) throw new Failure('已支付，无需重复支付');
      },
      send: async () => {
        await payByWechat(settlementService.postSettlementPay(period));
        receipts.add(receiptKey);
      },
      successText: '支付成功',
      reload: () => {
        ai.fetchStatisticsSettlement();
        return this.#refresh();
      },
      repeatGuard: { key: receiptKey, action: '支付', shownIn: '微信账单' },
    });
  }

  /** Closes the success dialog when the manager confirms it, then leaves the transfer pages. */
  async refresh() {
    const { homeStadiumManager, nav } = this.rootStore;
    if (!homeStadiumManager.settleSuccessVisible) return;
    homeStadiumManager.hideSettleSuccessVisible();
    // Let the dialog close first.
    await delay(50);
    // Tapping a push message also closes the dialog. In that case, keep the screen that the message has
    // opened.
    if (nav.isTopRouter('Settle')) this.#leave();
  }

  #period() {
    const { date_from, date_end, pure_earning: earning } = this;
    return { stadium_id: currentScope().venue, date_from, date_end, earning, fee: 0 };
  }

  /** Sends the transfer. After a success, calls `showSuccess`, whichever screen the manager is on by then. */
  #transfer(
    more: { is_force?: number },
    loadPayee: () => Promise<unknown>,
    showSuccess: () => void,
  ): Promise<void> {
    const { resetCount } = this;
    const period = this.#period();
    const isHere = trackScreen();
    let payee: ReturnType<typeof this.payee>;
    return this.sendChange('submit', {
      message: '处理中',
      before: async () => {
        if (!this.canTransfer) throw new Failure(this.isSent ? '' : '暂无入账金额');
        if (this.hasFailedAttempt) await this.#recheckStatement(isHere);
        await loadPayee();
        payee = this.payee();
      },
      send: async () => {
        try {
          await sendTransfer({ ...period, ...payee, ...more });
        } catch (cause) {
          if (resetCount === this.resetCount && !(cause instanceof DailyLimitFailure)) {
            this.hasFailedAttempt = true;
            // Stays true if only this attempt is rejected: an earlier one may still have succeeded.
            this.#mayHaveSucceeded ||= !isRefusal(cause);
          }
          throw cause;
        }
      },
      onSuccess: () => {
        // If the statement was loaded again during the transfer, reset it: its amount may still include the
        // transferred money.
        if (resetCount === this.resetCount) [this.isSent, this.hasFailedAttempt] = [true, false];
        else if (period.stadium_id === currentScope().venue) this.reset();
        showSuccess();
      },
      successText: '',
      onRefused: (failure) => failure instanceof DailyLimitFailure && resetCount === this.resetCount,
      reload: () => {
        this.rootStore.ai.fetchStatisticsSettlement();
        if (this.hasFailedAttempt && resetCount === this.resetCount) return this.#recheckStatement(isHere);
      },
      repeatGuard: {
        key: `transfer ${period.stadium_id} ${period.date_from}`,
        action: '转出',
        shownIn: '转出记录',
      },
    });
  }

  /**
   * Reloads the statement after a failed attempt. If its amount, period or settlement type has changed, tells
   * the manager and throws, so that nothing is sent that they haven't agreed to.
   */
  async #recheckStatement(isHere: () => boolean) {
    const getTerms = () => [this.date_from, this.pure_earning, this.settle_type].join();
    const agreedTerms = getTerms();
    await this.#refresh();
    if (getTerms() === agreedTerms) return;
    if (isHere()) this.#closeTransferPage();
    showNewAmount('对账单已更新', this.#mayHaveSucceeded ? '转出记录' : undefined);
    throw new Failure();
  }

  async #refresh() {
    this.take(await this.ifSameStatement(this.read()));
  }

  private payee() {
    const { payee_name, bank_id, card_no } = this.preview;
    return { payee_name, payee_bank_id: Number(bank_id) || 0, payee_bank_card_no: card_no };
  }

  #closeTransferPage() {
    const { nav } = this.rootStore;
    nav.goBack(nav.isTopRouter('CashOutPage') ? 'CashOutPage' : 'Settle');
  }

  /**
   * Closes the transfer pages before opening the next screen, so that the manager can't go back to the button
   * that sent the transfer.
   */
  #leave() {
    const { nav, stadium, homeRefresh } = this.rootStore;
    this.#closeTransferPage();
    if (stadium.wechatStadiumId) return nav.navigate('WechatStadiumManagePage');
    nav.push('SettledAccount', { to: 'HomeAI' });
    homeRefresh.refreshByIndex(2, true);
  }
}
