import { Base } from 'kovan-state/Base';
import { currentScope } from 'kovan-state/scope';
import { now } from 'kovan-util/clock';
import { observable } from 'mobx';

declare module 'kovan-state/rootStore' {
  interface Stores {
    settlement: SettlementStore;
  }
}

const bill_type_map = {
  stadium_bill: '场馆订单',
  single_bill: '单人打球订单',
  kovan_bill: 'Kovan订单',
  cancel_bill: '取消订单',
};

type BillKind = keyof typeof bill_type_map;

/** The period that is being settled, and the kind of its orders that the manager looks at. */
export class SettlementStore extends Base {
  @observable accessor api_key: BillKind = 'stadium_bill';

  get from(): string {
    return now().startOf('month').format('YYYY-MM-DD');
  }
  get to(): string {
    return now().endOf('month').format('YYYY-MM-DD');
  }

  get bill_params() {
    return {
      name: this.api_key,
      from_time: `${this.from} 00:00:00`,
      to_time: `${this.to} 23:59:59`,
      stadium_id: currentScope().venue,
    };
  }

  /** Answers the tap on a kind. Card sales are no orders of a ground: they have a list of their own. */
  setBillParams(kind: BillKind | 'recharge_payment' = 'stadium_bill') {
    return () => {
      const { billCustom, nav } = this.rootStore;
      const { from_time, to_time } = this.bill_params;
      if (kind === 'recharge_payment') return billCustom.stadiumRecharge(from_time, to_time)();
      this.api_key = kind;
      nav.navigate('BillSettlementList', { title: bill_type_map[kind] });
    };
  }

  resetVenue() {
    this.api_key = 'stadium_bill';
  }
}
