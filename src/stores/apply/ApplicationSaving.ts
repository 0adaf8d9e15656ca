import { forUser, whileHere } from 'kovan-state/scope';
import { unclearText } from 'kovan-state/toast';
import { userVenueStorage } from 'kovan-state/userVenueStorage';
import { isRefusal } from 'kovan-util/apiResult';
import { Failure, quietly } from 'kovan-util/failure';
import { whileAsked } from 'kovan-util/question';
import { toJS } from 'mobx';
import { ApplicationPages } from './ApplicationPages';
import { applyService, type EnterManageInfo } from './applyService';
import type { PageModel } from './PageModel';
import {
  APPLY_AGREE_PAGE,
  BUSINESS_INFO_PAGE,
  BUSINESS_QUALIFICATION_PAGE,
  isRead,
  menus,
  STADIUM_INFO_PAGE,
} from './pages';
import { type Paper, paperTypes } from './QualificationModel';

export const notSaved = '信息保存失败，请稍后重试';

/** The pages in the record, in their order. */
const parts = ['stadium', 'business', 'qualification', 'agree'] as const;

/** Pages as they were left, by their number, each with the record that was edited. */
type Draft = Record<number, Pick<PageModel<any>, 'data' | 'known' | 'sent'>>;
const draftName = 'application';

/**
 * Saves the pages of an application: one before the next one shows, and by itself what was left. Each is saved over the
 * record as it is by then, for a colleague may edit it too.
 */
export class ApplicationSaving extends ApplicationPages {
  #kept: Promise<unknown> = Promise.resolve();
  #refusedCode = '';
  #resumed: number | undefined;
  /** Since the application was opened. */
  #isGivenUp = false;

  /** The pages that the servers don't have as they are here. */
  get unsavedPages(): number[] {
    return menus.map(({ value }) => value).filter((page) => this.modelOf(page).isChanged);
  }

  /** Those of them that may be saved by themselves. What players read goes out only when the manager goes on. */
  get privatePages(): number[] {
    return this.unsavedPages.filter((page) => !this.isPublic(page));
  }

  get isSaving(): boolean {
    return this.loading('ApplyController.savePages') || this.loading('ApplyController.postAddStadiumSubmit');
  }

  /** Its pages are open, perhaps beneath other screens: they may hold what isn't saved yet. */
  get isOpen(): boolean {
    const { containRouter } = this.rootStore.nav;
    return containRouter('ApplyIndexPage') || containRouter('CreateStadiumPage');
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
    if (!this.isOpen || this.isSaving || !this.unsavedPages.length) return;
    this.#handOver();
    this.reset();
  }

  /** What isn't saved yet is kept by itself, while these pages go on to another application. */
  #handOver() {
    const left = new ApplicationSaving();
    left.setStore(this.rootStore);
    left.#kept = this.#kept;
    left.published = this.published;
    left.#refusedCode = this.#refusedCode;
    left.errorModel.data = toJS(this.errorModel.data);
    for (const { value } of menus) {
      const { data, known, sent } = this.modelOf(value);
      Object.assign(left.modelOf(value), { data: toJS(data), known, sent });
    }
    left.keepChanges(this.getStadiumId());
    this.#kept = left.#kept;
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
  async #catchUp(saves: number[] = [], reading = this.#readAgain()): Promise<number[]> {
    const record = await reading;
    const { verified } = record ?? {};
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
    await whileHere(this.#kept);
    return (await this.#catchUp([page], whileHere(this.#readAgain()))).includes(page);
  }

  /** Before the application is judged here: a colleague or the platform may have mended what it lacked. */
  refresh(): Promise<void> {
    return this.fetchWith('ApplyController.refresh', async () => {
      await this.#kept;
      await this.#catchUp().catch(this.rejectWith);
    });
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
        const former = this.published;
        this.published = this.getStadiumId();
        try {
          await this.#send(BUSINESS_INFO_PAGE, 1);
        } catch (cause) {
          if (isRefusal(cause)) this.published = former;
          throw cause;
        }
      },
      refused: (failure) => {
        failure.message ||= notSaved;
      },
    });
  }

  /** Saves those pages that were changed here, one after the other, and ends with the first that fails. */
  savePages(pages = menus.map(({ value }) => value), text = notSaved): Promise<void> {
    let changed: number[] = [];
    return this.fetchWith('ApplyController.savePages', {
      prefix: async () => {
        await this.#kept;
        changed = pages.filter(this.#isChanged);
        if (!changed.length) return;
        // The venue that applies may become the current one meanwhile.
        const screen = () => this.rootStore.nav.topRoute?.key;
        const fit = await this.#catchUp(changed, whileAsked(screen, this.#readAgain())).catch((cause) =>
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

  /** Before a sign-out, after which nothing can be sent: what was typed in the open wizard waits on the device. */
  async putAsideTyped() {
    if (this.isOpen && this.unsavedPages.length) await this.#putAside();
  }

  /** Keeps on the device what was typed and waits for the manager, or for a line. */
  #putAside() {
    const draft: Draft = {};
    for (const page of this.#isGivenUp ? [] : this.unsavedPages.filter(isRead)) {
      const { data, known, sent } = this.modelOf(page);
      draft[page] = { data: toJS(data), known, sent };
    }
    return userVenueStorage.setByUser(draftName, draft, this.getStadiumId());
  }

  /** Goes on with what was left: the application was read anew since, or the whole app has started again. */
  async resume() {
    this.#isGivenUp = false;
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

  /**
   * The manager leaves without what can't be saved: he was told so, and it doesn't wait for him. One page may have been
   * refused, and the others not: what players don't read yet is still tried once.
   */
  giveUp() {
    this.#isGivenUp = true;
    for (const page of this.unsavedPages.filter(this.isPublic)) this.modelOf(page).giveUp();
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
      // What the servers have by now waits no longer. Where it was opened again meanwhile, what is typed there does.
      const open: ApplicationSaving = this.rootStore.applyController;
      if (this.holds(id) && (open === this || !open.holds(id))) await this.#putAside();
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
}
