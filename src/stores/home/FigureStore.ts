import { Base } from 'kovan-state/Base';
import { currentScope, inScope } from 'kovan-state/scope';
import type { ApiEnvelope } from 'kovan-util/apiResult';
import { today } from 'kovan-util/clock';
import { Failure, handled } from 'kovan-util/failure';
import { observable, runInAction } from 'mobx';
import type { HomeList } from './homeRefresh';
import { getStatistics, type Statistics, type StatisticsPage } from './statisticsService';

interface Figure<T> {
  /** What it holds before the first reply, and where a reply has nothing. */
  blank: T;
  /** The part of the statistics that holds it. */
  block: string;
  /** The device keeps the last value of every venue, so that it shows at once. */
  isKept: boolean;
  /** What it counts; once that day or month is over, it is unknown again. */
  period?: 'day' | 'month';
}

/** A figure on the device, with the day on which it was asked for; empty when it never was. */
interface Kept {
  value: unknown;
  day: string;
}

type Table = Record<string, Figure<any>>;
type Values<T extends Table> = { [Name in keyof T]: T[Name]['blank'] };

export const figure = <T>(blank: T, block = ''): Figure<T> => ({ blank, block, isKept: false });
export const keptFigure = <T>(blank: T, block = ''): Figure<T> => ({ blank, block, isKept: true });
export const ofDay = <T>(line: Figure<T>): Figure<T> => ({ ...line, period: 'day' });
export const ofMonth = <T>(line: Figure<T>): Figure<T> => ({ ...line, period: 'month' });

/** What a reply did tell shows, and asking again would bring no more. */
const incomplete = new Failure();

/** A scope that begins with "-" asks for all parts of the statistics but one. */
const includes = (scope: string, other: string) =>
  scope === other || (scope.startsWith('-') && other !== scope.slice(1));

class Figures<T extends Table> extends Base {
  readonly #table: T;
  readonly #blanks: Values<T>;
  readonly #values: Values<T>;
  /** Which question has answered a figure; the reply to an older one comes too late. */
  readonly #answers = new Map<string, number>();
  /** Being a map, it tells a card only of its own figures. */
  readonly #known = observable.map<string, true>();
  /** The day on which each figure was asked for. */
  readonly #days = observable.map<string, string>();
  /** How the newest load of each scope of the statistics has ended. */
  readonly #outcomes = observable.map<string, { asked: number; failure?: Failure }>({}, { deep: false });
  /** The loads of the statistics that are under way. */
  readonly #loads = new Set<Promise<boolean>>();
  #asked = 0;

  constructor(table: T) {
    super();
    this.#table = table;
    this.#blanks = Object.fromEntries(Object.entries(table).map(([name, { blank }]) => [name, blank])) as any;
    // Observable records are copies: the blanks stay as they are.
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
    // Its own blank record takes a figure back; a 0 is an answer.
    const isBlank = typeof value === 'object' && value === this.#blanks[name];
    if (isBlank || this.#isOver(name)) this.#known.delete(name);
    else this.#known.set(name, true);
  }

  #isOver(name: string) {
    const { period } = this.#table[name]!;
    if (!period) return false;
    const length = period === 'month' ? 7 : 10;
    return this.#days.get(name)?.slice(0, length) !== today().slice(0, length);
  }

