import { timeText } from 'kovan-stadium/time';
import { confirm } from 'kovan-state/alerts';
import { Base } from 'kovan-state/Base';
import type { Change } from 'kovan-state/change';
import { currentScope, ifSameVenue } from 'kovan-state/scope';
import { now } from 'kovan-util/clock';
import { isZero } from 'kovan-util/date';
import { ignoreFailure } from 'kovan-util/failure';
import { delay } from 'kovan-util/tools';
import { computed, observable, observableRef, runInAction } from 'mobx';
import { managementTab } from '../home/homeRefresh';
import { type AfterSave, openAfterSave } from '../signing/openAfterSave';
import { type AgreementRow, type AIProject, type ItemContent, projectService } from './projectService';
import {
  hasNews,
  isTouched,
  itemState,
  noItem,
  PROJECT_BUILD_TIME,
  PROJECT_CHECK_RESULT,
  PROJECT_UPLOAD_AGREE,
  PROJECT_VALIDATE_AND_BUSINESS,
  PROJECT_VIDEO_CHECK,
  PROJECT_VIDEO_SIGN_AGREE,
  type ProjectItem,
  verdictOf,
} from './upgradeItems';
import { upgradeRoutes } from './upgradeRoutes';

declare module 'kovan-state/rootStore' {
  interface Stores {
    stadiumAIProject: StadiumAIProjectStore;
  }
}

/**
 * An uploaded video in which the manager signs something by reading a text aloud, and the screen to open
 * after it is saved.
 */
export interface SignedVideo extends AfterSave {
  stadiumId: number;
  url: string;
  thumb: string;
  duration: number;
}

/** Converts a video to the content to submit for a `ProjectItem`, a step of the upgrade. */
export const toItemContent = ({
  url,
  thumb,
  duration,
}: Pick<SignedVideo, 'url' | 'thumb' | 'duration'>): ItemContent => ({
  user_content: url,
  check_video_thumb: thumb,
  check_video_duration: duration,
});

export const videoSaveTexts = { message: '正在保存中', successText: '保存成功' };

/** What to do after loading the project, if the platform has finished the installation. */
export interface LoadOptions {
  /** If true, switches to the AI tab, provided that a screen of the upgrade is open. */
  withJump?: boolean;
  withShowUpgradeSuccess?: boolean;
}

/** The card that celebrates a complete upgrade. */
export interface UpgradeSuccess {
  /** Since when the venue has been an AI venue. */
  since: string;
  /**
   * Whether the card was opened on request rather than shown automatically. If so, closing it doesn't mark it
   * as seen.
   */
  force: boolean;
}

const submittedProgress = { label: '智能硬件申请已提交，查看进度', value: 1 };

/** `online_status` with all three modes on: bookings by phone (2), online orders (4), AI venue (8). */
export const allBookingModes = 14;

/** The project that makes the current venue an AI venue. */
export class StadiumAIProjectStore extends Base {
  /** The project. Empty until it is loaded; if the venue has none, `step` is -1. */
  @observableRef accessor item: Partial<AIProject> = {};
  /**
   * Images of the documents with which the venue applies for the equipment, if they have been edited since
   * they were last submitted.
   */
  @observableRef accessor draftFiles: string[] | undefined;
  /** Whether the manager has read the notice about the installation. */
  @observable accessor build_time_read = false;
  /** Set while the card that celebrates the finished upgrade is open. */
  @observableRef accessor success: UpgradeSuccess | undefined;
  /**
   * Number of the last request for the project. Only responses to requests after `#shownRequestId` are used,
   * so that a slow one never replaces newer data or a change that was sent since.
   */
  #lastRequestId = 0;
  #shownRequestId = 0;

  @computed get step(): number | undefined {
    const { step } = this.item;
    return step === undefined || step === null ? undefined : Number(step);
  }
  @computed get isCompleteUpgrade(): boolean {
    return this.step === 3;
  }

  getItem(id: number): ProjectItem {
    return this.item.items?.find((one) => Number(one.id) === id) ?? noItem();
  }

  /** Item that says whether the site is suitable for the installation. */
  get checkResult(): ProjectItem {
    return this.getItem(PROJECT_CHECK_RESULT);
  }
  /** Item that covers the installation and the start of the acceptance procedure. */
  get validateBusiness(): ProjectItem {
    return this.getItem(PROJECT_VALIDATE_AND_BUSINESS);
  }

