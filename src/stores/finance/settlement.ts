import { Base } from 'kovan-state/Base';
import { currentScope, inScope } from 'kovan-state/scope';
import { now } from 'kovan-util/clock';
import { observable, observableRef, runInAction } from 'mobx';
import { settlementService } from '../orders/settlementService';
import { daysOfMonth, type Range } from './DateRangeStore';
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

/** The income of a period by kind, and the kind whose orders the manager looks at. */
export class SettlementStore extends Base {
  @observable accessor api_key: Exclude<IncomeKind, 'recharge_payment'> = 'stadium_bill';
  /** They change together, so that a figure always leads to its own orders. */
  @observableRef accessor loaded: { range: Range; kinds: IncomeByKind } | undefined;

  get bill_params() {
    const { from, to } = this.loaded?.range ?? daysOfMonth(now());
    return {
      name: this.api_key,
      from_time: `${from} 00:00:00`,
      to_time: `${to} 23:59:59`,
      stadium_id: currentScope().venue,
    };
  }

  /** For the days of the finance home, or else for those that are open for settlement. The caller tells a failure. */
  fetchInfo(ofFinanceHome = false): Promise<void> {
    const { venue } = currentScope();
    const callback = async () => {
      const range = ofFinanceHome ? this.rootStore.financy.range : await openDays(venue);
      const { data } = await inScope(
        settlementService.getSettlementPreDetail({ ...range, stadium_id: venue }),
      );
      runInAction(() => {
        this.loaded = { range, kinds: data ?? {} };
      });
    };
    // Another venue doesn't wait for the former one's answer.
    return this.fetchWith(`fetchInfo ${venue}`, { message: '加载中', callback });
  }

  /** Answers the tap on a kind. Card sales are no orders of a ground: they have a list of their own. */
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

async function openDays(venue: number): Promise<Range> {
  const { data } = await inScope(settlementService.getSettlementDuringDate(venue));
  const { from, to } = daysOfMonth(now());
  return { from: data?.date_from?.slice(0, 10) || from, to: data?.date_to?.slice(0, 10) || to };
}
