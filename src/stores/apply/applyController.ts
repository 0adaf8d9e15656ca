import { timeText } from 'kovan-stadium/time';
import { isListed } from 'kovan-stadium/venue/complete';
import type { VenueRecord } from 'kovan-stadium/venue/types';
import { Base } from 'kovan-state/Base';
import type { Navigator } from 'kovan-state/navigator';
import { currentScope, forUser, inScope } from 'kovan-state/scope';
import { unclearText } from 'kovan-state/toast';
import { userVenueStorage } from 'kovan-state/userVenueStorage';
import { log } from 'kovan-util/actionLog';
import { isRefusal, unlessRefused } from 'kovan-util/apiResult';
import { now } from 'kovan-util/clock';
import { Failure, quietly } from 'kovan-util/failure';
import { whileAsked } from 'kovan-util/question';
import { broughtUp } from 'kovan-util/versions';
import { observable, toJS } from 'mobx';
import { leadOn } from '../signing/leadOn';
import { type SignedVideo, savingVideo } from '../upgrade/stadiumAIProject';
import { BusinessInfoModel } from '../venue/business/BusinessInfoModel';
import type { GroundEntry } from '../venue/business/types';
import { stadiumService } from '../venue/stadiumService';
import { type Agree, AgreeModel } from './AgreeModel';
import { applyService, type EnterManageInfo, type Host, type SubmitLog } from './applyService';
import { ErrorModel, type PageFault } from './ErrorModel';
import type { PageModel } from './PageModel';
import { PaperChecks } from './PaperChecks';
import {
  APPLY_AGREE_PAGE,
  BUSINESS_INFO_PAGE,
  BUSINESS_QUALIFICATION_PAGE,
  menus,
  STADIUM_INFO_PAGE,
} from './pages';
import { type Paper, paperTypes, QualificationModel } from './QualificationModel';
import { StadiumInfoModel } from './StadiumInfoModel';

declare module 'kovan-state/rootStore' {
  interface Stores {
    applyController: ApplyController;
  }
}

const notSaved = '信息保存失败，请稍后重试';

/** The pages in the record, in their order. */
const parts = ['stadium', 'business', 'qualification', 'agree'] as const;

/** Pages as they were left, by their number, each with the record that was edited. */
type Draft = Record<number, Pick<PageModel<any>, 'data' | 'known'>>;
const draftName = 'application';

/** None of a venue that the servers don't list yet. */
async function groundsOf(venueId: number): Promise<GroundEntry[]> {
  const { data } = await unlessRefused(inScope(stadiumService.getStadiumGroundList(venueId)));
  return data ?? [];
}

interface Jump {
  /** Counts with `force`; otherwise the page opens on which something was refused. */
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
export class ApplyController extends Base {
  readonly stadiumInfoModel = new StadiumInfoModel();
  readonly businessInfoModel = new BusinessInfoModel();
  readonly qualificationModel = new QualificationModel();
  readonly agreeModel: AgreeModel = new AgreeModel(this);
  readonly errorModel = new ErrorModel(this.qualificationModel);
  readonly paperChecks: PaperChecks = new PaperChecks(this);
  /** When each venue's application was handed in, by the venue's id. */
  readonly submitLogs = observable.map<number, SubmitLog>();
  /** The application was refused once: from then on each page is checked before the next one shows. */
  @observable accessor needValidDataByStep = false;
  /** Counts the loads: only the last one fills the models. */
  #turn = 0;
  #kept: Promise<unknown> = Promise.resolve();
  #refusedCode = '';
  #resumed: number | undefined;
  /** The venue that was published here, or may have been: the list of venues doesn't know it yet. */
  #published = 0;

  loadData(record?: EnterManageInfo | null) {
    if (!record) return;
    const { stadium, business, qualification, agree, verified } = record;
    this.reset();
    if (stadium) this.stadiumInfoModel.setData(stadium);
    if (business) this.businessInfoModel.setData(business);
    if (qualification) this.qualificationModel.setData(qualification);
    if (agree) this.agreeModel.setData(agree);
    if (verified) this.errorModel.setData(verified);
  }

