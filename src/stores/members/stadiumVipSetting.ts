import { confirm } from 'kovan-state/alerts';
import { Base } from 'kovan-state/Base';
import { catchUp, isEdited, type SavedRecord, saving } from 'kovan-state/catchUp';
import type { Change } from 'kovan-state/change';
import { newRowGuard } from 'kovan-state/repeatGuard';
import { currentScope, ifSameScreen, ifSameVenue } from 'kovan-state/scope';
import { Failure, ignoreFailure } from 'kovan-util/failure';
import { compareStructural, observable, observableRef, runInAction, toJS } from 'mobx';
import { StadiumMoneyManagementAgreement, StadiumUserAgreement } from '../agreements/venue';
import { venueParams } from '../venueParams';
import { formOf } from './cardForms';
import type { DisableTime } from './cardKind';
import type { RightsRequest } from './cardRequests';
import {
  blankRule,
  blankSetting,
  conflictLabels,
  type EditedSetting,
  fromComparableSetting,
  parseKinds,
  parseSetting,
  type RechargeRule,
  serialiseSetting,
  toComparableSetting,
  validateSetting,
} from './cardSetting';
import { afterMemberChange } from './changes';
import { assignIds, type KindWithId } from './sameKinds';
import type { VipCardRule } from './VipCardRule';
import { vipSettingService } from './vipSettingService';

declare module 'kovan-state/rootStore' {
  interface Stores {
    stadiumVipSetting: StadiumVipSettingStore;
  }
}

/** Agreements that cover the money on members' cards. The manager needs to have read only one of them. */
const agreements = [StadiumMoneyManagementAgreement, StadiumUserAgreement];

const changedText = '该会员卡刚刚有改动，请核对后再操作';

/** Returns whether `now`, a kind of card from the latest list, is the one that the manager means. */
type KindMatcher = (now: KindWithId) => boolean;

/**
 * Returns what must not have changed since the manager saw this kind of card: everything except its number
 * and how many were sold.
 */
function termsOf(kind: KindWithId) {
  const { valid_sn: _, sale_count: __, ...terms } = formOf(kind);
  return terms;
}

/**
 * Returns a matcher for a kind of card that the manager has seen. It only matches if `isSame` finds the kind
 * unchanged since then.
 */
const matchUnchanged =
  (
    shown: KindWithId,
    isSame: KindMatcher = (now) => compareStructural(termsOf(shown), termsOf(now)),
  ): KindMatcher =>
  (now) =>
    now.id === shown.id && isSame(now);

/** The venue's membership card settings: whether cards are sold, and which kinds. */
export class StadiumVipSettingStore extends Base {
  @observable accessor data = blankSetting();
  /** The servers' version of `data`; `undefined` until the current venue's setting has loaded. */
  #read: SavedRecord<EditedSetting> | undefined;
  #requestId = 0;

  /** Kinds of card, the newest first; `undefined` until those of the current venue have loaded. */
  @observableRef accessor rechargeRules: KindWithId[] | undefined;
  /** 1 if membership cards are enabled for the venue. */
  @observable accessor status = 0;
  /** The error of the last attempt to load `rechargeRules` and `status`, if it failed. */
  @observableRef accessor cardsFailure: Failure | undefined;
  #cardsRequestId = 0;

  get enable(): boolean {
    return Boolean(this.data.status);
  }

  get isChanged(): boolean {
    if (!this.#read) return false;
    return isEdited(this.#versions);
  }

  /**
   * The loaded, sent and edited versions of the setting. They are formatted for comparison, so that retyping
   * the same value isn't a change.
   */
  get #versions() {
    const { known, sent = known } = this.#read!;
    return {
      known: toComparableSetting(known),
      sent: toComparableSetting(sent),
      data: toComparableSetting(toJS(this.data)),
    };
  }

  /** Loads the setting into the form. The caller has to show errors. */
  fetchInfo(): Promise<EditedSetting> {
    return this.#show(() => true);
  }

  async #show(shouldApply: () => boolean) {
    const requestId = ++this.#requestId;
    const setting = await this.#fetchLatest();
    if (requestId === this.#requestId && shouldApply()) {
      this.#read = { known: setting };
      this.data = setting;
    }
    return setting;
  }

