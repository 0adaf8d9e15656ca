import type { VenueRecord } from 'kovan-stadium/venue/types';
import { confirm, isChanging } from 'kovan-state/alerts';
import { catchUp, saving } from 'kovan-state/catchUp';
import { FormBase } from 'kovan-state/FormBase';
import { yearMonthPicker } from 'kovan-state/picker/pickers';
import { rootStore } from 'kovan-state/rootStore';
import { inScope, whileHere } from 'kovan-state/scope';
import { now, today } from 'kovan-util/clock';
import { Failure, quietly } from 'kovan-util/failure';
import { firstFailure } from 'kovan-util/validate';
import { broughtUp } from 'kovan-util/versions';
import { compareStructural, observableRef, reaction, runInAction } from 'mobx';
import { applyService } from '@/stores/apply/applyService';
import { usualInfo } from '@/stores/apply/StadiumInfoModel';
import { papersService } from '@/stores/venue/papersService';
import { changeVenue, readVenue } from '../manage/changeVenue';
import { loadApplication } from '../useApplication';
import { basicsOf, type Described, fieldsOf, names, noArea } from './described';
import { type DescriptionFields, descriptionRules } from './descriptionRules';

const draftName = 'StadiumManageStadiumInfoPageCache';
const action = 'venue.describe';

/** Whoever has described his venue once asks customer service for another description, but for a WeChat venue. */
const isGiven = (venue: VenueRecord) =>
  !rootStore.stadium.wechatStadiumId && fieldsOf(venue).ground_max_height !== '';

/** Only what was typed, and what stood there then. */
interface Draft {
  typed?: Partial<Described>;
  over?: Partial<Described>;
}

/** A draft of an earlier version doesn't say what it was typed over: it fills what is empty. */
function filling(draft: object, stored: Described): Partial<Described> {
  const isEmpty = (name: string) => name in stored && String(stored[name as keyof Described]) === '';
  return Object.fromEntries(Object.entries(draft).filter(([name]) => isEmpty(name)));
}

/** The description of the current venue while it is edited. What is typed stays on the device until it is saved. */
export class Description extends FormBase<DescriptionFields> {
  readonly isLocked: boolean;
  /** As the servers had it when it was typed over. */
  @observableRef accessor known: Described;
  sent: Described | undefined;
  /** The application's first page, which has fields of its own on the screen. */
  readonly #info = rootStore.applyController.stadiumInfoModel.data;

  /** Reads the venue and its application anew: another manager may have described it meanwhile. */
  static async open() {
    const [venue, draft] = await Promise.all([
      readVenue(),
      rootStore.stadium.getCacheWithStadiumId<Draft | null>(draftName),
      loadApplication(),
    ]);
    return new Description(venue, draft ?? {});
  }

  private constructor(venue: VenueRecord, draft: Draft) {
    super(fieldsOf(venue));
    const stored = this.#described;
    this.known = stored;
    this.isLocked = isGiven(venue);
    // In a locked form a draft would pass for what the platform has.
    if (this.isLocked) return;
    const { typed = filling(draft, stored), over } = draft;
    const known = { ...stored, ...over };
    // It may have been sent before the app ended.
    this.sent = { ...stored, ...typed };
    this.#show(broughtUp(known, this.sent, stored));
    // Each tag is taken for itself: those that were chosen now stand over the present ones.
    this.known = { ...known, tags: stored.tags };
  }

  /** Another page of the application has read it anew since: the form's fields are no longer these. */
  get isReplaced() {
    return this.#info !== rootStore.applyController.stadiumInfoModel.data;
  }

  get isSaving() {
    return isChanging(action);
  }

  get #described(): Described {
    return this.toJson({ ...basicsOf(this.#info), ...this.data });
  }

  #show({ area, ...fields }: Described) {
    runInAction(() => {
      Object.assign(this.#info, noArea, JSON.parse(area));
      for (const [name, value] of Object.entries(fields))
        Object.assign(name in this.data ? this.data : this.#info, { [name]: value });
    });
  }

  get #draft(): Draft {
    const { known } = this;
    const described = this.#described;
    const isTyped = (name: string) =>
      !compareStructural(described[name as keyof Described], known[name as keyof Described]);
    const typedOf = (record: Described) =>
      Object.fromEntries(Object.entries(record).filter(([name]) => isTyped(name)));
    return { typed: typedOf(described), over: typedOf(known) };
  }

  /** Until the answered function is called. */
  keepDraft(): () => void {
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

  async #pickMonth(field: 'rent_date_start' | 'rent_date_end', usual: string, years: [number, number]) {
    const month = await quietly(inScope(yearMonthPicker.pickerWith(this.data[field] || usual, years)));
    if (month) this.setAttr(field)([...month, '02'].join('-'));
  }

  /** Asks first, and sends the application's first page along. */
  async save() {
    const { stadium } = rootStore;
    const question = {
      title: '是否提交设置？',
      contentText: '提交后不能修改',
      confirmText: '确认提交',
      cancelText: '返回核对',
    };
    await changeVenue(action, {
      before: async () => (await this.#catchUp()) && inScope(confirm(question)),
      send: async (id) => {
        const { tags, ...fields } = this.toJson<DescriptionFields>(this.data);
        const answer = papersService.postStadiumInfo(id, { ...this.#info, ...fields }, tags);
        await saving(this, this.#described, answer);
        if (Number(stadium.info.id) === id) stadium.setCacheWithStadiumId(draftName, {});
      },
      saved: () => {
        const { tags, ...fields } = this.toJson<DescriptionFields>(this.data);
        return { detail: { ...stadium.info.detail, ...fields }, tags };
      },
      done: '提交成功',
    });
  }

  async #catchUp() {
    const asked = applyService.getStadiumInfo({ stadium_id: Number(rootStore.stadium.info.id) });
    const [venue, { data }] = await whileHere(Promise.all([readVenue(), asked]));
    if (isGiven(venue)) throw new Failure('场馆信息已提交，修改请联系客服');
    const { known, sent } = this;
    const basics = data?.stadium && { ...usualInfo(), ...data.stadium, stadium_id: known.stadium_id };
    const now = { ...known, ...(basics && basicsOf(basics)), ...fieldsOf(venue) };
    const form = { known, sent, data: this.#described };
    if (!(await catchUp<Described>(form, now, names))) return false;
    Object.assign(this, { known: form.known, sent: undefined });
    this.#show(form.data);
    const failed = firstFailure(this.data, descriptionRules);
    if (failed) throw new Failure(failed.message);
    return true;
  }
}
