import { FormBase } from 'kovan-state/FormBase';
import { currentScope } from 'kovan-state/scope';
import { firstFailure, type Rule } from 'kovan-util/validate';
import { type CoachRecord, coachFields, coachService } from './coachService';

declare module 'kovan-state/rootStore' {
  interface Stores {
    coach: CoachStore;
  }
}

const blankForm = {
  ...coachFields,
  id: 0,
  /** 0 while a coach is added. */
  coach_id: 0,
  confirm_password: '',
  member_type: undefined as number | undefined,
};

type CoachForm = typeof blankForm;

const rules: Rule<CoachForm>[] = [
  { field: 'member_type', test: (type) => type === undefined || type > 0, message: '请选择角色' },
  { field: 'name', test: 'required', message: '请填写姓名' },
  { field: 'mobile', test: 'required', message: '请填写电话' },
  { field: 'mobile', test: 'mobile', message: '手机号格式错误' },
  { field: 'password', test: (text, { coach_id }) => coach_id > 0 || text !== '', message: '请填写密码' },
  {
    field: 'password',
    test: (text, { coach_id }) => coach_id > 0 || text.length >= 6,
    message: '密码至少6位',
  },
  {
    field: 'confirm_password',
    test: (again, { password }) => again === password,
    message: '两次密码不一致',
  },
];

/** The signed-in person's coach record, and the form for coaches who cooperate with the venue. */
export class CoachStore extends FormBase<CoachForm, CoachRecord> {
  ref: { onHeaderRefresh(): unknown } | null = null;

  constructor() {
    super(blankForm);
  }

  /** The list of trainees that shows, so that others can have it loaded anew. */
  setRef(list: CoachStore['ref']) {
    this.ref = list;
  }

  refresh() {
    this.ref?.onHeaderRefresh();
  }

  setDataAttr<K extends keyof CoachForm>(name: K) {
    const set = this.setAttr(name);
    return (value: CoachForm[K]) => {
      set(value);
      return this;
    };
  }

  setData(record: Record<string, any>) {
    this.data = { ...this.data, ...record, name: record.nick_name, mobile: record.user_mobile };
  }

  resetData() {
    this.reset();
  }

  refreshWithTimeout() {
    this.rootStore.subAccount?.refreshWithTimeout();
  }

  validateData(form: CoachForm): string | undefined {
    return firstFailure(form, rules)?.message;
  }

  async saveData(send: (form: CoachForm) => Promise<{ data: unknown }>) {
    if (this.loading('saveData')) return this.reject('正在操作中...');
    const message = this.validateData(this.data);
    if (message) return this.rejectWith(message);
    return this.baseFetch('saveData', async () => {
      const { data } = await send({ ...this.data, stadium_id: currentScope().venue }).catch(this.rejectWith);
      this.resetData();
      return data;
    });
  }

  #leave() {
    this.refreshWithTimeout();
    this.getNavigation()?.goBack();
  }

  async addData() {
    await this.saveData(coachService.postSubAccountCooperateAdd);
    this.#leave();
  }

  async updateData() {
    await this.saveData(coachService.postSubAccountCooperateUpdate);
    this.#leave();
  }

  async deleteData() {
    if (!(await this.rootStore.alert.tapConfirmBase({ title: '确认删除该账号？' }))) return;
    return this.baseFetch('deleteData', async () => {
      const { data } = await coachService
        .postSubAccountCooperateDelete(this.data.coach_id, currentScope().venue)
        .catch(this.rejectWith);
      this.#leave();
      return data;
    });
  }

  /** Loads a coach into the form and opens it. */
  fetchInfo(id: number) {
    return this.fetchWith('fetchInfo', {
      message: '正在获取信息中',
      callback: async () => {
        const { data } = await coachService
          .getSubAccountCooperateInfo(id, currentScope().venue)
          .catch(this.rejectWith);
        const { coach_id = 0, cooperate_day = 0, trainee_limit = 0 } = data.relation ?? {};
        this.setData({ ...data.coach, coach_id, cooperate_day, trainee_limit });
        this.rootStore.nav.navigate('SubAccountCooperateEdit');
      },
    });
  }
}
