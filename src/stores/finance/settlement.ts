import { Base } from 'kovan-state/Base';
import { currentScope, ifSameVenue } from 'kovan-state/scope';
import { now } from 'kovan-util/clock';
import { observable, observableRef, runInAction } from 'mobx';
import { settlementService } from '../orders/settlementService';
import { type DayRange, daysOfMonth } from './DateRangeStore';
import type { IncomeByKind, IncomeKind } from './incomeTypes';

declare module 'kovan-state/rootStore' {
  interface Stores {
    settlement: SettlementStore;
  }
}

export const kindTitles: Record<IncomeKind, string> = {
  stadium_bill: '场馆订单',
  single_bill: '单人打球订单',
  kovan_bill: 'Kovan订单',
  cancel_bill: '取消订单',
  recharge_payment: '会员充值',
};

/** The income of a period by kind of order, and the kind whose orders the manager is viewing. */
export class SettlementStore extends Base {
  @observable accessor api_key: Exclude<IncomeKind, 'recharge_payment'> = 'stadium_bill';
  /**
   * The income by kind of order, and the days that it covers. Both are replaced together: otherwise, a tap on
   * an amount could open the orders of another period.
   */
  @observableRef accessor loaded: { range: DayRange; kinds: IncomeByKind } | undefined;

  get bill_params() {
    const { from, to } = this.loaded?.range ?? daysOfMonth(now());
    return {
      name: this.api_key,
      from_time: `${from} 00:00:00`,
      to_time: `${to} 23:59:59`,
      stadium_id: currentScope().venue,
    };
  }

  /**
   * Loads the income for the period that isn't settled yet or, if `ofFinanceHome` is true, for the days
   * chosen on the finance home screen. The caller has to report failures.
   */
  fetchInfo(ofFinanceHome = false): Promise<void> {
    const { venue } = currentScope();
    const callback = async () => {
      const range = ofFinanceHome ? this.rootStore.financy.range : await fetchUnsettledRange(venue);
      const { data } = await ifSameVenue(
        settlementService.getSettlementPreDetail({ ...range, stadium_id: venue }),
      );
      runInAction(() => {
        this.loaded = { range, kinds: data ?? {} };
      });
    };
    // Include the venue in the name: `fetchWith` rejects while a request with the same name is running, even
    // if that one is for the previous venue.
    return this.fetchWith(`fetchInfo ${venue}`, { message: '加载中', callback });
  }

  /**
   * Returns the tap handler that opens the list of orders of this kind. Sales of membership cards have a list
   * of their own, because they aren't bookings.
   */
  setBillParams(kind: IncomeKind = 'stadium_bill') {
    return () => {
      const { billCustom, nav } = this.rootStore;
      const { from_time, to_time } = this.bill_params;
      if (kind === 'recharge_payment') return billCustom.stadiumRecharge(from_time, to_time)();
      this.api_key = kind;
      nav.navigate('BillSettlementList', { title: kindTitles[kind] });
    };
  }

  resetVenue() {
    this.api_key = 'stadium_bill';
    this.loaded = undefined;
  }
}

async function fetchUnsettledRange(venue: number): Promise<DayRange> {
  const { data } = await ifSameVenue(settlementService.getSettlementDuringDate(venue));
  const { from, to } = daysOfMonth(now());
  return { from: data?.date_from?.slice(0, 10) || from, to: data?.date_to?.slice(0, 10) || to };
}