  /**
   * Figures of a day or month that is over become unknown; answers whether there were any. Their fields stay,
   * for what they say beside the counts: how the venue is paid, whether a service is open.
   */
  forgetPast(): boolean {
    const past = [...this.#known.keys()].filter((name) => this.#isOver(name));
    for (const name of past) this.#known.delete(name);
    return past.length > 0;
  }

  /** The figure for a screen: nothing until a reply or the device has told it for this venue. */
  known<Name extends keyof T & string>(name: Name): Values<T>[Name] | undefined {
    return this.#known.has(name) && !this.#isOver(name) ? this.#values[name] : undefined;
  }

  /** Why the statistics, or these scopes of them, didn't come the last time. It stays until a load works. */
  failureOf(...scopes: string[]): Failure | undefined {
    const names = scopes.length ? scopes : [...this.#outcomes.keys()];
    return names.map((scope) => this.#outcomes.get(scope)?.failure).find(Boolean);
  }

  #note(scope: string, asked: number, failure?: Failure) {
    const mended = failure ? [] : [...this.#outcomes.keys()].filter((other) => includes(scope, other));
    runInAction(() => {
      for (const name of [scope, ...mended])
        if ((this.#outcomes.get(name)?.asked ?? 0) < asked) this.#outcomes.set(name, { asked, failure });
    });
  }

  /**
   * Puts what `read` finds in a reply into the figures. One that is undefined keeps its value; then nothing is
   * kept on the device, and the answer is `incomplete`.
   */
  fill<Data>(answer: Promise<ApiEnvelope<Data>>, read: (data: Data) => Partial<Values<T>>): Promise<Data> {
    return handled(this.#fill(answer, read));
  }

  async #fill<Data>(answer: Promise<ApiEnvelope<Data>>, read: (data: Data) => Partial<Values<T>>) {
    const asked = ++this.#asked;
    const day = today();
    const { data } = await inScope(answer);
    const found = Object.entries(read(data));
    const isWhole = found.every(([, value]) => value !== undefined);
    runInAction(() => {
      for (const [name, value] of found) {
        if ((this.#answers.get(name) ?? 0) > asked) continue;
        if (value === undefined) {
          this.#put(name, this.known(name) ?? this.#blanks[name], day);
          continue;
        }
        this.#answers.set(name, asked);
        this.#put(name, value, day);
        if (isWhole && this.#table[name]!.isKept) this.keep(name);
      }
    });
    if (!isWhole) throw incomplete;
    return data;
  }

  /** Loads one figure by a request of its own; what is no number counts as 0, no record as a blank one. */
  fetchFigure(name: keyof T & string, request: (venueId: number) => Promise<ApiEnvelope>): Promise<unknown> {
    const blank = this.#blanks[name];
    const read = (data: unknown) => (typeof blank === 'number' ? Number(data) || 0 : (data ?? { ...blank }));
    return this.fill(request(currentScope().venue), (data) => ({ [name]: read(data) }) as any);
  }

  /**
   * Loads parts of the venue's statistics and answers whether they came, with all that `read` needs. Never
   * fails.
   */
  fetchFigures(
    page: StatisticsPage,
    scope: string,
    read: (data: Statistics) => Partial<Values<T>>,
  ): Promise<boolean> {
    const asked = getStatistics(page, currentScope().venue, scope).then((reply) => {
      // Only what the AI venue has earned may be nothing at all. Elsewhere it would be taken for real zeros.
      if (!reply.data && scope !== 'ai') throw new Failure();
      return reply;
    });
    return this.watch(
      scope,
      this.fill(asked, (data) => read(data ?? ({} as Statistics))),
    );
  }

  /** Answers whether a load has worked; `failureOf` that scope tells why not. Never fails. */
  watch(scope: string, load: Promise<unknown>): Promise<boolean> {
    const asked = ++this.#asked;
    const end = load.then(
      () => {
        this.#note(scope, asked);
        return true;
      },
      (cause) => {
        // An error in reading the reply has no text for the user.
        const failure = cause instanceof Failure ? cause : new Failure();
        if (!failure.stale) this.#note(scope, asked, failure === incomplete ? undefined : failure);
        return false;
      },
    );
    this.#loads.add(end);
    return end.finally(() => this.#loads.delete(end));
  }

  /** Loads a page anew until its statistics have come or failed. The page itself answers earlier: what has come shows. */
  async refreshList(list?: HomeList | null) {
    await list?.onHeaderRefresh?.();
    await Promise.all(this.#loads);
  }

  /** The figures of these names as the statistics have them. A block that they leave out is an answer too. */
  blocksOf<Name extends keyof T & string>(
    data: Partial<Statistics>,
    ...names: Name[]
  ): Pick<Values<T>, Name> {
    const values = names.map((name) => [name, data[this.#table[name]!.block] ?? { ...this.#blanks[name] }]);
    return Object.fromEntries(values);
  }

  /** Writes a figure as it stands to the device. */
  keep(name: keyof T & string) {
    const kept: Kept = { value: this.#values[name], day: this.#days.get(name) ?? '' };
    this.rootStore.homeRefresh.cacheHomeApiData(name, kept);
  }

  /** Shows the last figures of the current venue, save where a reply was quicker. */
  async initCachedData() {
    const names = Object.keys(this.#table).filter((name) => this.#table[name].isKept);
    const { getCachedHomeApiData } = this.rootStore.homeRefresh;
    const found = await inScope(Promise.all(names.map((name) => getCachedHomeApiData<Kept>(name))));
    runInAction(() => {
      for (const [index, name] of names.entries()) {
        const { value, day }: Partial<Kept> = found[index] || {};
        if (day !== undefined && !this.#answers.has(name)) this.#put(name, value, day);
      }
    });
  }

  resetVenue() {
    this.#answers.clear();
    this.#known.clear();
    this.#days.clear();
    this.#outcomes.clear();
    Object.assign(this.#values, this.#blanks);
  }
}

/** The base of a store whose figures are lines of a table; each is an observable field of the store. */
export const figureStore = <T extends Table>(table: T) =>
  class extends Figures<T> {
    constructor() {
      super(table);
    }
  } as new () => Figures<T> & Values<T>;
