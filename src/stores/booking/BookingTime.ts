import type { Base as Engine } from 'kovan-stadium/Engine';
import type { GroundAvailability } from 'kovan-stadium/grounds';
import { latestEnd } from 'kovan-stadium/reach';
import { type SlotEntry, STATE_FAILED, STATE_LOADING } from 'kovan-stadium/slot';
import { rootStore } from 'kovan-state/rootStore';
import { today } from 'kovan-util/clock';
import { Failure, markHandled } from 'kovan-util/failure';
import { observableRef, runInAction } from 'mobx';
import type { BookingDateBase, BookingDay } from './BookingDateBase';

/**
 * What a booking screen shows: the chosen day and period, and what is free. Each update replaces the whole
 * object.
 */
export interface BookingView {
  date: BookingDay;
  start_time: string;
  end_time: string;
  /** The day's slots. Empty while the day is loading. */
  src_data: SlotEntry[];
  hour_state: number;
  ground_state: number;
  /** True while the slots, or the grounds for the chosen period, are loading. */
  isWaiting: boolean;
  hasFailed: boolean;
  /** Availability of the grounds for the chosen period, by ground id. */
  can_booking_grounds: Record<string, GroundAvailability>;
  maxDuration: number;
  /** Tells the user what to choose next, or that no ground is free. */
  tipText: string;
}

const timePassedText = '所选时间已过，请重新选择';

/**
 * The choice of when to book: a day, a start and an end. A screen only has to pass on the taps and show
 * `view`. `engine` loads what can be booked: this class keeps it in sync with the date store, the ground
 * store and the cart.
 */
export class BookingTime {
  @observableRef accessor view: BookingView;
  #areGroundsLoaded = true;
  #isClosed = false;
  #today = today();

  constructor(
    readonly engine: Engine,
    readonly dates: BookingDateBase,
  ) {
    this.view = this.#read([]);
  }

