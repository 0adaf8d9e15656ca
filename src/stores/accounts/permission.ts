import { Base } from 'kovan-state/Base';
import type { RouteEntry } from 'kovan-state/routes';
import { currentScope } from 'kovan-state/scope';
import { showLoadingIfSlow } from 'kovan-state/toast';
import { isRefusal } from 'kovan-util/apiResult';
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
/** User type of the platform's own marketing account. */
const tessaro = 3;

/** The signed-in user's permissions at the current venue. A main account may do everything. */
export class PermissionStore extends Base<object, string> {
  @observable accessor userType = 0;
  @observableRef accessor permission: ReadonlySet<string> = new Set();
  guardRoutes: Record<string, string> = {};
  #latestRequestId = 0;
  #tapCount = 0;
  #venueId = 0;
  /** Why the permission keys failed to load. Shown instead of the "not allowed" message. */
  #failure: Failure | undefined;
  #loading: Promise<unknown> | undefined;

  setRoutes(routes: Record<string, RouteEntry>) {
    const guarded = Object.entries(routes).filter(([, { guard }]) => guard);
    this.guardRoutes = Object.fromEntries(guarded.map(([name, { key }]) => [name, key ?? '']));
  }

  /**
   * Loads the permission keys for a venue. Never rejects: if the request fails, a sub-account is left without
   * keys.
   */
  fetchList(venueId = 0): Promise<StadiumUserPermissions | never[]> {
    return this.#track(this.#load(venueId));
  }

  #track<T>(request: Promise<T>): Promise<T> {
    const loading = request.then(() => {
      if (this.#loading === loading) this.#loading = undefined;
    });
    this.#loading = loading;
    return request;
  }

  /**
   * Resolves once no permission keys are loading. Wait for this before denying anything: until then, a
   * sub-account may have no keys yet.
   */
  async whenLoaded() {
    while (this.#loading) await this.#loading;
  }

  /** Loads the permission keys again if they failed to load. Called when an action needs them. */
  retry() {
    if (this.#failure && !this.rootStore.auth.is_master) this.fetchList(this.#venueId);
  }

  /**
   * Reloads the permission keys of staff when they return to the app. Otherwise, a permission that the
   * manager has withdrawn would remain until the next start, and only the app keeps staff from watching the
   * cameras.
   */
  refreshAfterPause() {
    this.retry();
    if (!this.rootStore.auth.is_master) this.#reload();
  }

  /**
   * Reloads the permission keys before an action is denied, because the permission may have just been
   * granted. Returns true if keys are being loaded.
   */
  #reload(): boolean {
    if (!this.#loading && this.#venueId) this.#track(this.#load(this.#venueId, true));
    return Boolean(this.#loading);
  }

  /**
   * Like `whenLoaded`, but for use after a tap: shows a loading toast if the permission keys take long to
   * load.
   */
  whenDecided() {
    return showLoadingIfSlow(this.whenLoaded());
  }

  #showDenied(message: string) {
    if (this.#failure?.message) this.toast(this.#failure.message, 'fail');
    else this.toast(message, 'info', 1);
  }

  /**
   * Returns true if the user's permission keys don't allow the route, but newer keys that may allow it are
   * being loaded. Starts to load them if necessary.
   */
  isUndecided(route: string, params?: object): boolean {
    return !this.routeHasPermission(route, params) && this.#reload();
  }

  /**
   * Loads the user's permission keys for a venue. If `keepOnFailure` is true, a failed request leaves the
   * current keys as they are, unless the servers refuse it: the user may no longer work there.
   */
  async #load(venueId: number, keepOnFailure = false): Promise<StadiumUserPermissions | never[]> {
    const requestId = ++this.#latestRequestId;
    this.#failure = undefined;
    ignoreUserName();
    if (venueId !== this.#venueId) this.#clear();
    this.#venueId = venueId;
    if (!venueId) return [];
    try {
      const { data } = await permissionService.getPermissions(venueId);
      if (requestId !== this.#latestRequestId) return [];
      const { usertype, usertypename = '' } = data ?? {};
      // A response without a user type leaves the current one as it is.
      if (Number(usertype) > 0) this.#setUserType(Number(usertype), usertypename);
      this.setListWithFormat(keysOf(data));
      return data ?? [];
    } catch (cause) {
      const keepsKeys = keepOnFailure && !isRefusal(cause);
      if (requestId !== this.#latestRequestId || keepsKeys) return [];
      this.#failure = Failure.from(cause);
      this.setListWithFormat();
      return [];
    }
  }

  #setUserType(type: number, name: string) {
    setUserType(type, name);
    this.userType = type;
  }

  #clear() {
    this.#setUserType(0, '');
    this.setListWithFormat();
  }

  setListWithFormat(keys: string[] = []) {
    this.setList(keys);
    this.permission = new Set(keys);
  }

  /**
   * Whether the user has the permission `key`. If `key` is a list separated by commas, one of them is enough.
   */
  has(key: string): boolean {
    return key.split(',').some((one) => this.permission.has(one.trim()));
  }

  routeHasPermission(route: string, params?: { key?: string }): boolean {
    const key = params?.key || this.guardRoutes[route];
    return this.rootStore.auth.is_master || !key || this.has(key);
  }

  routeHasPermissionWithToast(route: string, params: { key?: string; message?: string } = {}): boolean {
    const allowed = this.routeHasPermission(route, params);
    if (!allowed) this.#showDenied(params.message || denied);
    return allowed;
  }

  /**
   * Resolves to true if the user may run an action that needs `key`. Otherwise shows a message and resolves
   * to false. Usage: `if (await permission.allows(key))`.
   *
   * If the user taps again while the keys are loading, or if the screen or the venue changes, resolves to
   * false without a message.
   */
  async allows(key: string, options?: { message?: string }): Promise<boolean> {
    const { nav } = this.rootStore;
    const getTapKey = () => `${this.#tapCount} ${currentScope().venue} ${nav.topRoute?.key}`;
    this.#tapCount++;
    const tapKey = getTapKey();
    await this.refreshFor(key);
    return getTapKey() === tapKey && this.hasPermissionWithToast(key, options);
  }

  /** Reloads the permission keys unless they already allow `key`. Afterwards `isAllowed` is up to date. */
  async refreshFor(key: string) {
    this.retry();
    if (!this.isAllowed(key) && this.#reload()) await this.whenDecided();
  }

  isAllowed(key: string): boolean {
    return this.rootStore.auth.is_master || this.has(key);
  }

  /**
   * Like `allows`, but for background events such as a door alarm, not for taps: works for any venue and
   * never shows a message.
   */
  async isAllowedAt(venueId: number, key: string): Promise<boolean> {
    if (this.rootStore.auth.is_master) return true;
    if (venueId !== this.#venueId)
      return keysOf((await permissionService.getPermissions(venueId)).data).includes(key);
    this.retry();
    if (!this.has(key)) this.#reload();
    await this.whenLoaded();
    return this.has(key);
  }

  hasPermissionWithToast(key: string, { message = denied } = {}): boolean {
    const allowed = this.isAllowed(key);
    if (!allowed) this.#showDenied(message);
    return allowed;
  }

  get isTessaro(): boolean {
    return getUserType() === tessaro;
  }

  @computed get isTessaroObservable(): boolean {
    return this.userType === tessaro;
  }

  /** Clears the permissions. A response for the previous user that is still pending will be ignored. */
  resetUser() {
    this.#latestRequestId++;
    this.#venueId = 0;
    this.#loading = this.#failure = undefined;
    this.#clear();
  }
}
