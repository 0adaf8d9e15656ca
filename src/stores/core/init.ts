import { isApproved } from 'kovan-stadium/venue/complete';
import { introParams } from 'kovan-stadium/venue/intro';
import type { VenueRecord } from 'kovan-stadium/venue/types';
import { Base } from 'kovan-state/Base';
import type { RouteName } from 'kovan-state/routes';
import { log } from 'kovan-util/actionLog';
import { eventBus } from 'kovan-util/eventBus';
import { quietly } from 'kovan-util/failure';
import { post } from 'kovan-util/service';
import { storage } from 'kovan-util/storage';
import { StadiumManagerPrivaryAgree, StadiumManagerUserAgee } from '../agreements/venue';
import { leadsOnLater, mayCloseAll, openHome } from '../venue/switchVenue';
import { afterChangeStadium } from './afterChangeStadium';
import { afterFetchUserInfo } from './afterFetchUserInfo';
import { afterLogout } from './afterLogout';
import { enterByList } from './enter';
import { timers } from './timers';

declare module 'kovan-state/rootStore' {
  interface Stores {
    init: InitStore;
  }
}

interface InitStadiumOptions {
  /** Accepted from callers; the state of an invitation changes nothing here. */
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

/** What happens between the stores: after a sign-in, when a venue becomes current, after a sign-out. */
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

  /** Opens the home screen with the one venue, or with the last one; asks when there are several. */
  async initStadium(replace = true, options: InitStadiumOptions = {}) {
    const { routeName = 'HomeTab', params = {} } = options;
    const { nav, stadium } = this.rootStore;
    const open = (route: RouteName, given = {}) =>
      replace ? nav.replacePure(route, given) : nav.navigatePure(route, given);
    const venues: VenueRecord[] = stadium?.list.data ?? [];
    const named = venues.filter(({ name }) => name);
    let venue = [venues, named].find(({ length }) => length === 1)?.[0];
    if (!venue && !stadium?.hasStadiumSetting) venue = await stadium?.findStadiumByCache();
    if (!venue) return open('SwitchRole');
    await stadium?.fetchStadiumInfo(venue.store_id, venue);
    timers.after(300, () => open(routeName, params));
  }

  /** The pages of a venue that hasn't entered the platform yet. */
  async goApplyIntro(venue: VenueRecord, route: RouteName = 'IntroIndexUnEntryPage') {
    const { config, nav, stadium, permission } = this.rootStore;
    config.checkAdViewShow(2, venue.id);
    this.postOpenTimes(venue.id);
    nav.reset(route, introParams(venue));
    const wechatId = stadium?.wechatStadiumId;
    if (!wechatId) return;
    await quietly(stadium?.fetchStadiumInfo(wechatId, venue, { withAfterCallback: false }));
    await permission.fetchList(wechatId);
  }

  /** Whether the platform has closed its service for that venue; then the notice of it opens. */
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

  /** Chooses the first screen anew, as after a sign-in. */
  enter() {
    return enterByList(this.rootStore);
  }

  afterReFetchUserInfo() {
    quietly(this.rootStore.tag?.fetchList());
    quietly(this.rootStore.stadiumInfo?.fetchInfo());
    quietly(this.rootStore.setting.fetchBillNoticeEnable());
  }

  onRefreshDateTime() {
    const { homeTab, nav } = this.rootStore;
    const route = homeTab?.currentRoute ?? nav.topRoute?.name;
    if (homeRoutes.includes(route)) this.followDay();
  }

  followDay() {
    const { dateStadium, homeRefresh, home, ai, homeStadiumManager } = this.rootStore;
    const shown = dateStadium?.today.date;
    this.updateDates();
    // The home screens show the figures of a day, and that day is over.
    const hadPast = [home, ai, homeStadiumManager].map((store) => store.forgetPast()).includes(true);
    if (hadPast || dateStadium?.today.date !== shown) homeRefresh.forceRefreshCurrent();
  }

  updateDates() {
    const { dateStadium, customDateStadium, bookingDateStadium } = this.rootStore;
    for (const store of [dateStadium, customDateStadium, bookingDateStadium]) store?.updateDates();
  }

  fetchStadium() {
    return quietly(this.rootStore.stadium?.fetchList(false));
  }

  initStadiumByUnOnline() {
    const { stadium, user } = this.rootStore;
    if (user.stadium?.id)
      stadium?.setStadiumInfo(user.stadium, user.stadium.id, { withAfterCallback: false });
  }

  agree() {
    const agreements = [StadiumManagerUserAgee, StadiumManagerPrivaryAgree];
    return quietly(Promise.all(agreements.map((agreement) => agreement.postReadAtIfUnRead())));
  }

  interval() {}
  releaseAfterChangeStadiumLock() {}

  /**
   * A pushed result of an application or an upgrade; ends on the screen that it leads to. Never fails; every run
   * leaves a record of its steps.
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
    quietly(addAppLog('申请状态变更', steps.join('; ')));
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
    const named = venues.find(({ id }) => Number(id) === Number(venueId));
    // A refusal may name the application instead of its venue.
    const venue = status === 1 ? named : (named ?? venues.find((one) => !isApproved(one)));
    if (!venue) return;
    steps.push(`venue ${venue.id}`);
    const chooses = venues.length > 1 && isOpen;

    if (notifyType === 'allow_ai_upgrade') {
      if (chooses) nav.navigatePure('SwitchRole');
      if (venues.length > 1) return;
      stadium.updateAttr({ allow_upgrade_ai_stadium: status });
      if (status === 1) await stadiumAIProject.fetchItems();
      return;
    }
    if (notifyType === 'apply_notify') {
      if (status !== 1 && isApproved(venue)) return;
      venue.apply_status = status === 1 ? approved : refused;
      steps.push(`apply_status ${venue.apply_status}`);
      return chooses ? nav.navigatePure('SwitchRole') : this.#followAnswer(venue, isOpen);
    }
    await quietly(stadium.fetchStadiumInfo(stadium.info.id, stadium.info));
    homeRefresh?.forceRefreshAll();
  }

  /** The list has the venue's new status; the current venue and the screens follow where it concerns them. */
  async #followAnswer(venue: VenueRecord, isOpen: boolean) {
    const { stadium, nav } = this.rootStore;
    if (stadium.worksAtOtherThan(venue.id)) return;
    const wasAtWork = isApproved(stadium.info) && nav.containRouter('HomeTab');
    if (stadium.info.id) stadium.updateAttr({ apply_status: venue.apply_status });
    if (venue.apply_status === refused)
      eventBus.emit('IntroIndexUnEntryPageStatus', { applyStatus: refused });
    // A new home would close the form that is being filled in.
    else if (wasAtWork && !isOpen) await stadium.fetchStadiumPureInfo(venue.store_id, venue);
    else if (isOpen ? await mayCloseAll('进入首页？') : !leadsOnLater()) await openHome(venue);
  }
}