  reset() {
    this.stadiumInfoModel.reset();
    this.businessInfoModel.reset();
    this.qualificationModel.reset();
    this.agreeModel.reset();
    this.errorModel.reset();
    this.needValidDataByStep = false;
  }

  resetVenue() {
    const { id } = this.rootStore.stadium.info;
    // Some time after the start the venue that applies becomes the current one: its manager may be typing by then.
    if (this.holds(id)) return;
    // A tapped message about another venue closes the wizard. After a sign-out nothing can be sent.
    if (id && this.isOpen && !this.isSaving) this.#handOver();
    this.reset();
  }

  /** A page about the current venue needs the models: what a wizard beneath it holds unsaved is kept by itself. */
  makeRoom() {
    if (this.isOpen && !this.isSaving && this.unsavedPages.length) this.#handOver();
  }

  /** What isn't saved yet is kept by itself, while these pages go on to another application. */
  #handOver() {
    const left = new ApplyController();
    left.setStore(this.rootStore);
    left.#kept = this.#kept;
    left.#published = this.#published;
    left.#refusedCode = this.#refusedCode;
    left.errorModel.data = toJS(this.errorModel.data);
    for (const { value } of menus) {
      const { data, known } = this.modelOf(value);
      Object.assign(left.modelOf(value), { data: toJS(data), known });
    }
    left.keepChanges(this.getStadiumId());
    this.#kept = left.#kept;
  }

  resetUser() {
    this.submitLogs.clear();
  }

  getStadiumId(): number {
    return this.stadiumInfoModel.data.stadium_id || 0;
  }

  /** Whether the loaded application is that venue's: it may be one that is still applying. */
  holds(venueId?: number): boolean {
    return Boolean(venueId) && Number(this.getStadiumId()) === Number(venueId);
  }

