import { Failure } from 'kovan-util/failure';
import { observable, observableRef, runInAction } from 'mobx';
import type { ReactNode } from 'react';

/**
 * Response to a request for a page. `data` holds the rows, or an object that contains them (see `rowsOf`).
 */
export interface PagedResult {
  data?: any;
  /** Total number of rows on all pages. If it changes, rows have moved from page to page. */
  rowCount?: number;
}

interface RowProps<Row> {
  item: Row;
  index: number;
  list: Row[];
  scrollRef: PagedList<Row>;
}

export interface ListSettings<Row> {
  /**
   * Requests a page, counting from 1, and resolves to a `PagedResult`. Resolving to nothing is treated as a
   * failure.
   */
  api?: (page: number) => unknown;
  /**
   * What the request depends on besides the page, such as a search string, a tab or a month. The list
   * restarts when it changes.
   */
  queryKey?: unknown;
  /** Rows per full page, 6 by default. A page with fewer rows is the last one. */
  perpage?: number;
  /** Extracts the rows from the response's `data`. */
  beforeMap?: (data: any) => unknown;
  map?: (row: any, index: number, rows: any[]) => Row;
  loadMore?: boolean;
  renderItem?: (row: RowProps<Row>) => ReactNode;
  renderList?: (cells: ReactNode[]) => ReactNode;
  /**
   * Called after every reload of the list and after every further page, even if the request has failed. For
   * the pull-to-refresh gesture, see `onPull` in `RefreshView`.
   */
  onRefresh?: (isReload: boolean) => void;
  onDataChange?: (list: Row[]) => void;
}

interface ScrollTarget {
  scrollTo(options: { x?: number; y?: number; animated?: boolean }): void;
  scrollToEnd(options: { animated?: boolean }): void;
}

/**
 * Returns the rows of a response. Services put them in different fields: if several of these contain arrays,
 * takes the first one that isn't empty.
 */
export function rowsOf(data: any): any[] {
  if (Array.isArray(data)) return data;
  const lists = [data?.page_list, data?.data, data?.Data].filter(Array.isArray);
  return lists.find((list) => list.length) ?? lists[0] ?? (data?.data ? [data] : []);
}

/** Whether the row exists. Services send an empty array in place of a missing row. */
const isPresent = (row: unknown) => !Array.isArray(row) || row.length > 0;

/**
 * Removes duplicates: a row that newer rows have pushed onto the next page is loaded twice. Compares whole
 * rows, because an order and its refund have the same id.
 */
function withoutRepeated<Row>(rows: Row[]): Row[] {
  const seen = new Map<unknown, Row[]>();
  return rows.filter((row) => {
    const { id } = Object(row);
    if (id === undefined) return true;
    const rowsWithId = seen.get(id) ?? [];
    seen.set(id, [...rowsWithId, row]);
    return !rowsWithId.some((one) => JSON.stringify(one) === JSON.stringify(row));
  });
}

const idsOf = (rows: any[]) => JSON.stringify(rows.map(({ id }) => id));

interface Pages<Row> {
  rows: Row[];
  rowCount?: number;
  isEnd: boolean;
  /** Number of the next page to load. */
  next: number;
}

interface PageRequest {
  /** Starts again from the first page, instead of loading only the next one. */
  isReload?: boolean;
  /** Keeps the current rows if the request fails. */
  keepsRows?: boolean;
  /** Last page to load. */
  last?: number;
  /** Loads pages beyond `last` as long as there are too few rows to keep the scroll position. */
  keepsPosition?: boolean;
}

/**
 * Holds the rows of a paged list and loads them. Screens keep a reference to it, to reload the list after a
 * change elsewhere.
 */
export class PagedList<Row = any> {
  @observableRef accessor list: Row[] = [];
  @observable accessor allLoaded = false;
  @observable accessor loading = true;
  /** True while more rows are loading below the current ones. */
  @observable accessor isLoadingMore = false;
  /** Error of the latest failed reload. Kept until a reload succeeds, because the rows shown are outdated. */
  @observableRef accessor failure: Failure | undefined;
  /** True if loading more rows has failed. The end of the list then offers a retry. */
  @observable accessor hasFailedMore = false;
  page = 1;
  scroll: ScrollTarget | null = null;
  /** Returns the number of visible rows while the list is near its top, and `undefined` further down. */
  countVisible?: () => number | undefined;

  /** The latest request. Older ones no longer change the list. */
  #latestRequest: Promise<boolean> | undefined;
  /**
   * The latest request, while it is in progress. `last` is the last page that it loads; `hasFirstPage` turns
   * true once its first page has arrived.
   */
  #activeRequest: { last: number; hasFirstPage: boolean } | undefined;
  /** A reload that waits for the request in progress. */
  #queuedReload: Promise<boolean> | undefined;
  /**
   * True if the user has reached the end of the list during a reload. More rows are loaded after that reload.
   */
  #hasReachedEnd = false;
  /** Height of the rows when `fill` last loaded more. */
  #filledHeight: number | undefined;
  /** The latest request for each page that `pullRow` has reloaded. */
  readonly #pageReloads = new Map<number, Promise<boolean>>();
  #requestId = 0;
  #rowCount: number | undefined;

