import { Failure } from 'kovan-util/failure';
import { observable, observableRef, runInAction } from 'mobx';
import type { ReactNode } from 'react';

/** The answer of a page request: rows, or a page with its rows in `data` and with whatever else it has. */
export interface PagedResult {
  data?: any;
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

/** The rows of a list and how they are loaded. Screens keep it to reload a list after a change elsewhere. */
export class PagedList<Row = any> {
  @observableRef accessor list: Row[] = [];
  @observable accessor allLoaded = false;
  @observable accessor loading = true;
  /** What is loading are further rows, below those that stand. */
  @observable accessor isLoadingMore = false;
  /** Why the last request failed; it stands until the next one. */
  @observableRef accessor failure: Failure | undefined;
  /** What failed were further rows. */
  @observable accessor hasFailedMore = false;
  page = 1;
  scroll: ScrollTarget | null = null;

  /** The newest request; one that is older has no say any more. */
  #newest: Promise<boolean> | undefined;
  #isRunning = false;
  #turn = 0;

  constructor(public settings: ListSettings<Row> = {}) {}

  /** Reloads from the first page. The answer tells whether that succeeded. */
  onHeaderRefresh() {
    return this.fetchList(true);
  }

  /** The same question once more: when that fails, the rows that stand still answer it, and stay. */
  readonly pull = () => {
    this.#newest = this.#request(true, true);
    return this.#newest;
  };

  /** Another question: the rows of the former one go at once. */
  restart() {
    this.#set({ list: [] });
    this.scrollTo({ y: 0, animated: false });
    return this.fetchList(true);
  }

  onFooterRefresh() {
    return this.fetchList();
  }

  /** A reload takes the place of whatever runs; further rows wait for what runs, or they would come twice. */
  fetchList(isReload = false): Promise<boolean> {
    if (!isReload && this.#isRunning && this.#newest) return this.#newest;
    this.#newest = this.#request(isReload);
    return this.#newest;
  }

  async #request(isReload: boolean, keeps = !isReload): Promise<boolean> {
    const turn = ++this.#turn;
    const isCurrent = () => turn === this.#turn;
    let isDone = true;
    if (!this.settings.api) this.#set({ allLoaded: true, loading: false });
    else if (isReload || !this.allLoaded) {
      this.#isRunning = true;
      this.#set({
        allLoaded: keeps && this.allLoaded,
        loading: true,
        isLoadingMore: !isReload,
        failure: undefined,
        hasFailedMore: false,
      });
      const rows = await this.#rows(isReload ? 1 : this.page, isCurrent);
      if (isCurrent()) this.#apply(rows, isReload, keeps);
      isDone = isCurrent() ? Array.isArray(rows) : await this.#newest!;
    }
    this.settings.onRefresh?.(isReload);
    return isDone;
  }

  async #rows(page: number, isCurrent: () => boolean): Promise<Row[] | Failure> {
    try {
      const answer = (await this.settings.api?.(page)) as PagedResult | undefined;
      if (!answer || !isCurrent()) return new Failure();
      const { beforeMap, map } = this.settings;
      const rows = rowsOf(beforeMap ? beforeMap(answer.data) : answer.data);
      return map ? rows.map(map) : rows;
    } catch (cause) {
      return Failure.from(cause);
    }
  }

  #apply(rows: Row[] | Failure, isReload: boolean, keeps: boolean) {
    this.#isRunning = false;
    const idle = { loading: false, isLoadingMore: false };
    if (rows instanceof Failure) {
      this.#set({ ...idle, failure: rows, hasFailedMore: !isReload, list: keeps ? this.list : [] });
      return;
    }
    this.page = isReload ? 2 : this.page + 1;
    this.#set({
      ...idle,
      allLoaded: rows.length < this.getPerPage(),
      list: isReload ? rows : [...this.list, ...rows],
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

  /** The end of the list came into sight. After a failure only a tap asks again. */
  reachEnd() {
    const { loadMore = true } = this.settings;
    if (loadMore && this.list.length && !this.allLoaded && !this.#isRunning && !this.failure)
      this.fetchList();
  }

  getPerPage(): number {
    return this.settings.perpage || 6;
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
