import { currentScope } from 'kovan-state/scope';
import { dayjs, today } from 'kovan-util/clock';
import { isZero } from 'kovan-util/date';
import { earningService } from '../home/earningService';
import { SettlementStatementStore } from './SettlementStatementStore';
import type { IncomeDetailItem } from './types';

declare module 'kovan-state/rootStore' {
  interface Stores {
    monthSettlement: MonthSettlementStore;
  }
}

const dayAfter = (day: string) => dayjs(day).add(1, 'day').format('YYYY-MM-DD');

/** The venue's earnings for the days chosen on the finance home screen. */
export class MonthSettlementStore extends SettlementStatementStore<IncomeDetailItem> {
  /** The first day after the period. In other statements, `end_at` is the last day of the period. */
  override get end_at(): string {
    return isZero(this.date_end) ? today() : dayAfter(this.date_end);
  }

  fetchInfo() {
    const { from, to } = this.rootStore.financy;
    const query = { stadium_id: currentScope().venue, date_start: from, date_end: dayAfter(to) };
    return this.load(
      async () => (await earningService.getEarningDetail(query)).data,
      (data) => {
        const items = data?.items ?? data?.Items;
        this.isLoaded = true;
        if (!data || !items) return;
        this.setList(items);
        this.date_from = data.start_time || data.StartTime || from;
        this.date_end = data.end_time || data.EndTime || to;
        this.pure_earning = Number(data.total_money ?? data.TotalMoney) || 0;
      },
    );
  }
}
