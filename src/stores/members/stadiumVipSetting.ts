import { confirm } from 'kovan-state/alerts';
import { Base } from 'kovan-state/Base';
import { catchUp, isEdited, type Saved, saving } from 'kovan-state/catchUp';
import type { Change } from 'kovan-state/change';
import { addedTo } from 'kovan-state/doubts';
import { currentScope, inScope, whileHere } from 'kovan-state/scope';
import { Failure, quietly } from 'kovan-util/failure';
import { compareStructural, observable, observableRef, runInAction, toJS } from 'mobx';
import { StadiumMoneyManagementAgreement, StadiumUserAgreement } from '../agreements/venue';
import { ofVenue } from '../ofVenue';
import { formOf } from './cardForms';
import type { DisableTime } from './cardKind';
import type { RightsRequest } from './cardRequests';
import {
  blankRule,
  blankSetting,
  clashNames,
  type EditedSetting,
  faultOf,
  parseKinds,
  type RechargeRule,
  readSetting,
  settingOfVersion,
  versionOfSetting,
  writeSetting,
} from './cardSetting';
import { afterMemberChange } from './changes';
import { type KnownKind, recognised } from './sameKinds';
import type { VipCardRule } from './VipCardRule';
import { vipSettingService } from './vipSettingService';

declare module 'kovan-state/rootStore' {
  interface Stores {
    stadiumVipSetting: StadiumVipSettingStore;
  }
}

/** Either covers the money on members' cards. */
const agreements = [StadiumMoneyManagementAgreement, StadiumUserAgreement];

const changedText = '该会员卡刚刚有改动，请核对后再操作';

/** Finds a kind in the list as it is by now. */
type IsIt = (now: KnownKind) => boolean;

/** What a kind is and costs, as a list shows it. */
function termsOf(kind: KnownKind) {
  const { valid_sn: _, sale_count: __, ...terms } = formOf(kind);
  return terms;
}

/** The kind that was shown, if it still is what it was. */
const stillIs =
  (shown: KnownKind, isSame: IsIt = (now) => compareStructural(termsOf(shown), termsOf(now))): IsIt =>
  (now) =>
    now.id === shown.id && isSame(now);

/** Whether the venue sells membership cards, and which. */
export class StadiumVipSettingStore extends Base {
  @observable accessor data = blankSetting();
  /** `data` as the server has it; nothing until this venue's has come. */
  #read: Saved<EditedSetting> | undefined;
  #turn = 0;

  /** The kinds of card, the newest first; nothing until this venue's have come. */
  @observableRef accessor rechargeRules: KnownKind[] | undefined;
  /** 1: the venue has membership cards switched on. */
  @observable accessor status = 0;
  /** Why the last load of these two failed. */
  @observableRef accessor cardsFailure: Failure | undefined;
  #cardsTurn = 0;

  get enable(): boolean {
    return Boolean(this.data.status);
  }

  get isChanged(): boolean {
    if (!this.#read) return false;
    return isEdited(this.#versions);
  }

  /** What was typed as it stands is no change. */
  get #versions() {
    const { known, sent = known } = this.#read!;
    return {
      known: versionOfSetting(known),
      sent: versionOfSetting(sent),
      data: versionOfSetting(toJS(this.data)),
    };
  }

  /** A failure is the caller's to show. */
  fetchInfo(): Promise<EditedSetting> {
    return this.#show(() => true);
  }

  async #show(isWanted: () => boolean) {
    const turn = ++this.#turn;
    const setting = await this.#readSetting();
    if (turn === this.#turn && isWanted()) {
      this.#read = { known: setting };
      this.data = setting;
    }
    return setting;
  }

