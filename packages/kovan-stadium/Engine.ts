import { Base as Store } from 'kovan-state/Base';
import { currentScope } from 'kovan-state/scope';
import type { ApiEnvelope } from 'kovan-util/apiResult';
import { Failure, handled } from 'kovan-util/failure';
import { whileAsked } from 'kovan-util/question';
import { Availability } from './Availability';
import type { GroundMap } from './grounds';
import { type DayReply, STATE_FAILED, STATE_LOADING, STATE_SUCCEED } from './slot';
import type { WeekReply } from './week';

type Send<Data> = (params: object) => Promise<ApiEnvelope<Data | null>>;

export interface EngineRequests {
  week: Send<WeekReply>;
  day: Send<DayReply>;
  grounds: Send<GroundMap>;
}

interface Wanted {
  date?: string;
  hour?: number;
  duration?: number;
}

interface FetchOptions extends Wanted {
  stadium_id?: number;
  withLoading?: boolean;
  loadingText?: string;
  /** Runs between the day and its grounds: the place to repair start and end. */
  afterFetchCanUseHoursCallback?: () => unknown;
}

interface WeekFetchOptions extends FetchOptions {
  /** Chooses the day once the week is known; without an answer nothing more is loaded. */
  beforeFetchCanUseHoursCallback?: () => Wanted | undefined;
}

/**
 * Loads what can be booked. A failed request doesn't fail the call. But when another venue, day or period has been
 * chosen meanwhile, the answer is dropped and the call rejects silently, so that the screen that waited for it
 * doesn't go on with the newer choice.
 */
export class Base extends Availability {
  protected requests?: EngineRequests;
  /** Name of the run that loads the grounds under a loading toast. */
  protected groundKey = '';
  readonly #runner = new Store();
  #groundsFor = '';
  /** Told of a failed request: its text is for the user. */
  onFailure?: (failure: Failure) => void;

  /** An answer that nobody waits for any more ends the call; any other failure shows in the two states. */
  #fail(cause: unknown) {
    const failure = Failure.from(cause);
    if (failure.stale) throw failure;
    this.onFailure?.(failure);
  }

  /** The day with which the servers begin the week. */
  protected weekDate(): string {
    return this.date;
  }

  get #venue() {
    return { stadium_id: this.stadiumId, price_type: this.price_type };
  }
  get #day() {
    return { ...this.#venue, date: this.date };
  }
  get #period() {
    return {
      ...this.#venue,
      date: this.date && `${this.date} 00:00:00`,
      hour_last: this.duration,
      hour_start: this.hour_start,
      pre_hours: this.prev_hours,
      start_time: this.start_time,
      end_time: this.end_time,
    };
  }

  async #ask<Data>(
    send: Send<Data> | undefined,
    question: () => Record<string, unknown>,
    params = question(),
  ) {
    if (!send) return undefined;
    return (await whileAsked(() => [currentScope(), question()], send(params))).data;
  }

  /** Under a loading toast a second call for the same is refused; one for something else begins at once. */
  #load<T>(key: string | false, title: string, question: object, callback: () => Promise<T>) {
    if (!key) return handled(callback());
    return this.#runner.fetchWith(`${key}.${JSON.stringify(question)}`, { title, callback });
  }

  async fetchBusinessWeekdays() {
    const params = { ...this.#venue, date: this.weekDate(), week_from: this.week };
    try {
      const reply = await this.#ask(this.requests?.week, () => this.#venue, params);
      this.setBusinessWeekdays(reply);
      return reply;
    } catch (cause) {
      return this.#fail(cause);
    }
  }

  async fetchBusinessAndCanBookingHours() {
    this.hour_state = STATE_LOADING;
    try {
      this.setBusinessAndCanBookingHours(await this.#ask(this.requests?.day, () => this.#day));
      return this.can_booking_hours;
    } catch (cause) {
      this.#fail(cause);
      this.setBusinessAndCanBookingHours();
      return {};
    }
  }

  fetchCanUseHours() {
    return this.fetchBusinessAndCanBookingHours();
  }

  async #fetchGrounds(): Promise<GroundMap> {
    this.ground_state = STATE_LOADING;
    const period = JSON.stringify(this.#period);
    try {
      this.setCanBookingGrounds(await this.#ask(this.requests?.grounds, () => this.#period));
      this.ground_state = STATE_SUCCEED;
      this.#groundsFor = period;
      return this.can_booking_grounds;
    } catch (cause) {
      this.#fail(cause);
      this.ground_state = STATE_FAILED;
      // What was free at another time, and at what price, must not be booked for this one.
      if (this.#groundsFor !== period) this.can_booking_grounds = {};
      return {};
    }
  }

  fetchCanBookingGrounds(withLoading = false, loadingText = '正在努力加载中') {
    return this.#load(withLoading && this.groundKey, loadingText, this.#period, () => this.#fetchGrounds());
  }

  /** The day first, then its grounds, which are asked for with the repaired start and end. */
  fetchCanUseHoursWithGrouds(
    withLoading = false,
    loadingText = '努力加载中',
    { afterFetchCanUseHoursCallback }: Pick<FetchOptions, 'afterFetchCanUseHoursCallback'> = {},
  ) {
    const key = withLoading && `stadiumApiCanUseHoursWithGrouds.${this.price_type}`;
    return this.#load(key, loadingText, this.#day, async () => {
      await this.fetchCanUseHours();
      await afterFetchCanUseHoursCallback?.();
      return this.fetchCanBookingGrounds();
    });
  }

  #want({ stadium_id = 0, date, hour = 0, duration }: FetchOptions) {
    if (stadium_id > 0) this.setStadiumId(stadium_id);
    if (date) this.setDate(date);
    this.setHour(hour);
    if (duration) this.setDuration(duration);
  }

  fetchCanUseHoursWithGroudsBy(options: FetchOptions) {
    this.#want(options);
    return this.fetchCanUseHoursWithGrouds(options.withLoading, options.loadingText, options);
  }

  async fetchCanUseHoursWithGroudsWithWeekdays({
    beforeFetchCanUseHoursCallback: choose,
    ...options
  }: WeekFetchOptions) {
    this.#want(options);
    await this.fetchBusinessWeekdays();
    const chosen = choose ? choose() : options;
    if (chosen) await this.fetchCanUseHoursWithGroudsBy({ ...options, ...chosen });
  }
}
