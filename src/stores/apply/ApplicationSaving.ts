import { ifSameScreen, ifSameUser } from 'kovan-state/scope';
import { unclearText } from 'kovan-state/toast';
import { userVenueStorage } from 'kovan-state/userVenueStorage';
import { isRefusal } from 'kovan-util/apiResult';
import { Failure, ignoreFailure } from 'kovan-util/failure';
import { ifUnchanged } from 'kovan-util/ifUnchanged';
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

export const saveFailedText = '信息保存失败，请稍后重试';

/** The fields of `EnterManageInfo` that contain the pages of the application form, in page order. */
const recordFields = ['stadium', 'business', 'qualification', 'agree'] as const;

/**
 * Unsaved pages by page number. Each has its edited `data` and, for merging, what the servers have (`known`)
 * or may have (`sent`).
 */
type Draft = Record<number, Pick<PageModel<any>, 'data' | 'known' | 'sent'>>;
const draftName = 'application';

/**
 * Saves a venue's application form page by page: the current page before the next one opens, other changed
 * pages in the background. Every save first merges the latest record from the servers, because a colleague
 * may be editing the form too.
 */
export class ApplicationSaving extends ApplicationPages {
  #pendingSaves: Promise<unknown> = Promise.resolve();
  #rejectedCode = '';
  #restoredPage: number | undefined;
  /** Whether the manager has abandoned unsaved changes since the application form was opened. */
  #hasAbandonedEdits = false;

  /** Numbers of the pages with unsaved changes. */
  get unsavedPages(): number[] {
    return menus.map(({ value }) => value).filter((page) => this.modelOf(page).isChanged);
  }

  /**
   * Unsaved pages that may be saved in the background. A page that players can see is saved only when the
   * manager continues, submits the form or leaves it.
   */
  get unsavedPrivatePages(): number[] {
    return this.unsavedPages.filter((page) => !this.isPublic(page));
  }

  get isSaving(): boolean {
    return this.loading('ApplyController.savePages') || this.loading('ApplyController.postAddStadiumSubmit');
  }

  /** Whether the application form is open, perhaps below other screens. It may have unsaved changes. */
  get isOpen(): boolean {
    const { containRouter } = this.rootStore.nav;
    return containRouter('ApplyIndexPage') || containRouter('CreateStadiumPage');
  }

  resetVenue() {
    const { id } = this.rootStore.stadium.info;
    // Keep the application form if it is for the new current venue. An applying venue becomes the current one
    // some time after the app starts, when its manager may already be typing.
    if (this.isForVenue(id)) return;
    // If the application wizard is open, save its changes: the manager may have tapped a message about
    // another venue, which closes the wizard. If there is no `id`, the user has signed out and nothing can be
    // saved.
    if (id && this.isOpen && !this.isSaving) this.#saveWithCopy();
    this.reset();
  }

  /**
   * Call this before a screen loads the current venue's application into the page models. If the application
   * wizard is open below that screen and has unsaved changes, saves them in the background.
   */
  freeModels() {
    if (!this.isOpen || this.isSaving || !this.unsavedPages.length) return;
    this.#saveWithCopy();
    this.reset();
  }

