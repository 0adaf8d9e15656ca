import { confirm } from 'kovan-state/alerts';
import { Base } from 'kovan-state/Base';
import type { Change } from 'kovan-state/change';
import { currentScope, inScope } from 'kovan-state/scope';
import { Failure } from 'kovan-util/failure';
import { observable, observableRef, runInAction } from 'mobx';
import { StadiumMoneyManagementAgreement, StadiumUserAgreement } from '../agreements/venue';
import { ofVenue } from '../ofVenue';
import type { CardKind, DisableTime } from './cardKind';
import type { CardRequest, RightsRequest } from './cardRequests';
import {
  blankRule,
  blankSetting,
  type EditedSetting,
  faultOf,
  parseKinds,
  type RechargeRule,
  readSetting,
  writeSetting,
} from './cardSetting';
import { afterMemberChange } from './changes';
import { vipSettingService } from './vipSettingService';

declare module 'kovan-state/rootStore' {
  interface Stores {
    stadiumVipSetting: StadiumVipSettingStore;
  }
}

/** Either covers the money on members' cards. */
const agreements = [StadiumMoneyManagementAgreement, StadiumUserAgreement];

/** Whether the venue sells membership cards, and which. */
export class StadiumVipSettingStore extends Base {
  @observable accessor data = blankSetting();
  /** `data` as the server has it; nothing until this venue's has come. */
  #kept: string | undefined;
  #turn = 0;

  /** The kinds of card, the newest first; nothing until this venue's have come. */
  @observableRef accessor rechargeRules: CardKind[] | undefined;
  /** 1: the venue has membership cards switched on. */
  @observable accessor status = 0;
  /** Why the last load of these two failed. */
  @observableRef accessor cardsFailure: Failure | undefined;
  #cardsTurn = 0;

  get enable(): boolean {
    return Boolean(this.data.status);
  }

  get isChanged(): boolean {
    return this.#kept !== undefined && this.#kept !== JSON.stringify(this.data);
  }

  /** A failure is the caller's to show. */
  async fetchInfo(): Promise<EditedSetting> {
    const turn = ++this.#turn;
    const { data } = await inScope(vipSettingService.getStadiumVipSetting(this.rootStore.stadium.info.id));
    const setting = readSetting(data);
    if (turn === this.#turn)
      runInAction(() => {
        this.data = setting;
        this.#kept = JSON.stringify(this.data);
      });
    return setting;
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

  submit(): Promise<void> {
    // A save replaces all rules of the venue.
    if (this.#kept === undefined) return this.rejectWith('会员卡设置尚未加载');
    const fault = faultOf(this.data);
    if (fault) return this.rejectWith(fault.message);
    const { data } = this;
    const saved = JSON.stringify(data);
    const setting = { ...writeSetting(data), ...ofVenue(this.rootStore.stadium.info.id) };
    return this.sendChange('save', {
      message: '正在保存中',
      send: async () => {
        await vipSettingService.postStadiumVipSetting(setting);
        if (data === this.data) this.#kept = saved;
      },
      done: '设置成功',
      // What isn't saved yet stays as it was typed.
      reload: () => this.isChanged || this.fetchInfo(),
    });
  }

  /** A failure is told, and kept in `cardsFailure`. */
  async fetchCards() {
    const turn = ++this.#cardsTurn;
    this.cardsFailure = undefined;
    try {
      const { data } = await inScope(vipSettingService.getStadiumVipSetting(currentScope().venue));
      const kinds = parseKinds(data?.recharge_rules).reverse();
      if (turn !== this.#cardsTurn) return;
      runInAction(() => {
        this.status = Number(data?.status) || 0;
        this.rechargeRules = kinds;
      });
    } catch (cause) {
      const failure = Failure.from(cause);
      if (turn !== this.#cardsTurn || failure.stale) return;
      runInAction(() => (this.cardsFailure = failure));
      this.toast(failure.message, 'fail');
    }
  }

  /** One request at a time under that name; the kinds are read again after it. */
  #send<Reply>(
    name: string,
    request: (venue: number) => Promise<Reply>,
    more?: Pick<Change<Reply>, 'done' | 'once'>,
  ): Promise<Reply> {
    const { venue } = currentScope();
    return this.sendChange(name, { send: () => request(venue), reload: this.fetchCards, ...more });
  }

  async postChangeStatus() {
    const status = this.status ? 0 : 1;
    await this.#send('status', (stadium_id) => vipSettingService.postChangeStatus({ stadium_id, status }));
    runInAction(() => (this.status = status));
  }

  /** Answers the number of the new kind. */
  postAddVipCard(kind: CardRequest): Promise<number> {
    const isSame = (other: CardKind) =>
      (['card_name', 'card_type', 'face_value', 'sale_price'] as const).every(
        (name) => String(other[name] || 0) === String(kind[name] || 0),
      );
    // They are numbered anew whenever one goes.
    const count = async () => {
      await this.fetchCards();
      if (this.cardsFailure) throw this.cardsFailure;
      return this.rechargeRules!.length;
    };
    const found = async (earlier: number | undefined) => {
      if (!((await count()) > earlier!)) return undefined;
      return this.rechargeRules?.find((other) => other.status === 'unpublished' && isSame(other))?.valid_sn;
    };
    return this.#send(
      'kind',
      async (stadium_id) => (await vipSettingService.postAddVipCard({ ...kind, stadium_id })).data,
      {
        done: '保存成功',
        once: { of: 'card kind', act: '新增', records: '会员卡列表', earlier: count, found },
      },
    );
  }

  async postEditVipCard(kind: CardRequest) {
    await this.#send('kind', (stadium_id) => vipSettingService.postEditVipCard({ ...kind, stadium_id }));
  }

  async postOnVipCard(valid_sn: number) {
    await this.#send('sale', (venue) => vipSettingService.postOnVipCard(venue, valid_sn), {
      done: '上架成功',
    });
  }

  async postOffVipCard(valid_sn: number) {
    await this.#send('sale', (venue) => vipSettingService.postOffVipCard(venue, valid_sn), {
      done: '停止销售成功',
    });
  }

  /** Asks first; answers whether the kind is gone. */
  async postDelVipCard(valid_sn: number): Promise<boolean> {
    if (!(await confirm({ title: '确认删除此会员卡？', danger: true }))) return false;
    await this.#send('kind', (venue) => vipSettingService.postDeleteVipCard(venue, valid_sn), {
      done: '删除成功',
    });
    return true;
  }

  /** Changes the rights of a card that is held. */
  async postEditVipCardDate(rights: Partial<RightsRequest & { stadium_id: number }>) {
    const { venue: stadium_id } = currentScope();
    await this.sendChange('rights', {
      send: () => vipSettingService.postEditVipCardDate({ stadium_id, ...rights }),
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
    this.#kept = undefined;
    this.rechargeRules = undefined;
    this.status = 0;
    this.cardsFailure = undefined;
  }

  resetVenue() {
    this.reset();
  }
}
