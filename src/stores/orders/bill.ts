import { Base } from 'kovan-state/Base';
import { dayjs, now } from 'kovan-util/clock';
import { observable, observableRef } from 'mobx';
import { date_from_bill_text } from './billText';
import { BILL_CANCEL, BILL_INVALID, BILL_VALID } from './codes';
import type { GroundCostRow } from './detailTypes';
import type { BillRecord } from './types';

declare module 'kovan-state/rootStore' {
  interface Stores {
    bill: BillStore;
  }
}

const isInFuture = (time?: string): boolean => now().isBefore(dayjs(time));

/**
 * Provides the labels and states shown in order rows. The orders themselves are kept by the lists that loaded
 * them.
 */
export class BillStore extends Base {
  /** Whether the sheet with the costs of each court is open on the order's screen. */
  @observable accessor isShowDetail = false;
  @observableRef accessor orderGroundsCostsDetail: GroundCostRow[] | undefined = [];

  showGroundCosts(rows: GroundCostRow[]) {
    this.orderGroundsCostsDetail = rows;
    this.isShowDetail = true;
  }

  hideGroundCosts() {
    this.isShowDetail = false;
    this.orderGroundsCostsDetail = undefined;
  }

  billDateText(bill?: BillRecord): string {
    return bill ? bill.time_desc || date_from_bill_text(bill) : '';
  }

  statusText({ bill_status, valid_time_start, valid_time_end }: BillRecord): string {
    if (bill_status === BILL_INVALID) return '无效';
    if (bill_status === BILL_CANCEL) return '已取消';
    if (bill_status !== BILL_VALID) return '';
    if (isInFuture(valid_time_start)) return '未开始';
    return isInFuture(valid_time_end) ? '进行中' : '已结束';
  }

  /** Whether the order hasn't ended yet. Also true before it begins. */
  isPlaying({ valid_time_end }: BillRecord): boolean {
    return isInFuture(valid_time_end);
  }

  isOver({ bill_status, valid_time_end }: BillRecord): boolean {
    return bill_status === BILL_VALID && now().isAfter(dayjs(valid_time_end));
  }

  isCancel({ bill_status }: BillRecord): boolean {
    return bill_status === BILL_CANCEL;
  }

  detailTitle({ tag }: BillRecord): string | undefined {
    return tag;
  }
}
