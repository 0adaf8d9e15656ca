import type { VenueRecord } from 'kovan-stadium/venue/types';
import { Base } from 'kovan-state/Base';
import { type NavigationState, type Navigator, rootState } from 'kovan-state/navigator';
import { currentScope, inScope } from 'kovan-state/scope';
import { eventBus } from 'kovan-util/eventBus';
import { computed, observable, observableRef } from 'mobx';
import { returnTo } from '../venue/switchVenue';
import { homeNoticeService, type SystemNotice } from './homeNoticeService';

declare module 'kovan-state/rootStore' {
  interface Stores {
    homeTab: HomeTabStore;
  }
}

type HomeTabName = 'Home' | 'HomeAI' | 'StadiumManager';
type Route = NavigationState['routes'][number];

const tabOfRoute = new Map<string, HomeTabName>([
  ['Home', 'Home'],
  ['HomeAI', 'HomeAI'],
  ['StadiumAI', 'HomeAI'],
  ['NewServiceAI', 'HomeAI'],
  ['StadiumManager', 'StadiumManager'],
]);

/** The home screen as a whole: its tab, its drawer, and the cover while it is being prepared. */
export class HomeTabStore extends Base {
  @observable accessor homeTab: HomeTabName = 'Home';
  @observable accessor homeLoading = false;
  @observable accessor currentRoute = '';
  @observable accessor isDrawerOpen = false;
  /** Takes the cover away, once somebody has waited long for another venue. */
  @observableRef accessor giveUp: (() => void) | undefined;
  /** The tab bar has been built. */
  homeIsLoad = false;
  systemNotice: SystemNotice[] = [];
  /** Of the screen that holds drawer and tabs. */
  outerNavigation: Navigator | undefined;
  /** The home that is open, perhaps beneath other screens, and the venue that it shows. */
  #home: { key: string | undefined; venue: VenueRecord } | undefined;
  /** Of the marketing robot's screen. */
  aiTabNavigation: Navigator | undefined;

  @computed get isHome(): boolean {
    return this.currentRoute === 'HomeTab';
  }

  /** The screens of the AI venue count as its tab; any other route leaves the tab as it is. */
  setHomeTab(route: string) {
    this.homeTab = tabOfRoute.get(route) ?? this.homeTab;
  }

  setOuterNavigation(navigation: Navigator) {
    this.outerNavigation = navigation;
  }

  setAITabNavigation(navigation: Navigator) {
    this.aiTabNavigation = navigation;
  }

  setCurrentRoute(name = '') {
    this.currentRoute = name;
    this.setHomeTab(name);
  }

  /** Whatever is looked at above the home, its own venue is current as soon as it shows again. */
  keepVenue(left: Route | undefined, { routes }: NavigationState) {
    const { info } = this.rootStore.stadium;
    const home = routes.find(({ name }) => name === 'HomeTab');
    if (!this.#home || home?.key !== this.#home.key) this.#home = home && { key: home.key, venue: info };
    else if (home?.key !== left?.key) {
      if (home === routes.at(-1)) returnTo(this.#home.venue);
      // Its record may have been read anew since.
    } else if (info.id === this.#home.venue.id) this.#home.venue = info;
  }

  /** The open home has gone over to the venue that is current now. */
  takeVenue() {
    if (this.#home) this.#home.venue = this.rootStore.stadium.info;
  }

  /** The root stack's first screen hands over its navigator. */
  setRootNavigation(navigation?: Navigator) {
    if (navigation) globalThis.__navigation = navigation;
  }

  /** A manager who opens the drawer is led to agreements and rules that are new. */
  setDrawerOpenState(open = false) {
    this.isDrawerOpen = open;
    if (!open) return;
    setTimeout(() => {
      const { nav, auth, stadium } = this.rootStore;
      const hasNews = stadium.hasNewAgreement || stadium.hasNewRules;
      if (nav.isDrawerOpen && auth.is_master && hasNews) eventBus.emit('startAgreementForceRead');
    }, 10);
  }

  /** The innermost screen that shows. */
  getCurrentRoute(): Route | undefined {
    let state = rootState();
    let route: Route | undefined;
    while (state?.routes.length) {
      route = state.routes[state.index ?? state.routes.length - 1];
      state = route?.state;
    }
    return route;
  }
  getCurrentRouteName(): string {
    return this.getCurrentRoute()?.name ?? '';
  }

  enableHomeLoading() {
    this.homeLoading = true;
  }
  disableHomeLoading() {
    this.homeLoading = false;
    this.giveUp = undefined;
  }

  /** What the manager has to see to; a failed load keeps what is known. */
  async getSystemNotice(fetch = false): Promise<SystemNotice[]> {
    if (!fetch) return this.systemNotice;
    try {
      const { data } = await inScope(homeNoticeService.getHomeSystemCheck(currentScope().venue));
      this.systemNotice = data ?? [];
    } catch {
      // The next tab change asks again.
    }
    return this.systemNotice;
  }

  resetVenue() {
    this.systemNotice = [];
  }

  resetUser() {
    this.homeTab = 'Home';
    this.homeIsLoad = false;
    this.disableHomeLoading();
  }
}
