import { forUser } from 'kovan-state/scope';
import { get } from 'kovan-util/service';
import { computed, observableRef } from 'mobx';
import { emergencyService } from './emergencyService';
import { FirstLogin, type FirstLoginFields } from './firstLogin';

declare module 'kovan-state/rootStore' {
  interface Stores {
    stadiumManager: StadiumManagerStore;
  }
}

/** How far a manager's application has come. */
const applyStages = {
  UN_APPLY: 1,
  APPLYING: 2,
  CHECKED_UNSIGN: 3,
  SIGN_CHECKED_OFFLINE: 4,
  ONLINE: 5,
};

interface ManagerRecord extends Partial<FirstLoginFields> {
  id?: number;
  user_id?: number;
  stadium_user_id?: number;
  mobile?: string;
  stage?: number;
  sign_status?: number;
  qr_code?: string;
  [more: string]: unknown;
}

interface ManagerInfo {
  manager?: ManagerRecord | null;
  c_token?: string;
  latest_apply?: Record<string, unknown> | null;
  latest_sign_record?: Record<string, unknown> | null;
}

const getStadiumManagerInfo = get('stadium-manager/info', { retryTime: 3 }).gives<ManagerInfo | null>();

/** The signed-in person as a manager of venues; empty for everybody else. */
export class StadiumManagerStore extends FirstLogin<ManagerRecord> {
  readonly relations = ['父母', '夫妻', '子女', '朋友', '同事'];

  @observableRef accessor latest_apply: Record<string, unknown> = {};
  @observableRef accessor latest_sign_record: Record<string, unknown> = {};
  /** Signs the manager in on the players' side. */
  token = '';

  @computed get is_sign(): boolean {
    return Number(this.info.sign_status) > 0;
  }
  @computed get is_online(): boolean {
    return Number(this.info.stage) === applyStages.ONLINE;
  }
  /** A text that holds only until the venue is online. */
  timeBy(text: string): string {
    return this.is_online ? '' : text;
  }

  @computed get emergency_name_text(): string {
    return this.info.emergency_name || '姓名';
  }
  @computed get emergency_mobile_text(): string {
    return this.info.emergency_mobile || '手机号码';
  }
  @computed get relation_text(): string {
    const code = Number(this.info.emergency_relation) || 0;
    return code ? (this.relations[code - 1] ?? '') : '你们的关系';
  }

  askForInfo() {
    return forUser(getStadiumManagerInfo());
  }

  /** Answers whether the manager still has to name the venue. The record may have been `asked` for already. */
  async fetchStadiumManagerInfo(
    checkForm = true,
    asked?: ReturnType<StadiumManagerStore['askForInfo']>,
  ): Promise<boolean> {
    this.fill_visible = false;
    return this.baseFetch('fetchStadiumManager', async () => {
      const { data } = await (asked ?? this.askForInfo());
      const { manager, c_token = '', latest_apply, latest_sign_record } = data ?? {};
      this.setInfo(manager);
      this.token = c_token;
      this.latest_apply = latest_apply ?? {};
      this.latest_sign_record = latest_sign_record ?? {};
      this.setDataFromData();
      this.fill_visible = checkForm && !this.can_submit;
      this.checkApplyStatus();
      return this.fill_visible;
    });
  }

  /** How the players' side knows the manager; 0 for everybody else. A sign-in goes on without the record. */
  async getPlayerId(): Promise<number> {
    const isMissing = !Number(this.info.user_id) && this.rootStore.user.is_stadium_manager;
    if (isMissing) await this.fetchStadiumManagerInfo(false);
    return Number(this.info.user_id) || 0;
  }

  checkApplyStatus() {
    if (Number(this.info.stage) === applyStages.CHECKED_UNSIGN)
      this.rootStore.subAccount.openDialogOnlineApplyChecked();
  }

  setInfoAttr(name: keyof ManagerRecord) {
    return (value: unknown) => this.setInfo({ ...this.info, [name]: value });
  }

  saveEmergencyName(name: string) {
    return this.#save('emergency_name', name, emergencyService.postName, '更新成功');
  }

  /** In its grouped form, as it is shown. */
  saveEmergencyMobile(mobile: string) {
    return this.#save('emergency_mobile', mobile, emergencyService.postMobile, '更新成功');
  }

  saveEmergencyRelation(code: number) {
    return this.#save('emergency_relation', code, emergencyService.postRelation);
  }

  async #save<Value>(name: string, value: Value, send: (value: Value) => Promise<unknown>, done?: string) {
    await this.sendChange(name, {
      message: '正在保存中',
      send: () => send(value),
      done,
      reload: () => this.fetchStadiumManagerInfo(false),
    });
    this.setInfoAttr(name)(value);
  }

  override reset() {
    super.reset();
    this.setInfo();
    this.latest_apply = {};
    this.latest_sign_record = {};
    this.token = '';
  }
}
