import { currentScope, inScope } from 'kovan-state/scope';
import { computed, observableRef, runInAction } from 'mobx';
import { DateRangeStore } from './DateRangeStore';
import { type FinanceMonth, financeService } from './financeService';

declare module 'kovan-state/rootStore' {
  interface Stores {
    financy: FinanceStore;
  }
}

/** The books of the current venue. */
export class FinanceStore extends DateRangeStore {
  @observableRef accessor months: FinanceMonth[] = [];

  /** No month is over yet, so a sample stands in for the AI report. */
  @computed get isAiReportSample(): boolean {
    return this.months.length <= 1;
  }

  /** The caller tells a failure. */
  async fetchMonths(): Promise<FinanceMonth[]> {
    const { data } = await inScope(financeService.getMonths(currentScope().venue));
    runInAction(() => {
      this.months = data ?? [];
    });
    return this.months;
  }

  override resetVenue() {
    this.months = [];
  }
}
