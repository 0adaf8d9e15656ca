import { Base } from 'kovan-state/Base';
import type { RouteEntry } from 'kovan-state/routes';
import { getUserType, ignoreUserName, setUserType } from 'kovan-util/requestParams';
import { computed, observable, observableRef } from 'mobx';
import { permissionService } from './permissionService';
import type { StadiumUserPermissions } from './types';

declare module 'kovan-state/rootStore' {
  interface Stores {
    permission: PermissionStore;
  }
}

const denied = '无权限访问';
/** The platform's own marketing account. */
const tessaro = 3;

/** What the signed-in person may open and do at the current venue. A main account may do everything. */
export class PermissionStore extends Base<any, string> {
  @observable accessor userType = 0;
  @observableRef accessor permission: ReadonlySet<string> = new Set();
  guardRoutes: Record<string, string> = {};
  #asked = 0;
  #venueId = 0;
  #loaded: Promise<unknown> = Promise.resolve();

  setRoutes(routes: Record<string, RouteEntry>) {
    const guarded = Object.entries(routes).filter(([, { guard }]) => guard);
    this.guardRoutes = Object.fromEntries(guarded.map(([name, { key }]) => [name, key ?? '']));
  }

  /** Loads the keys of a venue. Never fails: without an answer a sub account has no keys. */
  fetchList(venueId = 0): Promise<StadiumUserPermissions | never[]> {
    const answer = this.#load(venueId);
    this.#loaded = answer;
    return answer;
  }

  /** Until the keys have arrived a sub account is refused everything: whoever can wait waits for this. */
  whenLoaded(): Promise<unknown> {
    return this.#loaded;
  }

  async #load(venueId: number): Promise<StadiumUserPermissions | never[]> {
    const asked = ++this.#asked;
    ignoreUserName();
    if (venueId !== this.#venueId) this.#forget();
    this.#venueId = venueId;
    if (!venueId) return [];
    try {
      const { data } = await permissionService.getPermissions(venueId);
      if (asked !== this.#asked) return [];
      const { usertype = 0, usertypename = '', permissions = '' }: StadiumUserPermissions = data ?? {};
      this.#setUserType(Number(usertype), usertypename);
      this.setListWithFormat(
        permissions
          .split(',')
          .map((key) => key.trim())
          .filter(Boolean),
      );
      return data ?? [];
    } catch {
      if (asked === this.#asked) this.setListWithFormat();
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
    if (!allowed) this.toast(params.message || denied, 'info', 1);
    return allowed;
  }

  hasPermissionWithToast(key: string, { message = denied } = {}): boolean {
    const allowed = this.rootStore.auth.is_master || this.has(key);
    if (!allowed) this.toast(message, 'info', 1);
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
    this.#forget();
  }
}
