import { guideControllerFn } from 'kovan-intro-logic/controllers';
import { IntroManage } from 'kovan-intro-logic/IntroManage';
import { stepsOf } from 'kovan-intro-logic/registry';
import { Base } from 'kovan-state/Base';
import { getSize, screenHeight } from 'kovan-style/units';
import { eventBus } from 'kovan-util/eventBus';
import { delay } from 'kovan-util/tools';
import { observable } from 'mobx';

declare module 'kovan-state/rootStore' {
  interface Stores {
    guide: GuideStore;
  }
}

/** Index of a guided tour of the app: -1 explains the drawer, the others explain the home tabs. */
type GuideIndex = -1 | 0 | 1 | 2;

interface GuideTab {
  key: string;
  label: string;
  /** The home tab that the tour explains. Missing for the drawer. */
  page?: 'StadiumManager' | 'Home' | 'HomeAI';
  /** Index of the tab among the home screen's pages, which are numbered differently from the tours. */
  pageIndex: number;
  /** Whether the tour has been started or skipped since the app was launched. */
  init: boolean;
  playing: boolean;
  /** Whether the tab may offer to start the tour. */
  enableDialog: boolean;
  current_index: number;
  /** Height of the page's scrollable content, in screen units (see `getSize`). */
  height: number;
  scroll_height: number;
  offsetHeight: number;
}

const tab = (key: string, label: string, pageIndex: number, page?: GuideTab['page']): GuideTab => ({
  key,
  label,
  pageIndex,
  page,
  init: false,
  playing: false,
  enableDialog: false,
  current_index: 0,
  height: screenHeight,
  scroll_height: 0,
  offsetHeight: 0,
});

const blank = (): Record<GuideIndex, GuideTab> => ({
  [-1]: tab('my', '我的', -1),
  0: tab('stadiumManager', '订场平台', 2, 'StadiumManager'),
  1: tab('home', '首页', 0, 'Home'),
  2: tab('aihome', '智能场馆', 1, 'HomeAI'),
});

const readKeyPrefix = 'e123ZVappGuide';
const [begunKey, begunOnlineKey, skippedKey] = [
  'comeInDialogIntro',
  'comeInDialogIntroRepeat',
  'comeInDialogIntroSkip',
];
const [countsKey, codeKey] = ['comeInDialogIntroCount', 'comeInDialogIntroCode'];

/** Maximum number of checks whether a tab has appeared. They are 50 ms apart. */
const maxTries = 100;

interface StartOptions {
  /** If true, the tour plays even if it has been played before, and isn't recorded as played. */
  force?: boolean;
  /** If true, plays a tour of the second round, which begins once the venue is online. */
  restart?: boolean;
  /**
   * If true, plays the tour even if its round of tours hasn't begun yet. Only set when the manager accepts
   * the offer to read the guide.
   */
  start?: boolean;
}

/** The usage guide. Each tab has a tour, which is played once before the venue is online and once after. */
export class GuideStore extends Base {
  @observable accessor data = blank();
  /** Whether a tour is starting or running. */
  @observable accessor playing = false;
  @observable accessor index: number = 1;
  /** Whether `eventGuideCompleted` has been emitted since the app was launched. */
  @observable accessor hadClosed = false;
  currentIntro: IntroManage | undefined;
  #isForced = false;

