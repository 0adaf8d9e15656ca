import { confirm, notice } from 'kovan-state/alerts';
import { rootStore } from 'kovan-state/rootStore';
import { currentScope, forUser, stillHere } from 'kovan-state/scope';
import { toastInfo } from 'kovan-state/toast';
import { isRefusal } from 'kovan-util/apiResult';
import { Failure, quietly } from 'kovan-util/failure';
import { toYuanWithFen, yuanToFen } from 'kovan-util/money';
import { isMore2Dot } from 'kovan-util/number';
import { observable } from 'mobx';
import { sendPastLimit } from '@/pages/finance/transfer/WithdrawLimitNotice';
import { readUser, reloadUser } from '@/stores/accounts/profile';
import type { WithdrawLimitInfo } from '@/stores/finance/types';
import { refreshMyAccountPlatformBalance } from '@/stores/payments/walletRefresh';
import { WITHDRAW_WEHCHAT, withdrawService } from '@/stores/payments/withdrawService';

/** Where the money comes from: the manager's wallet, the venue's account, or the open statement. */
export type Source = 'wallet' | 'merchant' | 'statement';

const [least, most] = [100, 500_000];

const actions = { wallet: 'alert.withdraw', merchant: 'alert.merchant' };

/** What was available before a try that got no answer, by person and source. It outlasts the page. */
const doubts = new Map<string, number>();

/** One transfer to the manager's WeChat change. */
export class CashOut {
  /** Yuan, as they are typed. */
  @observable accessor typed = '';
  @observable accessor selected_withdraw_type = WITHDRAW_WEHCHAT;
  /** `WithdrawConfirmModal` shows. */
  @observable accessor isConfirming = false;
  /** Its key in `doubts`. */
  readonly #account: string;

  constructor(readonly source: Source) {
    this.#account = `${currentScope().user} ${source}`;
    // A page that opens with another balance shows by itself what has become of that try.
    if (doubts.get(this.#account) !== this.available) doubts.delete(this.#account);
  }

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

  async #send(force: boolean): Promise<WithdrawLimitInfo | undefined> {
    // A modal that is closing still takes a tap.
    if (!this.isConfirming || this.source === 'statement') return;
    const { alert } = rootStore;
    return alert.fetchWith(actions[this.source], async () => {
      try {
        await this.#post(force);
      } catch (cause) {
        const failure = Failure.from(cause);
        if (failure.stale) return;
        if (this.source === 'merchant' && failure.code === 403) return failure.data ?? {};
        return alert.rejectWith(failure.message || '系统错误，请稍后再试', 'fail');
      }
    });
  }

  async #post(force: boolean) {
    const { alert, nav } = rootStore;
    const { amount, selected_withdraw_type: withdraw_type } = this;
    const isMerchant = this.source === 'merchant';
    const isHere = stillHere();
    if ((await this.#hasGoneThrough()) || !isHere()) return;
    const before = this.available;
    const request = isMerchant
      ? withdrawService.postMerchantWithdraw({
          amount,
          stadium_id: currentScope().venue,
          is_force: Number(force),
        })
      : withdrawService.postWithdraw({ withdraw_type, amount });
    const { data } = await forUser(request).catch((failure) => {
      if (!isRefusal(failure)) doubts.set(this.#account, before);
      throw failure;
    });
    if (isMerchant && !data) throw new Failure('提现失败，请稍后再试');
    this.close();
    alert.toastSuccess(isMerchant ? '提现成功' : '返还成功');
    // The page reads the balances anew when it closes, unless it has closed already.
    if (isHere()) nav.goBack();
    else reloadUser();
    if (!isMerchant) refreshMyAccountPlatformBalance();
  }

  /** After a try without an answer, the balance says whether the money has left. */
  async #hasGoneThrough() {
    const before = doubts.get(this.#account);
    if (before === undefined) return false;
    await readUser();
    doubts.delete(this.#account);
    if (this.available === before) return false;
    this.close();
    this.typed = '';
    if (this.source === 'wallet') refreshMyAccountPlatformBalance();
    notice({ title: '可转出金额已变化', contentText: '上一次转出可能已受理，\n请先核对微信零钱。' });
    return true;
  }
}
