import { timeText } from 'kovan-stadium/time';
import type { Navigator } from 'kovan-state/navigator';
import { currentScope, forUser, whileHere } from 'kovan-state/scope';
import { log } from 'kovan-util/actionLog';
import { now } from 'kovan-util/clock';
import { whileAsked } from 'kovan-util/question';
import { broughtUp } from 'kovan-util/versions';
import { observable, toJS } from 'mobx';
import { leadOn } from '../signing/leadOn';
import { type SignedVideo, savingVideo } from '../upgrade/stadiumAIProject';
import type { Agree } from './AgreeModel';
import { ApplicationSaving, notSaved } from './ApplicationSaving';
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

interface Jump {
  /** Counts with `force`; otherwise the page opens on which something was refused, or else is missing. */
  toPage?: number;
  force?: boolean;
  isReplace?: boolean;
  navigation?: Navigator;
  /** Goes to the wizard. */
  [param: string]: unknown;
}

interface SignedApplication extends SignedVideo {
  /** 1: the manager has ticked the agreement for it. */
  isSignAgree?: number;
}

/** One venue's application to the platform. Venue management edits its pages too. */
export class ApplyController extends ApplicationSaving {
  /** When each venue's application was handed in, by the venue's id. */
  readonly submitLogs = observable.map<number, SubmitLog>();
  /** Counts the loads: only the last one fills the models. */
  #turn = 0;

  resetUser() {
    this.submitLogs.clear();
  }

