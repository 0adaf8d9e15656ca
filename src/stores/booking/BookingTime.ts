import type { Base as Engine } from 'kovan-stadium/Engine';
import type { GroundAvailability } from 'kovan-stadium/grounds';
import { reachOf } from 'kovan-stadium/reach';
import { type SlotEntry, STATE_FAILED, STATE_LOADING } from 'kovan-stadium/slot';
import { rootStore } from 'kovan-state/rootStore';
import { today } from 'kovan-util/clock';
import { Failure, handled } from 'kovan-util/failure';
import { observableRef, runInAction } from 'mobx';
import type { BookingDateBase, BookingDay } from './BookingDateBase';

/** What a screen shows of the choice; replaced as a whole. */
export interface BookingView {
  date: BookingDay;
  start_time: string;
  end_time: string;
  /** Empty while the day loads. */
  src_data: SlotEntry[];
  hour_state: number;
  ground_state: number;
  /** The slots, or the grounds of the chosen period, are still to come. */
  isWaiting: boolean;
  hasFailed: boolean;
  /** By ground id, for the chosen period. */
  can_booking_grounds: Record<string, GroundAvailability>;
  maxDuration: number;
  /** What is still to be chosen, or that no ground is free. */
  tipText: string;
}

const overText = '所选时间已过，请重新选择';

/**
 * Choosing when to book: a day, a start, an end. It keeps the engine, the date store, the grounds' store and the
 * cart in step, so that a screen only hands over the taps and draws the view.
 */
export class BookingTime {
  @observableRef accessor view: BookingView;
  #hasGrounds = true;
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
    const ground_state = this.#hasGrounds ? engine.ground_state : STATE_FAILED;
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

  protected dropPicks() {
    rootStore.cart.removeAll();
  }

  protected shareOffers() {
    const { cart, ground } = rootStore;
    ground.setEnableList(this.engine.can_booking_grounds);
    cart.followPrices(this.engine.can_booking_grounds);
  }

  /** What the engine made of a tap is the choice of the whole app. */
  #take(src_data?: SlotEntry[]) {
    if (this.#isClosed) return;
    runInAction(() => {
      this.dates.setPeriod(this.engine);
      this.shareOffers();
      this.view = this.#read(src_data);
    });
  }

  /** The slots of the day, then the grounds for the time, which is moved to where it can be booked. */
  async #load() {
    const { engine } = this;
    const hasGrounds = rootStore.ground.fetchListWithCache().then(
      () => true,
      () => false,
    );
    await engine.setCanClearHour().fetchCanUseHours();
    const period = () => [engine.start_time, engine.end_time].join();
    const asked = period();
    engine.repairStartTimeAndEndTimeWithData(engine.src_data);
    // The picked grounds were priced for the former time.
    if (period() !== asked && !this.#isClosed) this.dropPicks();
    this.#hasGrounds = await hasGrounds;
    await this.#loadGrounds();
  }

  async #loadGrounds() {
    const offers = this.engine.fetchCanBookingGrounds();
    this.#take();
    await offers;
    this.#take();
  }

  /** Begins with the day and the start of the date store. */
  open(endTime = '') {
    const { engine, dates } = this;
    this.#isClosed = false;
    engine
      .setStadiumId(rootStore.stadium.info.id)
      .setStartTimeAndEndTime({ startTime: dates.start_time, endTime, hourFromStartTime: true })
      .setDate(dates.date.date);
    return this.refresh();
  }

  /** What is still loading must not change the choice of the next screen. */
  close() {
    this.#isClosed = true;
  }

  /** Without a loading toast, which would keep the user from choosing another day meanwhile. */
  refresh() {
    const loaded = handled(this.#load());
    // Slots of the former day must not be tapped any more.
    this.#take([]);
    return loaded;
  }

  /** Looks again at what is free. The choice stays, also where somebody else was quicker. */
  recheck() {
    const { engine } = this;
    return handled(
      engine
        .setCanClearHour(false)
        .fetchCanUseHoursWithGrouds()
        .then(() => this.#take()),
    );
  }

  get isOver(): boolean {
    return this.engine.date < today() || this.engine.isStartOver();
  }

  /** For just before something is sent. */
  checkClock() {
    if (this.isOver) throw new Failure(overText);
  }

  /** For a screen that lies open: after midnight the days are others, and a choice that is over is dropped. */
  followClock(): Promise<void> {
    const { dates, engine, isOver } = this;
    if (!engine.date || (!isOver && this.#today === today())) return Promise.resolve();
    this.#today = today();
    dates.refresh();
    if (!isOver) {
      this.#take();
      return this.recheck();
    }
    if (engine.start_time) dates.toast(overText);
    this.dropPicks();
    engine.setStartTimeAndEndTime({}).setDate(dates.date.date).setCanBookingGrounds();
    return this.refresh();
  }

  tapDay({ date: tapped }: BookingDay) {
    const { dates, engine } = this;
    this.dropPicks();
    // What was tomorrow when the screen opened may have become today.
    if (dates.today.date !== today()) dates.refresh();
    const day = dates.dates.find(({ date }) => date === tapped) ?? dates.dates[0]!;
    // A start that nobody chose would make the next tap an end.
    if (engine.start_time) engine.setDateWithRepair(day.date);
    else engine.setDate(day.date);
    engine.setCanBookingGrounds();
    dates.setDate(day);
    return this.refresh();
  }

  tapStart(slot: SlotEntry): Promise<void> {
    const { engine } = this;
    this.dropPicks();
    engine.setCanBookingGrounds();
    engine.start_time = slot.date_time;
    const last = reachOf(slot);
    // Where the next slot is taken there is only one end to choose.
    engine.setEndTime(last === slot.next ? last.date_time : '').setDateWithRepair(slot.date_time);
    this.#take();
    return engine.end_time ? this.tapEnd({ date_time: engine.end_time }) : Promise.resolve();
  }

  tapEnd({ date_time }: Pick<SlotEntry, 'date_time'>): Promise<void> {
    this.engine.setEndTime(date_time);
    return handled(this.#loadGrounds());
  }
}
