import { Base } from 'kovan-state/Base';
import { currentScope, ifSameVenue } from 'kovan-state/scope';
import type { ApiEnvelope } from 'kovan-util/apiResult';
import { today } from 'kovan-util/clock';
import { Failure, markHandled } from 'kovan-util/failure';
import { observable, runInAction } from 'mobx';
import type { HomeList } from './homeRefresh';
import { getStatistics, type Statistics, type StatisticsPage } from './statisticsService';

interface Figure<T> {
  /** Value until the first response arrives, or if a response doesn't contain the statistic. */
  blank: T;
  /** Key of the statistic in the servers' response; see `Statistics`. */
  block: string;
  /** Whether the last value is cached on the device for each venue, so that it can be shown immediately. */
  isCached: boolean;
  /** Period that the statistic covers. Once that day or month is over, `getFigure` returns `undefined`. */
  period?: 'day' | 'month';
}

/** A statistic as stored on the device. `day` is when it was requested, or empty if it never was. */
interface CachedFigure {
  value: unknown;
  day: string;
}

type Table = Record<string, Figure<any>>;
type Values<T extends Table> = { [Name in keyof T]: T[Name]['blank'] };

export const figure = <T>(blank: T, block = ''): Figure<T> => ({ blank, block, isCached: false });
export const cachedFigure = <T>(blank: T, block = ''): Figure<T> => ({ blank, block, isCached: true });
export const ofDay = <T>(definition: Figure<T>): Figure<T> => ({ ...definition, period: 'day' });
export const ofMonth = <T>(definition: Figure<T>): Figure<T> => ({ ...definition, period: 'month' });

/**
 * Thrown if a response lacks some of the statistics. It isn't reported as a failure: the others are shown,
 * and a retry wouldn't load more.
 */
const incompleteFailure = new Failure();

/**
 * Whether a request with `scope` also loads what a request with `other` loads. A scope lists parts of the
 * statistics or, after a "-", names the only part to leave out: "-ai" loads everything except "ai".
 */
const includes = (scope: string, other: string) =>
  scope === other || (scope.startsWith('-') && other !== scope.slice(1));

class Figures<T extends Table> extends Base {
  readonly #table: T;
  readonly #blanks: Values<T>;
  readonly #values: Values<T>;
  /** For each statistic, the id of the request that last set it. Responses to older requests are ignored. */
  readonly #filledBy = new Map<string, number>();
  /**
   * Names of the statistics that `getFigure` can return. A map instead of a set, because MobX tracks the keys
   * of a map one by one: each card on the home screen only re-renders when its own statistics change.
   */
  readonly #available = observable.map<string, true>();
  /** The day on which each statistic was requested. */
  readonly #days = observable.map<string, string>();
  /**
   * Outcome of the latest load for each scope: the `scope` of `getStatistics` or, for statistics with a
   * request of their own, a name such as "hours".
   */
  readonly #outcomes = observable.map<string, { loadId: number; failure?: Failure }>({}, { deep: false });
  /** Loads of the statistics that are in progress. */
  readonly #pendingLoads = new Set<Promise<boolean>>();
  #latestRequestId = 0;

  constructor(table: T) {
    super();
    this.#table = table;
    this.#blanks = Object.fromEntries(Object.entries(table).map(([name, { blank }]) => [name, blank])) as any;
    // MobX copies the records that it makes observable, so changes don't affect `#blanks`.
    this.#values = observable({ ...this.#blanks });
    for (const name of Object.keys(table))
      Object.defineProperty(this, name, {
        get: () => this.#values[name],
        set: (value) => runInAction(() => this.#put(name, value, today())),
      });
  }

  #put(name: string, value: any, day: string) {
    this.#values[name as keyof T] = value;
    this.#days.set(name, day);
    // If the value is the very record in `#blanks`, the statistic isn't loaded. A number always counts as
    // loaded, even 0.
    const isBlank = typeof value === 'object' && value === this.#blanks[name];
    if (isBlank || this.#isOver(name)) this.#available.delete(name);
    else this.#available.set(name, true);
  }

  #isOver(name: string) {
    const { period } = this.#table[name]!;
    if (!period) return false;
    const length = period === 'month' ? 7 : 10;
    return this.#days.get(name)?.slice(0, length) !== today().slice(0, length);
  }