  async getStadiumInfo(asked: { stadium_id?: number; init?: number; is_create?: number } = {}) {
    this.#turn++;
    const question = () => [currentScope(), this.#turn];
    // What is just being kept belongs to the record too.
    const answer = this.kept.then(() => applyService.getStadiumInfo(asked));
    const { data } = await whileAsked(question, answer);
    this.loadData(data);
    return data;
  }

  /** Takes a video on which the application was signed. Answers once the servers have it. */
  async saveVideo(signed: SignedApplication): Promise<void> {
    const { stadiumId: stadium_id } = signed;
    let giveUp = () => {};
    const sent = this.sendChange('saveVideo', {
      ...savingVideo,
      before: async () => {
        // Whoever was led to the signing alone has none of its pages yet.
        if (stadium_id && !this.holds(stadium_id)) await whileHere(this.getStadiumInfo({ stadium_id }));
        if (stadium_id) this.stadiumInfoModel.data.stadium_id = stadium_id;
        giveUp = this.#signWith(signed);
        return this.catchUp(APPLY_AGREE_PAGE);
      },
      send: this.postAddStadiumSignAgree,
      after: () => {
        giveUp = () => {};
      },
      refused: () => this.rejectWith(notSaved, 'fail'),
    });
    await sent.catch((cause) => {
      // Without an answer it may be there: what else was sent stays in its form, too.
      if (this.agreeModel.sent?.sign_video_url !== signed.url) giveUp();
      throw cause;
    });
    if (!leadOn(signed)) this.jumpToPage({ force: true, toPage: APPLY_AGREE_PAGE });
  }

  /** Answers what takes it back: whoever gives it up hasn't signed with it. */
  #signWith({ url, thumb, duration, isSignAgree }: SignedApplication) {
    const { agreeModel, errorModel } = this;
    const { data, known } = agreeModel;
    const former = { sign_video_time: null, ...toJS(data) };
    const { sign_video: mark = '' } = errorModel.data;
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
      Object.assign(data, broughtUp<Agree>(known, former, agreeModel.known, true));
      errorModel.setAttr('sign_video')(mark);
    };
  }

  async getSearchAudit() {
    return (await applyService.getSearchAudit()).data;
  }

  async getStadiumSubmitLog(venueId?: number) {
    const id = venueId || this.getStadiumId();
    if (!id) return this.reject('无场馆id');
    const { data } = await forUser(applyService.getStadiumSubmitLog(id));
    this.submitLogs.set(id, data ?? {});
    return data;
  }

  /** What a page lacks. Who was invited hands the papers in later. */
  #faultOf(page: number): string | undefined {
    const isForLater = page === BUSINESS_QUALIFICATION_PAGE && this.stadiumInfoModel.data.enter_code;
    return isForLater ? undefined : this.modelOf(page).fault;
  }

  /** What keeps the application from being submitted, or, with `checkVideo` off, from being signed on video. */
  getPageFault(checkVideo = true): PageFault | undefined {
    const pages = [APPLY_AGREE_PAGE, STADIUM_INFO_PAGE, BUSINESS_INFO_PAGE, BUSINESS_QUALIFICATION_PAGE];
    const page = pages.find((value) => this.#faultOf(value));
    return page ? { page, message: this.#faultOf(page)! } : this.errorModel.getPageFault(checkVideo);
  }

  /** The first page that isn't complete; of a complete application the first. The video is recorded last. */
  whichPageShouldJump(): number {
    const unsigned = this.agreeModel.data.sign_video_url ? STADIUM_INFO_PAGE : APPLY_AGREE_PAGE;
    return menus.find(({ value }) => this.#faultOf(value))?.value ?? unsigned;
  }

  /**
   * Hands the application in, as the servers have it: whoever calls this has saved the pages. `refuse` gets the
   * first thing to mend.
   */
  postAddStadiumSubmit(refuse: (fault: PageFault) => void = () => {}): Promise<SubmitLog> {
    const stadium_id = this.getStadiumId();
    const { qualification_ignore } = this.qualificationModel.data;
    const readLog = async () => {
      const log = (await applyService.getStadiumSubmitLog(stadium_id)).data ?? {};
      return { log, times: JSON.stringify(log.submit_dates ?? []) };
    };
    return this.sendChange('ApplyController.postAddStadiumSubmit', {
      send: async () =>
        (await applyService.postAddStadiumSubmit({ stadium_id, qualification_ignore })).data ?? {},
      after: (log) => {
        this.submitLogs.set(stadium_id, log);
        // The refusal that this answers would be told again.
        this.rootStore.stadium.updateVenue(stadium_id, { apply_status: 1, apply_stage: 1 });
      },
      refused: (failure) => {
        const { data: marks } = failure;
        const fault = marks && this.holds(stadium_id) && this.errorModel.takeRefusal(marks);
        failure.message ||= '信息填写不完整';
        if (fault) refuse(fault);
        return fault;
      },
      done: '申请已提交',
      once: {
        of: `application ${stadium_id}`,
        act: '提交',
        records: '审核进度',
        // It may have been under review before: each submit leaves its time.
        earlier: async () => (await readLog()).times,
        async found(earlier) {
          const { log, times } = await readLog();
          return earlier === undefined || times === earlier ? undefined : log;
        },
      },
    });
  }

  /** Leaves the wizard for the home of a venue that hasn't entered yet. */
  backToIntroPage() {
    this.rootStore.nav.reset('IntroIndexUnEntryPage', { stadiumId: this.getStadiumId() });
  }

  /** Tells the servers what the manager did in his application. */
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

  /** The one that the platform's marks name, or once they are mended, the one that is still missing. */
  get #pageToMend(): number {
    const { errorModel } = this;
    return errorModel.getPageFault() ? errorModel.getMenuPage() : this.whichPageShouldJump();
  }

  /** Opens the wizard of the application that is loaded. */
  jumpToPage({ toPage = BUSINESS_QUALIFICATION_PAGE, force, isReplace, navigation, ...more }: Jump = {}) {
    const { nav } = this.rootStore;
    const selectedPage = force ? toPage : this.#pageToMend;
    const params = { selectedPage, stadiumId: this.getStadiumId(), ...more };
    if (!isReplace) nav.navigate('ApplyIndexPage', params);
    else if (nav.exists('ApplyIndexPage')) (navigation?.replace ?? nav.replace)('ApplyIndexPage', params);
  }
}
