import { dismissKeyboard } from 'kovan-platform/keyboard';
import { Failure, markHandled } from 'kovan-util/failure';
import { toRecord } from 'kovan-util/normalizeReply';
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
  /** Runs first. If it throws or rejects, `callback` doesn't run and the action fails with that error. */
  prefix?: () => unknown;
  /** Text of the loading toast. */
  message?: string;
  title?: string;
  /** If false, the loading toast stays open when the action ends. */
  closeLoading?: boolean;
  /** Toast shown if the action is called again while it is still running. */
  busyText?: string;
  /**
   * Whether the action changes data on the servers. If so, the manager can't leave the screen before its
   * outcome is known.
   */
  isChange?: boolean;
}

/** One run of an action. It owns the loading toast that it opened. */
class Run {
  active = true;
}

/** Base class of all stores. */
export class Base<Info extends object = object, Row = unknown> {
  @observable accessor info: Info = {} as Info;
  @observable accessor list: { loading: boolean; data: Row[] } = { loading: false, data: [] };

  rootStore!: RootStore;
  navigation: Navigator | undefined;
  readonly #running = observable.map<string, Run>({}, { deep: false });

  constructor() {
    bindMethods(this);
  }

  /** Called when another venue becomes current and at sign-out, to clear the data of the previous venue. */
  resetVenue?(): void;
  /** Called at sign-out, to clear what belongs to the user. */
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
      this.info = toRecord(info);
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

  /**
   * Lets all actions start again, even if earlier runs haven't ended. Called at sign-out, so that the
   * previous user's actions don't block those of the next user.
   */
  allowReruns() {
    runInAction(() => this.#running.clear());
  }

  /**
   * Runs `task`. Rejects if a task with the same name is still running: the call is neither queued nor joined
   * to that task.
   */
  baseFetch<A extends unknown[], T>(
    name: string,
    task: (...args: A) => T | Promise<T>,
    args: A = [] as unknown as A,
    closeLoading = true,
  ): Promise<T> {
    return this.#run(name, () => task(...args), { closeLoading });
  }

  /** Like `baseFetch`, but also shows a loading toast. */
  fetchWith<T>(name: string, optionsOrCallback: FetchOptions<T> | (() => T | Promise<T>)): Promise<T> {
    const options =
      typeof optionsOrCallback === 'function' ? { callback: optionsOrCallback } : optionsOrCallback;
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
   * Sends a change to the servers. Every change should go through here.
   *
   * Only one change with the same name runs at a time, and `loading(name)` is true while it does. The manager
   * sees a message if the change fails, and also if it succeeds and there is a `successText` or a
   * `repeatGuard`. With a `repeatGuard`, they are asked before a change that got no response is repeated.
   *
   * Rejects unless the change succeeded and the manager is still on the same screen.
   */
  sendChange<Reply>(name: string, change: Change<Reply>): Promise<Reply> {
    return markHandled(runChange(this, name, change));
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
    const execute = async () => {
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
    return markHandled(execute());
  }

  resolve<T>(value?: T): Promise<T> {
    if (this.toastLoadingKey) toastClose();
    return Promise.resolve(value as T);
  }

  reject(cause?: unknown): Promise<never> {
    if (this.toastLoadingKey) toastClose();
    return markHandled(Promise.reject(Failure.from(cause)));
  }

  /**
   * Shows the failure's message in a toast and rejects. Shows no toast if there is no message, for example
   * because the response was dropped or the action was already running.
   */
  rejectWith(cause?: unknown, kind?: ToastKind): Promise<never> {
    const failure = Failure.from(cause);
    if (!failure.stale && !failure.busy) toastClose();
    // Uses 'fail' only for a failed request, which has a code. The app's own checks fail without one: they
    // only say what is missing.
    toast(failure.message, kind ?? (failure.code ? 'fail' : 'info'));
    return markHandled(Promise.reject(failure));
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

  /**
   * Whether this store itself opened the current loading toast. False for one that `fetchWith` has opened: it
   * belongs to that run.
   */
  get toastLoadingKey(): boolean {
    return toasts.loading?.owner === this;
  }

  /** Parses a JSON string, or returns a plain deep copy of an object or array, observable or not. */
  toJson<T = any>(value: unknown, fallback: any = {}): T {
    if (typeof value !== 'object' || value === null) return toJson(value, fallback);
    return JSON.parse(JSON.stringify(toJS(value)));
  }

  /** Returns a storage key for `name` that belongs to the signed-in user. */
  getKey(name: string): string {
    return userKey(name);
  }

  dismissKeyboard() {
    dismissKeyboard();
  }
}

/** Closes the loading toast when a run ends, unless another run that is still active opened it. */
function closeLoadingOf(run: Run) {
  const owner = toasts.loading?.owner;
  if (owner instanceof Run && owner !== run && owner.active) return;
  if (toasts.loading) toastClose();
}

/**
 * Binds a store's methods, because screens pass them around without the store. Each method batches its
 * changes; if it is called during render, its reads are tracked like any others.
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
