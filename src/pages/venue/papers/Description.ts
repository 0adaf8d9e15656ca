import type { VenueRecord } from 'kovan-stadium/venue/types';
import { confirm, isChanging } from 'kovan-state/alerts';
import { catchUp, saving } from 'kovan-state/catchUp';
import { FormBase } from 'kovan-state/FormBase';
import { yearMonthPicker } from 'kovan-state/picker/pickers';
import { rootStore } from 'kovan-state/rootStore';
import { ifSameScreen, ifSameVenue } from 'kovan-state/scope';
import { now, today } from 'kovan-util/clock';
import { Failure, ignoreFailure } from 'kovan-util/failure';
import { mergeEdits } from 'kovan-util/mergeEdits';
import { firstFailure } from 'kovan-util/validate';
import { compareStructural, observableRef, reaction, runInAction } from 'mobx';
import { applyService } from '@/stores/apply/applyService';
import { defaultInfo } from '@/stores/apply/StadiumInfoModel';
import { papersService } from '@/stores/venue/papersService';
import { reloadVenue, saveVenue } from '../manage/saveVenue';
import { loadApplication } from '../useApplication';
import { type AllFields, basicsOf, fieldsOf, names, noArea } from './descriptionFields';
import { type DescriptionFields, descriptionRules } from './descriptionRules';

const draftName = 'StadiumManageStadiumInfoPageCache';
const action = 'venue.describe';

/**
 * Whether the description has been submitted, so that only customer service can change it. Always false for a
 * WeChat venue.
 */
const isSubmitted = (venue: VenueRecord) =>
  !rootStore.stadium.wechatStadiumId && fieldsOf(venue).ground_max_height !== '';

/** Contains only the edited fields: `typed` has their new values, `over` the values they replace. */
interface Draft {
  typed?: Partial<AllFields>;
  over?: Partial<AllFields>;
}

/**
 * Reads a draft saved by an earlier version of the app, which contains only the new values. Returns the
 * values whose fields are still empty in `stored`.
 */
function readOldDraft(draft: object, stored: AllFields): Partial<AllFields> {
  const isEmpty = (name: string) => name in stored && String(stored[name as keyof AllFields]) === '';
  return Object.fromEntries(Object.entries(draft).filter(([name]) => isEmpty(name)));
}

/** The form for the current venue's description. Unsaved edits are stored on the device. */
export class Description extends FormBase<DescriptionFields> {
  readonly isLocked: boolean;
  /** The values on the servers when the edits were made. */
  @observableRef accessor known: AllFields;
  sent: AllFields | undefined;
  /** Data of the first page of the venue's application form, which is edited on the same screen. */
  readonly #info = rootStore.applyController.stadiumInfoModel.data;

  /**
   * Creates the form. First reloads the venue and its application form, because another manager may have
   * changed the description since they were loaded.
   */
  static async open() {
    const [venue, draft] = await Promise.all([
      reloadVenue(),
      rootStore.stadium.getCacheWithStadiumId<Draft | null>(draftName),
      loadApplication(),
    ]);
    return new Description(venue, draft ?? {});
  }

  private constructor(venue: VenueRecord, draft: Draft) {
    super(fieldsOf(venue));
    const stored = this.#allFields;
    this.known = stored;
    this.isLocked = isSubmitted(venue);
    // Ignores the draft in a locked form, where it would look like the submitted description.
    if (this.isLocked) return;
    const { typed = readOldDraft(draft, stored), over } = draft;
    const known = { ...stored, ...over };
    // Treats the draft as sent, because it may have been submitted before the app closed.
    this.sent = { ...stored, ...typed };
    this.#show(mergeEdits(known, this.sent, stored));
    // `mergeEdits` has merged the tags one by one, so the form's tags already include later changes by
    // others. Compare them with the tags stored on the servers from now on.
    this.known = { ...known, tags: stored.tags };
  }

  /**
   * Whether another page has reloaded the venue's application, so that this form no longer edits the current
   * data.
   */
  get isOutdated() {
    return this.#info !== rootStore.applyController.stadiumInfoModel.data;
  }

