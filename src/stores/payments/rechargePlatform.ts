import { Base } from 'kovan-state/Base';
import { yuanToFen } from 'kovan-util/money';
import { observable } from 'mobx';
import { reloadUser } from '../accounts/profile';
import { paymentService } from './paymentService';
import { wechatPaid } from './wechatPaid';

declare module 'kovan-state/rootStore' {
  interface Stores {
    rechargePlatform: RechargePlatformStore;
  }
}

/** The servers' number of the only way in which a wallet is topped up. */
const WECHAT_PAY = 2;

/** Tops up the platform balance of the person who is signed in. */
export class RechargePlatformStore extends Base {
  /** Whole yuan, or nothing. */
  @observable accessor fee = '';
  @observable accessor agreeRecharge = false;

  get fen(): number {
    return yuanToFen(this.fee) || 0;
  }

  get isPaying(): boolean {
    return this.loading('wechat');
  }

  /** Takes the whole yuan with which the text begins. */
  setFee(text: string) {
    this.fee = /^\s*0*([1-9]\d*)/.exec(text)?.[1] ?? '';
  }

  toggleAgree() {
    this.agreeRecharge = !this.agreeRecharge;
  }

  resetAgree() {
    this.agreeRecharge = false;
  }

  /** Tells the outcome itself. The amount is the servers' to judge; `more` goes to them with it. */
  tapRecharge(more: object = {}, isWanted?: () => boolean): Promise<void> {
    const callback = async () => {
      const order = paymentService.postBalanceRecharge({ ...more, fee: this.fen, recharge_type: WECHAT_PAY });
      await wechatPaid(order, { isWanted, reload: reloadUser }).catch(this.rejectWith);
      this.toastSuccess('充值成功');
    };
    return this.fetchWith('wechat', { message: '努力加载中', callback });
  }

  override resetUser() {
    this.fee = '';
    this.resetAgree();
  }
}
