import type { VenueRecord } from 'kovan-stadium/venue/types';
import { Base } from 'kovan-state/Base';
import { type NavigationState, type Navigator, rootState } from 'kovan-state/navigator';
import { currentScope, ifSameVenue } from 'kovan-state/scope';
import { eventBus } from 'kovan-util/eventBus';
import { computed, observable, observableRef } from 'mobx';
import { returnToHomeVenue } from '../venue/switchVenue';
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

/** State of the home screen: its tab, its drawer, and whether a loading screen covers it. */
export class HomeTabStore extends Base {
  @observable accessor homeTab: HomeTabName = 'Home';
  @observable accessor homeLoading = false;
  @observable accessor currentRoute = '';
  @observable accessor isDrawerOpen = false;
  /**
   * Cancels a switch to another venue and removes the loading screen. Only set once the switch has taken so
   * long that the user may cancel it.
   */
  @observableRef accessor cancelSwitch: (() => void) | undefined;
  /** Whether the tab bar has been mounted. */
  homeIsLoad = false;
  systemNotice: SystemNotice[] = [];
  /** Navigator of the screen that contains the drawer and the tabs. */
  outerNavigation: Navigator | undefined;
  /** Route key and venue of the open home screen, which may be beneath other screens. */
  #home: { key: string | undefined; venue: VenueRecord } | undefined;
  /** Navigator of the marketing robot's screen. */
  aiTabNavigation: Navigator | undefined;

  @computed get isHome(): boolean {
    return this.currentRoute === 'HomeTab';
  }

  /** Selects the tab that a route belongs to. Any other route leaves the tab unchanged. */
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

  /**
   * Restores the home screen's own venue when the user returns to that screen, in case a screen above it has
   * switched to another venue.
   */
  restoreHomeVenue(left: Route | undefined, { routes }: NavigationState) {
    const { info } = this.rootStore.stadium;
    const home = routes.find(({ name }) => name === 'HomeTab');
    if (!this.#home || home?.key !== this.#home.key) this.#home = home && { key: home.key, venue: info };
    else if (home?.key !== left?.key) {
      if (home === routes.at(-1)) returnToHomeVenue(this.#home.venue);
      // Keep the latest record of the venue: it may have been reloaded since.
    } else if (info.id === this.#home.venue.id) this.#home.venue = info;
  }

  /** Remembers the current venue as the home screen's own venue, to which `restoreHomeVenue` returns. */
  setHomeVenue() {
    if (this.#home) this.#home.venue = this.rootStore.stadium.info;
  }

  /** Makes the navigator of the root stack's first screen available to the whole app. */
  setRootNavigation(navigation?: Navigator) {
    if (navigation) globalThis.__navigation = navigation;
  }

  /** Sets whether the drawer is open. A manager who opens it is asked to read new agreements and rules. */
  setDrawerOpenState(open = false) {
    this.isDrawerOpen = open;
    if (!open) return;
    setTimeout(() => {
      const { nav, auth, stadium } = this.rootStore;
      const hasNewTerms = stadium.hasNewAgreement || stadium.hasNewRules;
      if (nav.isDrawerOpen && auth.is_master && hasNewTerms) eventBus.emit('startAgreementForceRead');
    }, 10);
  }

  /** Returns the innermost visible route. */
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
    this.cancelSwitch = undefined;
  }

  /**
   * Returns the notices about things that need the manager's attention. With `fetch`, loads them first; if
   * that fails, returns those that were loaded before.
   */
  async getSystemNotice(fetch = false): Promise<SystemNotice[]> {
    if (!fetch) return this.systemNotice;
    try {
      const { data } = await ifSameVenue(homeNoticeService.getHomeSystemCheck(currentScope().venue));
      this.systemNotice = data ?? [];
    } catch {
      // Return the notices that were loaded before.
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