  get isSaving() {
    return isChanging(action);
  }

  get #allFields(): AllFields {
    return this.toJson({ ...basicsOf(this.#info), ...this.data });
  }

  #show({ area, ...fields }: AllFields) {
    runInAction(() => {
      Object.assign(this.#info, noArea, JSON.parse(area));
      for (const [name, value] of Object.entries(fields))
        Object.assign(name in this.data ? this.data : this.#info, { [name]: value });
    });
  }

  get #draft(): Draft {
    const { known } = this;
    const current = this.#allFields;
    const isFieldEdited = (name: string) =>
      !compareStructural(current[name as keyof AllFields], known[name as keyof AllFields]);
    const pickEdited = (record: AllFields) =>
      Object.fromEntries(Object.entries(record).filter(([name]) => isFieldEdited(name)));
    return { typed: pickEdited(current), over: pickEdited(known) };
  }

  /** Stores the draft whenever it changes, until the returned function is called. */
  autosaveDraft(): () => void {
    if (this.isLocked) return () => {};
    const keep = (draft: Draft) => rootStore.stadium.setCacheWithStadiumId(draftName, draft);
    return reaction(() => this.#draft, keep, { equals: compareStructural });
  }

  toggleTag(id: number) {
    const { tags } = this.data;
    this.setAttr('tags')(tags.includes(id) ? tags.filter((other) => other !== id) : [...tags, id]);
  }

  pickLeaseStart() {
    return this.#pickMonth('rent_date_start', now().subtract(5, 'year').format('YYYY-MM-DD'), [1970, 2169]);
  }

  pickLeaseEnd() {
    const year = now().year();
    return this.#pickMonth('rent_date_end', today(), [year, year + 49]);
  }

  async #pickMonth(field: 'rent_date_start' | 'rent_date_end', defaultDate: string, years: [number, number]) {
    const month = await ignoreFailure(
      ifSameVenue(yearMonthPicker.pickerWith(this.data[field] || defaultDate, years)),
    );
    if (month) this.setAttr(field)([...month, '02'].join('-'));
  }

  /**
   * Asks for confirmation, then submits the description together with the first page of the venue's
   * application form.
   */
  async save() {
    const { stadium } = rootStore;
    const confirmOptions = {
      title: '是否提交设置？',
      contentText: '提交后不能修改',
      confirmText: '确认提交',
      cancelText: '返回核对',
    };
    await saveVenue(action, {
      before: async () => (await this.#catchUp()) && ifSameVenue(confirm(confirmOptions)),
      send: async (id) => {
        const { tags, ...fields } = this.toJson<DescriptionFields>(this.data);
        const saveRequest = papersService.postStadiumInfo(id, { ...this.#info, ...fields }, tags);
        await saving(this, this.#allFields, saveRequest);
        if (Number(stadium.info.id) === id) stadium.setCacheWithStadiumId(draftName, {});
      },
      savedFields: () => {
        const { tags, ...fields } = this.toJson<DescriptionFields>(this.data);
        return { detail: { ...stadium.info.detail, ...fields }, tags };
      },
      successText: '提交成功',
    });
  }

  async #catchUp() {
    const applicationRequest = applyService.getStadiumInfo({ stadium_id: Number(rootStore.stadium.info.id) });
    const [venue, { data }] = await ifSameScreen(Promise.all([reloadVenue(), applicationRequest]));
    if (isSubmitted(venue)) throw new Failure('场馆信息已提交，修改请联系客服');
    const { known, sent } = this;
    const basics = data?.stadium && { ...defaultInfo(), ...data.stadium, stadium_id: known.stadium_id };
    const now = { ...known, ...(basics && basicsOf(basics)), ...fieldsOf(venue) };
    const form = { known, sent, data: this.#allFields };
    if (!(await catchUp<AllFields>(form, now, names))) return false;
    Object.assign(this, { known: form.known, sent: undefined });
    this.#show(form.data);
    const failed = firstFailure(this.data, descriptionRules);
    if (failed) throw new Failure(failed.message);
    return true;
  }
}
