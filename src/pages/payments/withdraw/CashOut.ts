import { confirm, sendChange } from 'kovan-state/alerts';
import { rootStore } from 'kovan-state/rootStore';
import { currentScope, stillHere } from 'kovan-state/scope';
import { toastInfo } from 'kovan-state/toast';
import { filled } from 'kovan-util/apiResult';
import { quietly } from 'kovan-util/failure';
import { toYuanWithFen, yuanToFen } from 'kovan-util/money';
import { isMore2Dot } from 'kovan-util/number';
import { observable } from 'mobx';
import { sendPastLimit } from '@/pages/finance/transfer/WithdrawLimitNotice';
import { readUser, reloadUser } from '@/stores/accounts/profile';
import { HeldUp } from '@/stores/finance/sendTransfer';
import { refreshMyAccountPlatformBalance } from '@/stores/payments/walletRefresh';
import { WITHDRAW_WEHCHAT, withdrawService } from '@/stores/payments/withdrawService';

/** Where the money comes from: the manager's wallet, the venue's account, or the open statement. */
export type Source = 'wallet' | 'merchant' | 'statement';

const [least, most] = [100, 500_000];

const actions = { wallet: 'payments.wallet', merchant: 'payments.merchant' };

/** One transfer to the manager's WeChat change. */
export class CashOut {
  /** Yuan, as they are typed. */
  @observable accessor typed = '';
  @observable accessor selected_withdraw_type = WITHDRAW_WEHCHAT;
  /** `WithdrawConfirmModal` shows. */
  @observable accessor isConfirming = false;

  constructor(readonly source: Source) {}

  get fee(): string {
    return this.source === 'statement' ? toYuanWithFen(this.available) : this.typed;
  }

  /** Fen; NaN for what is no amount of money. */
  get amount(): number {
    return isMore2Dot(this.fee) ? Number.NaN : yuanToFen(this.fee.trim());
  }

  get available(): number {
    const { canSettlement, user } = rootStore;
    if (this.source === 'statement') return canSettlement.pure_earning;
    const balance = this.source === 'merchant' ? user.info.merchant_balance : user.info.withdraw_money;
    return Math.max(0, Number(balance) || 0);
  }

  /** What keeps the button grey. */
  get missing(): string | undefined {
    if (!this.fee) return '请填写转出金额';
    return this.amount > this.available ? '超出可转出金额' : undefined;
  }

  get isBusy(): boolean {
    const { canSettlement, alert } = rootStore;
    return this.source === 'statement' ? canSettlement.isMoving : alert.loading(actions[this.source]);
  }

  takeAll = () => {
    this.typed = toYuanWithFen(this.available);
  };

  close = () => {
    this.isConfirming = false;
  };

  submit = async () => {
    if (this.missing) return;
    if (Number.isNaN(this.amount)) return toastInfo('请确认"转出金额"是否填写正确');
    if (this.amount < least) return toastInfo('最小转出金额为1.00元');
    if (this.amount > most) return toastInfo('最大转出金额为5000.00元');
    const isHere = stillHere();
    if (!(await this.#isBound()) || !isHere()) return;
    if (this.source !== 'statement') {
      rootStore.alert.dismissKeyboard();
      this.isConfirming = true;
    } else if ((await confirm({ title: '确认转出?' })) && isHere()) {
      await sendPastLimit(rootStore.canSettlement.submitToWechat);
    }
  };

  /** The modal's button. */
  withdraw = () => sendPastLimit((force) => this.#send(force));

  async #isBound() {
    const { user, wechat } = rootStore;
    if (user.info.wechat_openid) return true;
    if (!(await confirm({ title: '账号未绑定微信', confirmText: '立即绑定' }))) return false;
    if (!(await quietly(wechat.bindWithLogin().then(() => true)))) return false;
    reloadUser();
    return true;
  }

  async #send(force: boolean) {
    // A modal that is closing still takes a tap.
    if (!this.isConfirming || this.source === 'statement') return;
    const isMerchant = this.source === 'merchant';
    const { amount } = this;
    const post = isMerchant ? this.#fromVenue(force) : this.#fromWallet();
    await sendChange<unknown>(actions[this.source], {
      send: post,
      after: this.close,
      done: isMerchant ? '提现成功' : '返还成功',
      reload: () => {
        reloadUser();
        refreshMyAccountPlatformBalance();
        // The settlement card shows the venue's account too.
        if (isMerchant) rootStore.ai.fetchStatisticsSettlement();
      },
      refused(failure) {
        failure.message ||= '系统错误，请稍后再试';
        return failure instanceof HeldUp;
      },
      once: {
        of: `withdrawal ${this.source}`,
        act: '转出',
        records: '微信零钱',
        earlier: this.#readAvailable,
        found: async (earlier) => (await this.#readAvailable()) === earlier - amount || undefined,
      },
    });
    rootStore.nav.goBack();
  }

  #readAvailable = async () => {
    await readUser();
    return this.available;
  };

  #fromWallet() {
    const { amount, selected_withdraw_type: withdraw_type } = this;
    return () => withdrawService.postWithdraw({ withdraw_type, amount });
  }

  #fromVenue(force: boolean) {
    const request = { amount: this.amount, stadium_id: currentScope().venue, is_force: Number(force) };
    return () =>
      filled(withdrawService.postMerchantWithdraw(request), '提现失败，请稍后再试').catch((failure) => {
        throw failure.code === 403 ? new HeldUp(failure.message, failure.data ?? {}) : failure;
      });
  }
}
