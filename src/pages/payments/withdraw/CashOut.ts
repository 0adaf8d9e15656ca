import { confirm, sendChange } from 'kovan-state/alerts';
import { rootStore } from 'kovan-state/rootStore';
import { currentScope, trackScreen } from 'kovan-state/scope';
import { toastInfo } from 'kovan-state/toast';
import { requireData } from 'kovan-util/apiResult';
import { ignoreFailure } from 'kovan-util/failure';
import { toYuanWithFen, yuanToFen } from 'kovan-util/money';
import { isMore2Dot } from 'kovan-util/number';
import { observable } from 'mobx';
import { sendPastLimit } from '@/pages/finance/transfer/WithdrawLimitNotice';
import { reloadUser, reloadUserOrThrow } from '@/stores/accounts/profile';
import { DailyLimitFailure } from '@/stores/finance/sendTransfer';
import { refreshMyAccountPlatformBalance } from '@/stores/payments/walletRefresh';
import { WITHDRAW_WEHCHAT, withdrawService } from '@/stores/payments/withdrawService';

/**
 * Where the money comes from: the manager's wallet, the venue's account, or the income in the venue's
 * unsettled statement.
 */
export type MoneySource = 'wallet' | 'merchant' | 'statement';

const [minAmount, maxAmount] = [100, 500_000];

const actionNames = { wallet: 'payments.wallet', merchant: 'payments.merchant' };

/** A transfer to the manager's WeChat balance (零钱). */
export class CashOut {
  /** Amount in yuan, as typed. */
  @observable accessor typedAmount = '';
  @observable accessor selected_withdraw_type = WITHDRAW_WEHCHAT;
  /** Whether `WithdrawConfirmModal` is open. */
  @observable accessor isConfirming = false;

  constructor(readonly source: MoneySource) {}

  get fee(): string {
    return this.source === 'statement' ? toYuanWithFen(this.available) : this.typedAmount;
  }

  /** Amount in fen, or `NaN` if `fee` isn't a valid amount. */
  get amount(): number {
    return isMore2Dot(this.fee) ? Number.NaN : yuanToFen(this.fee.trim());
  }

  get available(): number {
    const { canSettlement, user } = rootStore;
    if (this.source === 'statement') return canSettlement.pure_earning;
    const balance = this.source === 'merchant' ? user.info.merchant_balance : user.info.withdraw_money;
    return Math.max(0, Number(balance) || 0);
  }

  /** Why the button 立即转出 is greyed out, or `undefined` if it isn't. */
  get missing(): string | undefined {
    if (!this.fee) return '请填写转出金额';
    return this.amount > this.available ? '超出可转出金额' : undefined;
  }

  get isBusy(): boolean {
    const { canSettlement, alert } = rootStore;
    return this.source === 'statement' ? canSettlement.isSubmitting : alert.loading(actionNames[this.source]);
  }

  fillWholeAmount = () => {
    this.typedAmount = toYuanWithFen(this.available);
  };

  close = () => {
    this.isConfirming = false;
  };

  submit = async () => {
    if (this.missing) return;
    if (Number.isNaN(this.amount)) return toastInfo('请确认"转出金额"是否填写正确');
    if (this.amount < minAmount) return toastInfo('最小转出金额为1.00元');
    if (this.amount > maxAmount) return toastInfo('最大转出金额为5000.00元');
    const isHere = trackScreen();
    if (!(await this.#ensureWechatBound()) || !isHere()) return;
    if (this.source !== 'statement') {
      rootStore.alert.dismissKeyboard();
      this.isConfirming = true;
    } else if ((await confirm({ title: '确认转出?' })) && isHere()) {
      await sendPastLimit(rootStore.canSettlement.submitToWechat);
    }
  };

  /** Sends the transfer. Called by the button in `WithdrawConfirmModal`. */
  withdraw = () => sendPastLimit((force) => this.#send(force));

  async #ensureWechatBound() {
    const { user, wechat } = rootStore;
    if (user.info.wechat_openid) return true;
    if (!(await confirm({ title: '账号未绑定微信', confirmText: '立即绑定' }))) return false;
    if (!(await ignoreFailure(wechat.bindWithLogin().then(() => true)))) return false;
    reloadUser();
    return true;
  }

  async #send(force: boolean) {
    // Ignore taps on the button while the modal is closing.
    if (!this.isConfirming || this.source === 'statement') return;
    const isMerchant = this.source === 'merchant';
    const { amount } = this;
    const post = isMerchant ? this.#venueRequest(force) : this.#walletRequest();
    await sendChange<unknown>(actionNames[this.source], {
      send: post,
      onSuccess: this.close,
      successText: isMerchant ? '提现成功' : '返还成功',
      reload: () => {
        reloadUser();
        refreshMyAccountPlatformBalance();
        // Reload the home screen's settlement card, which also shows the venue's account.
        if (isMerchant) rootStore.ai.fetchStatisticsSettlement();
      },
      onRefused(failure) {
        failure.message ||= '系统错误，请稍后再试';
        return failure instanceof DailyLimitFailure;
      },
      repeatGuard: {
        key: `withdrawal ${this.source}`,
        action: '转出',
        shownIn: '微信零钱',
        readBefore: this.#readAvailable,
        findExisting: async (earlier) => (await this.#readAvailable()) === earlier - amount || undefined,
      },
    });
    rootStore.nav.goBack();
  }

  #readAvailable = async () => {
    await reloadUserOrThrow();
    return this.available;
  };

  #walletRequest() {
    const { amount, selected_withdraw_type: withdraw_type } = this;
    return () => withdrawService.postWithdraw({ withdraw_type, amount });
  }

  #venueRequest(force: boolean) {
    const request = { amount: this.amount, stadium_id: currentScope().venue, is_force: Number(force) };
    return () =>
      requireData(withdrawService.postMerchantWithdraw(request), '提现失败，请稍后再试').catch((failure) => {
        throw failure.code === 403 ? new DailyLimitFailure(failure.message, failure.data ?? {}) : failure;
      });
  }
}
