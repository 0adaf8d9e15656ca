import { dismissKeyboard } from 'kovan-platform/keyboard';
import { Failure, handled } from 'kovan-util/failure';
import { recordOf } from 'kovan-util/inOrder';
import { toJson } from 'kovan-util/tools';
import { _autoAction as autoAction, observable, runInAction, toJS } from 'mobx';
import { type Change, runChange } from './change';
import type { Navigator } from './navigator';
import type { RootStore } from './rootStore';
import { userKey } from './scope';
import {
  defaultLoadingText,
  openLoading,
  type ToastKind,
  toast,
  toastClose,
  toastSuccess,
  toasts,
} from './toast';

export interface FetchOptions<T> {
  callback: () => T | Promise<T>;
  /** Runs first; when it throws or answers a rejection, that is the outcome and `callback` doesn't run. */
  prefix?: () => unknown;
  /** Text of the loading toast. */
  message?: string;
  title?: string;
  /** No: the loading toast stays when the run ends. */
  closeLoading?: boolean;
  /** Shown when the action is called while it still runs. */
  busyText?: string;
  /** It changes something at the servers: nobody is led away before its outcome is known. */
  isChange?: boolean;
}

/** One run of an action; a loading toast that it opened is its own. */
class Run {
  active = true;
}

/** What every store of the app is built on. */
export class Base<Info extends object = object, Row = unknown> {
  @observable accessor info: Info = {} as Info;
  @observable accessor list: { loading: boolean; data: Row[] } = { loading: false, data: [] };

  rootStore!: RootStore;
  navigation: Navigator | undefined;
  readonly #running = observable.map<string, Run>({}, { deep: false });

  constructor() {
    bindMethods(this);
  }

  /** Runs when another venue becomes current and at sign-out: what belonged to the old one goes. */
  resetVenue?(): void;
  /** Runs at sign-out. */
  resetUser?(): void;

  setStore(rootStore: RootStore) {
    this.rootStore = rootStore;
  }

  setNavigation(navigation: Navigator) {
    this.navigation = navigation;
  }

  getNavigation(): Navigator | undefined {
    return this.navigation ?? globalThis.__navigation;
  }

  setInfo(info?: Info | null) {
    runInAction(() => {
      this.info = recordOf(info);
    });
  }

  setList(rows: Row[] = []) {
    runInAction(() => {
      this.list = { loading: false, data: rows };
    });
  }

  loading(name: string): boolean {
    return this.#running.has(name);
  }

  /** What is under way goes on, but keeps no other run of its name away. */
  forgetRuns() {
    runInAction(() => this.#running.clear());
  }

  /** Runs the task unless a run of that name is under way: a second call is refused, neither queued nor joined. */
  baseFetch<A extends unknown[], T>(
    name: string,
    task: (...args: A) => T | Promise<T>,
    args: A = [] as unknown as A,
    closeLoading = true,
  ): Promise<T> {
    return this.#run(name, () => task(...args), { closeLoading });
  }

  /** As `baseFetch`, under a loading toast. */
  fetchWith<T>(name: string, given: FetchOptions<T> | (() => T | Promise<T>)): Promise<T> {
    const options = typeof given === 'function' ? { callback: given } : given;
    const { callback, prefix, closeLoading = true, busyText, isChange } = options;
    const text = options.message ?? options.title;
    const task = async (run: Run) => {
      if (prefix) await prefix();
      if (text || !toasts.loading)
        openLoading(text || defaultLoadingText, run, undefined, isChange ? 'change' : true);
      return callback();
    };
    return this.#run(name, task, { closeLoading, busyText });
  }

  /**
   * The way to change something at the servers: one run of that name at a time, and busy meanwhile (`loading`). It
   * tells every outcome, asks before a second one where the first had no answer, and rejects unless it was done and
   * the manager is still on the same screen.
   */
  sendChange<Reply>(name: string, what: Change<Reply>): Promise<Reply> {
    return handled(runChange(this, name, what));
  }

  #run<T>(
    name: string,
    task: (run: Run) => T | Promise<T>,
    { closeLoading, busyText }: { closeLoading: boolean; busyText?: string },
  ): Promise<T> {
    if (this.#running.has(name)) {
      const busy = new Failure(busyText, { busy: true });
      return busyText ? this.rejectWith(busy) : this.reject(busy);
    }
    const run = new Run();
    runInAction(() => this.#running.set(name, run));
    const outcome = async () => {
      try {
        return await task(run);
      } catch (cause) {
        throw Failure.from(cause);
      } finally {
        run.active = false;
        if (this.#running.get(name) === run) runInAction(() => this.#running.delete(name));
        if (closeLoading) closeLoadingOf(run);
      }
    };
    return handled(outcome());
  }

  resolve<T>(value?: T): Promise<T> {
    if (this.toastLoadingKey) toastClose();
    return Promise.resolve(value as T);
  }

  reject(cause?: unknown): Promise<never> {
    if (this.toastLoadingKey) toastClose();
    return handled(Promise.reject(Failure.from(cause)));
  }

  /** Shows the failure's text; a dropped answer or a busy action without a text stays silent. */
  rejectWith(cause?: unknown, kind?: ToastKind): Promise<never> {
    const failure = Failure.from(cause);
    if (!failure.stale && !failure.busy) toastClose();
    // A request has a code and went wrong; a check only says what is missing.
    toast(failure.message, kind ?? (failure.code ? 'fail' : 'info'));
    return handled(Promise.reject(failure));
  }

  toast(text: string, kind: ToastKind = 'info', seconds = 2) {
    toast(text, kind, seconds);
  }

  toastSuccess(text: string) {
    toastSuccess(text);
  }

  toastLoading(text = defaultLoadingText) {
    openLoading(text, this);
  }

  toastLoadingShort(text = defaultLoadingText, seconds = 15) {
    openLoading(text, this, seconds);
  }

  toastClose() {
    toastClose();
  }

  /** The loading toast on the screen is this store's own. */
  get toastLoadingKey(): boolean {
    return toasts.loading?.owner === this;
  }

  /** Text parsed; a record or list, observable or not, as a plain deep copy. */
  toJson<T = any>(value: unknown, fallback: any = {}): T {
    if (typeof value !== 'object' || value === null) return toJson(value, fallback);
    return JSON.parse(JSON.stringify(toJS(value)));
  }

  /** The storage key of that name for the signed-in user. */
  getKey(name: string): string {
    return userKey(name);
  }

  dismissKeyboard() {
    dismissKeyboard();
  }
}

/** The loading toast on the screen goes with the run, unless another run that still goes on opened it. */
function closeLoadingOf(run: Run) {
  const owner = toasts.loading?.owner;
  if (owner instanceof Run && owner !== run && owner.active) return;
  if (toasts.loading) toastClose();
}

/**
 * Screens hand store operations around detached from their store. Each is bound and batches its changes;
 * called while a screen draws it is tracked like any other read.
 */
function bindMethods(store: object) {
  for (
    let proto = Object.getPrototypeOf(store);
    proto !== Object.prototype;
    proto = Object.getPrototypeOf(proto)
  ) {
    for (const [name, { value }] of Object.entries(Object.getOwnPropertyDescriptors(proto))) {
      if (name === 'constructor' || typeof value !== 'function' || Object.hasOwn(store, name)) continue;
      Object.defineProperty(store, name, {
        value: autoAction(name, value.bind(store)),
        writable: true,
        configurable: true,
      });
    }
  }
}
