import { currentScope, ifSameScreen, ifSameVenue } from 'kovan-state/scope';
import { dayjs, now } from 'kovan-util/clock';
import { ignoreFailure } from 'kovan-util/failure';
import { computed, observable, observableRef, runInAction } from 'mobx';
import { DateRangeStore } from './DateRangeStore';
import { type FinanceMonth, financeService } from './financeService';
import { MonthFigures, withLoadingToast } from './MonthFigures';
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

/** The current venue's finances by month: income and costs, the profit report and the AI report. */
export class FinanceStore extends DateRangeStore {
  /**
   * Months to choose from, starting with the current one and going back. The fields whose names end in
   * `Index` refer to this list.
   */
  @observableRef accessor months: FinanceMonth[] = [];
  @observable accessor realTimeMonthIndex = 0;
  @observable accessor reportMonthStartIndex = 1;
  @observable accessor reportMonthEndIndex = 1;
  @observable accessor aiReportMonthIndex = 1;
  /**
   * Whether the profit report has to be reloaded: a month's income and costs have been loaded more recently,
   * and may differ from those in the report.
   */
  @observable accessor needRefreshReport = false;
  #monthsLoadedAt = now();
  /** The running request for the months. The two tabs of `FinanceRobotPage` open together and share it. */
  #monthsRequest: Promise<unknown> | undefined;

  readonly realTime = new MonthFigures({
    months: () => this.#ensureMonths(),
    getQuery: () => days(this.getRealTimeSelectedMonth),
    request: async (month) => (month.date_start ? reportService.getRealTime(month) : { data: null }),
    onLoaded: () =>
      runInAction(() => {
        this.needRefreshReport = true;
      }),
  });

  readonly report = new MonthFigures({
    months: () => this.#ensureMonths(),
    getQuery: () => ({
      ...days(this.getReportMonthStart, this.getReportMonthEnd),
      is_sample: Number(this.isShowReportSample),
    }),
    request: (range) => reportService.getReport(range),
  });

  readonly aiReport = new MonthFigures({
    months: () => this.#ensureMonths(),
    getQuery: () => ({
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

  /** Whether a sample replaces the AI report, because the venue has no completed month yet. */
  @computed get isAiReportSample(): boolean {
    return this.months.length <= 1;
  }

  /**
   * Whether a sample replaces the profit report, because the manager hasn't filled in all costs and income
   * yet. Only checks the month that is selected for `realTime`.
   */
  get isShowReportSample(): boolean {
    const { items, income_items } = this.realTime.data ?? {};
    return [...(items ?? []), ...(income_items ?? [])].some(({ cost }) => Number(cost) < 0);
  }

  /**
   * Loads the list of months, which is empty if the venue has no reports. Rejects if the response contains no
   * list. The caller has to show failures.
   */
  async fetchMonths(): Promise<FinanceMonth[]> {
    const { data } = await ifSameVenue(financeService.getMonths(currentScope().venue));
    if (!data) return this.reject();
    runInAction(() => {
      this.months = data;
      this.#monthsLoadedAt = now();
    });
    return this.months;
  }

  /** Whether the list of months is loaded and no new month has begun since. */
  get #hasCurrentMonths(): boolean {
    return this.months.length > 0 && now().isSame(this.#monthsLoadedAt, 'month');
  }

  async #ensureMonths() {
    if (this.#hasCurrentMonths) return;
    const selectedMonth = this.realTime.data && this.getRealTimeSelectedMonth?.date_start;
    const request = this.#monthsRequest ?? this.fetchMonths();
    this.#monthsRequest = request;
    await request.finally(() => {
      if (this.#monthsRequest === request) this.#monthsRequest = undefined;
    });
    // If a new month has begun, keep the chosen month selected: the manager may be filling in its fees.
    const at = this.months.findIndex(({ date_start }) => date_start === selectedMonth);
    if (at > 0) this.selectMonths({ realTimeMonthIndex: at });
  }

  /** Returns an up-to-date list of months for a picker, or an empty list if it can't be loaded. */
  async monthsToPick(): Promise<FinanceMonth[]> {
    if (!this.#hasCurrentMonths) await withLoadingToast(ifSameScreen(ignoreFailure(this.#ensureMonths())));
    return this.#hasCurrentMonths ? this.months : [];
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

  /**
   * Saves an item that the manager fills in for the chosen month: a cost, such as the rent, or other income.
   * `fee` is in fen or, if the item's unit is `peopleUnit`, a number of people.
   */
  updateBusinessFee({ name, code }: BusinessFeeItem, fee: number) {
    const { stadium_id, date_start, date_end } = days(this.getRealTimeSelectedMonth);
    const [valid_time_start, valid_time_end] = [date_start, date_end].map((day) =>
      dayjs(day).format('YYYY-MM-DD'),
    );
    const period = { stadium_id, valid_time_start, valid_time_end };
    return this.sendChange('updateBusinessFee', {
      send: () => reportService.postFee({ ...period, item_name: name, item_code: code, fee, is_tax: 0 }),
      successText: '修改成功',
      reload: () => this.months.length && this.fetchRealTimeFinance(),
    });
  }

  selectMonths(months: Partial<Pick<FinanceStore, Extract<keyof FinanceStore, `${string}Index`>>>) {
    Object.assign(this, months);
  }

  resetRobot() {
    this.months = [];
    this.selectMonths({ realTimeMonthIndex: 0, reportMonthStartIndex: 1, reportMonthEndIndex: 1 });
    this.realTime.clear();
    this.report.clear();
  }

  resetAiReport() {
    this.months = [];
    this.aiReportMonthIndex = 1;
    this.aiReport.clear();
  }

  override resetVenue() {
    this.#monthsRequest = undefined;
    this.resetRobot();
    this.resetAiReport();
  }
}
