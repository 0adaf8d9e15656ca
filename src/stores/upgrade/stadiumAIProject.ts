import { timeText } from 'kovan-stadium/time';
import { confirm } from 'kovan-state/alerts';
import { Base } from 'kovan-state/Base';
import type { Change } from 'kovan-state/change';
import { currentScope, inScope } from 'kovan-state/scope';
import { now } from 'kovan-util/clock';
import { isZero } from 'kovan-util/date';
import { quietly } from 'kovan-util/failure';
import { delay } from 'kovan-util/tools';
import { computed, observable, observableRef, runInAction } from 'mobx';
import { managementTab } from '../home/homeRefresh';
import { type AfterSave, leadOn } from '../signing/leadOn';
import { type AgreementRow, type AIProject, projectService, type Submitted } from './projectService';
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

/** A signed video that is stored already, and where its manager goes from there. */
export interface SignedVideo extends AfterSave {
  stadiumId: number;
  url: string;
  thumb: string;
  duration: number;
}

/** A video as the content of an item. */
export const submittedBy = ({
  url,
  thumb,
  duration,
}: Pick<SignedVideo, 'url' | 'thumb' | 'duration'>): Submitted => ({
  user_content: url,
  check_video_thumb: thumb,
  check_video_duration: duration,
});

export const savingVideo = { message: '正在保存中', done: '保存成功' };

/** What a load may do once the platform has finished the installation. */
export interface LoadOptions {
  /** Leads from the screens of the upgrade to the AI tab. */
  withJump?: boolean;
  withShowUpgradeSuccess?: boolean;
}

/** The card that celebrates a complete upgrade. */
export interface UpgradeSuccess {
  /** From when the venue has been an AI venue. */
  since: string;
  /** Shown again: closing it tells the servers nothing. */
  force: boolean;
}

const submitted = { label: '智能硬件申请已提交，查看进度', value: 1 };

/** All three ways to take orders: by phone, online, and as an AI venue. */
export const onlineAsAI = 14;

/** The project that makes the current venue an AI venue. */
export class StadiumAIProjectStore extends Base {
  /** Empty until it has loaded. A venue without a project has the stage -1. */
  @observableRef accessor item: Partial<AIProject> = {};
  /** The manager has read what holds during the construction, see `setBuildTimeRead`. */
  @observable accessor build_time_read = false;
  /** Set while the complete upgrade is celebrated. */
  @observableRef accessor success: UpgradeSuccess | undefined;
  /** Loads are numbered: a slow answer never replaces a later one, or what was sent meanwhile. */
  #asked = 0;
  #shown = 0;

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

  /** Whether the site suits the construction. */
  get checkResult(): ProjectItem {
    return this.getItem(PROJECT_CHECK_RESULT);
  }
  /** The construction, and the start of its acceptance. */
  get validateBusiness(): ProjectItem {
    return this.getItem(PROJECT_VALIDATE_AND_BUSINESS);
  }

  /** The equipment is being built in, or waits for its acceptance. */
  @computed get isInstalling(): boolean {
    return [PROJECT_BUILD_TIME, PROJECT_VALIDATE_AND_BUSINESS].includes(Number(this.item.status));
  }
  /** The construction is done, and the manager hasn't started the acceptance. */
  @computed get checkButtonVisible(): boolean {
    const item = this.validateBusiness;
    return !this.isCompleteUpgrade && verdictOf(item) === 'passed' && itemState(item) !== 'submitted';
  }
  /** There is an upgrade to follow. */
  @computed get visibleProgress(): boolean {
    const isChecked = Number(this.item.status) === PROJECT_VIDEO_CHECK;
    const isAccepted = verdictOf(this.getItem(PROJECT_VIDEO_CHECK)) === 'passed';
    return Number(this.rootStore.stadium.info.id) > 0 && !(isChecked && isAccepted);
  }
  @computed get progressInfo(): { label: string; value: number } {
    const status = Number(this.item.status);
    if (status === PROJECT_VIDEO_CHECK) return { label: '视频验收', value: 2 };
    const papers = this.getItem(PROJECT_UPLOAD_AGREE);
    const isSubmitted = isTouched(papers) || Number(papers.customer_operation) > 0;
    return status === PROJECT_VALIDATE_AND_BUSINESS || isSubmitted
      ? submitted
      : { label: '申请场馆智能硬件', value: 0 };
  }
  @computed get hasUpdate(): boolean {
    return hasNews(this.getItem);
  }

