import { Failure } from 'kovan-util/failure';
import { observable, observableRef, runInAction } from 'mobx';
import type { ReactNode } from 'react';

/** The answer of a page request: rows, or a page with its rows in `data` and with whatever else it has. */
export interface PagedResult {
  data?: any;
  /** Of all pages together. When it changes, rows have moved from page to page. */
  rowCount?: number;
}

interface RowProps<Row> {
  item: Row;
  index: number;
  list: Row[];
  scrollRef: PagedList<Row>;
}

export interface ListSettings<Row> {
  /** Asks for a page, counting from 1, and answers a `PagedResult`; no answer counts as a failure. */
  api?: (page: number) => unknown;
  /** What is asked for beside the page: a search text, a tab, a month. When it changes, the list begins anew. */
  question?: unknown;
  /** Rows of a full page; a shorter one is the last. */
  perpage?: number;
  /** Finds the rows in the answer's `data`. */
  beforeMap?: (data: any) => unknown;
  map?: (row: any, index: number, rows: any[]) => Row;
  loadMore?: boolean;
  renderItem?: (row: RowProps<Row>) => ReactNode;
  renderList?: (cells: ReactNode[]) => ReactNode;
  /** After every request, whatever its outcome. */
  onRefresh?: (isReload: boolean) => void;
  onDataChange?: (list: Row[]) => void;
}

interface ScrollTarget {
  scrollTo(options: { x?: number; y?: number; animated?: boolean }): void;
  scrollToEnd(options: { animated?: boolean }): void;
}

/** The rows of an answer, however the service wraps them: the first list that has any. */
export function rowsOf(data: any): any[] {
  if (Array.isArray(data)) return data;
  const lists = [data?.page_list, data?.data, data?.Data].filter(Array.isArray);
  return lists.find((list) => list.length) ?? lists[0] ?? (data?.data ? [data] : []);
}

/** A row that is missing comes as an empty one. */
const isThere = (row: unknown) => !Array.isArray(row) || row.length > 0;

/** Rows that others have moved on come with the next page again. An order and its refund share no more than the id. */
function withoutRepeated<Row>(rows: Row[]): Row[] {
  const seen = new Map<unknown, Row[]>();
  return rows.filter((row) => {
    const { id } = Object(row);
    if (id === undefined) return true;
    const namesakes = seen.get(id) ?? [];
    seen.set(id, [...namesakes, row]);
    return !namesakes.some((one) => JSON.stringify(one) === JSON.stringify(row));
  });
}

const idsOf = (rows: any[]) => JSON.stringify(rows.map(({ id }) => id));

interface Pages<Row> {
  rows: Row[];
  rowCount?: number;
  isEnd: boolean;
  /** The page after these. */
  next: number;
}

interface Reading {
  /** From the first page on; else the next one. */
  isReload?: boolean;
  /** The rows that stand stay when it fails. */
  keeps?: boolean;
  /** Pages are read as far as this one. */
  last?: number;
  /** And on, until what is seen has its place again. */
  follows?: boolean;
}

/** The rows of a list and how they are loaded. Screens keep it to reload a list after a change elsewhere. */
export class PagedList<Row = any> {
  @observableRef accessor list: Row[] = [];
  @observable accessor allLoaded = false;
  @observable accessor loading = true;
  /** What is loading are further rows, below those that stand. */
  @observable accessor isLoadingMore = false;
  /** Why the rows that stand are old: it stays until they have been read again. */
  @observableRef accessor failure: Failure | undefined;
  /** Further rows have failed; they are asked for at the end of the list. */
  @observable accessor hasFailedMore = false;
  page = 1;
  scroll: ScrollTarget | null = null;
  /** At the top: how many rows are seen. Further down, nothing. */
  countSeen?: () => number | undefined;

  /** The newest request; one that is older has no say any more. */
  #newest: Promise<boolean> | undefined;
  /** What it reads: as far as the `last` page, of which the first has come or not. */
  #running: { last: number; hasBegun: boolean } | undefined;
  /** A pull that waits for what runs. */
  #following: Promise<boolean> | undefined;
  /** Somebody has come to the end while everything was read again. */
  #isAtEnd = false;
  /** So high were the rows when they last asked for more by themselves. */
  #filled: number | undefined;
  /** Of each page that was read for one of its rows: the newest reading. */
  readonly #pageReadings = new Map<number, Promise<boolean>>();
  #turn = 0;
  #rowCount: number | undefined;

  constructor(public settings: ListSettings<Row> = {}) {}

  /** Reloads from the first page. The answer tells whether that succeeded. */
  onHeaderRefresh() {
    return this.fetchList(true);
  }