  /** Copies the unsaved changes to a second instance, which saves them while this one loads other data. */
  #saveWithCopy() {
    const copy = new ApplicationSaving();
    copy.setStore(this.rootStore);
    copy.#pendingSaves = this.#pendingSaves;
    copy.publishedVenueId = this.publishedVenueId;
    copy.#rejectedCode = this.#rejectedCode;
    copy.errorModel.data = toJS(this.errorModel.data);
    for (const { value } of menus) {
      const { data, known, sent } = this.modelOf(value);
      Object.assign(copy.modelOf(value), { data: toJS(data), known, sent });
    }
    copy.saveInBackground(this.getStadiumId());
    this.#pendingSaves = copy.#pendingSaves;
  }

  async #loadLatest(): Promise<EnterManageInfo | null> {
    const stadium_id = this.getStadiumId();
    const { data } = this.stadiumInfoModel;
    const checks = this.paperChecks.finished();
    await checks;
    const { data: record } = await ifSameUser(applyService.getStadiumInfo({ stadium_id }));
    if (this.stadiumInfoModel.data !== data) throw new Failure('', { stale: true });
    // If a document was saved in the meantime, the record may lack it: load the record again.
    return this.paperChecks.finished() === checks ? record : this.#loadLatest();
  }

  /**
   * Merges other people's changes into all pages. If someone else has changed the same field as the manager,
   * asks the manager about the pages in `pagesToSave` and leaves other pages as they are. Resolves to the
   * pages that can be saved.
   */
  async #mergeLatest(pagesToSave: number[] = [], request = this.#loadLatest()): Promise<number[]> {
    const record = await request;
    const { verified } = record ?? {};
    const { errorModel, qualificationModel, agreeModel } = this;
    if (record) await errorModel.catchUp(verified ?? {});
    const previousPapers = { ...qualificationModel.data };
    const { sign_video_url } = agreeModel.data;
    const savable: number[] = [];
    for (const { value } of menus) {
      const pageRecord = record?.[recordFields[value - 1]!];
      if (!pageRecord || (await this.modelOf(value).catchUp(pageRecord, pagesToSave.includes(value))))
        savable.push(value);
    }
    // If a document or the video has changed, its rejection was about the previous file: replace the
    // rejection with the latest one.
    for (const paper of Object.keys(paperTypes) as Paper[])
      if (previousPapers[paper] !== qualificationModel.data[paper])
        errorModel.setQualificationAttr(paper, verified?.qualification?.[paper] ?? '');
    if (sign_video_url !== agreeModel.data.sign_video_url)
      errorModel.setAttr('sign_video')(verified?.sign_video ?? '');
    return savable;
  }

  /**
   * Merges other people's changes into a page before it is saved. Resolves to false if the manager returns to
   * the page instead of saving.
   */
  async mergeBeforeSave(page: number): Promise<boolean> {
    await ifSameScreen(this.#pendingSaves);
    return (await this.#mergeLatest([page], ifSameScreen(this.#loadLatest()))).includes(page);
  }

  /**
   * Merges the latest record from the servers before the application form is checked, because a colleague or
   * the platform may have corrected something.
   */
  refresh(): Promise<void> {
    return this.fetchWith('ApplyController.refresh', async () => {
      await this.#pendingSaves;
      await this.#mergeLatest().catch(this.rejectWith);
    });
  }

  /**
   * Saves a page before the next one opens. If that fails, shows a message and, if the invitation code was
   * the reason, marks the code as rejected.
   */
  savePage(page: number): Promise<void> {
    return this.savePages([page], page === BUSINESS_QUALIFICATION_PAGE ? '保存失败，请稍后重试' : undefined);
  }

  /** Publishes the venue with its current courts and prices, so that players can find it. */
  publish() {
    return this.sendChange('ApplyController.savePages', {
      before: async () =>
        (await this.mergeBeforeSave(BUSINESS_INFO_PAGE)) && this.businessInfoModel.validData(),
      send: async () => {
        const previousId = this.publishedVenueId;
        this.publishedVenueId = this.getStadiumId();
        try {
          await this.#send(BUSINESS_INFO_PAGE, 1);
        } catch (cause) {
          if (isRefusal(cause)) this.publishedVenueId = previousId;
          throw cause;
        }
      },
      onRefused: (failure) => {
        failure.message ||= saveFailedText;
      },
    });
  }

  /** Saves the changed pages one after another. Stops at the first failure. */
  savePages(pages = menus.map(({ value }) => value), text = saveFailedText): Promise<void> {
    let changed: number[] = [];
    return this.fetchWith('ApplyController.savePages', {
      prefix: async () => {
        await this.#pendingSaves;
        changed = pages.filter(this.#isChanged);
        if (!changed.length) return;
        // Cancel if the screen changes, but not if the current venue does: the applying venue may become the
        // current one meanwhile.
        const screen = () => this.rootStore.nav.topRoute?.key;
        const savablePages = await this.#mergeLatest(changed, ifUnchanged(screen, this.#loadLatest())).catch(
          (cause) => this.rejectWith(Failure.from(cause).stale ? cause : text, 'fail'),
        );
        // Cancel without a message: the manager has gone back to the form.
        if (!changed.every((page) => savablePages.includes(page))) throw new Failure();
      },
      callback: async () => {
        for (const page of changed) await this.#save(page, text);
        this.#storeDraft();
      },
    });
  }

  #isChanged = (page: number) =>
    this.modelOf(page).isChanged || (page === STADIUM_INFO_PAGE && this.#hasRejectedCode);

  async #send(page: number, is_online = 0) {
    // Skip the request if nothing is left to save: an earlier save without a response may have reached the
    // servers.
    if (!is_online && !this.#isChanged(page)) return;
    const saves: Record<number, () => Promise<unknown>> = {
      [STADIUM_INFO_PAGE]: this.postAddStadiumInfo,
      [BUSINESS_INFO_PAGE]: () => this.postAddStadiumBusiness('stadium-enter-manage', is_online),
      [BUSINESS_QUALIFICATION_PAGE]: this.postAddStadiumQualification,
      [APPLY_AGREE_PAGE]: this.postAddStadiumSignAgree,
    };
    await ifUnchanged(this.getStadiumId, saves[page]!());
    // Load the ids that the servers have assigned to the new prices: later merges match prices by id.
    if (page === BUSINESS_INFO_PAGE && !is_online && this.businessInfoModel.hasNewPrices)
      await ignoreFailure(this.#mergeLatest());
  }

  async #saveAndClearRejections(page: number) {
    await this.#send(page);
    this.errorModel.clearPage(page);
  }

  async #save(page: number, text: string) {
    try {
      await this.#saveAndClearRejections(page);
    } catch (cause) {
      const { stale, message, code, isNetWorkError, isNetWorkTimeout } = Failure.from(cause);
      if (stale) throw cause;
      if (isNetWorkError || isNetWorkTimeout) return this.rejectWith(unclearText, 'info');
      // An error without a code means that nothing was sent: show its message as it is, because it says what
      // the page lacks.
      if (!code) return this.rejectWith(cause);
      return this.rejectWith(this.#markIfCodeRejected(page, cause) ? message : text, 'fail');
    }
  }

  /** If the save failed because of the invitation code, marks the code as rejected and returns true. */
  #markIfCodeRejected(page: number, cause: unknown): boolean {
    const { message } = Failure.from(cause);
    const isCodeRejected = page === STADIUM_INFO_PAGE && message.indexOf('邀请') > 0;
    if (isCodeRejected) {
      this.errorModel.setAttr('enter_code')(message);
      this.#rejectedCode = this.stadiumInfoModel.data.enter_code;
    }
    return isCodeRejected;
  }

  /**
   * Whether the invitation code in the form was rejected. If so, the form's first page has to be saved again
   * even if nothing else has changed. Typing clears the rejection, so the code is also compared with the last
   * rejected one.
   */
  get #hasRejectedCode(): boolean {
    const { enter_code } = this.stadiumInfoModel.data;
    return Boolean(this.errorModel.data.enter_code || (enter_code && enter_code === this.#rejectedCode));
  }

  /**
   * Stores on the device what the manager has typed in the application wizard, if it is open. Called before a
   * sign-out, after which nothing can be saved.
   */
  async storeOpenDraft() {
    if (this.isOpen && this.unsavedPages.length) await this.#storeDraft();
  }

  /**
   * Stores the unsaved changes to the venue's details, courts and prices on the device, until the manager
   * returns or the network is back.
   */
  #storeDraft() {
    const draft: Draft = {};
    for (const page of this.#hasAbandonedEdits ? [] : this.unsavedPages.filter(isRead)) {
      const { data, known, sent } = this.modelOf(page);
      draft[page] = { data: toJS(data), known, sent };
    }
    return userVenueStorage.setByUser(draftName, draft, this.getStadiumId());
  }

  /**
   * Restores the changes stored on the device, if there are any. Called when the application form opens, and
   * when its data has been loaded again.
   */
  async restoreDraft() {
    this.#hasAbandonedEdits = false;
    const id = this.getStadiumId();
    const draft = await ifSameUser(userVenueStorage.getByUser<Draft>(draftName, {}, id));
    // Leave pages as they are if the manager has edited them in the meantime.
    const pages = Object.keys(draft).map(Number);
    const restored = pages.filter((page) => !this.modelOf(page).isChanged);
    if (!this.isForVenue(id) || !restored.length) return;
    for (const page of restored) Object.assign(this.modelOf(page), draft[page]);
    await this.#mergeLatest();
    this.#restoredPage = this.unsavedPages.findLast((page) => restored.includes(page));
  }

  /**
   * Returns the page with restored changes, but only once. Show that page, so that the manager sees the
   * changes before they are saved.
   */
  takeRestoredPage(): number | undefined {
    const page = this.#restoredPage;
    this.#restoredPage = undefined;
    return page;
  }

  /**
   * Abandons the unsaved changes, because the manager leaves despite the warning that a page can't be saved.
   * Nothing is stored for later.
   *
   * Pages that players can't see yet are still saved once more in the background: perhaps only one page was
   * rejected.
   */
  abandonEdits() {
    this.#hasAbandonedEdits = true;
    for (const page of this.unsavedPages.filter(this.isPublic)) this.modelOf(page).abandonEdits();
  }

  /**
   * Saves the unsaved pages of a venue's application form in the background, without showing messages. Skips
   * pages that players can see. Called when the app leaves the foreground or the application wizard closes.
   */
  saveInBackground(id: number, pages?: number[]) {
    if (this.isForVenue(id)) this.#storeDraft();
    // Leave a running save alone: it may publish the venue, which an ordinary save would undo.
    if (this.isSaving) return;
    const saveUnsaved = async () => {
      const unsaved = () => this.unsavedPrivatePages.filter((page) => !pages || pages.includes(page));
      if (!this.isForVenue(id) || !unsaved().length) return;
      const savableNow = await this.#mergeLatest();
      for (const page of unsaved())
        if (savableNow.includes(page) && this.isForVenue(id)) await this.#trySavePage(page);
      // Update the stored draft, which removes the saved pages from it. If the application form was opened
      // again, another instance of this class has it, and the draft belongs to that one.
      const open: ApplicationSaving = this.rootStore.applyController;
      if (this.isForVenue(id) && (open === this || !open.isForVenue(id))) await this.#storeDraft();
    };
    this.#pendingSaves = ignoreFailure(this.#pendingSaves.then(saveUnsaved));
  }

  /** Like `saveInBackground`, but saves only one page, while the manager is still editing others. */
  savePageInBackground(page: number) {
    this.saveInBackground(this.getStadiumId(), [page]);
  }

  /** Resolves once the background saves have ended. */
  get backgroundSaves(): Promise<unknown> {
    return this.#pendingSaves;
  }

  /**
   * Saves a page in the background. If the page is rejected, doesn't throw, so that the other pages are still
   * saved. If only its invitation code is rejected, saves the rest of the page without the code.
   */
  async #trySavePage(page: number) {
    try {
      await this.#saveAndClearRejections(page);
    } catch (cause) {
      if (!isRefusal(cause)) throw cause;
      if (this.#markIfCodeRejected(page, cause))
        await ignoreFailure(this.postAddStadiumInfo({ enter_code: '' }));
    }
  }
}