  #read(src_data = this.engine.src_data): BookingView {
    const { engine, dates } = this;
    const { start_time, end_time, hour_state, can_booking_grounds } = engine;
    const ground_state = this.#areGroundsLoaded ? engine.ground_state : STATE_FAILED;
    const isWaiting =
      hour_state === STATE_LOADING || (end_time !== '' && engine.ground_state === STATE_LOADING);
    return {
      date: dates.date,
      start_time,
      end_time,
      src_data,
      hour_state,
      ground_state,
      isWaiting,
      hasFailed: !isWaiting && [hour_state, ground_state].includes(STATE_FAILED),
      can_booking_grounds,
      maxDuration: engine.getMaxDuration(),
      tipText: isWaiting ? '加载中...' : this.#tip(src_data),
    };
  }

  #tip(slots: SlotEntry[]): string {
    return slots.some(({ tually }) => tually) ? this.engine.getTipText() : '暂无可定场地';
  }

  protected clearCart() {
    rootStore.cart.removeAll();
  }

  protected syncGrounds() {
    const { cart, ground } = rootStore;
    ground.setEnableList(this.engine.can_booking_grounds);
    cart.updatePrices(this.engine.can_booking_grounds);
  }

  /** Copies the engine's choice to the date store, the ground store and the cart, and updates `view`. */
  #syncChoice(src_data?: SlotEntry[]) {
    if (this.#isClosed) return;
    runInAction(() => {
      this.dates.setPeriod(this.engine);
      this.syncGrounds();
      this.view = this.#read(src_data);
    });
  }

  /**
   * Loads the day's slots, moves the chosen period to one that can be booked, then loads the grounds for that
   * period.
   */
  async #load() {
    const { engine } = this;
    const areGroundsLoaded = rootStore.ground.fetchListWithCache().then(
      () => true,
      () => false,
    );
    await engine.setCanClearHour().fetchCanUseHours();
    const period = () => [engine.start_time, engine.end_time].join();
    const previousPeriod = period();
    engine.repairStartTimeAndEndTimeWithData(engine.src_data);
    // Clear the cart if the period has moved: the picked grounds still have the prices of the previous
    // period.
    if (period() !== previousPeriod && !this.#isClosed) this.clearCart();
    this.#areGroundsLoaded = await areGroundsLoaded;
    await this.#loadGrounds();
  }

  async #loadGrounds() {
    const groundsRequest = this.engine.fetchCanBookingGrounds();
    this.#syncChoice();
    await groundsRequest;
    this.#syncChoice();
  }

  /** Starts with the day and the start time from the date store, and loads that day. */
  open(endTime = '') {
    const { engine, dates } = this;
    this.#isClosed = false;
    engine
      .setStadiumId(rootStore.stadium.info.id)
      .setStartTimeAndEndTime({ startTime: dates.start_time, endTime, hourFromStartTime: true })
      .setDate(dates.date.date);
    return this.refresh();
  }

  /** Makes pending requests have no effect. Otherwise they could change the selection on the next screen. */
  close() {
    this.#isClosed = true;
  }

  /**
   * Reloads the day. Deliberately shows no loading toast: it would keep the user from choosing another day in
   * the meantime.
   */
  refresh() {
    const loadRequest = markHandled(this.#load());
    // Clears the previous day's slots, which must not be tapped any more.
    this.#syncChoice([]);
    return loadRequest;
  }

  /**
   * Reloads the availability of slots and grounds. Keeps the chosen period, even if someone else has booked
   * it meanwhile.
   */
  recheckAvailability() {
    const { engine } = this;
    return markHandled(
      engine
        .setCanClearHour(false)
        .fetchCanUseHoursWithGrouds()
        .then(() => this.#syncChoice()),
    );
  }

  get isOver(): boolean {
    return this.engine.date < today() || this.engine.isStartOver();
  }

  /** Throws if the chosen time has passed. Call it just before sending a request. */
  assertNotPassed() {
    if (this.isOver) throw new Failure(timePassedText);
  }

  /**
   * Updates a screen that stays open: rebuilds the days after midnight, and drops a chosen period that has
   * passed.
   */
  followClock(): Promise<void> {
    const { dates, engine, isOver } = this;
    if (!engine.date || (!isOver && this.#today === today())) return Promise.resolve();
    this.#today = today();
    dates.refresh();
    if (!isOver) {
      this.#syncChoice();
      return this.recheckAvailability();
    }
    if (engine.start_time) dates.toast(timePassedText);
    this.clearCart();
    engine.setStartTimeAndEndTime({}).setDate(dates.date.date).setCanBookingGrounds();
    return this.refresh();
  }

  tapDay({ date: tapped }: BookingDay) {
    const { dates, engine } = this;
    this.clearCart();
    // Rebuild the days if midnight has passed since the screen opened.
    if (dates.today.date !== today()) dates.refresh();
    const day = dates.dates.find(({ date }) => date === tapped) ?? dates.dates[0]!;
    // Repair the period only if a start is chosen. Otherwise `setDateWithRepair` would set one, and the next
    // tap would choose the end.
    if (engine.start_time) engine.setDateWithRepair(day.date);
    else engine.setDate(day.date);
    engine.setCanBookingGrounds();
    dates.setDate(day);
    return this.refresh();
  }

  tapStart(slot: SlotEntry): Promise<void> {
    const { engine } = this;
    this.clearCart();
    engine.setCanBookingGrounds();
    engine.start_time = slot.date_time;
    const last = latestEnd(slot);
    // Choose the end as well if only one is possible, because the next slot is taken.
    engine.setEndTime(last === slot.next ? last.date_time : '').setDateWithRepair(slot.date_time);
    this.#syncChoice();
    return engine.end_time ? this.tapEnd({ date_time: engine.end_time }) : Promise.resolve();
  }

  tapEnd({ date_time }: Pick<SlotEntry, 'date_time'>): Promise<void> {
    this.engine.setEndTime(date_time);
    return markHandled(this.#loadGrounds());
  }
}
