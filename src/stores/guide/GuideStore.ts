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

/** The tours of the home tabs, and that of the drawer. */
type GuideIndex = -1 | 0 | 1 | 2;

interface GuideTab {
  key: string;
  label: string;
  /** The home tab that it explains; the drawer has none. */
  page?: 'StadiumManager' | 'Home' | 'HomeAI';
  /** Its place among the home's pages, which count otherwise. */
  slot: number;
  /** It has been started or skipped since the app runs. */
  init: boolean;
  playing: boolean;
  /** Its start may be offered on its page. */
  enableDialog: boolean;
  current_index: number;
  /** Of what scrolls in its page, in screen units. */
  height: number;
  scroll_height: number;
  offsetHeight: number;
}

const tab = (key: string, label: string, slot: number, page?: GuideTab['page']): GuideTab => ({
  key,
  label,
  slot,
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

const readFlag = 'e123ZVappGuide';
const [begun, begunOnline, skipped] = [
  'comeInDialogIntro',
  'comeInDialogIntroRepeat',
  'comeInDialogIntroSkip',
];
const [countsKey, codeKey] = ['comeInDialogIntroCount', 'comeInDialogIntroCode'];

/** So long a tab may take to show, in steps of 50 ms. */
const patience = 100;

interface StartOptions {
  /** Plays it again, and remembers nothing. */
  force?: boolean;
  /** Of the stage that begins when the venue is online. */
  restart?: boolean;
  /** It comes from the start card, which opens its stage. */
  start?: boolean;
}

/** The usage guide: one tour a tab, each played once before the venue is online and once after. */
export class GuideStore extends Base {
  @observable accessor data = blank();
  /** A tour is starting or running. */
  @observable accessor playing = false;
  @observable accessor index: number = 1;
  /** The end of the guide has been told since the app runs. */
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
      storage.getBool(skipped, false),
      storage.getBool(restart ? begunOnline : begun, false),
    ]);
    if (isSkipped && !force) return this.emitCallback();
    // Another request may have come first.
    if (!(start || force || isBegun) || this.playing) return;
    this.index = index;
    this.playing = guide.playing = guide.init = true;
    this.#isForced = force;
    const isRead = !force && (await storage.getBool(this.#flagOf(guide.key, restart), false));
    if (isRead || !(await this.#showTab(guide))) return this.#rest(guide);
    this.#play(guide, force, restart);
  }

  #flagOf = (key: string, restart: boolean) => `${readFlag}${key}${restart ? 'Restart' : ''}`;

  #rest(guide: GuideTab) {
    this.playing = guide.playing = guide.enableDialog = this.#isForced = false;
    guide.current_index = 0;
    this.currentIntro = undefined;
  }

  /** Its steps are there once its page is. Answers whether it shows. */
  async #showTab({ page }: GuideTab): Promise<boolean> {
    const { homeTab, nav } = this.rootStore;
    nav.navigatePure('HomeTab', {}, page);
    if (!page || nav.isDrawerOpen)
      globalThis.__navigator?.dispatch({ type: page ? 'CLOSE_DRAWER' : 'OPEN_DRAWER' });
    for (let tries = patience; tries; tries--) {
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
          // Further steps light what lies low on the page.
          topFrom: 2,
          lastHide: !force,
          closeText: force ? '退出' : '关闭',
          onClose: () => force || this.#remember(guide, restart),
        }),
      onStop: ({ index, total, isShown, isCut }) => {
        const isDone = isShown && index >= total;
        this.#rest(guide);
        if (force) {
          // Who was called away stays where he is.
          if (!isCut) this.rootStore.nav.navigatePure('HelpList');
        } else if (isDone) {
          this.#remember(guide, restart);
          if (guide.page === 'Home') this.emitCallback();
        }
      },
    });
    // Where no screen has anything to show, nothing is played and nothing remembered.
    if (!intro.stepLength) {
      guide.init = false;
      return this.#rest(guide);
    }
    this.currentIntro = intro;
    intro.start();
  }

  async #remember({ key }: GuideTab, restart: boolean) {
    await this.setRead({ key, restart });
    await this.setComeInDialogIntroWithStop();
  }

  async setRead({ key, restart = false }: { key: string; restart?: boolean }) {
    const { storage } = this.rootStore;
    storage.set(this.#flagOf(key, restart), true);
    const counts = (await this.getIntroData()) ?? {};
    storage.set(countsKey, { ...counts, [key]: (counts[key] ?? 0) + 1 });
    storage.set(codeKey, this.#isOnline ? 'online' : 'demo');
  }

  async setComeInDialogIntroWithStop() {
    await this.rootStore.storage.set(this.#isOnline ? begunOnline : begun, true);
  }

  /** Once the home shows. */
  onGuideInHome(index: number, ms = 0) {
    setTimeout(() => {
      const shown = this.rootStore.homeTab.getCurrentRouteName();
      if (['HomeTab', 'HomeWrap', 'Home', 'HomeAI', 'StadiumManager'].includes(shown))
        this.onGuideIf(index, { restart: this.#isOnline });
    }, ms);
  }

  /** Plays a tour again, unless the manager has gone on before it begins. */
  async onGuideForce(index: number) {
    const { homeRefresh, homeTab, nav } = this.rootStore;
    const guide = this.getGuideByIndex(index);
    if (!guide) return;
    const page = guide.page ?? 'Home';
    nav.navigate('HomeTab', {}, page);
    await delay(300);
    homeRefresh.scrollTopBy(guide.slot);
    await delay(700);
    const isElsewhere = homeTab.getCurrentRouteName() !== page || (guide.page && nav.isDrawerOpen);
    if (!isElsewhere) await this.onGuideIf(index, { force: true });
  }

  /** Plays the tour of the tab that shows again, or the home's where that tab has nothing to explain. */
  async onGuideHere() {
    const shown = this.rootStore.homeTab.getCurrentRouteName();
    const here = Object.entries(this.data).find(([, { page }]) => page === shown);
    const isPlayable = here && stepsOf(`${here[1].key}Force`).length > 0;
    await this.onGuideForce(isPlayable ? Number(here[0]) : 1);
  }

  async onComeInDialogIntroIf(repeat = false) {
    if (await this.allIsDialog(repeat)) this.emitCallback();
    else await this.onGuideIf(1, { restart: this.#isOnline, start: true });
  }

  closeIntro() {
    this.currentIntro?.cut();
    // One that is only starting finds this when its page shows.
    this.playing = false;
  }

  /** How often each tour was read. */
  getIntroData(): Promise<Record<string, number> | null> {
    return this.rootStore.storage.getObject(countsKey, {});
  }
  /** In which stage a tour was read last; nothing before the first one. */
  getIntroCode(): Promise<string> {
    return this.rootStore.storage.getString(codeKey, '');
  }
  isSkip(): Promise<boolean> {
    return this.rootStore.storage.getBool(skipped, false);
  }

  async allIsDialog(repeat = false): Promise<boolean> {
    const counts = await this.getIntroData();
    return Boolean(counts) && this.#tabs.every(({ key }) => (counts![key] ?? 0) > (repeat ? 1 : 0));
  }

  /** Whether the start card offers to skip. */
  async isReplay(): Promise<boolean> {
    const [code, counts] = await Promise.all([this.getIntroCode(), this.getIntroData()]);
    if (!code || !counts) return false;
    if (code === 'online') return true;
    return code === 'demo' && this.#isOnline && this.allIsDialog();
  }

  /** Whether the start card may show. */
  async canDialogIntro(): Promise<boolean> {
    const code = await this.getIntroCode();
    return !code || (this.#isOnline && code === 'demo');
  }

  // Kept for callers that offer the tour of a tab in a dialog, as far as `refreshWith`.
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

  /** Whether a tab offers its tour: only a demo venue's does, until it was read. */
  async checkEnableDialog(index = 0) {
    const { stadium, storage } = this.rootStore;
    const guide = this.getGuideByIndex(index);
    if (Number(stadium.info.id) > 0 || !guide) return;
    guide.enableDialog =
      !guide.init &&
      Boolean(await stadium.getCacheWithStadiumId('stadiumState', false)) &&
      !(await storage.getBool(this.#flagOf(guide.key, false), false));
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
    this.rootStore.storage.set(skipped, true);
  }

  /** The guide begins anew. */
  reset() {
    const { storage } = this.rootStore;
    for (const guide of this.#tabs) {
      guide.playing = guide.init = false;
      for (const restart of [false, true]) storage.set(this.#flagOf(guide.key, restart), false);
    }
    for (const key of [begun, begunOnline, skipped]) storage.set(key, false);
    for (const key of [countsKey, codeKey]) storage.set(key, null);
  }

  /** What scrolls in a tab's page, of which `offset` lies under other things. */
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
