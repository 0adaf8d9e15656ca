import { confirm } from 'kovan-state/alerts';
import { Base } from 'kovan-state/Base';
import { inScope } from 'kovan-state/scope';
import { quietly } from 'kovan-util/failure';
import { observable, runInAction } from 'mobx';
import { ofVenue } from '../ofVenue';
import {
  blankRule,
  blankSetting,
  type EditedSetting,
  faultOf,
  type RechargeRule,
  readSetting,
  writeSetting,
} from './cardSetting';
import { vipSettingService } from './vipSettingService';

declare module 'kovan-state/rootStore' {
  interface Stores {
    stadiumVipSetting: StadiumVipSettingStore;
  }
}

/** Whether the venue sells membership cards, and which. */
export class StadiumVipSettingStore extends Base {
  @observable accessor data = blankSetting();
  /** `data` as the server has it; nothing until this venue's has come. */
  #kept: string | undefined;
  #turn = 0;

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
    return this.fetchWith('save', { message: '正在保存中', callback: () => this.#save() });
  }

  async #save() {
    const setting = { ...writeSetting(this.data), ...ofVenue(this.rootStore.stadium.info.id) };
    const saved = JSON.stringify(this.data);
    await inScope(vipSettingService.postStadiumVipSetting(setting)).catch(this.rejectWith);
    this.#kept = saved;
    // Where it fails, the screen shows what was saved all the same.
    await quietly(this.fetchInfo());
    this.toastSuccess('设置成功');
  }

  reset() {
    this.data = blankSetting();
    this.#kept = undefined;
  }

  resetVenue() {
    this.reset();
  }
}
