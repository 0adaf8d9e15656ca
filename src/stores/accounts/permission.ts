import { Base } from 'kovan-state/Base';
import type { RouteEntry } from 'kovan-state/routes';
import { currentScope } from 'kovan-state/scope';
import { showSlow } from 'kovan-state/toast';
import { Failure } from 'kovan-util/failure';
import { getUserType, ignoreUserName, setUserType } from 'kovan-util/requestParams';
import { computed, observable, observableRef } from 'mobx';
import { permissionService } from './permissionService';
import type { StadiumUserPermissions } from './types';

declare module 'kovan-state/rootStore' {
  interface Stores {
    permission: PermissionStore;
  }
}

const keysOf = (data: StadiumUserPermissions | null) =>
  (data?.permissions ?? '')
    .split(',')
    .map((key) => key.trim())
    .filter(Boolean);

const denied = '无权限访问';
/** The platform's own marketing account. */
const tessaro = 3;

/** What the signed-in person may open and do at the current venue. A main account may do everything. */
export class PermissionStore extends Base<object, string> {
  @observable accessor userType = 0;
  @observableRef accessor permission: ReadonlySet<string> = new Set();
  guardRoutes: Record<string, string> = {};
  #asked = 0;
  #taps = 0;
  #venueId = 0;
  /** Why the keys are missing: that is no refusal. */
  #failure: Failure | undefined;
  /** The load that is under way. */
  #loading: Promise<unknown> | undefined;

  setRoutes(routes: Record<string, RouteEntry>) {
    const guarded = Object.entries(routes).filter(([, { guard }]) => guard);
    this.guardRoutes = Object.fromEntries(guarded.map(([name, { key }]) => [name, key ?? '']));
  }

  /** Loads the keys of a venue. Never fails: without an answer a sub account has no keys. */
  fetchList(venueId = 0): Promise<StadiumUserPermissions | never[]> {
    return this.#track(this.#load(venueId));
  }

  #track<T>(answer: Promise<T>): Promise<T> {
    const loading = answer.then(() => {
      if (this.#loading === loading) this.#loading = undefined;
    });
    this.#loading = loading;
    return answer;
  }

  /** Until the keys have arrived a sub account would be refused everything. */
  async whenLoaded() {
    while (this.#loading) await this.#loading;
  }

  /** Keys that failed to load are asked for again when somebody needs them. */
  retry() {
    if (this.#failure && !this.rootStore.auth.is_master) this.fetchList(this.#venueId);
  }

  /** The right may have just been granted: before a refusal the keys are read once more. Answers whether they come. */
  #readAgain(): boolean {
    if (!this.#loading && this.#venueId) this.#track(this.#load(this.#venueId, true));
    return Boolean(this.#loading);
  }

  /** For a tap that waits for the keys. */
  whenDecided() {
    return showSlow(this.whenLoaded());
  }

  #refuse(message: string) {
    if (this.#failure?.message) this.toast(this.#failure.message, 'fail');
    else this.toast(message, 'info', 1);
  }

  /** The keys that are known don't open the route, but those on their way may. */
  isUndecided(route: string, params?: object): boolean {
    return !this.routeHasPermission(route, params) && this.#readAgain();
  }

  /** With `keeps` a failure leaves the keys as they are. */
  async #load(venueId: number, keeps = false): Promise<StadiumUserPermissions | never[]> {
    const asked = ++this.#asked;
    this.#failure = undefined;
    ignoreUserName();
    if (venueId !== this.#venueId) this.#forget();
    this.#venueId = venueId;
    if (!venueId) return [];
    try {
      const { data } = await permissionService.getPermissions(venueId);
      if (asked !== this.#asked) return [];
      const { usertype, usertypename = '' } = data ?? {};
      // An answer that names none says nothing about it.
      if (Number(usertype) > 0) this.#setUserType(Number(usertype), usertypename);
      this.setListWithFormat(keysOf(data));
      return data ?? [];
    } catch (cause) {
      if (asked !== this.#asked || keeps) return [];
      this.#failure = Failure.from(cause);
      this.setListWithFormat();
      return [];
    }
  }

  #setUserType(type: number, name: string) {
    setUserType(type, name);
    this.userType = type;
  }

  #forget() {
    this.#setUserType(0, '');
    this.setListWithFormat();
  }

  setListWithFormat(keys: string[] = []) {
    this.setList(keys);
    this.permission = new Set(keys);
  }

  /** A list of keys, separated by commas, asks for any of them. */
  has(key: string): boolean {
    return key.split(',').some((one) => this.permission.has(one.trim()));
  }

  routeHasPermission(route: string, params?: { key?: string }): boolean {
    const key = params?.key || this.guardRoutes[route];
    return this.rootStore.auth.is_master || !key || this.has(key);
  }

  routeHasPermissionWithToast(route: string, params: { key?: string; message?: string } = {}): boolean {
    const allowed = this.routeHasPermission(route, params);
    if (!allowed) this.#refuse(params.message || denied);
    return allowed;
  }

  /**
   * For an action that needs a key: `if (await permission.allows(key))`. A refusal is told. Of the taps that
   * wait for the keys the last one counts, and none when the person is on another screen or venue by then.
   */
  async allows(key: string, options?: { message?: string }): Promise<boolean> {
    const { nav } = this.rootStore;
    const tap = () => `${this.#taps} ${currentScope().venue} ${nav.topRoute?.key}`;
    this.#taps++;
    const asked = tap();
    await this.decide(key);
    return tap() === asked && this.hasPermissionWithToast(key, options);
  }

  /** Afterwards `mayDo` knows the newest keys, unless those before have allowed it. */
  async decide(key: string) {
    this.retry();
    if (!this.mayDo(key) && this.#readAgain()) await this.whenDecided();
  }

  mayDo(key: string): boolean {
    return this.rootStore.auth.is_master || this.has(key);
  }

  /** For what comes by itself, maybe from another venue than the current one. Nothing is told. */
  async mayDoAt(venueId: number, key: string): Promise<boolean> {
    if (this.rootStore.auth.is_master) return true;
    if (venueId !== this.#venueId)
      return keysOf((await permissionService.getPermissions(venueId)).data).includes(key);
    this.retry();
    if (!this.has(key)) this.#readAgain();
    await this.whenLoaded();
    return this.has(key);
  }

  hasPermissionWithToast(key: string, { message = denied } = {}): boolean {
    const allowed = this.mayDo(key);
    if (!allowed) this.#refuse(message);
    return allowed;
  }

  get isTessaro(): boolean {
    return getUserType() === tessaro;
  }

  @computed get isTessaroObservable(): boolean {
    return this.userType === tessaro;
  }

  /** An answer that is still under way belongs to the former person. */
  resetUser() {
    this.#asked++;
    this.#venueId = 0;
    this.#loading = this.#failure = undefined;
    this.#forget();
  }
}