  /** Never fails: without an answer the project stays as it was, and nothing is answered. Callers give a flag first. */
  fetchItems(
    _flag = false,
    options: LoadOptions = { withJump: true, withShowUpgradeSuccess: true },
  ): Promise<Partial<AIProject> | undefined> {
    return quietly(this.load(options));
  }

  /** As `fetchItems`, for whoever shows the failure. */
  async load(options: LoadOptions = {}): Promise<Partial<AIProject> | undefined> {
    const { venue } = currentScope();
    if (!venue) {
      this.resetVenue();
      return undefined;
    }
    const turn = ++this.#asked;
    const { data } = await inScope(projectService.getItems(venue));
    this.fetchBuildTimeRead();
    if (turn > this.#shown) {
      this.#shown = turn;
      runInAction(() => {
        this.item = { ...data, step: data?.step ?? -1 };
      });
    }
    if (options.withJump) quietly(this.#leadOn(options));
    return this.item;
  }

  /** From a screen of the upgrade to the AI tab, once the equipment stands there. */
  async #leadOn({ withShowUpgradeSuccess }: LoadOptions) {
    await inScope(delay(300));
    const build = this.validateBusiness;
    const check = this.getItem(PROJECT_VIDEO_CHECK);
    const isAccepted = itemState(check) === 'passed';
    if (!Number(build.customer_operation) || !this.isInAIPages()) return;
    if (!isAccepted && (isTouched(check) || isTouched(build))) return;
    this.rootStore.nav.navigate('HomeTab', {}, 'HomeAI');
    if (isAccepted && withShowUpgradeSuccess) await this.showUpgradeSuccessModal();
  }

  /** When the app comes back to the foreground: an upgrade that is over doesn't change any more. */
  refreshWith() {
    const { homeTab } = this.rootStore;
    const isOver = this.isCompleteUpgrade && Number(this.item.status) === PROJECT_VIDEO_CHECK;
    if (!this.#isSuccessRead() && !isOver && homeTab.getCurrentRouteName()) this.fetchItems();
  }

  jumpTo() {
    this.rootStore.nav.navigate('StadiumInfoSettingAIInvestProgress');
  }

  /** Tells what the platform thinks of the signing video, and leads on. Answers nothing while there is no result. */
  async checkVideoDialog(): Promise<true | undefined> {
    const state = itemState(this.getItem(PROJECT_VIDEO_SIGN_AGREE));
    if (state !== 'passed' && state !== 'rejected') return undefined;
    const isPassed = state === 'passed';
    const leadsOn = await confirm({
      title: `智能场馆申请的视频签约审核${isPassed ? '已通过' : '未通过'}`,
      cancelText: '暂不',
      confirmText: isPassed ? '去升级智能场馆' : '重新签约',
    });
    if (leadsOn && isPassed) this.jumpTo();
    else if (leadsOn) this.rootStore.nav.navigate('StadiumInfoSettingAI');
    return true;
  }

  isInAIPages(): boolean {
    return upgradeRoutes.includes(this.rootStore.homeTab.getCurrentRouteName());
  }

  /** The paragraphs of an agreement that belongs to the project. */
  async fetchAgreementList(agreementId: number): Promise<AgreementRow[]> {
    const { data } = await inScope(projectService.getAgreement(this.item.id ?? 0, agreementId));
    return data ?? [];
  }

  isConfirming(item_id: number) {
    return this.loading(`confirm ${item_id}`);
  }

  /** The manager's part of an item, from a tap. */
  confirmStep(item_id: number, submitted?: Submitted, texts?: Pick<Change<void>, 'message' | 'done'>) {
    return this.sendChange(`confirm ${item_id}`, {
      send: () => this.confirmItem(item_id, submitted),
      reload: () => this.fetchItems(),
      ...texts,
    });
  }

  /** What the servers have accepted counts at once, also when the project can't be read again. */
  #accept(changes: Partial<AIProject>) {
    this.#shown = this.#asked;
    runInAction(() => {
      this.item = { ...this.item, ...changes };
    });
  }

