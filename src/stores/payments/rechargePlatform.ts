import { Base } from 'kovan-state/Base';
import { ungrouped, yuanToFen } from 'kovan-util/money';
import { observable, observableRef } from 'mobx';
import { readUser, reloadUser } from '../accounts/profile';
import { paymentService } from './paymentService';
import { wechatPaid } from './wechatPaid';

declare module 'kovan-state/rootStore' {
  interface Stores {
    rechargePlatform: RechargePlatformStore;
  }
}

/** The servers' numbers, kept for callers too: the app itself offers only WeChat. */
export const ALIPAY = 1;
export const WECHAT_PAY = 2;

/** Of those that aren't enabled a choice only tells so. */
const rechargeTypes = [{ name: 'wechatpay', label: '微信', id: WECHAT_PAY, enable: true }];

/** Tops up the platform balance of the person who is signed in. */
export class RechargePlatformStore extends Base {
  /** Whole yuan, or nothing. */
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

  /** Takes the whole yuan with which the text begins. */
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

  /** The amount is the servers' to judge; `more` goes to them with it. Answers nothing where none was begun. */
  async tapRecharge(more: object = {}): Promise<unknown> {
    if (this.rechargeType !== WECHAT_PAY) return undefined;
    const { fen } = this;
    const { user } = this.rootStore;
    const readBalance = async () => {
      await readUser();
      return Number(user.info.balance);
    };
    return this.sendChange<unknown>('wechat', {
      message: '努力加载中',
      send: () =>
        wechatPaid(paymentService.postBalanceRecharge({ ...more, fee: fen, recharge_type: WECHAT_PAY })),
      after: this.resetAgree,
      done: '充值成功',
      reload: reloadUser,
      once: {
        of: 'recharge',
        act: '充值',
        records: '钱包余额',
        earlier: readBalance,
        found: async (earlier) => (await readBalance()) === earlier + fen || undefined,
      },
    });
  }

  override resetUser() {
    this.fee = '';
    this.resetAgree();
  }
}