  async #readSetting() {
    const { data } = await inScope(vipSettingService.getStadiumVipSetting(currentScope().venue));
    const versions = [this.#read?.sent, this.#read?.known].flatMap((one) =>
      one ? [one.recharge_rules] : [],
    );
    const idsOf = (rules: RechargeRule[]) => rules.map(({ id }) => id).join();
    for (const rules of versions) {
      const setting = readSetting(data, rules);
      if (idsOf(setting.recharge_rules) === idsOf(rules)) return setting;
    }
    // Others have changed them too: each is as it was, or as it was sent.
    return readSetting(data, versions.flat());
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
    // A save replaces all rules of the venue.
    if (!this.#read) return this.rejectWith('会员卡设置尚未加载');
    const fault = faultOf(this.data);
    if (fault) return this.rejectWith(fault.message);
    await this.sendChange('save', {
      message: '正在保存中',
      before: () => this.#catchUp(),
      send: () => {
        const data = toJS(this.data);
        const setting = { ...writeSetting(data), ...ofVenue(this.rootStore.stadium.info.id) };
        return saving(this.#read!, data, vipSettingService.postStadiumVipSetting(setting));
      },
      done: '设置成功',
      // What isn't saved yet stays as it was typed.
      reload: () => this.isChanged || this.#show(() => !this.isChanged),
    });
  }

  /** What wasn't touched here follows the rules as they are by now. */
  async #catchUp() {
    const now = await whileHere(this.#readSetting());
    const form = this.#versions;
    if (!(await catchUp(form, versionOfSetting(now), clashNames(form.data)))) return false;
    this.data = settingOfVersion(form.data);
    this.#read = { known: settingOfVersion(form.known) };
    const fault = faultOf(this.data);
    if (fault) throw new Failure(fault.message);
    return true;
  }

  /** A failure is told, and kept in `cardsFailure`. */
  async fetchCards() {
    this.cardsFailure = undefined;
    const turn = this.#cardsTurn + 1;
    try {
      await this.#readKinds();
    } catch (cause) {
      const failure = Failure.from(cause);
      if (turn !== this.#cardsTurn || failure.stale) return;
      runInAction(() => (this.cardsFailure = failure));
      this.toast(failure.message, 'fail');
    }
  }

  async #readKinds(): Promise<KnownKind[]> {
    const turn = ++this.#cardsTurn;
    const { data } = await inScope(vipSettingService.getStadiumVipSetting(currentScope().venue));
    // Their places tell apart those that are alike.
    const known = [...(this.rechargeRules ?? [])].reverse();
    const kinds = recognised(parseKinds(data?.recharge_rules), known).reverse();
    if (turn === this.#cardsTurn)
      runInAction(() => {
        this.status = Number(data?.status) || 0;
        this.rechargeRules = kinds;
      });
    return kinds;
  }

  /** One request at a time under that name; the kinds are read again after it. */
  #send<Reply>(
    name: string,
    request: (venue: number) => Promise<Reply>,
    more?: Pick<Change<Reply>, 'before' | 'done' | 'once'>,
  ): Promise<Reply> {
    const { venue } = currentScope();
    return this.sendChange(name, { send: () => request(venue), reload: this.fetchCards, ...more });
  }

  /** The kind by its present number: the one that it was shown with may be another's by now. */
  async #present(isIt: IsIt): Promise<KnownKind> {
    const kind = (await whileHere(this.#readKinds())).find(isIt);
    if (!kind) throw new Failure(changedText);
    return kind;
  }

  /** For a request that only names a kind. The manager has decided over it as it was shown to him. */
  async #sendNumber(
    name: string,
    isIt: IsIt,
    request: (venue: number, valid_sn: number) => Promise<unknown>,
    done: string,
  ) {
    let valid_sn = 0;
    const before = async () => {
      ({ valid_sn } = await this.fetchWith('present', () => this.#present(isIt)));
    };
    await this.#send(name, (venue) => request(venue, valid_sn), { before, done });
  }

  async postChangeStatus() {
    const status = this.status ? 0 : 1;
    await this.#send('status', (stadium_id) => vipSettingService.postChangeStatus({ stadium_id, status }));
    runInAction(() => (this.status = status));
  }

  /** Answers what puts the new kind on sale. */
  async postAddVipCard(card: VipCardRule): Promise<() => Promise<void>> {
    const kind = card.getPostParams;
    const isNew: IsIt = (other) =>
      other.status === 'unpublished' &&
      (['card_name', 'card_type', 'face_value', 'sale_price'] as const).every(
        (name) => String(other[name] || 0) === String(kind[name] || 0),
      );
    let number: number;
    const isNumbered: IsIt = ({ valid_sn }) => Number(valid_sn) === number;
    const added = await this.#send(
      'kind',
      async (stadium_id) => {
        const { data } = await card.saving(vipSettingService.postAddVipCard({ ...kind, stadium_id }));
        number = Number(data);
        const kinds = await quietly(this.#readKinds());
        return kinds?.find(isNumbered);
      },
      {
        done: '保存成功',
        once: {
          of: `card kind ${currentScope().venue}`,
          act: '新增',
          records: '会员卡列表',
          ...addedTo(async () => ({ data: await this.#readKinds() }), isNew),
        },
      },
    );
    // One that couldn't be read yet is looked for at the tap.
    return () => this.#putOnSale(added ? stillIs(added) : (now) => isNumbered(now) && isNew(now));
  }

  async postEditVipCard(card: VipCardRule) {
    await this.#send(
      'kind',
      (stadium_id) => card.saving(vipSettingService.postEditVipCard({ ...card.getPostParams, stadium_id })),
      { before: async () => card.follow(await this.#present(({ id }) => id === card.id)) },
    );
  }

  #putOnSale(isIt: IsIt) {
    return this.#sendNumber('sale', isIt, vipSettingService.postOnVipCard, '上架成功');
  }

  postOnVipCard(kind: KnownKind) {
    return this.#putOnSale(stillIs(kind));
  }

  postOffVipCard(kind: KnownKind) {
    return this.#sendNumber('sale', stillIs(kind), vipSettingService.postOffVipCard, '停止销售成功');
  }

  /** Asks first; answers whether the kind is gone. A form says itself what it `isShown`. */
  async postDelVipCard(kind: KnownKind, isShown?: IsIt): Promise<boolean> {
    if (!(await confirm({ title: '确认删除此会员卡？', danger: true }))) return false;
    await this.#sendNumber('kind', stillIs(kind, isShown), vipSettingService.postDeleteVipCard, '删除成功');
    return true;
  }

  /** Changes the rights of a card that is held. `saving` stands around the request. */
  async postEditVipCardDate(
    rights: Partial<RightsRequest & { stadium_id: number }>,
    saving: (sent: Promise<unknown>) => Promise<unknown>,
  ) {
    const { venue: stadium_id } = currentScope();
    await this.sendChange('rights', {
      send: () => saving(vipSettingService.postEditVipCardDate({ stadium_id, ...rights })),
      done: '保存成功',
      reload: afterMemberChange,
    });
  }

  /** While an AI venue is closed, a card that books for free can't be used either. */
  getDisableBusinessTimeArr({
    discount,
  }: {
    discount?: number | string | null;
  } = {}): DisableTime[] | undefined {
    const { stadium } = this.rootStore;
    const periods = stadium.disableBusinessTimeArr;
    return stadium.is_ai && String(discount) === '0' && periods.length ? periods : undefined;
  }

  /** Whether the sale of cards may be set up. */
  async getAgree(): Promise<boolean> {
    // A link may come before their records.
    await Promise.all(agreements.map((one) => one.needInfo()));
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