  /**
   * The same question once more, for what is seen at the top, or else for all rows that stand or are on their way: they
   * keep their place, and stay when it fails.
   */
  readonly pull = (): Promise<boolean> => {
    // Under steady news no reading would ever end if each took the place of the one before.
    if (this.#running?.hasBegun) {
      this.#following ??= this.#newest!.then(() => {
        this.#following = undefined;
        return this.pull();
      });
      return this.#following;
    }
    return this.#start({ isReload: true, keeps: true, last: this.#running?.last, follows: true });
  };

  /** The same by hand. That happens at the top, where what is seen is enough. */
  readonly pullDown = () => {
    const last = Math.ceil((this.countSeen?.() || 1) / this.getPerPage());
    return this.#start({ isReload: true, keeps: true, last });
  };

  /** One record has changed: its page is enough, unless rows have come, gone or moved. */
  pullRow(id: unknown): Promise<boolean> {
    const at = this.list.findIndex((row: any) => row.id === id);
    if (at < 0 || this.#running || this.failure) return this.pull();
    const page = Math.floor(at / this.getPerPage()) + 1;
    const reading: Promise<boolean> = this.#pullPage(page, () => this.#pageReadings.get(page) === reading);
    this.#pageReadings.set(page, reading);
    return reading;
  }

  async #pullPage(page: number, isNewest: () => boolean): Promise<boolean> {
    const turn = this.#turn;
    const size = this.getPerPage();
    const answer = await this.#read(page, page, () => turn === this.#turn);
    // Another row of the page has changed meanwhile, which this answer may not know.
    if (!isNewest()) return this.#pageReadings.get(page)!;
    const [start, end] = [(page - 1) * size, page * size];
    const isSame =
      !(answer instanceof Failure) &&
      !this.#hasMoved(answer) &&
      idsOf(answer.rows) === idsOf(this.list.slice(start, end));
    if (!isSame) return this.pull();
    this.#set({ list: [...this.list.slice(0, start), ...answer.rows, ...this.list.slice(end)] });
    return true;
  }

  /** Another question: the rows of the former one go at once. */
  restart() {
    this.#set({ list: [], failure: undefined });
    this.scrollTo({ y: 0, animated: false });
    return this.fetchList(true);
  }

  onFooterRefresh() {
    return this.fetchList();
  }

  /** A reload takes the place of whatever runs; further rows wait for what runs, or they would come twice. */
  fetchList(isReload = false): Promise<boolean> {
    if (!isReload && this.#running && this.#newest) return this.#newest;
    return this.#start({ isReload });
  }

  #start(reading: Reading) {
    this.#newest = this.#request(reading);
    return this.#newest;
  }

  async #request({
    isReload = false,
    keeps = !isReload,
    last = isReload ? 1 : this.page,
    follows,
  }: Reading): Promise<boolean> {
    const turn = ++this.#turn;
    const isCurrent = () => turn === this.#turn;
    let isDone = true;
    if (!this.settings.api) this.#set({ allLoaded: true, loading: false });
    else if (isReload || !this.allLoaded) {
      this.#running = { last, hasBegun: false };
      this.#set({
        allLoaded: keeps && this.allLoaded,
        loading: true,
        isLoadingMore: !isReload,
        hasFailedMore: false,
      });
      const pages = await this.#read(isReload ? 1 : last, last, isCurrent, follows);
      if (isCurrent()) this.#apply(pages, isReload, keeps);
      if (isCurrent() && !isReload && this.#hasMoved(pages)) this.pull();
      isDone = isCurrent() ? !(pages instanceof Failure) : await this.#newest!;
    }
    this.settings.onRefresh?.(isReload);
    return isDone;
  }

  /** One page after the other: a newer request spares the servers the rest. */
  async #read(
    first: number,
    last: number,
    isCurrent: () => boolean,
    follows = false,
  ): Promise<Pages<Row> | Failure> {
    const pages: Pages<Row> = { rows: [], isEnd: false, next: first };
    // Asked anew after each page: on a slow line somebody scrolls on meanwhile.
    const isShort = () => follows && pages.rows.length < this.#needed(pages);
    try {
      while (!pages.isEnd && (pages.next <= last || isShort())) {
        const answer = (await this.settings.api?.(pages.next)) as PagedResult | undefined;
        if (!answer || !isCurrent()) return new Failure();
        const { beforeMap, map } = this.settings;
        const sent = rowsOf(beforeMap ? beforeMap(answer.data) : answer.data);
        const rows = sent.filter(isThere);
        pages.rows.push(...(map ? rows.map(map) : rows));
        pages.rowCount ??= answer.rowCount;
        pages.isEnd = sent.length < this.getPerPage();
        pages.next += 1;
        if (this.#running) this.#running.hasBegun = true;
      }
      return pages;
    } catch (cause) {
      return Failure.from(cause);
    }
  }

  /** So many rows have come since the first page was read; below 0 they have gone. */
  #growthIn({ rowCount }: Pages<Row>) {
    // Services that count only for the first page say 0 for the others.
    return rowCount && this.#rowCount ? rowCount - this.#rowCount : 0;
  }

  /** So many rows keep what is seen in its place. Further down none do once too many have come: the list begins anew. */
  #needed(pages: Pages<Row>): number {
    const growth = Math.max(0, this.#growthIn(pages));
    const seen = this.countSeen?.();
    return growth > 2 * this.getPerPage() ? (seen ?? 0) : (seen ?? this.list.length) + growth;
  }

  /** A later page repeats some rows then, or leaves some out. */
  #hasMoved(pages: Pages<Row> | Failure) {
    return !(pages instanceof Failure) && this.#growthIn(pages) !== 0;
  }

  #apply(pages: Pages<Row> | Failure, isReload: boolean, keeps: boolean) {
    this.#running = undefined;
    const isAtEnd = this.#isAtEnd;
    this.#isAtEnd = false;
    // Only then the end is that of the new rows.
    if (isAtEnd) queueMicrotask(() => this.reachEnd());
    const idle = { loading: false, isLoadingMore: false };
    if (pages instanceof Failure) {
      const outcome = isReload ? { failure: pages } : { hasFailedMore: true };
      this.#set({ ...idle, ...outcome, list: keeps ? this.list : [] });
      return;
    }
    if (isReload) {
      if (this.list.length && !this.#needed(pages)) this.scrollTo({ y: 0, animated: false });
      this.#rowCount = pages.rowCount;
      this.#filled = undefined;
    }
    this.page = pages.next;
    this.#set({
      ...idle,
      failure: isReload ? undefined : this.failure,
      allLoaded: pages.isEnd,
      list: withoutRepeated(isReload ? pages.rows : [...this.list, ...pages.rows]),
    });
    this.settings.onDataChange?.(this.list);
  }

  #set(
    state: Partial<
      Pick<this, 'list' | 'allLoaded' | 'loading' | 'isLoadingMore' | 'failure' | 'hasFailedMore'>
    >,
  ) {
    runInAction(() => Object.assign(this, state));
  }

  /** The end of the list came into sight. After further rows have failed only a tap asks again. */
  reachEnd() {
    const { loadMore = true } = this.settings;
    if (!loadMore || !this.list.length || this.allLoaded || this.hasFailedMore) return;
    if (this.#running) this.#isAtEnd = !this.isLoadingMore;
    else this.fetchList();
  }

  /**
   * Rows of this height leave room below them, and nobody can scroll to their end: more come by themselves, unless the
   * last ones have taken none of it.
   */
  fill(height: number) {
    if (this.loading || height === this.#filled) return;
    this.#filled = height;
    this.reachEnd();
  }

  getPerPage(): number {
    return this.settings.perpage || 6;
  }

  /** Shows at once what is known to have changed of a record. */
  changeRow(id: unknown, fields: Partial<Row>) {
    this.#set({ list: this.list.map((row: any) => (row.id === id ? { ...row, ...fields } : row)) });
  }

  updateItem(index: number, row: Row) {
    this.#set({ list: this.list.map((old, at) => (at === index ? { ...row } : old)) });
  }

  removeItem(index: number) {
    this.#set({ list: this.list.filter((_, at) => at !== index) });
  }

  /** Shows the top, where the pull indicator is; asks for nothing. */
  onRefresh() {
    this.scrollTo({ x: 0, y: -100 });
  }

  scrollTo(options: Parameters<ScrollTarget['scrollTo']>[0] = {}) {
    this.scroll?.scrollTo(options);
  }

  scrollToEnd(options: Parameters<ScrollTarget['scrollToEnd']>[0] = {}) {
    this.scroll?.scrollToEnd(options);
  }

  renderList(rows: Row[]): ReactNode {
    const { renderItem, renderList } = this.settings;
    const cells = rows.map((item, index) => renderItem?.({ item, index, list: rows, scrollRef: this }));
    return renderList ? renderList(cells) : cells;
  }

  /** The rows as one section, unless they are sections already. */
  formatData(rows: any[]): any[] {
    return !rows.length || rows[0].items ? rows : [{ items: rows }];
  }
}
