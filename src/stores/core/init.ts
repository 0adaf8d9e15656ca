import { isApproved } from 'kovan-stadium/venue/complete';
import { introParams } from 'kovan-stadium/venue/intro';
import type { VenueRecord } from 'kovan-stadium/venue/types';
import { Base } from 'kovan-state/Base';
import type { RouteName } from 'kovan-state/routes';
import { log } from 'kovan-util/actionLog';
import { eventBus } from 'kovan-util/eventBus';
import { ignoreFailure } from 'kovan-util/failure';
import { post } from 'kovan-util/service';
import { storage } from 'kovan-util/storage';
import { StadiumManagerPrivaryAgree, StadiumManagerUserAgee } from '../agreements/venue';
import { confirmCloseAll, hasEditsAboveApplication, openHome } from '../venue/switchVenue';
import { afterChangeStadium } from './afterChangeStadium';
import { afterFetchUserInfo } from './afterFetchUserInfo';
import { afterLogout } from './afterLogout';
import { openFirstScreen } from './enter';
import { timers } from './timers';

declare module 'kovan-state/rootStore' {
  interface Stores {
    init: InitStore;
  }
}

interface InitStadiumOptions {
  /** Accepted from callers, but has no effect. */
  inviteStatus?: number;
  routeName?: RouteName;
  params?: object;
}

interface StadiumUpdate {
  status?: number;
  notifyType?: string;
  isOpen?: boolean;
}

const approved = 2;
const refused = 3;

const homeRoutes = [
  'BootIndex',
  'StadiumManager',
  'Home',
  'HomeAI',
  'HomeWrap',
  'HomeTab',
  'WechatStadiumModulesPage',
];
const addAppLog = post('app-log/add', (name: string, desc: string) => ({ name, desc }));

/** Coordinates the stores after a sign-in, after a venue switch and after a sign-out. */
export class InitStore extends Base {
  afterFetchUserInfo() {
    return afterFetchUserInfo(this.rootStore);
  }

  afterChangeStadium(venue?: VenueRecord) {
    return afterChangeStadium(this.rootStore, venue);
  }

  afterLogout() {
    return afterLogout(this.rootStore);
  }

  /**
   * Opens the home screen with the manager's only venue or the one used last. Opens the page for choosing a
   * venue instead if there is neither, or if one of several venues is approved but has no booking mode yet.
   */
  async initStadium(replace = true, options: InitStadiumOptions = {}) {
    const { routeName = 'HomeTab', params = {} } = options;
    const { nav, stadium } = this.rootStore;
    const open = (route: RouteName, routeParams = {}) =>
      replace ? nav.replacePure(route, routeParams) : nav.navigatePure(route, routeParams);
    const venues: VenueRecord[] = stadium?.list.data ?? [];
    const namedVenues = venues.filter(({ name }) => name);
    let venue = [venues, namedVenues].find(({ length }) => length === 1)?.[0];
    if (!venue && !stadium?.hasStadiumSetting) venue = await stadium?.findStadiumByCache();
    if (!venue) return open('SwitchRole');
    await stadium?.fetchStadiumInfo(venue.store_id, venue);
    timers.after(300, () => open(routeName, params));
  }

  /** Opens the pages for a venue that hasn't joined the platform yet. */
  async goApplyIntro(venue: VenueRecord, route: RouteName = 'IntroIndexUnEntryPage') {
    const { config, nav, stadium, permission } = this.rootStore;
    config.checkAdViewShow(2, venue.id);
    this.postOpenTimes(venue.id);
    nav.reset(route, introParams(venue));
    const wechatId = stadium?.wechatStadiumId;
    if (!wechatId) return;
    await ignoreFailure(stadium?.fetchStadiumInfo(wechatId, venue, { withAfterCallback: false }));
    await permission.fetchList(wechatId);
  }

  /**
   * If the platform has suspended its service for the venue, opens the notice about it and resolves to true.
   * Otherwise resolves to false.
   */
  async checkServiceBlock(venueId = 0, canBack = false): Promise<boolean> {
    const data = await this.rootStore.config.fetchServiceBlock(venueId || undefined);
    if (!data.title) return false;
    this.rootStore.nav.navigatePure('ServiceUnavailablePage', { data, canBack });
    return true;
  }

  postOpenTimes(venueId = 0) {
    timers.after(1000, async () => {
      const count = Number(await storage.getWithDefault(this.getKey('AppOpenTimes'), 0));
      if (count > 1 && this.rootStore.auth.is_master)
        log({ notice_key: `第${count}次启动`, stadium_id: venueId });
    });
  }

  /** Opens the first screen again, which depends on the user's venues. */
  enter() {
    return openFirstScreen(this.rootStore);
  }

  afterReFetchUserInfo() {
    ignoreFailure(this.rootStore.tag?.fetchList());
    ignoreFailure(this.rootStore.stadiumInfo?.fetchInfo());
    ignoreFailure(this.rootStore.setting.fetchBillNoticeEnable());
  }

