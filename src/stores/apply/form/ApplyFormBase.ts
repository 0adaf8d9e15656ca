import { inScope } from 'kovan-state/scope';
import { quietly } from 'kovan-util/failure';
import { loadRegions } from 'kovan-util/regionLazy';
import { ApplicationTexts } from './ApplicationTexts';
import { type Application, blankApplication, blankPrice, type PriceRow, pairs } from './application';
import { formService, type StoredApplication } from './formService';
import { APPLY_SUBMIT_GROUPS, faultOf, type Group } from './rules';
import { fieldKinds, type Kind, whenLeft, whileTyping } from './typing';
import { fromServer, listTexts, toServer } from './wire';

export type Field = keyof Application;

function toggle<Value>(list: Value[], value: Value) {
  const at = list.indexOf(value);
  if (at < 0) list.push(value);
  else list.splice(at, 1);
}

/** What stands in a pair too is written there as well. */
function write(form: Application, fields: Partial<Application>) {
  Object.assign(form, fields);
  for (const [pair, singles] of Object.entries(pairs))
    for (const [at, single] of singles.entries())
      if (single in fields) form[pair as keyof typeof pairs][at] = fields[single] as string;
}

/** An application, and the copy of it that is edited. */
export class ApplyFormBase extends ApplicationTexts {
  protected readonly kinds: Readonly<Record<string, Kind>> = fieldKinds;
  protected afterEdit?(field: Field): void;

  setData(record: Partial<Application>) {
    this.data = { ...blankApplication(), ...this.toJson(record) };
    this.cloneData();
  }
  reset() {
    this.setData({});
  }
  cloneData() {
    this.temp_data = this.toJson(this.data);
  }
  /** Writes fields into both copies. */
  syncData(fields: Partial<Application>) {
    for (const form of [this.data, this.temp_data]) write(form, this.toJson(fields));
  }

  /**
   * Answers what an input calls with its value. The kind is a cell of the price in row `index`, "checkbox" for
   * one of several options, or any other word for an entry of a pair.
   */
  setAttr(field: Field, kind = '', index = 0): (value: any) => void {
    const single = kind && pairs[field as keyof typeof pairs]?.[index];
    const edited = single || field;
    return (value) => {
      if (kind in blankPrice()) this.temp_data.priceList[index]![kind as keyof PriceRow] = value;
      else if (kind === 'checkbox') toggle(this.temp_data[field] as unknown[], value);
      else this.#type(edited, value);
      this.afterEdit?.(edited);
    };
  }

  /** The text shows at once and is put in order a moment later: an input doesn't see what changes in between. */
  #type(field: Field, value: any) {
    const former = this.temp_data[field];
    this.#put(field, value);
    const format = whileTyping[this.kinds[field]!];
    if (!format || value === '') return;
    setTimeout(() => {
      if (this.temp_data[field] !== value) return;
      const ordered = format(String(value));
      this.#put(field, ordered === '' ? former : ordered);
    });
  }

  #put(field: Field, value: unknown) {
    write(this.temp_data, { [field]: value });
  }

  onBlur(field: Field) {
    return () => {
      const format = whenLeft[this.kinds[field]!];
      const text = this.temp_data[field];
      if (format && text !== '') this.#put(field, format(String(text)));
    };
  }

  toggleIgnore(field: 'has_train' | 'ignore_idcard' | 'ignore_business' | 'ignore_stadium') {
    return () => {
      const isSet = Number(this.temp_data[field]) > 0;
      Object.assign(this.temp_data, { [field]: field === 'has_train' ? Number(!isSet) : !isSet });
    };
  }
  toggleTag(id: number) {
    return () => toggle(this.temp_data.tag_ids, id);
  }
  addPriceInfo() {
    this.temp_data.priceList.push(blankPrice());
  }
  removePriceItem(index: number) {
    return () => void this.temp_data.priceList.splice(index, 1);
  }
  /** Nothing is added when no picture was chosen; a failed upload has told it. */
  async uploadStadiumMedia() {
    const path = await quietly(inScope(this.rootStore.file.upload()));
    if (path) this.temp_data.stadiumMediaList.push(path);
  }
  removeStadiumMedia(index: number) {
    return () => void this.temp_data.stadiumMediaList.splice(index, 1);
  }

  /** Keeps what was edited, and closes its page, once that part of the form is in order. */
  save(group?: Group) {
    return async () => {
      const fault = group && faultOf(this.temp_data, [group]);
      if (fault) return this.rejectWith(fault);
      this.data = this.toJson({ ...this.temp_data, ...listTexts(this.temp_data) });
      this.rootStore.nav.goBack();
    };
  }

  /** Sends the whole application, a new one or a changed one. */
  submit(): Promise<unknown> {
    const fault = faultOf(this.temp_data, APPLY_SUBMIT_GROUPS);
    if (fault) return this.rejectWith(fault);
    const { geo, stadiumManager } = this.rootStore;
    const form = this.temp_data;
    const { postStadiumEnterApplyAdd, postStadiumEnterApplyUpdate } = formService;
    const isStored = Number(form.id) > 0;
    const post = isStored ? postStadiumEnterApplyUpdate : postStadiumEnterApplyAdd;
    return this.sendChange('submit', {
      // Whoever applies is at the venue.
      before: async () => {
        if (form.longitude || form.latitude) return;
        await geo.locate(true);
        Object.assign(form, { longitude: geo.lng, latitude: geo.lat });
      },
      send: async () => {
        await post(toServer(this.toJson(form)));
        // Until its id is known, a second tap would add it again.
        await quietly(this.fetchInfo());
      },
      done: '提交成功',
      reload: () => stadiumManager.fetchStadiumManagerInfo(false),
      once: isStored ? undefined : { of: 'application form', act: '提交', records: '申请资料' },
    });
  }

  async fetchInfo(): Promise<void> {
    const asked = Promise.all([this.readStored(), loadRegions()]);
    const [{ data }] = await inScope(asked);
    const stored = await inScope(this.complete(data));
    if (!stored) return this.reject();
    this.setData(fromServer(stored));
  }

  protected readStored(): Promise<{ data: StoredApplication | null }> {
    return formService.getStadiumEnterApplyInfo();
  }

  /** Nothing where there is no application. */
  protected async complete(stored: StoredApplication | null): Promise<StoredApplication | null> {
    return stored;
  }

  resetUser() {
    this.reset();
  }
}
