import { Base as Store } from 'kovan-state/Base';
import { currentScope } from 'kovan-state/scope';
import type { ApiEnvelope } from 'kovan-util/apiResult';
import { Failure, markHandled } from 'kovan-util/failure';
import { ifUnchanged } from 'kovan-util/ifUnchanged';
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

interface TimeSelection {
  date?: string;
  hour?: number;
  duration?: number;
}

interface FetchOptions extends TimeSelection {
  stadium_id?: number;
  withLoading?: boolean;
  loadingText?: string;
  /**
   * Called after the day has loaded and before its courts are requested. This is the place to correct the
   * chosen start and end if they aren't free.
   */
  afterFetchCanUseHoursCallback?: () => unknown;
}

interface WeekFetchOptions extends FetchOptions {
  /**
   * Called once the week has loaded or failed to load. Returns the day to load next, or `undefined` to load
   * nothing more.
   */
  beforeFetchCanUseHoursCallback?: () => TimeSelection | undefined;
}

/**
 * Loads what can be booked. If a request fails, the call still resolves, and `hour_state` or `ground_state`
 * is `STATE_FAILED`.
 *
 * If another venue, day or period is chosen while a request is running, its response is dropped and the call
 * rejects without a message. Otherwise, the caller would continue with the data of the newer choice.
 */
export class Base extends Availability {
  protected requests?: EngineRequests;
  /** The `key` with which `#load` loads the courts if a loading toast is wanted. */
  protected groundKey = '';
  readonly #runner = new Store();
  #groundsPeriod = '';
  /** Called when a request fails. The failure's message can be shown to the user. */
  onFailure?: (failure: Failure) => void;

  /**
   * Reports a failed request to `onFailure`. If the response is merely outdated, rethrows instead, which ends
   * the call.
   */
  #fail(cause: unknown) {
    const failure = Failure.from(cause);
    if (failure.stale) throw failure;
    this.onFailure?.(failure);
  }

  /** Returns the day on which the requested week starts. */
  protected weekDate(): string {
    return this.date;
  }

  get #venueParams() {
    return { stadium_id: this.stadiumId, price_type: this.price_type };
  }
  get #day() {
    return { ...this.#venueParams, date: this.date };
  }
  get #period() {
    return {
      ...this.#venueParams,
      date: this.date && `${this.date} 00:00:00`,
      hour_last: this.duration,
      hour_start: this.hour_start,
      pre_hours: this.prev_hours,
      start_time: this.start_time,
      end_time: this.end_time,
    };
  }

  async #request<Data>(
    send: Send<Data> | undefined,
    currentParams: () => Record<string, unknown>,
    params = currentParams(),
  ) {
    if (!send) return undefined;
    return (await ifUnchanged(() => [currentScope(), currentParams()], send(params))).data;
  }

  /**
   * Runs `callback`. If there is a `key`, shows a loading toast meanwhile, and rejects a second call with the
   * same `key` and `query` while the first one is running.
   */
  #load<T>(key: string | false, title: string, query: object, callback: () => Promise<T>) {
    if (!key) return markHandled(callback());
    return this.#runner.fetchWith(`${key}.${JSON.stringify(query)}`, { title, callback });
  }

  async fetchBusinessWeekdays() {
    const params = { ...this.#venueParams, date: this.weekDate(), week_from: this.week };
    try {
      const reply = await this.#request(this.requests?.week, () => this.#venueParams, params);
      this.setBusinessWeekdays(reply);
      return reply;
    } catch (cause) {
      return this.#fail(cause);
    }
  }

  async fetchBusinessAndCanBookingHours() {
    this.hour_state = STATE_LOADING;
    try {
      this.setBusinessAndCanBookingHours(await this.#request(this.requests?.day, () => this.#day));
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
      this.setCanBookingGrounds(await this.#request(this.requests?.grounds, () => this.#period));
      this.ground_state = STATE_SUCCEED;
      this.#groundsPeriod = period;
      return this.can_booking_grounds;
    } catch (cause) {
      this.#fail(cause);
      this.ground_state = STATE_FAILED;
      // Clears the courts if they were loaded for another period: their prices must not be used to book this
      // one.
      if (this.#groundsPeriod !== period) this.can_booking_grounds = {};
      return {};
    }
  }

  fetchCanBookingGrounds(withLoading = false, loadingText = '正在努力加载中') {
    return this.#load(withLoading && this.groundKey, loadingText, this.#period, () => this.#fetchGrounds());
  }

  /**
   * Loads the day's slots, then the courts. In between, `afterFetchCanUseHoursCallback` can correct the
   * chosen start and end.
   */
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

  #applyOptions({ stadium_id = 0, date, hour = 0, duration }: FetchOptions) {
    if (stadium_id > 0) this.setStadiumId(stadium_id);
    if (date) this.setDate(date);
    this.setHour(hour);
    if (duration) this.setDuration(duration);
  }

  fetchCanUseHoursWithGroudsBy(options: FetchOptions) {
    this.#applyOptions(options);
    return this.fetchCanUseHoursWithGrouds(options.withLoading, options.loadingText, options);
  }

  async fetchCanUseHoursWithGroudsWithWeekdays({
    beforeFetchCanUseHoursCallback: chooseDay,
    ...options
  }: WeekFetchOptions) {
    this.#applyOptions(options);
    await this.fetchBusinessWeekdays();
    const chosen = chooseDay ? chooseDay() : options;
    if (chosen) await this.fetchCanUseHoursWithGroudsBy({ ...options, ...chosen });
  }
}
