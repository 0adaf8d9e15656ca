import { Base } from 'kovan-state/Base';
import { currentScope, inScope, userKey } from 'kovan-state/scope';
import { kept } from 'kovan-state/userVenueStorage';
import { quietly } from 'kovan-util/failure';
import { storage } from 'kovan-util/storage';
import { observable, when } from 'mobx';
import { refreshActivities, refreshClubs } from '../club/events';
import { afterOrderNews } from '../orders/changes';
import { reloadHome } from './reloadHome';

declare module 'kovan-state/rootStore' {
  interface Stores {
    homeRefresh: HomeRefreshStore;
  }
}

export interface HomePage {
  /** Loads the page's figures anew; the drawer has none. */
  __refresh?(): Promise<unknown>;
}

/** What a page scrolls in. */
export interface HomeList {
  scrollTo(options: { y: number; animated: boolean }): void;
  onHeaderRefresh?(): unknown;
}

export interface HomeRefreshSlot {
  ref: HomePage | undefined;
  list?: HomeList | null;
  /** What the page shows counts as current. */
  load: boolean;
  /** The page has loaded since it was registered. */
  init: boolean;
}

/** -1 the side drawer, 0 `Home`, 1 `HomeAI`, 2 `StadiumManager` */
type SlotKey = number | string;

const tabs = [0, 1, 2];
export const managementTab = 2;
/** Of venues without robots. It has the place of the management tab. */
const tools = 'WechatStadiumModulesPage';
const homes = ['HomeTab', tools] as const;
const emptySlots = (): Record<SlotKey, HomeRefreshSlot | undefined> =>
  Object.fromEntries(['-1', ...tabs].map((key) => [key, { ref: undefined, load: false, init: false }]));

/** Tells the figures from what a person keeps beyond a sign-out. */
const cacheId = 'figures';

const keyOf = (name: string) => userKey(`${name}-${currentScope().venue}`);

/** Which home page is shown, which hold current figures, and the last figures of every venue. */
export class HomeRefreshStore extends Base {
  refs = emptySlots();
  @observable accessor currentPageIndex = 0;
  /** How often the figures have become out of date. */
  #changes = 0;
  #stopWaiting: (() => void) | undefined;

  setRefBy(key: SlotKey = 0, page?: HomePage) {
    const slot = this.refs[key];
    if (slot) slot.ref = page;
  }

  setListBy(key: SlotKey, list: HomeList | null) {
    const slot = this.refs[key];
    if (slot) slot.list = list;
  }

  /** A page that is just opening has its list in a moment. */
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

  /** Runs a page's load. What comes for a former venue, or from before a change, doesn't make the page current. */
  async loadPage<T>(key: SlotKey, load: () => Promise<T>): Promise<T> {
    const changes = this.#changes;
    const answer = load();
    await inScope(answer).then(
      () => this.setInit(key, changes === this.#changes),
      () => {},
    );
    return answer;
  }

  /** The tab bar shows that tab. One that has never loaded does so by itself. */
  showTab(index: number) {
    this.currentPageIndex = index;
    if (this.isInit(index)) this.refreshByIndex(index);
  }

  /** Reloads a page: by force, or when it becomes the current one and its figures are out of date. */
  refreshByIndex(key: SlotKey = 0, force = false) {
    const slot = this.refs[key];
    if (!force) this.currentPageIndex = Number(key);
    else if (slot) slot.load = false;
    if (slot?.ref) this.#reload(key);
    // A home that is just opening registers its pages in a moment.
    else setTimeout(() => this.#reload(key), 100);
  }

  #reload(key: SlotKey) {
    const slot = this.refs[key];
    if (!slot?.ref || slot.load) return;
    slot.init = slot.load = true;
    quietly(slot.ref.__refresh?.());
  }

  /** A home shows, and no other screen over it. */
  get #isShown(): boolean {
    return homes.some(this.rootStore.nav.isTopRouter);
  }
  get #shownPage(): number {
    return this.rootStore.nav.isTopRouter(tools) ? managementTab : this.currentPageIndex;
  }

  /** For after a while: others may have booked meanwhile, written, joined a game, or changed the courts. */
  refreshAfterPause() {
    const { ground, message, stadium } = this.rootStore;
    afterOrderNews();
    refreshClubs();
    refreshActivities();
    message.addNewMessageWithSubType();
    if (stadium.info.id) quietly(ground?.fetchList());
  }

  /** The current page reloads now, or once the home shows again; the others when they are shown next. */
  forceRefreshCurrent() {
    this.#changes++;
    for (const tab of tabs) this.refs[tab]!.load = false;
    this.#stopWaiting?.();
    this.#stopWaiting = when(
      () => this.#isShown || !homes.some(this.rootStore.nav.containRouter),
      () => {
        this.refreshByIndex(this.currentPageIndex);
        // The tools may lie over the tabs.
        this.#reload(this.#shownPage);
      },
    );
  }
  forceRefreshAll() {
    this.forceRefreshCurrent();
  }

  /** Keeps a figure of the current venue on the device. */
  cacheHomeApiData(name: string, value: unknown = '') {
    if (name) kept.set(keyOf(name), value, cacheId);
  }
  getCachedHomeApiData<T = any>(name: string, fallback: T = {} as T): Promise<T> | '' {
    return name ? kept.get(keyOf(name), fallback) : '';
  }

  resetUser() {
    reloadHome.forget();
    this.#stopWaiting?.();
    this.refs = emptySlots();
    this.currentPageIndex = 0;
    storage.clearId(cacheId);
  }
}