  /** Tells the servers that the manager has done his part of an item. The project isn't read again. */
  async confirmItem(item_id: number, submitted: Submitted = {}) {
    const stadium_id = Number(currentScope().venue);
    await inScope(projectService.postConfirm({ stadium_id, item_id, ...submitted }));
    const confirmed = { ...submitted, status: '1', user_confirm_time: timeText(now()) };
    const items = this.item.items?.map((item) =>
      Number(item.id) === item_id ? { ...item, ...confirmed } : item,
    );
    this.#accept({ items });
  }

  /** The construction is done: from now on the venue works as an AI venue, and its manager films the acceptance. */
  startAcceptance() {
    return this.sendChange('ai.check', {
      send: () => this.confirmItem(PROJECT_VALIDATE_AND_BUSINESS),
      reload: () => this.#showAcceptance(),
    });
  }

  async #showAcceptance() {
    const { stadium, homeRefresh } = this.rootStore;
    await inScope(this.fetchItems());
    if (!isTouched(this.validateBusiness)) return;
    stadium.updateAttr({ online_status: onlineAsAI });
    homeRefresh.refreshByIndex(managementTab, true);
  }

  /** Moves the project on, never back. */
  async updateStep(step = 1, status = 0) {
    if ((this.step ?? -1) > step) return;
    await inScope(projectService.postUpdate({ project_id: this.item.id ?? 0, step, status }));
    this.#accept({ step });
  }

  /** Answers once the servers have the video; until then its manager stays where he is. */
  async saveVideo(video: SignedVideo, item_id = PROJECT_VIDEO_CHECK) {
    await this.confirmStep(item_id, submittedBy(video), savingVideo);
    if (!leadOn(video)) this.jumpTo();
  }

  /** Celebrates the complete upgrade, once for each venue. Without its poster it waits for the next time. */
  async showUpgradeSuccessModal(force = false) {
    if (!force && this.#isSuccessRead()) return;
    // At the app's start its poster's store is still to come.
    await inScope(this.rootStore.boot.loadStores('all'));
    const { stadium, share, homeRefresh } = this.rootStore;
    await inScope(share.fetchUpgradeImageUrl());
    // The card may have come and gone meanwhile.
    if (!share.upgradeOnlineUrl || this.success || (!force && this.#isSuccessRead())) return;
    const time = timeText(now());
    this.success = { since: force ? (stadium.info.ai_online_time ?? time) : time, force };
    if (force) return;
    stadium.updateAttr({ online_status: onlineAsAI, ai_sure_status: 1, ai_online_time: time });
    await inScope(delay(200));
    homeRefresh.forceRefreshAll();
  }

  #isSuccessRead() {
    return !isZero(this.rootStore.stadium.info.detail?.ai_check_read_time);
  }

  /** The manager has seen the complete upgrade, so that it isn't celebrated again. */
  readSuccess() {
    const { stadium } = this.rootStore;
    if (this.#isSuccessRead()) return;
    const { id, detail } = stadium.info;
    stadium.updateAttr({ detail: { ...detail, ai_check_read_time: timeText(now()) } });
    quietly(projectService.postSuccessRead(id));
  }

  closeSuccess() {
    if (!this.success?.force) this.readSuccess();
    this.success = undefined;
  }

  async fetchBuildTimeRead() {
    const { stadium } = this.rootStore;
    const isRead = await quietly(inScope(stadium.getCacheWithStadiumId('buildtimeread', false)));
    if (isRead !== undefined) this.build_time_read = Boolean(isRead);
  }

  async setBuildTimeRead() {
    this.build_time_read = true;
    await this.rootStore.stadium.setCacheWithStadiumId('buildtimeread', true);
  }

  resetVenue() {
    this.item = {};
    this.build_time_read = false;
    this.success = undefined;
  }
}