  onRefreshDateTime() {
    const { homeTab, nav } = this.rootStore;
    const route = homeTab?.currentRoute ?? nav.topRoute?.name;
    if (homeRoutes.includes(route)) this.refreshForToday();
  }

  refreshForToday() {
    const { dateStadium, homeRefresh, home, ai, homeStadiumManager } = this.rootStore;
    const shownDate = dateStadium?.today.date;
    this.updateDates();
    // Discard the statistics for past days, and reload the home screen if there were any.
    const hadPastFigures = [home, ai, homeStadiumManager]
      .map((store) => store.expirePastFigures())
      .includes(true);
    if (hadPastFigures || dateStadium?.today.date !== shownDate) homeRefresh.forceRefreshCurrent();
  }

  updateDates() {
    const { dateStadium, customDateStadium, bookingDateStadium } = this.rootStore;
    for (const store of [dateStadium, customDateStadium, bookingDateStadium]) store?.updateDates();
  }

  fetchStadium() {
    return ignoreFailure(this.rootStore.stadium?.fetchList(false));
  }

  initStadiumByUnOnline() {
    const { stadium, user } = this.rootStore;
    if (user.stadium?.id)
      stadium?.setStadiumInfo(user.stadium, user.stadium.id, { withAfterCallback: false });
  }

  agree() {
    const agreements = [StadiumManagerUserAgee, StadiumManagerPrivaryAgree];
    return ignoreFailure(Promise.all(agreements.map((agreement) => agreement.postReadAtIfUnRead())));
  }

  interval() {}
  releaseAfterChangeStadiumLock() {}

  /**
   * Handles a push message about the platform's decision on a venue's application or on its upgrade to an AI
   * venue. Opens the screen that the message leads to. Never rejects. Each call logs its steps on the server.
   */
  async updateStadiumInfo(
    venueId = 0,
    { status = 1, notifyType = 'apply_notify', isOpen = false }: StadiumUpdate = {},
  ) {
    const steps: string[] = [`${notifyType} ${venueId} ${status}`];
    try {
      await this.#updateStadium(steps, venueId, status, notifyType, isOpen);
    } catch (cause) {
      steps.push(String(cause));
    }
    ignoreFailure(addAppLog('申请状态变更', steps.join('; ')));
  }

  async #updateStadium(
    steps: string[],
    venueId: number,
    status: number,
    notifyType: string,
    isOpen: boolean,
  ) {
    const { stadium, stadiumAIProject, homeRefresh, nav } = this.rootStore;
    if (!venueId || !stadium) return;
    await stadium.fetchNewList();
    const venues: VenueRecord[] = stadium.list.data;
    const venueById = venues.find(({ id }) => Number(id) === Number(venueId));
    // After a rejection, fall back to a venue that isn't approved: the message may contain the application's
    // id instead of the venue's.
    const venue = status === 1 ? venueById : (venueById ?? venues.find((one) => !isApproved(one)));
    if (!venue) return;
    steps.push(`venue ${venue.id}`);
    const needsChoice = venues.length > 1 && isOpen;

    if (notifyType === 'allow_ai_upgrade') {
      if (needsChoice) nav.navigatePure('SwitchRole');
      if (venues.length > 1) return;
      stadium.updateAttr({ allow_upgrade_ai_stadium: status });
      if (status === 1) await stadiumAIProject.fetchItems();
      return;
    }
    if (notifyType === 'apply_notify') {
      if (status !== 1 && isApproved(venue)) return;
      venue.apply_status = status === 1 ? approved : refused;
      steps.push(`apply_status ${venue.apply_status}`);
      return needsChoice ? nav.navigatePure('SwitchRole') : this.#applyDecision(venue, isOpen);
    }
    await ignoreFailure(stadium.fetchStadiumInfo(stadium.info.id, stadium.info));
    homeRefresh?.forceRefreshAll();
  }

  /**
   * Applies the platform's decision about a venue's application to the current venue and the screens, if they
   * are affected. The list of venues already has the new status.
   */
  async #applyDecision(venue: VenueRecord, isOpen: boolean) {
    const { stadium, nav } = this.rootStore;
    if (stadium.isAtOtherVenue(venue.id)) return;
    const wasHomeOpen = isApproved(stadium.info) && nav.containRouter('HomeTab');
    if (stadium.info.id) stadium.updateAttr({ apply_status: venue.apply_status });
    if (venue.apply_status === refused)
      eventBus.emit('IntroIndexUnEntryPageStatus', { applyStatus: refused });
    // Only reload the venue: opening the home screen again would close a form that the manager may be filling
    // in.
    else if (wasHomeOpen && !isOpen) await stadium.fetchStadiumPureInfo(venue.store_id, venue);
    else if (isOpen ? await confirmCloseAll('进入首页？') : !hasEditsAboveApplication())
      await openHome(venue);
  }
}
