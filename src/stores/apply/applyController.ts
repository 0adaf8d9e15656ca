import { timeText } from 'kovan-stadium/time';
import type { Navigator } from 'kovan-state/navigator';
import { currentScope, ifSameScreen, ifSameUser } from 'kovan-state/scope';
import { log } from 'kovan-util/actionLog';
import { now } from 'kovan-util/clock';
import { ifUnchanged } from 'kovan-util/ifUnchanged';
import { mergeEdits } from 'kovan-util/mergeEdits';
import { observable, toJS } from 'mobx';
import { openAfterSave } from '../signing/openAfterSave';
import { type SignedVideo, videoSaveTexts } from '../upgrade/stadiumAIProject';
import type { Agree } from './AgreeModel';
import { ApplicationSaving, saveFailedText } from './ApplicationSaving';
import { applyService, type SubmitLog } from './applyService';
import type { PageFault } from './ErrorModel';
import {
  APPLY_AGREE_PAGE,
  BUSINESS_INFO_PAGE,
  BUSINESS_QUALIFICATION_PAGE,
  menus,
  STADIUM_INFO_PAGE,
} from './pages';

declare module 'kovan-state/rootStore' {
  interface Stores {
    applyController: ApplyController;
  }
}

interface JumpOptions {
  /**
   * The page to open if `force` is true. Otherwise, the application wizard opens at the page where something
   * was rejected or is missing.
   */
  toPage?: number;
  force?: boolean;
  isReplace?: boolean;
  navigation?: Navigator;
  /** Any other parameters are passed to the application wizard. */
  [param: string]: unknown;
}

interface SignedApplication extends SignedVideo {
  /** 1 if the manager has ticked the agreement. */
  isSignAgree?: number;
}

/**
 * A venue's application to join the platform. The screens for managing a venue edit the pages of its
 * application too.
 */
export class ApplyController extends ApplicationSaving {
  /** When each venue's application was submitted, by venue id. */
  readonly submitLogs = observable.map<number, SubmitLog>();
  /** Responses to earlier requests are ignored. */
  #latestRequestId = 0;

  resetUser() {
    this.submitLogs.clear();
  }

  async getStadiumInfo(query: { stadium_id?: number; init?: number; is_create?: number } = {}) {
    this.#latestRequestId++;
    const getState = () => [currentScope(), this.#latestRequestId];
    // Wait for background saves, so that the record includes them.
    const request = this.backgroundSaves.then(() => applyService.getStadiumInfo(query));
    const { data } = await ifUnchanged(getState, request);
    this.loadData(data);
    return data;
  }

  /**
   * Saves the video in which the manager signs the venue's application. Resolves once the servers have it.
   */
  async saveVideo(signed: SignedApplication): Promise<void> {
    const { stadiumId: stadium_id } = signed;
    let undoSigning = () => {};
    const sent = this.sendChange('saveVideo', {
      ...videoSaveTexts,
      before: async () => {
        // Load the venue's application form if only the signing screen was opened.
        if (stadium_id && !this.isForVenue(stadium_id))
          await ifSameScreen(this.getStadiumInfo({ stadium_id }));
        if (stadium_id) this.stadiumInfoModel.data.stadium_id = stadium_id;
        undoSigning = this.#applyVideo(signed);
        return this.mergeBeforeSave(APPLY_AGREE_PAGE);
      },
      send: this.postAddStadiumSignAgree,
      onSuccess: () => {
        undoSigning = () => {};
      },
      onRefused: () => this.rejectWith(saveFailedText, 'fail'),
    });
    await sent.catch((cause) => {
      // Undo the signing, unless the outcome of the save is unknown: in that case, the servers may have the
      // video.
      if (this.agreeModel.sent?.sign_video_url !== signed.url) undoSigning();
      throw cause;
    });
    if (!openAfterSave(signed)) this.jumpToPage({ force: true, toPage: APPLY_AGREE_PAGE });
  }

  /**
   * Puts the video on the signing page. Returns a function that restores the page's previous state if the
   * video isn't saved.
   */
  #applyVideo({ url, thumb, duration, isSignAgree }: SignedApplication) {
    const { agreeModel, errorModel } = this;
    const { data, known } = agreeModel;
    const previous = { sign_video_time: null, ...toJS(data) };
    const { sign_video: rejection = '' } = errorModel.data;
    Object.assign(data, {
      sign_video_url: url,
      sign_video_thumb: thumb,
      sign_video_duration: duration,
      sign_video_time: timeText(now()),
      ...(isSignAgree && { sign_agree: {} }),
    });
    errorModel.setAttr('sign_video')('');
    return () => {
      if (agreeModel.data !== data) return;
      Object.assign(data, mergeEdits<Agree>(known, previous, agreeModel.known, true));
      errorModel.setAttr('sign_video')(rejection);
    };
  }

  async getSearchAudit() {
    return (await applyService.getSearchAudit()).data;
  }

