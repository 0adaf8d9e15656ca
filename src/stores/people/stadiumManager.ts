import { ifSameUser } from 'kovan-state/scope';
import { get } from 'kovan-util/service';
import { computed, observableRef } from 'mobx';
import { emergencyService } from './emergencyService';
import { type FirstLoginFields, FirstLoginForm } from './firstLogin';

declare module 'kovan-state/rootStore' {
  interface Stores {
    stadiumManager: StadiumManagerStore;
  }
}

/** Stages of a manager's application to join the platform. */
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

const getStadiumManagerInfo = get('stadium-manager/info', { retryTime: 3 }).returns<ManagerInfo | null>();

/** The signed-in user's record as a venue manager. Empty for other users. */
export class StadiumManagerStore extends FirstLoginForm<ManagerRecord> {
  readonly relations = ['父母', '夫妻', '子女', '朋友', '同事'];

  @observableRef accessor latest_apply: Record<string, unknown> = {};
  @observableRef accessor latest_sign_record: Record<string, unknown> = {};
  /** The manager's token for the players' chat. */
  token = '';

  @computed get is_sign(): boolean {
    return Number(this.info.sign_status) > 0;
  }
  @computed get is_online(): boolean {
    return Number(this.info.stage) === applyStages.ONLINE;
  }
  /** Returns `text`, or '' once the venue is online. */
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

  requestInfo() {
    return ifSameUser(getStadiumManagerInfo());
  }

  /**
   * Loads the manager's record. Resolves to true if the manager still has to enter the venue's name and phone
   * number; always resolves to false if `checkForm` is false. To reuse a request for the record that is
   * already in progress, pass it as `request`.
   */
  async fetchStadiumManagerInfo(
    checkForm = true,
    request?: ReturnType<StadiumManagerStore['requestInfo']>,
  ): Promise<boolean> {
    this.fill_visible = false;
    return this.baseFetch('fetchStadiumManager', async () => {
      const { data } = await (request ?? this.requestInfo());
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

  /**
   * Resolves to the manager's id as a player, or to 0 for other users. Loads the manager's record first if it
   * is missing, because a sign-in can succeed without it.
   */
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

  /** Saves the emergency contact's phone number as the screen shows it, with spaces: 138 1234 5678. */
  saveEmergencyMobile(mobile: string) {
    return this.#save('emergency_mobile', mobile, emergencyService.postMobile, '更新成功');
  }

  saveEmergencyRelation(code: number) {
    return this.#save('emergency_relation', code, emergencyService.postRelation);
  }

  async #save<Value>(
    name: string,
    value: Value,
    send: (value: Value) => Promise<unknown>,
    successText?: string,
  ) {
    await this.sendChange(name, {
      message: '正在保存中',
      send: () => send(value),
      successText,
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