  /** The records of its venue in which players find it. */
  get #listed(): VenueRecord[] {
    const { info, list } = this.rootStore.stadium;
    return [info, ...list.data].filter((venue) => this.holds(venue.id) && isListed(venue));
  }

  /** What a save says again: whether players find the venue, and book through WeChat only. */
  get #is_online(): number {
    return Number(this.#listed.some(({ is_wechat_stadium }) => Number(is_wechat_stadium) === 1));
  }

  /** Players read that page: from complete it may only become complete again. */
  #isPublic = (page: number): boolean => {
    const isRead = page === STADIUM_INFO_PAGE || page === BUSINESS_INFO_PAGE;
    return isRead && (this.#listed.length > 0 || this.holds(this.#published));
  };

  /** What is half done stays here. */
  #mustBeFit(page: number) {
    const fault = this.#isPublic(page) && this.modelOf(page).fault;
    if (fault) throw new Failure(fault);
  }

  /** Whether the page has to be complete before the next one shows. */
  isChecked(page: number): boolean {
    return this.needValidDataByStep || this.#isPublic(page);
  }

  /** Its pages are open, perhaps beneath other screens: they may hold what isn't saved yet. */
  get isOpen(): boolean {
    const { containRouter } = this.rootStore.nav;
    return containRouter('ApplyIndexPage') || containRouter('CreateStadiumPage');
  }

  async getStadiumInfo(asked: { stadium_id?: number; init?: number; is_create?: number } = {}) {
    this.#turn++;
    const question = () => [currentScope(), this.#turn];
    // What is just being kept belongs to the record too.
    const answer = this.#kept.then(() => applyService.getStadiumInfo(asked));
    const { data } = await whileAsked(question, answer);
    this.loadData(data);
    return data;
  }

  /** The venue's grounds as they are by now. A record may come without them. */
  async getGrounds(): Promise<GroundEntry[]> {
    const stadium_id = this.getStadiumId();
    const { data } = await inScope(applyService.getStadiumInfo({ stadium_id }));
    const { grounds } = data?.business ?? {};
    return grounds?.length ? grounds : groundsOf(stadium_id);
  }

  async #readAgain(): Promise<EnterManageInfo | null> {
    const stadium_id = this.getStadiumId();
    const { data } = this.stadiumInfoModel;
    const checks = this.paperChecks.finished();
    await checks;
    const { data: record } = await forUser(applyService.getStadiumInfo({ stadium_id }));
    if (this.stadiumInfoModel.data !== data) throw new Failure('', { stale: true });
    // A picture that was saved meanwhile may be missing in it.
    return this.paperChecks.finished() === checks ? record : this.#readAgain();
  }

  /**
   * Lets the pages follow what others have saved since they were read. Where somebody has changed the same thing as
   * here, the manager decides about those that he `saves`; the others stay as they are. Answers which pages can go out.
   */
  async #catchUp(saves: number[] = []): Promise<number[]> {
    const record = await this.#readAgain();
    const { stadium, verified } = record ?? {};
    // It stays here, though the rest of its page may have been kept without it.
    if (stadium && !stadium.enter_code && this.#hasRefusedCode)
      stadium.enter_code = this.stadiumInfoModel.data.enter_code;
    const { errorModel, qualificationModel, agreeModel } = this;
    if (record) await errorModel.catchUp(verified ?? {});
    const papers = { ...qualificationModel.data };
    const { sign_video_url } = agreeModel.data;
    const fit: number[] = [];
    for (const { value } of menus) {
      const part = record?.[parts[value - 1]!];
      if (!part || (await this.modelOf(value).catchUp(part, saves.includes(value)))) fit.push(value);
    }
    // What was refused here was what stood there then.
    for (const paper of Object.keys(paperTypes) as Paper[])
      if (papers[paper] !== qualificationModel.data[paper])
        errorModel.setQualificationAttr(paper, verified?.qualification?.[paper] ?? '');
    if (sign_video_url !== agreeModel.data.sign_video_url)
      errorModel.setAttr('sign_video')(verified?.sign_video ?? '');
    return fit;
  }

  /** Before a page is saved that others may have changed too. Answers no when the manager goes back to it. */
  async catchUp(page: number): Promise<boolean> {
    await this.#kept;
    return (await this.#catchUp([page])).includes(page);
  }

  /** Before the application is judged here: a colleague or the platform may have mended what it lacked. */
  refresh(): Promise<void> {
    return this.fetchWith('ApplyController.refresh', async () => {
      await this.#kept;
      await this.#catchUp().catch(this.rejectWith);
    });
  }

  /** The list replaces the venue's grounds. Answers them as they were saved, each with its id. */
  postAddStadiumGround(grounds: GroundEntry[], host: Host = 'stadium-enter-manage'): Promise<GroundEntry[]> {
    const { stadium } = this.rootStore;
    return this.fetchWith('ApplyController.postAddStadiumGround', async () => {
      const { data } = await inScope(
        applyService.postAddStadiumGround(host)({
          stadium_id: this.getStadiumId(),
          grounds: JSON.stringify(grounds),
          is_online: this.#is_online,
        }),
      );
      const saved = data ?? [];
      if (this.holds(stadium.info.id)) this.#showGrounds(saved);
      return saved;
    });
  }

  /** The screens of the current venue count and name its grounds too. */
  #showGrounds({ length }: GroundEntry[]) {
    const { stadium, ground, homeRefresh } = this.rootStore;
    quietly(ground.fetchList());
    if (length === Number(stadium.info.ground_count)) return;
    stadium.updateAttr({ ground_count: length });
    homeRefresh.forceRefreshAll();
  }

  async postAddStadiumBusiness(host: Host = 'stadium-enter-manage', is_online = 0) {
    this.#mustBeFit(BUSINESS_INFO_PAGE);
    const hasMinutes = host === 'stadium-enter-manage';
    const form = { ...this.businessInfoModel.toForm(hasMinutes), stadium_id: this.getStadiumId(), is_online };
    const { data } = await this.businessInfoModel.save(() => applyService.postAddStadiumBusiness(host)(form));
    return data;
  }

  async postAddStadiumSignAgree() {
    const { sign_video_url, sign_video_duration, sign_video_thumb } = this.agreeModel.data;
    const form = {
      stadium_id: this.getStadiumId(),
      sign_agree: this.agreeModel.isAgree ? 1 : 0,
      sign_video_url,
      sign_video_duration: sign_video_duration || '',
      sign_video_thumb,
      step: sign_video_url ? 1 : 0,
    };
    const { data } = await this.agreeModel.save(() => applyService.postAddStadiumSignAgree(form));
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
        if (stadium_id && !this.holds(stadium_id)) await this.getStadiumInfo({ stadium_id });
        if (stadium_id) this.stadiumInfoModel.data.stadium_id = stadium_id;
        giveUp = this.#signWith(signed);
        return this.catchUp(APPLY_AGREE_PAGE);
      },
      send: async () => {
        await this.postAddStadiumSignAgree();
        giveUp = () => {};
      },
      refused: () => this.rejectWith(notSaved, 'fail'),
    });
    await sent.catch((cause) => {
      giveUp();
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

  /** What keeps the application from being submitted, or, with `checkVideo` off, from being signed on video. */
  getPageFault(checkVideo = true): PageFault | undefined {
    const { stadiumInfoModel, businessInfoModel, qualificationModel, agreeModel, errorModel } = this;
    const isInvited = Boolean(stadiumInfoModel.data.enter_code);
    const pages: [page: number, message: string | undefined][] = [
      [APPLY_AGREE_PAGE, agreeModel.fault],
      [STADIUM_INFO_PAGE, stadiumInfoModel.fault],
      [BUSINESS_INFO_PAGE, businessInfoModel.fault],
      // Who was invited hands the papers in later.
      [BUSINESS_QUALIFICATION_PAGE, isInvited ? undefined : qualificationModel.fault],
    ];
    const found = pages.find(([, message]) => message);
    return found ? { page: found[0], message: found[1]! } : errorModel.getPageFault(checkVideo);
  }

  /** The first page that isn't complete; of a complete application the first. */
  whichPageShouldJump(): number {
    return menus.find(({ value }) => this.modelOf(value).fault)?.value ?? STADIUM_INFO_PAGE;
  }

  modelOf(page: number): PageModel<any> {
    const { stadiumInfoModel, businessInfoModel, qualificationModel, agreeModel } = this;
    return [stadiumInfoModel, businessInfoModel, qualificationModel, agreeModel][page - 1]!;
  }

  async postAddStadiumInfo(more: object = {}) {
    this.#mustBeFit(STADIUM_INFO_PAGE);
    const { data: fields } = this.stadiumInfoModel;
    const form = { ...toJS(fields), stadium_id: this.getStadiumId(), is_online: this.#is_online, ...more };
    const { data } = await this.stadiumInfoModel.save(() => applyService.postAddStadiumInfo(form));
    return data;
  }

  async postAddStadiumQualification() {
    const { attachments: _, ...papers } = toJS(this.qualificationModel.data);
    const form = { ...papers, stadium_id: this.getStadiumId() };
    const { data } = await this.qualificationModel.save(() => applyService.postAddStadiumQualification(form));
    return data;
  }

  /** Saves a page before the next one shows, and tells when that fails. An invitation code that is refused gets its mark. */
  savePage(page: number): Promise<void> {
    return this.savePages([page], page === BUSINESS_QUALIFICATION_PAGE ? '保存失败，请稍后重试' : undefined);
  }

  /** Publishes the venue with its grounds and prices, as they are by now. */
  publish() {
    return this.sendChange('ApplyController.savePages', {
      before: async () => (await this.catchUp(BUSINESS_INFO_PAGE)) && this.businessInfoModel.validData(),
      send: async () => {
        const former = this.#published;
        this.#published = this.getStadiumId();
        try {
          await this.#send(BUSINESS_INFO_PAGE, 1);
        } catch (cause) {
          if (isRefusal(cause)) this.#published = former;
          throw cause;
        }
      },
      refused: () => this.rejectWith(notSaved, 'fail'),
    });
  }

  /** The pages that the servers don't have as they are here. */
  get unsavedPages(): number[] {
    return menus.map(({ value }) => value).filter((page) => this.modelOf(page).isChanged);
  }

  get isSaving(): boolean {
    return this.loading('ApplyController.savePages') || this.loading('ApplyController.postAddStadiumSubmit');
  }

  /** Those of them that may be saved by themselves. What players read goes out only when the manager goes on. */
  get privatePages(): number[] {
    return this.unsavedPages.filter((page) => !this.#isPublic(page));
  }

  /** Keeps on the device what waits for the manager. */
  #putAside() {
    const draft: Draft = {};
    for (const page of this.unsavedPages.filter(this.#isPublic)) {
      const { data, known } = this.modelOf(page);
      draft[page] = { data: toJS(data), known };
    }
    userVenueStorage.setByUser(draftName, draft, this.getStadiumId());
  }

  /** Goes on with what was left: the application was read anew since, or the whole app has started again. */
  async resume() {
    const id = this.getStadiumId();
    const draft = await forUser(userVenueStorage.getByUser<Draft>(draftName, {}, id));
    // What has been typed since stays.
    const pages = Object.keys(draft).map(Number);
    const left = pages.filter((page) => !this.modelOf(page).isChanged);
    if (!this.holds(id) || !left.length) return;
    for (const page of left) Object.assign(this.modelOf(page), draft[page]);
    await this.#catchUp();
    this.#resumed = this.unsavedPages.findLast((page) => left.includes(page));
  }

  /** The page with what was left unsaved, once: nothing of it may go out unseen. */
  takeResumed(): number | undefined {
    const page = this.#resumed;
    this.#resumed = undefined;
    return page;
  }

  /** The manager leaves without what players would read: he was told that it can't be saved. */
  giveUp() {
    for (const page of this.unsavedPages.filter(this.#isPublic)) this.modelOf(page).giveUp();
  }

  /** Saves that venue's while nobody is there to wait or to be told: the app is put away, or the wizard was closed. */
  keepChanges(id: number, pages?: number[]) {
    if (this.holds(id)) this.#putAside();
    // What is being saved may be a venue's publication, which a plain save would take back.
    if (this.isSaving) return;
    const keep = async () => {
      const unsaved = () => this.privatePages.filter((page) => !pages || pages.includes(page));
      if (!this.holds(id) || !unsaved().length) return;
      const fit = await this.#catchUp();
      for (const page of unsaved()) if (fit.includes(page) && this.holds(id)) await this.#keep(page);
    };
    this.#kept = quietly(this.#kept.then(keep));
  }

  /** The same for one page, while the others are typed at. */
  keepPage(page: number) {
    this.keepChanges(this.getStadiumId(), [page]);
  }

  /** Ends when what is being kept has gone out. */
  get kept(): Promise<unknown> {
    return this.#kept;
  }

  /** A page that is refused keeps no other from being saved, nor an invitation code the rest of its page. */
  async #keep(page: number) {
    try {
      await this.#sendWhole(page);
    } catch (cause) {
      if (!isRefusal(cause)) throw cause;
      if (this.#marksCode(page, cause)) await quietly(this.postAddStadiumInfo({ enter_code: '' }));
    }
  }

  /** Saves those pages that were changed here, one after the other, and ends with the first that fails. */
  savePages(pages = menus.map(({ value }) => value), text = notSaved): Promise<void> {
    let changed: number[] = [];
    return this.fetchWith('ApplyController.savePages', {
      prefix: async () => {
        await this.#kept;
        changed = pages.filter(this.#isChanged);
        if (!changed.length) return;
        const fit = await this.#catchUp(changed).catch((cause) =>
          this.rejectWith(Failure.from(cause).stale ? cause : text, 'fail'),
        );
        // The manager has gone back to the form.
        if (!changed.every((page) => fit.includes(page))) throw new Failure();
      },
      callback: async () => {
        for (const page of changed) await this.#save(page, text);
        this.#putAside();
      },
    });
  }

  #isChanged = (page: number) =>
    this.modelOf(page).isChanged || (page === STADIUM_INFO_PAGE && this.#hasRefusedCode);

  async #send(page: number, is_online = 0) {
    // The servers may have it already, from a save that had no answer.
    if (!is_online && !this.#isChanged(page)) return;
    const saves: Record<number, () => Promise<unknown>> = {
      [STADIUM_INFO_PAGE]: this.postAddStadiumInfo,
      [BUSINESS_INFO_PAGE]: () => this.postAddStadiumBusiness('stadium-enter-manage', is_online),
      [BUSINESS_QUALIFICATION_PAGE]: this.postAddStadiumQualification,
      [APPLY_AGREE_PAGE]: this.postAddStadiumSignAgree,
    };
    await whileAsked(this.getStadiumId, saves[page]!());
    // Only the record tells the ids of new prices, by which they are known from now on.
    if (page === BUSINESS_INFO_PAGE && !is_online && this.businessInfoModel.hasNewPrices)
      await quietly(this.#catchUp());
  }

  /** What was refused of a page is mended once the servers have taken it anew. */
  async #sendWhole(page: number) {
    await this.#send(page);
    this.errorModel.clearPage(page);
  }

  async #save(page: number, text: string) {
    try {
      await this.#sendWhole(page);
    } catch (cause) {
      const { stale, message, code, isNetWorkError, isNetWorkTimeout } = Failure.from(cause);
      if (stale) throw cause;
      if (isNetWorkError || isNetWorkTimeout) return this.rejectWith(unclearText, 'info');
      // Nothing was sent: it says what the page lacks.
      if (!code) return this.rejectWith(cause);
      return this.rejectWith(this.#marksCode(page, cause) ? message : text, 'fail');
    }
  }

  /** Answers whether it was the invitation code that was refused. */
  #marksCode(page: number, cause: unknown): boolean {
    const { message } = Failure.from(cause);
    const isRefused = page === STADIUM_INFO_PAGE && message.indexOf('邀请') > 0;
    if (isRefused) {
      this.errorModel.setAttr('enter_code')(message);
      this.#refusedCode = this.stadiumInfoModel.data.enter_code;
    }
    return isRefused;
  }

  /** The rest of its page may have been kept without it. Whoever has typed at it since has no mark any more. */
  get #hasRefusedCode(): boolean {
    const { enter_code } = this.stadiumInfoModel.data;
    return Boolean(this.errorModel.data.enter_code || (enter_code && enter_code === this.#refusedCode));
  }

  /**
   * Hands the application in, as the servers have it: whoever calls this has saved the pages. `refuse` gets the
   * first thing to mend.
   */
  postAddStadiumSubmit(refuse: (fault: PageFault) => void = () => {}): Promise<SubmitLog> {
    const stadium_id = this.getStadiumId();
    const { qualification_ignore } = this.qualificationModel.data;
    const take = ({ data }: { data: SubmitLog | null }) => {
      this.submitLogs.set(stadium_id, data ?? {});
      // The refusal that this answers would be told again.
      this.rootStore.stadium.updateVenue(stadium_id, { apply_status: 1, apply_stage: 1 });
      return data ?? {};
    };
    const readLog = async () => {
      const reply = await applyService.getStadiumSubmitLog(stadium_id);
      return { reply, times: JSON.stringify(reply.data?.submit_dates ?? []) };
    };
    return this.sendChange('ApplyController.postAddStadiumSubmit', {
      send: () => applyService.postAddStadiumSubmit({ stadium_id, qualification_ignore }).then(take),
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
          const { reply, times } = await readLog();
          return earlier === undefined || times === earlier ? undefined : take(reply);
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

  /** Opens the wizard of the application that is loaded. */
  jumpToPage({ toPage = BUSINESS_QUALIFICATION_PAGE, force, isReplace, navigation, ...more }: Jump = {}) {
    const { nav } = this.rootStore;
    const selectedPage = force ? toPage : this.errorModel.getMenuPage();
    const params = { selectedPage, stadiumId: this.getStadiumId(), ...more };
    if (!isReplace) nav.navigate('ApplyIndexPage', params);
    else if (nav.exists('ApplyIndexPage')) (navigation?.replace ?? nav.replace)('ApplyIndexPage', params);
  }
}