  get #isOnline(): boolean {
    return Boolean(this.rootStore.stadium.is_online);
  }
  get #tabs(): GuideTab[] {
    return Object.values(this.data);
  }
  getGuideByIndex(index: number): GuideTab | undefined {
    return this.data[index as GuideIndex];
  }

  async onGuideIf(index: number, { force = false, restart = false, start = false }: StartOptions = {}) {
    const guide = this.getGuideByIndex(index);
    if (this.playing || !guide || (guide.init && !force && !restart)) return;
    const { storage } = this.rootStore;
    const [isSkipped, isBegun] = await Promise.all([
      storage.getBool(skippedKey, false),
      storage.getBool(restart ? begunOnlineKey : begunKey, false),
    ]);
    if (isSkipped && !force) return this.emitCallback();
    // Check `playing` again: another call may have started a tour meanwhile.
    if (!(start || force || isBegun) || this.playing) return;
    this.index = index;
    this.playing = guide.playing = guide.init = true;
    this.#isForced = force;
    const isRead = !force && (await storage.getBool(this.#readKeyOf(guide.key, restart), false));
    if (isRead || !(await this.#showTab(guide))) return this.#endTour(guide);
    this.#play(guide, force, restart);
  }

  #readKeyOf = (key: string, restart: boolean) => `${readKeyPrefix}${key}${restart ? 'Restart' : ''}`;

  #endTour(guide: GuideTab) {
    this.playing = guide.playing = guide.enableDialog = this.#isForced = false;
    guide.current_index = 0;
    this.currentIntro = undefined;
  }

  /**
   * Opens the tour's tab and waits until it is displayed, because the tour's steps only exist then. Resolves
   * to false if the tab doesn't appear in time, or if the tour is closed meanwhile.
   */
  async #showTab({ page }: GuideTab): Promise<boolean> {
    const { homeTab, nav } = this.rootStore;
    nav.navigatePure('HomeTab', {}, page);
    if (!page || nav.isDrawerOpen)
      globalThis.__navigator?.dispatch({ type: page ? 'CLOSE_DRAWER' : 'OPEN_DRAWER' });
    for (let tries = maxTries; tries; tries--) {
      await delay(50);
      if (!this.playing) return false;
      if (page ? homeTab.getCurrentRouteName() === page : nav.isDrawerOpen) return true;
    }
    return false;
  }

  #play(guide: GuideTab, force: boolean, restart: boolean) {
    const intro = new IntroManage({
      group: force ? `${guide.key}Force` : guide.key,
      showStepNumber: false,
      canStop: true,
      maskClosable: false,
      contentTouchable: false,
      onProgress: ({ index }) => {
        guide.current_index = index;
      },
      controller: (step) =>
        guideControllerFn({
          ...step,
          visibleClose: true,
          // Show the tour's buttons at the top from the second step on, because the highlighted elements are
          // then low on the page.
          topFrom: 2,
          lastHide: !force,
          closeText: force ? '退出' : '关闭',
          onClose: () => force || this.#recordSeen(guide, restart),
        }),
      onStop: ({ index, total, isShown, isInterrupted }) => {
        const isDone = isShown && index >= total;
        this.#endTour(guide);
        if (force) {
          // Open the help page after the tour. If something else has interrupted the tour, stay on the
          // current screen.
          if (!isInterrupted) this.rootStore.nav.navigatePure('HelpList');
        } else if (isDone) {
          this.#recordSeen(guide, restart);
          if (guide.page === 'Home') this.emitCallback();
        }
      },
    });
    // Don't count a tour without steps as started.
    if (!intro.stepLength) {
      guide.init = false;
      return this.#endTour(guide);
    }
    this.currentIntro = intro;
    intro.start();
  }

  async #recordSeen({ key }: GuideTab, restart: boolean) {
    await this.setRead({ key, restart });
    await this.setComeInDialogIntroWithStop();
  }

  async setRead({ key, restart = false }: { key: string; restart?: boolean }) {
    const { storage } = this.rootStore;
    storage.set(this.#readKeyOf(key, restart), true);
    const counts = (await this.getIntroData()) ?? {};
    storage.set(countsKey, { ...counts, [key]: (counts[key] ?? 0) + 1 });
    storage.set(codeKey, this.#isOnline ? 'online' : 'demo');
  }

  async setComeInDialogIntroWithStop() {
    await this.rootStore.storage.set(this.#isOnline ? begunOnlineKey : begunKey, true);
  }

  /** Starts a tour after `ms` milliseconds, if the home screen is displayed by then. */
  onGuideInHome(index: number, ms = 0) {
    setTimeout(() => {
      const shown = this.rootStore.homeTab.getCurrentRouteName();
      if (['HomeTab', 'HomeWrap', 'Home', 'HomeAI', 'StadiumManager'].includes(shown))
        this.onGuideIf(index, { restart: this.#isOnline });
    }, ms);
  }

  /** Plays a tour again, unless the manager has moved on before it begins. */
  async onGuideForce(index: number) {
    const { homeRefresh, homeTab, nav } = this.rootStore;
    const guide = this.getGuideByIndex(index);
    if (!guide) return;
    const page = guide.page ?? 'Home';
    nav.navigate('HomeTab', {}, page);
    await delay(300);
    homeRefresh.scrollTopBy(guide.pageIndex);
    await delay(700);
    const isElsewhere = homeTab.getCurrentRouteName() !== page || (guide.page && nav.isDrawerOpen);
    if (!isElsewhere) await this.onGuideIf(index, { force: true });
  }

  /** Plays the current tab's tour again, or the `Home` tab's tour if the current tab has no steps. */
  async onGuideHere() {
    const shown = this.rootStore.homeTab.getCurrentRouteName();
    const currentEntry = Object.entries(this.data).find(([, { page }]) => page === shown);
    const isPlayable = currentEntry && stepsOf(`${currentEntry[1].key}Force`).length > 0;
    await this.onGuideForce(isPlayable ? Number(currentEntry[0]) : 1);
  }

  async onComeInDialogIntroIf(repeat = false) {
    if (await this.allIsDialog(repeat)) this.emitCallback();
    else await this.onGuideIf(1, { restart: this.#isOnline, start: true });
  }

  closeIntro() {
    this.currentIntro?.interrupt();
    // Also cancels a tour that is still starting: `#showTab` checks `playing` while it waits.
    this.playing = false;
  }

  /** Returns how often each tour has been seen, by the tour's key. */
  getIntroData(): Promise<Record<string, number> | null> {
    return this.rootStore.storage.getObject(countsKey, {});
  }
  /** Returns the venue's stage when a tour was last seen: "demo" or "online", or '' if none has been seen. */
  getIntroCode(): Promise<string> {
    return this.rootStore.storage.getString(codeKey, '');
  }
  isSkip(): Promise<boolean> {
    return this.rootStore.storage.getBool(skippedKey, false);
  }

  async allIsDialog(repeat = false): Promise<boolean> {
    const counts = await this.getIntroData();
    return Boolean(counts) && this.#tabs.every(({ key }) => (counts![key] ?? 0) > (repeat ? 1 : 0));
  }

  /** Resolves to true if the manager may skip the guide when the app offers it. */
  async isReplay(): Promise<boolean> {
    const [code, counts] = await Promise.all([this.getIntroCode(), this.getIntroData()]);
    if (!code || !counts) return false;
    if (code === 'online') return true;
    return code === 'demo' && this.#isOnline && this.allIsDialog();
  }

  /**
   * Resolves to true if the app may offer the guide: no tour has been seen yet, or none since the venue went
   * online.
   */
  async canDialogIntro(): Promise<boolean> {
    const code = await this.getIntroCode();
    return !code || (this.#isOnline && code === 'demo');
  }

  // Everything down to `refreshWith` is only kept for code outside this repository, which offers a tab's tour
  // in a dialog.
  setIndex(index = 0) {
    this.index = index;
  }
  get currentEnableDialog(): boolean {
    return this.enableGuide(this.index);
  }
  enableGuide(index: number): boolean {
    return Boolean(this.getGuideByIndex(index)?.enableDialog);
  }
  hideCurrentDialog() {
    const guide = this.getGuideByIndex(this.index);
    if (guide) guide.enableDialog = false;
  }

  /**
   * Updates the flag that makes a tab offer its tour. Only the tabs of a demo venue offer their tours, and
   * only until the tour has been seen.
   */
  async checkEnableDialog(index = 0) {
    const { stadium, storage } = this.rootStore;
    const guide = this.getGuideByIndex(index);
    if (Number(stadium.info.id) > 0 || !guide) return;
    guide.enableDialog =
      !guide.init &&
      Boolean(await stadium.getCacheWithStadiumId('stadiumState', false)) &&
      !(await storage.getBool(this.#readKeyOf(guide.key, false), false));
  }
  async refreshWith() {
    for (const index of [-1, 0, 1, 2]) await this.checkEnableDialog(index);
  }

  emitCallback() {
    if (this.hadClosed) return;
    this.hadClosed = true;
    eventBus.emit('eventGuideCompleted');
  }

  skip() {
    for (const guide of this.#tabs) {
      guide.init = true;
      guide.enableDialog = false;
    }
    this.closeIntro();
    this.rootStore.storage.set(skippedKey, true);
  }

  /** Resets the guide, so that all tours are played again. */
  reset() {
    const { storage } = this.rootStore;
    for (const guide of this.#tabs) {
      guide.playing = guide.init = false;
      for (const restart of [false, true]) storage.set(this.#readKeyOf(guide.key, restart), false);
    }
    for (const key of [begunKey, begunOnlineKey, skippedKey]) storage.set(key, false);
    for (const key of [countsKey, codeKey]) storage.set(key, null);
  }

  /**
   * Sets the height of the scrollable content of a tab's page. `offset` is the height of the part of the
   * screen that other elements cover.
   */
  setHeight(index: number, height: number, extra: number, offset = 0) {
    const guide = this.getGuideByIndex(index);
    if (!guide) return;
    guide.height = height + extra;
    guide.offsetHeight = offset;
    guide.scroll_height = height + getSize(180) - (screenHeight - offset);
  }
  getEnableScrollHeight(index: number, limit = 0): number {
    return Math.min(this.getGuideByIndex(index)?.scroll_height ?? 0, limit);
  }
}