  /**
   * Makes `getFigure` return `undefined` for statistics about a past day or month. Returns whether there were
   * any. The store's fields keep the old values, because these also tell how the venue is paid and whether a
   * service is open.
   */
  expirePastFigures(): boolean {
    const past = [...this.#available.keys()].filter((name) => this.#isOver(name));
    for (const name of past) this.#available.delete(name);
    return past.length > 0;
  }

  /**
   * Returns a statistic of the current venue, for display. It is `undefined` until it has been loaded from
   * the servers or the device, and again once its day or month is over.
   */
  getFigure<Name extends keyof T & string>(name: Name): Values<T>[Name] | undefined {
    return this.#available.has(name) && !this.#isOver(name) ? this.#values[name] : undefined;
  }

  /**
   * Returns why the latest load with one of these `scopes` has failed, or `undefined` if none has. Without
   * arguments, checks the loads with all scopes. A failure stays until a later load succeeds.
   */
  failureOf(...scopes: string[]): Failure | undefined {
    const names = scopes.length ? scopes : [...this.#outcomes.keys()];
    return names.map((scope) => this.#outcomes.get(scope)?.failure).find(Boolean);
  }

  #recordOutcome(scope: string, loadId: number, failure?: Failure) {
    const coveredScopes = failure ? [] : [...this.#outcomes.keys()].filter((other) => includes(scope, other));
    runInAction(() => {
      for (const name of [scope, ...coveredScopes])
        if ((this.#outcomes.get(name)?.loadId ?? 0) < loadId) this.#outcomes.set(name, { loadId, failure });
    });
  }

  /**
   * Sets the statistics that `read` extracts from a response.
   *
   * If `read` returns `undefined` for a statistic, it keeps its value or, if its day or month is over, is
   * reset to its `blank` value. The promise then rejects with `incompleteFailure`, and nothing is stored on
   * the device.
   */
  fill<Data>(response: Promise<ApiEnvelope<Data>>, read: (data: Data) => Partial<Values<T>>): Promise<Data> {
    return markHandled(this.#fill(response, read));
  }

  async #fill<Data>(promise: Promise<ApiEnvelope<Data>>, read: (data: Data) => Partial<Values<T>>) {
    const requestId = ++this.#latestRequestId;
    const day = today();
    const { data } = await ifSameVenue(promise);
    const entries = Object.entries(read(data));
    const isComplete = entries.every(([, value]) => value !== undefined);
    runInAction(() => {
      for (const [name, value] of entries) {
        if ((this.#filledBy.get(name) ?? 0) > requestId) continue;
        if (value === undefined) {
          this.#put(name, this.getFigure(name) ?? this.#blanks[name], day);
          continue;
        }
        this.#filledBy.set(name, requestId);
        this.#put(name, value, day);
        if (isComplete && this.#table[name]!.isCached) this.cacheFigure(name);
      }
    });
    if (!isComplete) throw incompleteFailure;
    return data;
  }

  /**
   * Loads a single statistic with its own request. If the response has no value for it, a number becomes 0,
   * and a record gets its `blank` value.
   */
  fetchFigure(name: keyof T & string, request: (venueId: number) => Promise<ApiEnvelope>): Promise<unknown> {
    const blank = this.#blanks[name];
    const read = (data: unknown) => (typeof blank === 'number' ? Number(data) || 0 : (data ?? { ...blank }));
    return this.fill(request(currentScope().venue), (data) => ({ [name]: read(data) }) as any);
  }

  /**
   * Loads parts of the venue's statistics. Resolves to true if the response contains everything that `read`
   * needs, otherwise to false. Never rejects.
   */
  fetchFigures(
    page: StatisticsPage,
    scope: string,
    read: (data: Statistics) => Partial<Values<T>>,
  ): Promise<boolean> {
    const statistics = getStatistics(page, currentScope().venue, scope).then((reply) => {
      // Treat an empty response as a failure, because the missing numbers would be shown as real zeros. An
      // empty response is only valid for the scope "ai".
      if (!reply.data && scope !== 'ai') throw new Failure();
      return reply;
    });
    return this.trackLoad(
      scope,
      this.fill(statistics, (data) => read(data ?? ({} as Statistics))),
    );
  }

  /**
   * Resolves to true if `load` succeeds, otherwise to false; never rejects. After a failure, `failureOf`
   * returns the reason, unless the response was incomplete or the venue has changed.
   */
  trackLoad(scope: string, load: Promise<unknown>): Promise<boolean> {
    const id = ++this.#latestRequestId;
    const end = load.then(
      () => {
        this.#recordOutcome(scope, id);
        return true;
      },
      (cause) => {
        // Replace an error that was thrown while reading the response: it has no message for the user.
        const failure = cause instanceof Failure ? cause : new Failure();
        if (!failure.stale)
          this.#recordOutcome(scope, id, failure === incompleteFailure ? undefined : failure);
        return false;
      },
    );
    this.#pendingLoads.add(end);
    return end.finally(() => this.#pendingLoads.delete(end));
  }

  /**
   * Reloads a page's list and resolves once all statistics have arrived or failed. The list's own reload
   * resolves earlier, so that the page shows what has already arrived.
   */
  async refreshList(list?: HomeList | null) {
    await list?.onHeaderRefresh?.();
    await Promise.all(this.#pendingLoads);
  }

  /**
   * Returns the statistics called `names` from a response. A statistic that is missing there gets a copy of
   * its `blank` value, which counts as loaded.
   */
  blocksOf<Name extends keyof T & string>(
    data: Partial<Statistics>,
    ...names: Name[]
  ): Pick<Values<T>, Name> {
    const values = names.map((name) => [name, data[this.#table[name]!.block] ?? { ...this.#blanks[name] }]);
    return Object.fromEntries(values);
  }

  /** Stores a statistic's current value on the device. */
  cacheFigure(name: keyof T & string) {
    const entry: CachedFigure = { value: this.#values[name], day: this.#days.get(name) ?? '' };
    this.rootStore.homeRefresh.cacheHomeApiData(name, entry);
  }

  /**
   * Restores the current venue's last statistics from the device, except those that a response has already
   * set.
   */
  async initCachedData() {
    const names = Object.keys(this.#table).filter((name) => this.#table[name].isCached);
    const { getCachedHomeApiData } = this.rootStore.homeRefresh;
    const cachedFigures = await ifSameVenue(
      Promise.all(names.map((name) => getCachedHomeApiData<CachedFigure>(name))),
    );
    runInAction(() => {
      for (const [index, name] of names.entries()) {
        const { value, day }: Partial<CachedFigure> = cachedFigures[index] || {};
        if (day !== undefined && !this.#filledBy.has(name)) this.#put(name, value, day);
      }
    });
  }

  resetVenue() {
    this.#filledBy.clear();
    this.#available.clear();
    this.#days.clear();
    this.#outcomes.clear();
    Object.assign(this.#values, this.#blanks);
  }
}

/**
 * Returns the base class for a store of statistics. `table` defines them, and each becomes an observable
 * field of the store.
 */
export const figureStore = <T extends Table>(table: T) =>
  class extends Figures<T> {
    constructor() {
      super(table);
    }
  } as new () => Figures<T> & Values<T>;
