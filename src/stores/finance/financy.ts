import { currentScope, inScope, whileHere } from 'kovan-state/scope';
import { dayjs, now } from 'kovan-util/clock';
import { quietly } from 'kovan-util/failure';
import { computed, observable, observableRef, runInAction } from 'mobx';
import { DateRangeStore } from './DateRangeStore';
import { type FinanceMonth, financeService } from './financeService';
import { MonthAnswer, underLoading } from './MonthAnswer';
import { type BusinessFeeItem, reportService } from './reportService';

declare module 'kovan-state/rootStore' {
  interface Stores {
    financy: FinanceStore;
  }
}

const sampleMonth = '2020-04-01';

const days = (first?: FinanceMonth, last = first) => ({
  stadium_id: currentScope().venue,
  date_start: first?.date_start ?? '',
  date_end: last?.date_end ?? '',
});

/** The books of the current venue. */
export class FinanceStore extends DateRangeStore {
  /** From the current month backwards; the positions below are in it. */
  @observableRef accessor months: FinanceMonth[] = [];
  @observable accessor realTimeMonthIndex = 0;
  @observable accessor reportMonthStartIndex = 1;
  @observable accessor reportMonthEndIndex = 1;
  @observable accessor aiReportMonthIndex = 1;
  /** The month's figures have come since the profit report was asked for. */
  @observable accessor needRefreshReport = false;
  #monthsTime = now();
  /** The robot's two tabs open together, and wait for one answer. */
  #monthsToCome: Promise<unknown> | undefined;

  readonly realTime = new MonthAnswer({
    months: () => this.#needMonths(),
    question: () => days(this.getRealTimeSelectedMonth),
    request: async (month) => (month.date_start ? reportService.getRealTime(month) : { data: null }),
    onAnswer: () =>
      runInAction(() => {
        this.needRefreshReport = true;
      }),
  });

  readonly report = new MonthAnswer({
    months: () => this.#needMonths(),
    question: () => ({
      ...days(this.getReportMonthStart, this.getReportMonthEnd),
      is_sample: Number(this.isShowReportSample),
    }),
    request: (range) => reportService.getReport(range),
  });

  readonly aiReport = new MonthAnswer({
    months: () => this.#needMonths(),
    question: () => ({
      stadium_id: currentScope().venue,
      date_start: this.getAiReportSelectedMonth?.date_start || sampleMonth,
      is_sample: Number(this.isAiReportSample),
    }),
    request: (month) => reportService.getAiReport(month),
  });

  get getRealTimeSelectedMonth(): FinanceMonth | undefined {
    return this.months[this.realTimeMonthIndex];
  }
  get getReportMonthStart(): FinanceMonth | undefined {
    return this.months[this.reportMonthStartIndex] ?? this.months[0];
  }
  get getReportMonthEnd(): FinanceMonth | undefined {
    return this.months[this.reportMonthEndIndex] ?? this.months[0];
  }
  get getAiReportSelectedMonth(): FinanceMonth | undefined {
    return this.months[this.aiReportMonthIndex];
  }

  /** No month is over yet, so a sample stands in for the AI report. */
  @computed get isAiReportSample(): boolean {
    return this.months.length <= 1;
  }

  /** A fee of the chosen month isn't filled in yet, so a sample stands in for the profit report. */
  get isShowReportSample(): boolean {
    const { items, income_items } = this.realTime.data ?? {};
    return [...(items ?? []), ...(income_items ?? [])].some(({ cost }) => Number(cost) < 0);
  }

  /** The caller tells a failure. A venue without reports has an empty list; no list at all is no answer. */
  async fetchMonths(): Promise<FinanceMonth[]> {
    const { data } = await inScope(financeService.getMonths(currentScope().venue));
    if (!data) return this.reject();
    runInAction(() => {
      this.months = data;
      this.#monthsTime = now();
    });
    return this.months;
  }

  /** Another month may have begun since they were asked for. */
  get #hasMonths(): boolean {
    return this.months.length > 0 && now().isSame(this.#monthsTime, 'month');
  }

  async #needMonths() {
    if (this.#hasMonths) return;
    const shown = this.realTime.data && this.getRealTimeSelectedMonth?.date_start;
    const asked = this.#monthsToCome ?? this.fetchMonths();
    this.#monthsToCome = asked;
    await asked.finally(() => {
      if (this.#monthsToCome === asked) this.#monthsToCome = undefined;
    });
    // Its fees are being filled in: the month that has begun since doesn't take its place.
    const at = this.months.findIndex(({ date_start }) => date_start === shown);
    if (at > 0) this.choose({ realTimeMonthIndex: at });
  }

  /** To pick one from, by its position. None while those of now can't be had. */
  async monthsToPick(): Promise<FinanceMonth[]> {
    if (!this.#hasMonths) await underLoading(whileHere(quietly(this.#needMonths())));
    return this.#hasMonths ? this.months : [];
  }

  fetchRealTimeFinance() {
    return this.realTime.load();
  }

  fetchReport() {
    this.needRefreshReport = false;
    return this.report.load();
  }

  fetchAiReport() {
    return this.aiReport.load();
  }

  /** For the chosen month. `fee` is fen, or persons. */
  updateBusinessFee({ name, code }: BusinessFeeItem, fee: number) {
    const { stadium_id, date_start, date_end } = days(this.getRealTimeSelectedMonth);
    const [valid_time_start, valid_time_end] = [date_start, date_end].map((day) =>
      dayjs(day).format('YYYY-MM-DD'),
    );
    const period = { stadium_id, valid_time_start, valid_time_end };
    return this.sendChange('updateBusinessFee', {
      send: () => reportService.postFee({ ...period, item_name: name, item_code: code, fee, is_tax: 0 }),
      done: '修改成功',
      reload: () => this.months.length && this.fetchRealTimeFinance(),
    });
  }

  choose(months: Partial<Pick<FinanceStore, Extract<keyof FinanceStore, `${string}Index`>>>) {
    Object.assign(this, months);
  }

  resetRobot() {
    this.months = [];
    this.choose({ realTimeMonthIndex: 0, reportMonthStartIndex: 1, reportMonthEndIndex: 1 });
    this.realTime.clear();
    this.report.clear();
  }

  resetAiReport() {
    this.months = [];
    this.aiReportMonthIndex = 1;
    this.aiReport.clear();
  }

  override resetVenue() {
    this.#monthsToCome = undefined;
    this.resetRobot();
    this.resetAiReport();
  }
}