  constructor(public settings: ListSettings<Row> = {}) {}

  /** Reloads the list from the first page. Resolves to true on success. */
  onHeaderRefresh() {
    return this.fetchList(true);
  }

  /**
   * Reloads the current rows without a gesture from the user, for example after a change elsewhere. If the
   * list is near its top, only the visible rows are reloaded; otherwise, all rows that are loaded or loading.
   * Keeps the scroll position, and keeps the old rows if the request fails.
   */
  readonly pull = (): Promise<boolean> => {
    // Once the first page of a request has arrived, let that request finish, and reload afterwards. If each
    // reload replaced the previous one, none would ever finish while events keep triggering new reloads.
    if (this.#activeRequest?.hasFirstPage) {
      this.#queuedReload ??= this.#latestRequest!.then(() => {
        this.#queuedReload = undefined;
        return this.pull();
      });
      return this.#queuedReload;
    }
    return this.#start({
      isReload: true,
      keepsRows: true,
      last: this.#activeRequest?.last,
      keepsPosition: true,
    });
  };

  /**
   * Like `pull`, but for the pull-to-refresh gesture. The list is at the top then, so reloading the visible
   * rows is enough.
   */
  readonly pullDown = () => {
    const last = Math.ceil((this.countVisible?.() || 1) / this.getPerPage());
    return this.#start({ isReload: true, keepsRows: true, last });
  };

  /**
   * Reloads only the page that contains the changed record, or the whole list if rows were added, removed or
   * moved.
   */
  pullRow(id: unknown): Promise<boolean> {
    const at = this.list.findIndex((row: any) => row.id === id);
    if (at < 0 || this.#activeRequest || this.failure) return this.pull();
    const page = Math.floor(at / this.getPerPage()) + 1;
    const pageReload: Promise<boolean> = this.#pullPage(
      page,
      () => this.#pageReloads.get(page) === pageReload,
    );
    this.#pageReloads.set(page, pageReload);
    return pageReload;
  }

  async #pullPage(page: number, isNewest: () => boolean): Promise<boolean> {
    const idAtStart = this.#requestId;
    const size = this.getPerPage();
    const reloaded = await this.#read(page, page, () => idAtStart === this.#requestId);
    // Use the newer response: another row on the page has changed in the meantime, and this response may not
    // include that change.
    if (!isNewest()) return this.#pageReloads.get(page)!;
    const [start, end] = [(page - 1) * size, page * size];
    const isSame =
      !(reloaded instanceof Failure) &&
      !this.#hasMoved(reloaded) &&
      idsOf(reloaded.rows) === idsOf(this.list.slice(start, end));
    if (!isSame) return this.pull();
    this.#set({ list: [...this.list.slice(0, start), ...reloaded.rows, ...this.list.slice(end)] });
    return true;
  }

  /** Clears the rows immediately and reloads the list, for a new query. */
  restart() {
    this.#set({ list: [], failure: undefined });
    this.scrollTo({ y: 0, animated: false });
    return this.fetchList(true);
  }

  onFooterRefresh() {
    return this.fetchList();
  }

  /**
   * Reloads the list, or loads the next page. If a request is in progress, a reload replaces it. Loading the
   * next page only waits for it: a second request would load the same rows twice.
   */
  fetchList(isReload = false): Promise<boolean> {
    if (!isReload && this.#activeRequest && this.#latestRequest) return this.#latestRequest;
    return this.#start({ isReload });
  }

  #start(request: PageRequest) {
    this.#latestRequest = this.#request(request);
    return this.#latestRequest;
  }

  async #request({
    isReload = false,
    keepsRows = !isReload,
    last = isReload ? 1 : this.page,
    keepsPosition,
  }: PageRequest): Promise<boolean> {
    const requestId = ++this.#requestId;
    const isCurrent = () => requestId === this.#requestId;
    let hasSucceeded = true;
    if (!this.settings.api) this.#set({ allLoaded: true, loading: false });
    else if (isReload || !this.allLoaded) {
      this.#activeRequest = { last, hasFirstPage: false };
      this.#set({
        allLoaded: keepsRows && this.allLoaded,
        loading: true,
        isLoadingMore: !isReload,
        hasFailedMore: false,
      });
      const pages = await this.#read(isReload ? 1 : last, last, isCurrent, keepsPosition);
      if (isCurrent()) this.#apply(pages, isReload, keepsRows);
      if (isCurrent() && !isReload && this.#hasMoved(pages)) this.pull();
      hasSucceeded = isCurrent() ? !(pages instanceof Failure) : await this.#latestRequest!;
    }
    this.settings.onRefresh?.(isReload);
    return hasSucceeded;
  }

  /** Loads the pages one by one, so that a newer request can stop this one from loading more. */
  async #read(
    first: number,
    last: number,
    isCurrent: () => boolean,
    keepsPosition = false,
  ): Promise<Pages<Row> | Failure> {
    const pages: Pages<Row> = { rows: [], isEnd: false, next: first };
    // Called again after each page: on a slow connection, the user may have scrolled further in the meantime.
    const isShort = () => keepsPosition && pages.rows.length < this.#countNeededRows(pages);
    try {
      while (!pages.isEnd && (pages.next <= last || isShort())) {
        const response = (await this.settings.api?.(pages.next)) as PagedResult | undefined;
        if (!response || !isCurrent()) return new Failure();
        const { beforeMap, map } = this.settings;
        const received = rowsOf(beforeMap ? beforeMap(response.data) : response.data);
        const rows = received.filter(isPresent);
        pages.rows.push(...(map ? rows.map(map) : rows));
        pages.rowCount ??= response.rowCount;
        pages.isEnd = received.length < this.getPerPage();
        pages.next += 1;
        if (this.#activeRequest) this.#activeRequest.hasFirstPage = true;
      }
      return pages;
    } catch (cause) {
      return Failure.from(cause);
    }
  }

  /**
   * Returns how many rows have been added on the server since the first page was loaded. Negative if rows
   * have been removed.
   */
  #growthIn({ rowCount }: Pages<Row>) {
    // Ignore a count of 0: some services count the rows only for the first page, and send 0 for all others.
    return rowCount && this.#rowCount ? rowCount - this.#rowCount : 0;
  }

  /**
   * Returns how many rows have to be loaded to keep the scroll position. If more than two pages of rows were
   * added while the user was further down, returns 0: the list then starts again at the top.
   */
  #countNeededRows(pages: Pages<Row>): number {
    const growth = Math.max(0, this.#growthIn(pages));
    const visibleCount = this.countVisible?.();
    return growth > 2 * this.getPerPage() ? (visibleCount ?? 0) : (visibleCount ?? this.list.length) + growth;
  }

  /**
   * Whether rows were added or removed on the server. A later page then repeats some rows, or leaves some
   * out.
   */
  #hasMoved(pages: Pages<Row> | Failure) {
    return !(pages instanceof Failure) && this.#growthIn(pages) !== 0;
  }

  #apply(pages: Pages<Row> | Failure, isReload: boolean, keepsRows: boolean) {
    this.#activeRequest = undefined;
    const hasReachedEnd = this.#hasReachedEnd;
    this.#hasReachedEnd = false;
    // Queued, so that the new rows are set before `reachEnd` runs.
    if (hasReachedEnd) queueMicrotask(() => this.reachEnd());
    const idle = { loading: false, isLoadingMore: false };
    if (pages instanceof Failure) {
      const outcome = isReload ? { failure: pages } : { hasFailedMore: true };
      this.#set({ ...idle, ...outcome, list: keepsRows ? this.list : [] });
      return;
    }
    if (isReload) {
      if (this.list.length && !this.#countNeededRows(pages)) this.scrollTo({ y: 0, animated: false });
      this.#rowCount = pages.rowCount;
      this.#filledHeight = undefined;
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

  /**
   * Loads more rows. Called when the end of the list is in view. Does nothing after a failure: the user then
   * has to tap to try again.
   */
  reachEnd() {
    const { loadMore = true } = this.settings;
    if (!loadMore || !this.list.length || this.allLoaded || this.hasFailedMore) return;
    if (this.#activeRequest) this.#hasReachedEnd = !this.isLoadingMore;
    else this.fetchList();
  }

  /**
   * Loads more rows. Called when the list is too short to scroll, because normally only scrolling loads more.
   * Does nothing if `height`, the rows' total height, hasn't changed since the last call.
   */
  fill(height: number) {
    if (this.loading || height === this.#filledHeight) return;
    this.#filledHeight = height;
    this.reachEnd();
  }

  getPerPage(): number {
    return this.settings.perpage || 6;
  }

  /** Updates fields of a record immediately, without a request. */
  changeRow(id: unknown, fields: Partial<Row>) {
    this.#set({ list: this.list.map((row: any) => (row.id === id ? { ...row, ...fields } : row)) });
  }

  updateItem(index: number, row: Row) {
    this.#set({ list: this.list.map((old, at) => (at === index ? { ...row } : old)) });
  }

  removeItem(index: number) {
    this.#set({ list: this.list.filter((_, at) => at !== index) });
  }

  /** Scrolls to the top, where the pull-to-refresh indicator is. Doesn't reload, despite the name. */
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

  /** Returns the rows as one section (an object with `items`), unless they are sections already. */
  formatData(rows: any[]): any[] {
    return !rows.length || rows[0].items ? rows : [{ items: rows }];
  }
}
