import type { VenueRecord } from 'kovan-stadium/venue/types';
import { confirm, isChanging } from 'kovan-state/alerts';
import { FormBase } from 'kovan-state/FormBase';
import { yearMonthPicker } from 'kovan-state/picker/pickers';
import { rootStore } from 'kovan-state/rootStore';
import { inScope } from 'kovan-state/scope';
import { now, today } from 'kovan-util/clock';
import { formDay } from 'kovan-util/date';
import { quietly } from 'kovan-util/failure';
import { reaction, runInAction, toJS } from 'mobx';
import type { StadiumInfo } from '@/stores/apply/StadiumInfoModel';
import { papersService } from '@/stores/venue/papersService';
import { changeVenue } from '../manage/changeVenue';
import type { DescriptionFields } from './descriptionRules';

const draftName = 'StadiumManageStadiumInfoPageCache';
const saving = 'venue.describe';

const textOf = (value: unknown) => String(value ?? '');
const measureOf = (value: unknown) => (Number(value) > 0 ? String(value) : '');

function fieldsOf({ ground_count, tags, detail }: VenueRecord): DescriptionFields {
  return {
    ground_count: Number(ground_count) || 0,
    stadium_size: measureOf(detail?.stadium_size),
    ground_min_height: measureOf(detail?.ground_min_height),
    ground_max_height: measureOf(detail?.ground_max_height),
    stadium_floor_desc: textOf(detail?.stadium_floor_desc),
    tags: (tags ?? []).map(Number),
    stadium_type: textOf(detail?.stadium_type) === '' ? '' : Number(detail?.stadium_type),
    rent_date_start: formDay(detail?.rent_date_start),
    rent_date_end: formDay(detail?.rent_date_end),
    members_count: textOf(detail?.members_count),
  };
}

interface Draft extends Partial<DescriptionFields> {
  /** What was typed over the application's first page. */
  info?: Partial<StadiumInfo>;
}

/** The description of the current venue while it is edited. What is typed stays on the device until it is saved. */
export class Description extends FormBase<DescriptionFields> {
  /** It was given once; only a WeChat venue may give it again. */
  readonly isLocked: boolean;
  #info: Draft['info'];

  /** Reads the venue anew: another manager may have described it meanwhile. */
  static async open() {
    const { stadium } = rootStore;
    const [venue, draft] = await Promise.all([
      stadium.fetchStadiumPureInfo(stadium.info.id, stadium.info),
      stadium.getCacheWithStadiumId<Draft | null>(draftName),
    ]);
    return new Description(venue, draft);
  }

  private constructor(venue: VenueRecord, kept: Draft | null) {
    const { info, ...draft } = kept ?? {};
    const stored = fieldsOf(venue);
    const isLocked = !rootStore.stadium.wechatStadiumId && stored.ground_max_height !== '';
    // In a locked form a draft would pass for what the platform has.
    super(isLocked ? stored : { ...stored, ...draft, ground_count: stored.ground_count });
    this.isLocked = isLocked;
    this.#info = info;
  }

  get isSaving() {
    return isChanging(saving);
  }

  override setAttr<Name extends keyof DescriptionFields>(name: Name) {
    return (value: DescriptionFields[Name]) => {
      super.setAttr(name)(value);
      this.#keep();
    };
  }

  #keep() {
    rootStore.stadium.setCacheWithStadiumId(draftName, this.toJson({ ...this.data, info: this.#info }));
  }

  /** The draft has what is typed over the loaded application's first page too, until the answered function is called. */
  keepInfo(): () => void {
    const { data } = rootStore.applyController.stadiumInfoModel;
    const stored = toJS(data);
    if (this.isLocked) return () => {};
    runInAction(() => Object.assign(data, this.#info));
    const typed = () =>
      Object.entries(toJS(data)).filter(([name, value]) => value !== stored[name as keyof StadiumInfo]);
    return reaction(typed, (fields) => {
      this.#info = Object.fromEntries(fields);
      this.#keep();
    });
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

  /** Asks first, and sends the application's first page along. Answers whether it was saved. */
  async save(): Promise<boolean> {
    const { stadium, applyController } = rootStore;
    const question = confirm({
      title: '是否提交设置？',
      contentText: '提交后不能修改',
      confirmText: '确认提交',
      cancelText: '返回核对',
    });
    if (!(await inScope(question))) return false;

    const { tags, ...fields } = this.toJson<DescriptionFields>(this.data);
    const record = { ...applyController.stadiumInfoModel.data, ...fields };
    await changeVenue(saving, {
      async send(id) {
        await papersService.postStadiumInfo(id, record, tags);
        if (Number(stadium.info.id) === id) stadium.setCacheWithStadiumId(draftName, {});
      },
      saved: { detail: { ...stadium.info.detail, ...fields }, tags },
      done: '提交成功',
    });
    return true;
  }
}