  /** Whether the equipment is being installed or is awaiting acceptance. */
  @computed get isInstalling(): boolean {
    return [PROJECT_BUILD_TIME, PROJECT_VALIDATE_AND_BUSINESS].includes(Number(this.item.status));
  }
  /** Whether the installation is finished, but the manager still has to start the acceptance procedure. */
  @computed get checkButtonVisible(): boolean {
    const item = this.validateBusiness;
    return !this.isCompleteUpgrade && verdictOf(item) === 'passed' && itemState(item) !== 'submitted';
  }
  /** Whether the upgrade isn't finished yet. */
  @computed get visibleProgress(): boolean {
    const isChecked = Number(this.item.status) === PROJECT_VIDEO_CHECK;
    const isAccepted = verdictOf(this.getItem(PROJECT_VIDEO_CHECK)) === 'passed';
    return Number(this.rootStore.stadium.info.id) > 0 && !(isChecked && isAccepted);
  }
  @computed get progressInfo(): { label: string; value: number } {
    const status = Number(this.item.status);
    if (status === PROJECT_VIDEO_CHECK) return { label: '视频验收', value: 2 };
    const agreementItem = this.getItem(PROJECT_UPLOAD_AGREE);
    const isSubmitted = isTouched(agreementItem) || Number(agreementItem.customer_operation) > 0;
    return status === PROJECT_VALIDATE_AND_BUSINESS || isSubmitted
      ? submittedProgress
      : { label: '申请场馆智能硬件', value: 0 };
  }
  @computed get hasUpdate(): boolean {
    return hasNews(this.getItem);
  }

  /**
   * Loads the project. Never rejects: if loading fails, the project stays as it is, and the result is
   * `undefined`. The first parameter has no effect, but callers pass it.
   */
  fetchItems(
    _flag = false,
    options: LoadOptions = { withJump: true, withShowUpgradeSuccess: true },
  ): Promise<Partial<AIProject> | undefined> {
    return ignoreFailure(this.load(options));
  }

  /**
   * Like `fetchItems`, but rejects if loading fails, and by default never switches to the AI tab. The caller
   * has to show the failure.
   */
  async load(options: LoadOptions = {}): Promise<Partial<AIProject> | undefined> {
    const { venue } = currentScope();
    if (!venue) {
      this.resetVenue();
      return undefined;
    }
    const requestId = ++this.#lastRequestId;
    const { data } = await ifSameVenue(projectService.getItems(venue));
    this.fetchBuildTimeRead();
    if (requestId > this.#shownRequestId) {
      this.#shownRequestId = requestId;
      runInAction(() => {
        this.item = { ...data, step: data?.step ?? -1 };
      });
    }
    if (options.withJump) ignoreFailure(this.#switchToAITab(options));
    return this.item;
  }

  /** Once the equipment is installed, switches to the AI tab if a screen of the upgrade is open. */
  async #switchToAITab({ withShowUpgradeSuccess }: LoadOptions) {
    await ifSameVenue(delay(300));
    const build = this.validateBusiness;
    const check = this.getItem(PROJECT_VIDEO_CHECK);
    const isAccepted = itemState(check) === 'passed';
    if (!Number(build.customer_operation) || !this.isInAIPages()) return;
    if (!isAccepted && (isTouched(check) || isTouched(build))) return;
    this.rootStore.nav.navigate('HomeTab', {}, 'HomeAI');
    if (isAccepted && withShowUpgradeSuccess) await this.showUpgradeSuccessModal();
  }

  /** Reloads the project when the app returns to the foreground, unless the upgrade is finished. */
  refreshWith() {
    const { homeTab } = this.rootStore;
    const isOver = this.isCompleteUpgrade && Number(this.item.status) === PROJECT_VIDEO_CHECK;
    if (!this.#isSuccessRead() && !isOver && homeTab.getCurrentRouteName()) this.fetchItems();
  }

  jumpTo() {
    this.rootStore.nav.navigate('StadiumInfoSettingAIInvestProgress');
  }

  /**
   * Shows the platform's verdict on the signing video, and offers the next step. Resolves to `undefined` if
   * there is no verdict yet.
   */
  async checkVideoDialog(): Promise<true | undefined> {
    const state = itemState(this.getItem(PROJECT_VIDEO_SIGN_AGREE));
    if (state !== 'passed' && state !== 'rejected') return undefined;
    const isPassed = state === 'passed';
    const isConfirmed = await confirm({
      title: `智能场馆申请的视频签约审核${isPassed ? '已通过' : '未通过'}`,
      cancelText: '暂不',
      confirmText: isPassed ? '去升级智能场馆' : '重新签约',
    });
    if (isConfirmed && isPassed) this.jumpTo();
    else if (isConfirmed) this.rootStore.nav.navigate('StadiumInfoSettingAI');
    return true;
  }

  isInAIPages(): boolean {
    return upgradeRoutes.includes(this.rootStore.homeTab.getCurrentRouteName());
  }

  /** Loads the paragraphs of one of the project's agreements. */
  async fetchAgreementList(agreementId: number): Promise<AgreementRow[]> {
    const { data } = await ifSameVenue(projectService.getAgreement(this.item.id ?? 0, agreementId));
    return data ?? [];
  }

  isConfirming(item_id: number) {
    return this.loading(`confirm ${item_id}`);
  }

  /** Like `confirmItem`, but for use in a tap handler: also shows the outcome and reloads the project. */
  confirmStep(
    item_id: number,
    submitted?: ItemContent,
    texts?: Pick<Change<void>, 'message' | 'successText'>,
  ) {
    return this.sendChange(`confirm ${item_id}`, {
      send: () => this.confirmItem(item_id, submitted),
      reload: () => this.fetchItems(),
      ...texts,
    });
  }

  /**
   * Applies changes that the servers have accepted, in case the project can't be reloaded. Also drops the
   * responses to requests that are still running, because they may lack these changes.
   */
  #applyChanges(changes: Partial<AIProject>) {
    this.#shownRequestId = this.#lastRequestId;
    runInAction(() => {
      this.item = { ...this.item, ...changes };
    });
  }

