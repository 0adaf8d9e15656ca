import { Base } from 'kovan-state/Base';
import { ungrouped, yuanToFen } from 'kovan-util/money';
import { observable, observableRef } from 'mobx';
import { reloadUser, reloadUserOrThrow } from '../accounts/profile';
import { payByWechat } from './payByWechat';
import { paymentService } from './paymentService';

declare module 'kovan-state/rootStore' {
  interface Stores {
    rechargePlatform: RechargePlatformStore;
  }
}

/**
 * The servers' codes for payment methods. The app only offers WeChat; `ALIPAY` is kept for code outside this
 * repository.
 */
export const ALIPAY = 1;
export const WECHAT_PAY = 2;

/** Choosing a method that isn't enabled only shows a toast. */
const rechargeTypes = [{ name: 'wechatpay', label: '微信', id: WECHAT_PAY, enable: true }];

/** Tops up the signed-in user's wallet. */
export class RechargePlatformStore extends Base {
  /** Amount in whole yuan, or an empty string. */
  @observable accessor fee = '';
  @observable accessor agreeRecharge = false;
  @observableRef accessor rechargeTypes = rechargeTypes;
  @observable accessor rechargeType = WECHAT_PAY;

  get fen(): number {
    return yuanToFen(this.fee) || 0;
  }

  get isPaying(): boolean {
    return this.loading('wechat');
  }

  /** Sets the amount to the whole yuan at the beginning of the typed text. */
  setFee(text: string) {
    this.fee = /^\s*0*([1-9]\d*)/.exec(ungrouped(text))?.[1] ?? '';
  }

  setRechargeType(id = WECHAT_PAY) {
    const chosen = this.rechargeTypes.find((type) => type.id === id);
    if (chosen?.enable) this.rechargeType = id;
    else if (chosen) this.toast('暂未开通，敬请期待~');
  }

  toggleAgree() {
    this.agreeRecharge = !this.agreeRecharge;
  }

  resetAgree() {
    this.agreeRecharge = false;
  }

  /**
   * Pays with WeChat. The amount isn't checked here, only by the servers. The fields of `more` are added to
   * the request. Resolves to `undefined`, without paying, if another payment method is chosen.
   */
  async tapRecharge(more: object = {}): Promise<unknown> {
    if (this.rechargeType !== WECHAT_PAY) return undefined;
    const { fen } = this;
    const { user } = this.rootStore;
    const readBalance = async () => {
      await reloadUserOrThrow();
      return Number(user.info.balance);
    };
    return this.sendChange<unknown>('wechat', {
      message: '努力加载中',
      send: () =>
        payByWechat(paymentService.postBalanceRecharge({ ...more, fee: fen, recharge_type: WECHAT_PAY })),
      onSuccess: this.resetAgree,
      successText: '充值成功',
      reload: reloadUser,
      repeatGuard: {
        key: 'recharge',
        action: '充值',
        shownIn: '钱包余额',
        readBefore: readBalance,
        findExisting: async (balanceBefore) => (await readBalance()) === balanceBefore + fen || undefined,
      },
    });
  }

  override resetUser() {
    this.fee = '';
    this.resetAgree();
  }
}
