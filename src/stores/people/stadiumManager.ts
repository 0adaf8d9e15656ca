import { Base } from 'kovan-state/Base';
import { forUser } from 'kovan-state/scope';
import { get } from 'kovan-util/service';
import { computed, observable, observableRef } from 'mobx';
import { emergencyService } from './emergencyService';

declare module 'kovan-state/rootStore' {
  interface Stores {
    stadiumManager: StadiumManagerStore;
  }
}

interface ManagerRecord {
  id?: number;
  user_id?: number;
  stadium_user_id?: number;
  mobile?: string;
  stage?: number;
  stadium_name?: string;
  stadium_phone?: string;
  emergency_name?: string;
  emergency_mobile?: string;
  /** 0 not set, else the place in `relations`, from 1. */
  emergency_relation?: number;
  qr_code?: string;
  [more: string]: unknown;
}

interface ManagerInfo {
  manager?: ManagerRecord | null;
  c_token?: string;
  latest_apply?: Record<string, unknown> | null;
  latest_sign_record?: Record<string, unknown> | null;
}

const getStadiumManagerInfo = get('stadium-manager/info').gives<ManagerInfo | null>();

/** The signed-in person as a manager of venues; empty for everybody else. */
export class StadiumManagerStore extends Base<ManagerRecord> {
  readonly relations = ['父母', '夫妻', '子女', '朋友', '同事'];

  /** A new manager is asked for the name and phone of the venue. */
  @observable accessor fill_visible = false;
  @observableRef accessor latest_apply: Record<string, unknown> = {};
  @observableRef accessor latest_sign_record: Record<string, unknown> = {};
  /** Signs the manager in on the players' side. */
  token = '';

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

  /** Answers whether the manager still has to name the venue. */
  async fetchStadiumManagerInfo(checkForm = true): Promise<boolean> {
    this.fill_visible = false;
    return this.baseFetch('fetchStadiumManager', async () => {
      const { data } = await forUser(getStadiumManagerInfo());
      const { manager, c_token = '', latest_apply, latest_sign_record } = data ?? {};
      this.setInfo(manager);
      this.token = c_token;
      this.latest_apply = latest_apply ?? {};
      this.latest_sign_record = latest_sign_record ?? {};
      this.fill_visible = checkForm && !(this.info.stadium_name && this.info.stadium_phone);
      return this.fill_visible;
    });
  }

  setInfoAttr(name: keyof ManagerRecord) {
    return (value: unknown) => this.setInfo({ ...this.info, [name]: value });
  }

  saveEmergencyName(name: string) {
    return this.#saveText('emergency_name', name, emergencyService.postName);
  }

  /** In its grouped form, as it is shown. */
  saveEmergencyMobile(mobile: string) {
    return this.#saveText('emergency_mobile', mobile, emergencyService.postMobile);
  }

  saveEmergencyRelation(code: number) {
    const callback = () => this.#save('emergency_relation', code, emergencyService.postRelation);
    return this.fetchWith('emergency_relation', { message: '正在保存中', callback });
  }

  #saveText(name: string, text: string, send: (text: string) => Promise<unknown>) {
    return this.fetchWith(name, {
      message: '正在保存中',
      callback: async () => {
        await this.#save(name, text, send);
        this.toastSuccess('更新成功');
      },
    });
  }

  async #save<Value>(name: string, value: Value, send: (value: Value) => Promise<unknown>) {
    await forUser(send(value)).catch(this.rejectWith);
    this.setInfoAttr(name)(value);
  }

  reset() {
    this.setInfo();
    this.fill_visible = false;
    this.latest_apply = {};
    this.latest_sign_record = {};
    this.token = '';
  }

  resetUser() {
    this.reset();
  }
}
