import { ifSameVenue } from 'kovan-state/scope';
import { ignoreFailure } from 'kovan-util/failure';
import { loadRegions } from 'kovan-util/regionLazy';
import { ApplicationTexts } from './ApplicationTexts';
import { type Application, blankApplication, blankPrice, type PriceRow, pairedFields } from './application';
import { formService, type StoredApplication } from './formService';
import { APPLY_SUBMIT_GROUPS, faultOf, type Group } from './rules';
import { fieldKinds, formatOnBlur, formatWhileTyping, type Kind } from './typing';
import { fromServer, listTexts, toServer } from './wire';

export type Field = keyof Application;

function toggle<Value>(list: Value[], value: Value) {
  const at = list.indexOf(value);
  if (at < 0) list.push(value);
  else list.splice(at, 1);
}

/** Writes fields into a form, and also into the pairs that contain them: see `pairedFields`. */
function writeFields(form: Application, fields: Partial<Application>) {
  Object.assign(form, fields);
  for (const [pair, singles] of Object.entries(pairedFields))
    for (const [at, single] of singles.entries())
      if (single in fields) form[pair as keyof typeof pairedFields][at] = fields[single] as string;
}

/** Base class of the forms with which a venue applies to join the platform. */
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
  /** Writes fields into both copies of the application, `data` and `temp_data`. */
  syncData(fields: Partial<Application>) {
    for (const form of [this.data, this.temp_data]) writeFields(form, this.toJson(fields));
  }

  /**
   * Returns an input's change handler, which normally sets `field`. `kind` can select another target.
   *
   * If `kind` is the name of a price column, such as "week_from", the handler sets that column in row `index`
   * of the price list. If it is "checkbox", the handler adds the value to the list in `field`, or removes it.
   * Any other non-empty `kind` selects field number `index` of the two that `pairedFields` lists for `field`.
   */
  setAttr(field: Field, kind = '', index = 0): (value: any) => void {
    const single = kind && pairedFields[field as keyof typeof pairedFields]?.[index];
    const editedField = single || field;
    return (value) => {
      if (kind in blankPrice()) this.temp_data.priceList[index]![kind as keyof PriceRow] = value;
      else if (kind === 'checkbox') toggle(this.temp_data[field] as unknown[], value);
      else this.#type(editedField, value);
      this.afterEdit?.(editedField);
    };
  }

  /**
   * Shows the typed text at once and formats it a moment later: an input ignores a new value that is set
   * during its own change event.
   */
  #type(field: Field, value: any) {
    const previous = this.temp_data[field];
    this.#setField(field, value);
    const format = formatWhileTyping[this.kinds[field]!];
    if (!format || value === '') return;
    setTimeout(() => {
      if (this.temp_data[field] !== value) return;
      const ordered = format(String(value));
      this.#setField(field, ordered === '' ? previous : ordered);
    });
  }

  #setField(field: Field, value: unknown) {
    writeFields(this.temp_data, { [field]: value });
  }

  onBlur(field: Field) {
    return () => {
      const format = formatOnBlur[this.kinds[field]!];
      const text = this.temp_data[field];
      if (format && text !== '') this.#setField(field, format(String(text)));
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
  /**
   * Adds an uploaded picture. Does nothing if none was chosen or if the upload failed: a failed upload shows
   * its own message.
   */
  async uploadStadiumMedia() {
    const path = await ignoreFailure(ifSameVenue(this.rootStore.file.upload()));
    if (path) this.temp_data.stadiumMediaList.push(path);
  }
  removeStadiumMedia(index: number) {
    return () => void this.temp_data.stadiumMediaList.splice(index, 1);
  }

  /**
   * Returns a handler that checks the fields of `group`, copies the edits to `data` and closes the page. It
   * sends nothing to the servers: `submit` does that.
   */
  save(group?: Group) {
    return async () => {
      const fault = group && faultOf(this.temp_data, [group]);
      if (fault) return this.rejectWith(fault);
      this.data = this.toJson({ ...this.temp_data, ...listTexts(this.temp_data) });
      this.rootStore.nav.goBack();
    };
  }

  /** Sends the whole application, whether it is new or only changed. */
  submit(): Promise<unknown> {
    const fault = faultOf(this.temp_data, APPLY_SUBMIT_GROUPS);
    if (fault) return this.rejectWith(fault);
    const { geo, stadiumManager } = this.rootStore;
    const form = this.temp_data;
    const { postStadiumEnterApplyAdd, postStadiumEnterApplyUpdate } = formService;
    const isStored = Number(form.id) > 0;
    const post = isStored ? postStadiumEnterApplyUpdate : postStadiumEnterApplyAdd;
    return this.sendChange('submit', {
      // If the venue has no position yet, use the phone's: managers apply from their venue.
      before: async () => {
        if (form.longitude || form.latitude) return;
        await geo.locate(true);
        Object.assign(form, { longitude: geo.lng, latitude: geo.lat });
      },
      send: async () => {
        await post(toServer(this.toJson(form)));
        // Load the id of the new application: without it, a second tap would add the application again.
        await ignoreFailure(this.fetchInfo());
      },
      successText: '提交成功',
      reload: () => stadiumManager.fetchStadiumManagerInfo(false),
      repeatGuard: isStored ? undefined : { key: 'application form', action: '提交', shownIn: '申请资料' },
    });
  }

  async fetchInfo(): Promise<void> {
    const requests = Promise.all([this.loadStored(), loadRegions()]);
    const [{ data }] = await ifSameVenue(requests);
    const stored = await ifSameVenue(this.complete(data));
    if (!stored) return this.reject();
    this.setData(fromServer(stored));
  }

  protected loadStored(): Promise<{ data: StoredApplication | null }> {
    return formService.getStadiumEnterApplyInfo();
  }

  /**
   * Resolves to the stored application, or to `null` if there is none. Subclasses override this to add what
   * the stored application lacks.
   */
  protected async complete(stored: StoredApplication | null): Promise<StoredApplication | null> {
    return stored;
  }

  resetUser() {
    this.reset();
  }
}