  async getStadiumSubmitLog(venueId?: number) {
    const id = venueId || this.getStadiumId();
    if (!id) return this.reject('无场馆id');
    const { data } = await ifSameUser(applyService.getStadiumSubmitLog(id));
    this.submitLogs.set(id, data ?? {});
    return data;
  }

  /**
   * Returns the message for what is missing on a page. With an invitation code, the documents can be handed
   * in later.
   */
  #faultOf(page: number): string | undefined {
    const isForLater = page === BUSINESS_QUALIFICATION_PAGE && this.stadiumInfoModel.data.enter_code;
    return isForLater ? undefined : this.modelOf(page).fault;
  }

  /** Returns what blocks the submission or, if `checkVideo` is false, the signing on video. */
  getPageFault(checkVideo = true): PageFault | undefined {
    const pages = [APPLY_AGREE_PAGE, STADIUM_INFO_PAGE, BUSINESS_INFO_PAGE, BUSINESS_QUALIFICATION_PAGE];
    const page = pages.find((value) => this.#faultOf(value));
    return page ? { page, message: this.#faultOf(page)! } : this.errorModel.getPageFault(checkVideo);
  }

  /**
   * Returns the first incomplete page. If all are complete, returns the signing page until there is a video,
   * then the first page.
   */
  whichPageShouldJump(): number {
    const defaultPage = this.agreeModel.data.sign_video_url ? STADIUM_INFO_PAGE : APPLY_AGREE_PAGE;
    return menus.find(({ value }) => this.#faultOf(value))?.value ?? defaultPage;
  }

  /**
   * Submits the venue's application form as it is stored on the servers, so save its pages first. If the form
   * is rejected, calls `onRejected` with the first thing to fix.
   */
  postAddStadiumSubmit(onRejected: (fault: PageFault) => void = () => {}): Promise<SubmitLog> {
    const stadium_id = this.getStadiumId();
    const { qualification_ignore } = this.qualificationModel.data;
    const readLog = async () => {
      const log = (await applyService.getStadiumSubmitLog(stadium_id)).data ?? {};
      return { log, times: JSON.stringify(log.submit_dates ?? []) };
    };
    return this.sendChange('ApplyController.postAddStadiumSubmit', {
      send: async () =>
        (await applyService.postAddStadiumSubmit({ stadium_id, qualification_ignore })).data ?? {},
      onSuccess: (log) => {
        this.submitLogs.set(stadium_id, log);
        // Set the status to "under review": otherwise the manager would be told again about the rejection,
        // although this submission is the response to it.
        this.rootStore.stadium.updateVenue(stadium_id, { apply_status: 1, apply_stage: 1 });
      },
      onRefused: (failure) => {
        const { data: marks } = failure;
        const fault = marks && this.isForVenue(stadium_id) && this.errorModel.storeRejections(marks);
        failure.message ||= '信息填写不完整';
        if (fault) onRejected(fault);
        return fault;
      },
      successText: '申请已提交',
      repeatGuard: {
        key: `application ${stadium_id}`,
        action: '提交',
        shownIn: '审核进度',
        // Read the log before submitting: the application may have been submitted before, and each submission
        // adds a time to the log.
        readBefore: async () => (await readLog()).times,
        async findExisting(earlier) {
          const { log, times } = await readLog();
          return earlier === undefined || times === earlier ? undefined : log;
        },
      },
    });
  }

  /** Leaves the application wizard for the home screen of a venue that hasn't joined the platform yet. */
  backToIntroPage() {
    this.rootStore.nav.reset('IntroIndexUnEntryPage', { stadiumId: this.getStadiumId() });
  }

  /** Reports to the servers what the manager did in the venue's application. */
  actionLog(label = '', more: object = {}) {
    const { stadium_name, old_stadium_id } = this.stadiumInfoModel.data;
    log({
      path: `申请入驻${label}`,
      stadium_type: Number(old_stadium_id) > 0 ? '已核实' : '未核实',
      stadium_id: this.getStadiumId(),
      stadium_name,
      ...more,
    });
  }

  /** The page with a rejection to fix; if there is none, the first page that isn't complete. */
  get #pageToFix(): number {
    const { errorModel } = this;
    return errorModel.getPageFault() ? errorModel.getMenuPage() : this.whichPageShouldJump();
  }

  /** Opens the application wizard with the application form that is loaded. */
  jumpToPage({
    toPage = BUSINESS_QUALIFICATION_PAGE,
    force,
    isReplace,
    navigation,
    ...more
  }: JumpOptions = {}) {
    const { nav } = this.rootStore;
    const selectedPage = force ? toPage : this.#pageToFix;
    const params = { selectedPage, stadiumId: this.getStadiumId(), ...more };
    if (!isReplace) nav.navigate('ApplyIndexPage', params);
    else if (nav.exists('ApplyIndexPage')) (navigation?.replace ?? nav.replace)('ApplyIndexPage', params);
  }
}
