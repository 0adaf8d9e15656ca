import { Base } from 'kovan-state/Base';
import { currentScope, ifSameVenue, userKey } from 'kovan-state/scope';
import { safeStorage } from 'kovan-state/userVenueStorage';
import { ignoreFailure } from 'kovan-util/failure';
import { storage } from 'kovan-util/storage';
import { observable, when } from 'mobx';
import { refreshActivities, refreshClubs } from '../club/events';
import { afterRemoteOrderChange } from '../orders/changes';
import { reloadHome } from './reloadHome';

declare module 'kovan-state/rootStore' {
  interface Stores {
    homeRefresh: HomeRefreshStore;
  }
}

/**
 * A page of the home screen: one of its tabs, the side drawer, or the management system for venues without
 * robots.
 */
export interface HomePage {
  /** Reloads the page's statistics. Missing for the drawer, which has none. */
  __refresh?(): Promise<unknown>;
}

/** The scrollable list of a page of the home screen. */
export interface HomeList {
  scrollTo(options: { y: number; animated: boolean }): void;
  onHeaderRefresh?(): unknown;
}

export interface HomeRefreshSlot {
  ref: HomePage | undefined;
  list?: HomeList | null;
  /** Whether the page's statistics are up to date. */
  load: boolean;
  /** Whether the page has loaded at least once since sign-in. */
  init: boolean;
}

/** -1: the side drawer; 0: `Home`; 1: `HomeAI`; 2: `StadiumManager`. */
type SlotKey = number | string;

const tabs = [0, 1, 2];
export const managementTab = 2;
/**
 * Route of the management system, one of the home screens for venues without robots. It shares the management
 * tab's entry in `HomeRefreshStore.refs`.
 */
const toolsHomeRoute = 'WechatStadiumModulesPage';
const homeRouteNames = ['HomeTab', toolsHomeRoute] as const;
const emptySlots = (): Record<SlotKey, HomeRefreshSlot | undefined> =>
  Object.fromEntries(['-1', ...tabs].map((key) => [key, { ref: undefined, load: false, init: false }]));

/** Storage id for the cached statistics. Signing out deletes them, but keeps the user's other data. */
const cacheId = 'figures';

const keyOf = (name: string) => userKey(`${name}-${currentScope().venue}`);

/**
 * Tracks which page of the home screen is shown and which pages are up to date, and stores the last
 * statistics of every venue.
 */
export class HomeRefreshStore extends Base {
  refs = emptySlots();
  @observable accessor currentPageIndex = 0;
  /** Number of times the statistics have gone out of date. */
  #changeCount = 0;
  #stopWaiting: (() => void) | undefined;

  setRefBy(key: SlotKey = 0, page?: HomePage) {
    const slot = this.refs[key];
    if (slot) slot.ref = page;
  }

  setListBy(key: SlotKey, list: HomeList | null) {
    const slot = this.refs[key];
    if (slot) slot.list = list;
  }

  /** Scrolls a page to the top. Retries for a while, because a page that is just opening has no list yet. */
  scrollTopBy(key: SlotKey = 0, tries = 50) {
    const { ref, list } = this.refs[key] ?? {};
    if (list) list.scrollTo({ y: 0, animated: true });
    else if (ref && tries) setTimeout(() => this.scrollTopBy(key, tries - 1), 100);
  }

  setInit(key: SlotKey, isCurrent = true) {
    const slot = this.refs[key];
    if (!slot) return;
    slot.init = true;
    slot.load ||= isCurrent;
  }

  isInit(key: SlotKey): boolean {
    return Boolean(this.refs[key]?.init);
  }

  /**
   * Calls `load` for a page. If it succeeds, marks the page as up to date, unless the venue or the data has
   * changed in the meantime.
   */
  async loadPage<T>(key: SlotKey, load: () => Promise<T>): Promise<T> {
    const changeCount = this.#changeCount;
    const request = load();
    await ifSameVenue(request).then(
      () => this.setInit(key, changeCount === this.#changeCount),
      () => {},
    );
    return request;
  }

  /**
   * Makes the visible tab the current page, and reloads it if its statistics are out of date. Doesn't reload
   * a tab that has never loaded, because it loads by itself.
   */
  showTab(index: number) {
    this.currentPageIndex = index;
    if (this.isInit(index)) this.refreshByIndex(index);
  }

  /**
   * Makes a page the current one and reloads it if its statistics are out of date. With `force`, reloads it
   * in any case, but doesn't make it the current one.
   */
  refreshByIndex(key: SlotKey = 0, force = false) {
    const slot = this.refs[key];
    if (!force) this.currentPageIndex = Number(key);
    else if (slot) slot.load = false;
    if (slot?.ref) this.#reload(key);
    // Reload a moment later: a home screen that is just opening hasn't registered its pages yet.
    else setTimeout(() => this.#reload(key), 100);
  }

  #reload(key: SlotKey) {
    const slot = this.refs[key];
    if (!slot?.ref || slot.load) return;
    slot.init = slot.load = true;
    ignoreFailure(slot.ref.__refresh?.());
  }

  /** Whether a home screen is visible, with no other screen above it. */
  get #isShown(): boolean {
    return homeRouteNames.some(this.rootStore.nav.isTopRouter);
  }
  get #shownPage(): number {
    return this.rootStore.nav.isTopRouter(toolsHomeRoute) ? managementTab : this.currentPageIndex;
  }

  /**
   * Reloads data after the app has been inactive for a while, because others may have booked, sent messages,
   * joined a game or changed the courts.
   */
  refreshAfterPause() {
    const { ground, message, permission, stadium } = this.rootStore;
    permission.refreshAfterPause();
    afterRemoteOrderChange();
    refreshClubs();
    refreshActivities();
    message.addNewMessageWithSubType();
    if (stadium.info.id) ignoreFailure(ground?.fetchList());
  }

  /**
   * Marks all tabs as out of date. The current one reloads now, or once a home screen is visible again; the
   * others reload when they are next shown.
   */
  forceRefreshCurrent() {
    this.#changeCount++;
    for (const tab of tabs) this.refs[tab]!.load = false;
    this.#stopWaiting?.();
    this.#stopWaiting = when(
      () => this.#isShown || !homeRouteNames.some(this.rootStore.nav.containRouter),
      () => {
        this.refreshByIndex(this.currentPageIndex);
        // Also reload the management system, which may be open above the tabs.
        this.#reload(this.#shownPage);
      },
    );
  }
  forceRefreshAll() {
    this.forceRefreshCurrent();
  }

  /** Stores a statistic of the current venue on the device. */
  cacheHomeApiData(name: string, value: unknown = '') {
    if (name) safeStorage.set(keyOf(name), value, cacheId);
  }
  getCachedHomeApiData<T = any>(name: string, fallback: T = {} as T): Promise<T> | '' {
    return name ? safeStorage.get(keyOf(name), fallback) : '';
  }

  resetUser() {
    reloadHome.forget();
    this.#stopWaiting?.();
    this.refs = emptySlots();
    this.currentPageIndex = 0;
    storage.clearId(cacheId);
  }
}