  /**
   * Tells the servers that the manager has submitted or confirmed a step of the upgrade. Doesn't reload the
   * project.
   */
  async confirmItem(item_id: number, submitted: ItemContent = {}) {
    const stadium_id = Number(currentScope().venue);
    await ifSameVenue(projectService.postConfirm({ stadium_id, item_id, ...submitted }));
    const confirmed = { ...submitted, status: '1', user_confirm_time: timeText(now()) };
    const items = this.item.items?.map((item) =>
      Number(item.id) === item_id ? { ...item, ...confirmed } : item,
    );
    this.#applyChanges({ items });
  }

  /**
   * Starts the acceptance after the installation. From then on, the venue runs as an AI venue, and the
   * manager records the acceptance video.
   */
  startAcceptance() {
    return this.sendChange('ai.check', {
      send: () => this.confirmItem(PROJECT_VALIDATE_AND_BUSINESS),
      reload: () => this.#reloadAfterStart(),
    });
  }

  async #reloadAfterStart() {
    const { stadium, homeRefresh } = this.rootStore;
    await ifSameVenue(this.fetchItems());
    if (!isTouched(this.validateBusiness)) return;
    stadium.updateAttr({ online_status: allBookingModes });
    homeRefresh.refreshByIndex(managementTab, true);
  }

  /** Moves the project forward to `step`, never back. */
  async updateStep(step = 1, status = 0) {
    if ((this.step ?? -1) > step) return;
    await ifSameVenue(projectService.postUpdate({ project_id: this.item.id ?? 0, step, status }));
    this.#applyChanges({ step });
  }

  /**
   * Submits a video for a step of the upgrade. The next screen only opens once the servers have the video.
   */
  async saveVideo(video: SignedVideo, item_id = PROJECT_VIDEO_CHECK) {
    await this.confirmStep(item_id, toItemContent(video), videoSaveTexts);
    if (!openAfterSave(video)) this.jumpTo();
  }

  /**
   * Shows the card that celebrates the finished upgrade: once per venue, or always with `force`. If its
   * poster can't be loaded, the card isn't shown until the next call.
   */
  async showUpgradeSuccessModal(force = false) {
    if (!force && this.#isSuccessRead()) return;
    // Wait for the `share` store, which loads the poster: while the app is starting, it isn't registered yet.
    await ifSameVenue(this.rootStore.boot.loadStores('all'));
    const { stadium, share, homeRefresh } = this.rootStore;
    await ifSameVenue(share.fetchUpgradeImageUrl());
    // Check again: the card may have been opened and closed while its poster was loading.
    if (!share.upgradeOnlineUrl || this.success || (!force && this.#isSuccessRead())) return;
    const time = timeText(now());
    this.success = { since: force ? (stadium.info.ai_online_time ?? time) : time, force };
    if (force) return;
    stadium.updateAttr({ online_status: allBookingModes, ai_sure_status: 1, ai_online_time: time });
    await ifSameVenue(delay(200));
    homeRefresh.forceRefreshAll();
  }

  #isSuccessRead() {
    return !isZero(this.rootStore.stadium.info.detail?.ai_check_read_time);
  }

  /** Marks the card that celebrates the finished upgrade as seen, so that it isn't shown again. */
  markSuccessRead() {
    const { stadium } = this.rootStore;
    if (this.#isSuccessRead()) return;
    const { id, detail } = stadium.info;
    stadium.updateAttr({ detail: { ...detail, ai_check_read_time: timeText(now()) } });
    ignoreFailure(projectService.postSuccessRead(id));
  }

  closeSuccess() {
    if (!this.success?.force) this.markSuccessRead();
    this.success = undefined;
  }

  async fetchBuildTimeRead() {
    const { stadium } = this.rootStore;
    const isRead = await ignoreFailure(ifSameVenue(stadium.getCacheWithStadiumId('buildtimeread', false)));
    if (isRead !== undefined) this.build_time_read = Boolean(isRead);
  }

  async setBuildTimeRead() {
    this.build_time_read = true;
    await this.rootStore.stadium.setCacheWithStadiumId('buildtimeread', true);
  }

  resetVenue() {
    this.item = {};
    this.draftFiles = undefined;
    this.build_time_read = false;
    this.success = undefined;
  }
}
