/*
 * Adds the agreement, the refund and the resulting stages to the payment of `BoxPayment`. The base
 * class loads the record and pays; `stage` is derived from that record and the local receipt, so
 * it needs no state of its own. A refund needs the record's id, which is 0 while only the receipt
 * proves the payment.
 */
import { confirm, notice } from 'kovan-state/alerts';
import { rootStore } from 'kovan-state/rootStore';
import { ifSameVenue } from 'kovan-state/scope';
import { Failure } from 'kovan-util/failure';
import { delay } from 'kovan-util/tools';
import { observable } from 'mobx';
import { paymentService } from '@/stores/payments/paymentService';
import { boxService } from '@/stores/venue/boxService';
import { BoxPayment } from './BoxPayment';

const refundAction = 'applyreject.submit';
const refundRequested = '0';

/** A venue's deposit for the AI box. */
export class Deposit extends BoxPayment {
  @observable accessor agree = false;

  constructor(private readonly stadium_id: number) {
    super({
      action: 'applydeposit.submit',
      paymentKey: `box-deposit-${stadium_id}`,
      // Without a venue, `load` fails with this message and no request is sent.
      read: () =>
        stadium_id
          ? boxService.getStadiumDepositInfo(stadium_id)
          : Promise.reject(new Failure('无场馆', { isUnsupported: true })),
      order: (fee) => paymentService.postDeposit({ stadium_id, fee }),
    });
  }

  get stage(): 'unpaid' | 'paid' | 'refunding' | 'refunded' {
    if (!this.isPaid) return 'unpaid';
    const status = String(this.record?.status ?? '');
    // With only a receipt there is no id yet, so whatever status the record has is ignored.
    if (!this.id || status === '') return 'paid';
    return status === refundRequested ? 'refunding' : 'refunded';
  }

  get isRequestingRefund(): boolean {
    return rootStore.stadium.loading(refundAction);
  }

  override pay() {
    return this.agree ? super.pay() : rootStore.money.rejectWith('请同意《可退押金协议》后再进行支付');
  }

  async requestRefund() {
    if (!(await confirm({ title: '押金退还申请', contentText: '您是否确定要申请退还押金？' }))) return;
    const { id, stadium_id } = this;
    await rootStore.stadium.sendChange(refundAction, {
      send: () => boxService.getStadiumApplyReject({ id, stadium_id }),
      reload: this.load,
    });
    // Shows the request at once. `take` also discards a reload still in flight, whose older answer
    // could bring back the refund button.
    this.take({ ...this.record, status: refundRequested });
    await ifSameVenue(delay(300));
    notice({ title: '您的申请已提交，正在转交\n至客服处理。请耐心等待。' });
  }
}