  async #fetchLatest() {
    const { data } = await ifSameVenue(vipSettingService.getStadiumVipSetting(currentScope().venue));
    const versions = [this.#read?.sent, this.#read?.known].flatMap((one) =>
      one ? [one.recharge_rules] : [],
    );
    const idsOf = (rules: RechargeRule[]) => rules.map(({ id }) => id).join();
    for (const rules of versions) {
      const setting = parseSetting(data, rules);
      if (idsOf(setting.recharge_rules) === idsOf(rules)) return setting;
    }
    // Somebody else has changed the kinds of card, too. Look for each kind in both versions: as it was loaded
    // and as it was sent.
    return parseSetting(data, versions.flat());
  }

  toggle() {
    this.data.status = this.enable ? 0 : 1;
  }

  editRule(at: number, change: Partial<RechargeRule>) {
    Object.assign(this.data.recharge_rules[at], change);
  }

  addRechargeRule() {
    this.data.recharge_rules.push(blankRule());
  }

  async removeRechargeRule(at: number) {
    if (await confirm({ title: '确定删除该会员卡类型？', danger: true }))
      runInAction(() => this.data.recharge_rules.splice(at, 1));
  }

  async submit(): Promise<void> {
    // Don't save before the setting has loaded, because saving replaces all the venue's kinds of card.
    if (!this.#read) return this.rejectWith('会员卡设置尚未加载');
    const fault = validateSetting(this.data);
    if (fault) return this.rejectWith(fault.message);
    await this.sendChange('save', {
      message: '正在保存中',
      before: () => this.#mergeLatest(),
      send: () => {
        const data = toJS(this.data);
        const setting = { ...serialiseSetting(data), ...venueParams(this.rootStore.stadium.info.id) };
        return saving(this.#read!, data, vipSettingService.postStadiumVipSetting(setting));
      },
      successText: '设置成功',
      // Don't overwrite unsaved changes, not even those made while the setting loads.
      reload: () => this.isChanged || this.#show(() => !this.isChanged),
    });
  }

  /**
   * Merges the latest setting into the form before a save. The manager's own changes are kept. Resolves to
   * false if the manager cancels.
   */
  async #mergeLatest() {
    const now = await ifSameScreen(this.#fetchLatest());
    const form = this.#versions;
    if (!(await catchUp(form, toComparableSetting(now), conflictLabels(form.data)))) return false;
    this.data = fromComparableSetting(form.data);
    this.#read = { known: fromComparableSetting(form.known) };
    const fault = validateSetting(this.data);
    if (fault) throw new Failure(fault.message);
    return true;
  }

  /** Loads the kinds of card. An error is shown and stored in `cardsFailure`. */
  async fetchCards() {
    this.cardsFailure = undefined;
    const expectedRequestId = this.#cardsRequestId + 1;
    try {
      await this.#loadKinds();
    } catch (cause) {
      const failure = Failure.from(cause);
      if (expectedRequestId !== this.#cardsRequestId || failure.stale) return;
      runInAction(() => (this.cardsFailure = failure));
      this.toast(failure.message, 'fail');
    }
  }

  async #loadKinds(): Promise<KindWithId[]> {
    const cardsRequestId = ++this.#cardsRequestId;
    const { data } = await ifSameVenue(vipSettingService.getStadiumVipSetting(currentScope().venue));
    // Put the known kinds back into the servers' order, oldest first: `assignIds` tells identical kinds apart
    // by their index.
    const known = [...(this.rechargeRules ?? [])].reverse();
    const kinds = assignIds(parseKinds(data?.recharge_rules), known).reverse();
    if (cardsRequestId === this.#cardsRequestId)
      runInAction(() => {
        this.status = Number(data?.status) || 0;
        this.rechargeRules = kinds;
      });
    return kinds;
  }

  /**
   * Sends a change and reloads the kinds of card afterwards. Only one change of each `name` runs at a time.
   */
  #send<Reply>(
    name: string,
    request: (venue: number) => Promise<Reply>,
    more?: Pick<Change<Reply>, 'before' | 'successText' | 'repeatGuard'>,
  ): Promise<Reply> {
    const { venue } = currentScope();
    return this.sendChange(name, { send: () => request(venue), reload: this.fetchCards, ...more });
  }

  /**
   * Reloads the kinds of card and returns the matching one with its current number, `valid_sn`. The number
   * that the screen has loaded may belong to another kind by now.
   */
  async #fetchKind(matches: KindMatcher): Promise<KindWithId> {
    const kind = (await ifSameScreen(this.#loadKinds())).find(matches);
    if (!kind) throw new Failure(changedText);
    return kind;
  }

  /**
   * Sends a request that identifies a kind of card only by its number. Looks up the current number first, and
   * fails if the kind has changed since the manager decided.
   */
  async #sendByNumber(
    name: string,
    matcher: KindMatcher,
    request: (venue: number, valid_sn: number) => Promise<unknown>,
    successText: string,
  ) {
    let valid_sn = 0;
    const before = async () => {
      ({ valid_sn } = await this.fetchWith('present', () => this.#fetchKind(matcher)));
    };
    await this.#send(name, (venue) => request(venue, valid_sn), { before, successText });
  }

  async postChangeStatus() {
    const status = this.status ? 0 : 1;
    await this.#send('status', (stadium_id) => vipSettingService.postChangeStatus({ stadium_id, status }));
    runInAction(() => (this.status = status));
  }

  /** Adds a kind of card. Resolves to a function that puts it on sale. */
  async postAddVipCard(card: VipCardRule): Promise<() => Promise<void>> {
    const kind = card.getPostParams;
    const isNew: KindMatcher = (other) =>
      other.status === 'unpublished' &&
      (['card_name', 'card_type', 'face_value', 'sale_price'] as const).every(
        (name) => String(other[name] || 0) === String(kind[name] || 0),
      );
    let number: number;
    const hasNumber: KindMatcher = ({ valid_sn }) => Number(valid_sn) === number;
    const added = await this.#send(
      'kind',
      async (stadium_id) => {
        const { data } = await card.saving(vipSettingService.postAddVipCard({ ...kind, stadium_id }));
        number = Number(data);
        const kinds = await ignoreFailure(this.#loadKinds());
        return kinds?.find(hasNumber);
      },
      {
        successText: '保存成功',
        repeatGuard: {
          key: `card kind ${currentScope().venue}`,
          action: '新增',
          shownIn: '会员卡列表',
          ...newRowGuard(async () => ({ data: await this.#loadKinds() }), isNew),
        },
      },
    );
    // If the new kind couldn't be loaded yet, the returned function looks for it when it is called.
    return () => this.#putOnSale(added ? matchUnchanged(added) : (now) => hasNumber(now) && isNew(now));
  }

  async postEditVipCard(card: VipCardRule) {
    await this.#send(
      'kind',
      (stadium_id) => card.saving(vipSettingService.postEditVipCard({ ...card.getPostParams, stadium_id })),
      { before: async () => card.mergeLatest(await this.#fetchKind(({ id }) => id === card.id)) },
    );
  }

  #putOnSale(kindMatcher: KindMatcher) {
    return this.#sendByNumber('sale', kindMatcher, vipSettingService.postOnVipCard, '上架成功');
  }

  postOnVipCard(kind: KindWithId) {
    return this.#putOnSale(matchUnchanged(kind));
  }

  postOffVipCard(kind: KindWithId) {
    return this.#sendByNumber('sale', matchUnchanged(kind), vipSettingService.postOffVipCard, '停止销售成功');
  }

  /**
   * Deletes a kind of card after a confirmation, unless it has changed since the manager saw it. A form
   * passes `isShown` to compare the kind with the version in the form. Resolves to false if the manager
   * cancels.
   */
  async postDelVipCard(kind: KindWithId, isShown?: KindMatcher): Promise<boolean> {
    if (!(await confirm({ title: '确认删除此会员卡？', danger: true }))) return false;
    await this.#sendByNumber(
      'kind',
      matchUnchanged(kind, isShown),
      vipSettingService.postDeleteVipCard,
      '删除成功',
    );
    return true;
  }

  /**
   * Changes the benefits of a member's card. `trackSave` wraps the request, so that the form knows whether
   * its values are saved.
   */
  async postEditVipCardDate(
    rights: Partial<RightsRequest & { stadium_id: number }>,
    trackSave: (sent: Promise<unknown>) => Promise<unknown>,
  ) {
    const { venue: stadium_id } = currentScope();
    await this.sendChange('rights', {
      send: () => trackSave(vipSettingService.postEditVipCardDate({ stadium_id, ...rights })),
      successText: '保存成功',
      reload: afterMemberChange,
    });
  }

  /**
   * Returns the periods in which the card can't be used because the venue is closed. They only exist for
   * cards with free bookings at AI venues.
   */
  getDisableBusinessTimeArr({
    discount,
  }: {
    discount?: number | string | null;
  } = {}): DisableTime[] | undefined {
    const { stadium } = this.rootStore;
    const periods = stadium.disableBusinessTimeArr;
    return stadium.is_ai && String(discount) === '0' && periods.length ? periods : undefined;
  }

  /** Resolves to true if the manager has read one of the agreements, and may therefore set up card sales. */
  async getAgree(): Promise<boolean> {
    // Load the agreements' records first: a link may have opened the page before they were loaded.
    await Promise.all(agreements.map((one) => one.ensureInfo()));
    return agreements.some((one) => one.isRead);
  }

  setAgree(agreed = false) {
    return this.rootStore.storage.set('StadiumUserAgreement', agreed);
  }

  reset() {
    this.data = blankSetting();
    this.#read = undefined;
    this.rechargeRules = undefined;
    this.status = 0;
    this.cardsFailure = undefined;
  }

  resetVenue() {
    this.reset();
  }
}
