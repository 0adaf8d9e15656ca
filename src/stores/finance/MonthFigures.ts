import { defaultLoadingText, openLoading, toastClose, toastFail, toasts } from 'kovan-state/toast';
import { Failure } from 'kovan-util/failure';
import { action, observableRef } from 'mobx';

export const noMonthsText = '网络开小差了，请稍后再试';

/**
 * Shows a loading toast during a request. It doesn't block taps, so that the manager can switch to another
 * month.
 */
export function withLoadingToast<T>(request: Promise<T>): Promise<T> {
  openLoading(defaultLoadingText, request, 15, false);
  return request.finally(() => toasts.loading?.owner === request && toastClose());
}

interface Source<Query, Data> {
  /** Makes sure that the list of months is loaded. */
  months: () => Promise<unknown>;
  getQuery: () => Query;
  request: (query: Query) => Promise<{ data: Data | null }>;
  onLoaded?: () => void;
}

interface LoadState<Data> {
  queryKey?: string;
  data?: Data | null;
  failure?: Failure;
  waitsFor?: 'months' | 'answer';
}

/**
 * Loads finance data for the months that the manager has chosen. The data is only available while `getQuery`
 * returns the same query as when it was requested.
 */
export class MonthFigures<Query extends { stadium_id: number }, Data> {
  @observableRef private accessor state: LoadState<Data> = {};
  #latestRequestId = 0;

  constructor(private readonly source: Source<Query, Data>) {}

  /**
   * `undefined` until the data has loaded, null if the servers have none. Stays available during a reload.
   */
  get data() {
    return this.#current.data;
  }
  get failure() {
    return this.#current.failure;
  }
  get loading() {
    return Boolean(this.#current.waitsFor);
  }
  /** Whether the data for the current query still has to be requested. */
  get needsLoad() {
    const { queryKey, waitsFor } = this.state;
    return this.source.getQuery().stadium_id > 0 && waitsFor !== 'months' && queryKey !== this.#queryKey;
  }

  /**
   * Loads the data and ignores the responses to earlier loads. Never rejects, but sets `failure`. Also shows
   * a toast if the data fails to load, but not if the list of months does.
   */
  async load() {
    const { months, getQuery, request, onLoaded } = this.source;
    const requestId = ++this.#latestRequestId;
    this.#updateState({ waitsFor: 'months' });
    try {
      await months();
    } catch {
      if (requestId === this.#latestRequestId) this.#updateState({ failure: new Failure(noMonthsText) });
      return;
    }
    if (requestId !== this.#latestRequestId) return;
    this.#updateState({ waitsFor: 'answer' });
    const isCurrent = () => requestId === this.#latestRequestId && this.state.queryKey === this.#queryKey;
    try {
      const { data } = await withLoadingToast(request(getQuery()));
      if (!isCurrent()) return;
      this.#updateState({ data: data ?? null });
      onLoaded?.();
    } catch (cause) {
      if (!isCurrent()) return;
      const failure = Failure.from(cause);
      toastFail(failure.message);
      this.#updateState({ failure });
    } finally {
      // If the response was dropped because the query has changed, clear the state. The data is then
      // requested again if the query changes back.
      if (requestId === this.#latestRequestId && this.state.waitsFor) this.clear();
    }
  }

  /** Replaces the data until the next response arrives. */
  replace(data: Data) {
    this.#setState({ ...this.state, data });
  }

  clear() {
    this.#latestRequestId++;
    this.#setState({});
  }

  get #queryKey() {
    return JSON.stringify(this.source.getQuery());
  }
  get #current(): LoadState<Data> {
    return this.state.queryKey === this.#queryKey ? this.state : {};
  }
  #updateState(changes: LoadState<Data>) {
    this.#setState({ queryKey: this.#queryKey, data: this.data, ...changes });
  }
  #setState = action((state: LoadState<Data>) => {
    this.state = state;
  });
}
