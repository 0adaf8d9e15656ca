import { FormBase } from 'kovan-state/FormBase';
import { ifSameUser } from 'kovan-state/scope';
import { markHandled } from 'kovan-util/failure';
import { ifUnchanged } from 'kovan-util/ifUnchanged';
import { filter, isLandTel, isMobile, lanTelFilter, telOrMobileFormat } from 'kovan-util/phone';
import { get } from 'kovan-util/service';
import { firstFailure, type Rule } from 'kovan-util/validate';
import { observable, runInAction } from 'mobx';
import { applicationService } from '../accounts/applicationService';

const blank = {
  stadium_name: '',
  stadium_phone: '',
  /** Whether the servers have found a venue with this phone number. If so, its name has been filled in. */
  stadium_exists: false,
  emergency_name: '',
  emergency_mobile: '',
  /** 1-based index into `relations`; 0 if not set. */
  emergency_relation: 0,
};

export type FirstLoginFields = typeof blank;

const rules: Rule<FirstLoginFields>[] = [
  { field: 'stadium_phone', test: 'required', message: '请输入订场电话' },
  { field: 'stadium_phone', test: 'telOrMobile', message: '请输入正确格式的订场电话' },
  { field: 'stadium_name', test: 'required', message: '请输入场馆名称' },
];

const getStadiumInfoByPhone = get('stadium/find-by-phone', (phone: string[]) => ({ phone })).returns<{
  name?: string;
  phone?: string;
} | null>();

const typingPause = 600;

/**
 * Returns the typed phone number in each format in which the servers may have stored it. Returns an empty
 * list while the number is incomplete.
 */
function storedFormatsOf(typed: string): string[] {
  if (isMobile(typed)) return [filter(typed)];
  return isLandTel(typed) ? [lanTelFilter(typed), filter(typed)] : [];
}

/**
 * Form in which a new manager enters the venue's name and its phone number for bookings. If the servers find
 * a venue with that number, its name is filled in.
 */
export class FirstLoginForm<Info extends Partial<FirstLoginFields>> extends FormBase<FirstLoginFields, Info> {
  @observable accessor fill_visible = false;
  #lookup: ReturnType<typeof setTimeout> | undefined;
  #foundName: string | undefined;

  constructor() {
    super(blank);
  }

  override get mustFillData(): (keyof FirstLoginFields)[] {
    return ['stadium_name', 'stadium_phone'];
  }

  showFill() {
    this.fill_visible = true;
  }

  hideFill() {
    this.fill_visible = false;
  }

  setDataFromData() {
    const entries = Object.entries(blank).map(([name, none]) => [
      name,
      this.info[name as keyof Info] ?? none,
    ]);
    this.data = Object.fromEntries(entries);
  }

  setDataAttr<Name extends keyof FirstLoginFields>(name: Name) {
    return this.setAttr(name);
  }

  setDataMobileAttr(name: 'stadium_phone') {
    return (typed: string) => {
      this.setAttr(name)(typed);
      clearTimeout(this.#lookup);
      this.#lookup = setTimeout(() => runInAction(() => this.#applyPhone(typed)));
    };
  }

  #applyPhone(typed: string) {
    this.data.stadium_phone = telOrMobileFormat(typed);
    this.#forgetVenue();
    const candidates = storedFormatsOf(typed);
    if (candidates.length) this.fetchStadiumInfoByMobileWithDelay(candidates);
    if (!filter(typed)) this.data.stadium_name = '';
  }

  /** Clears the values filled in by the last lookup, but keeps a name typed by the manager. */
  #forgetVenue() {
    if (this.data.stadium_name === this.#foundName) this.data.stadium_name = '';
    this.data.stadium_exists = false;
    this.#foundName = undefined;
  }

  onBlur(name: 'stadium_name' | 'emergency_name') {
    return () => this.setAttr(name)(this.data[name].replace(/[^\u4e00-\u9fa5\da-z]/gi, ''));
  }

  fetchStadiumInfoByMobileWithDelay(candidates: string[]) {
    clearTimeout(this.#lookup);
    this.#lookup = setTimeout(() => markHandled(this.fetchStadiumInfoByMobile(candidates)), typingPause);
  }

  /**
   * Looks up the venue by its phone number. If the number changes in the meantime, the result is dropped; the
   * next lookup doesn't wait for it.
   */
  async fetchStadiumInfoByMobile(candidates: string[]) {
    const request = ifUnchanged(
      () => filter(this.data.stadium_phone),
      ifSameUser(getStadiumInfoByPhone(candidates)),
    );
    const { data: venue } = await request.catch((failure) => {
      if (!failure.stale) this.#forgetVenue();
      throw failure;
    });
    if (!venue?.name) return this.#forgetVenue();
    const numbers = (venue.phone ?? '').replace(/\s/g, '').split(/[;；]/);
    const stadium_phone =
      numbers.find((one) => candidates.some((candidate) => one.includes(candidate))) ?? candidates[0];
    this.#foundName = venue.name;
    this.data = { ...this.data, stadium_phone, stadium_name: venue.name, stadium_exists: true };
  }

  async firstLoginSubmit() {
    const form = { ...this.data, stadium_phone: filter(this.data.stadium_phone) };
    const fault = firstFailure(form, rules);
    if (fault) return this.rejectWith(fault.message);
    const { user, nav } = this.rootStore;
    await this.sendChange('firstLoginSubmit', {
      message: '正在处理中',
      send: () => applicationService.postApplyStadiumManager(form),
    });
    await user.fetchInfo().catch(this.rejectWith);
    this.hideFill();
    nav.replace('HomeTab');
  }

  override reset() {
    super.reset();
    clearTimeout(this.#lookup);
    this.#foundName = undefined;
    this.hideFill();
  }
}
