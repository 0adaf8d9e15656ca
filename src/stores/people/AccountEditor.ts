import { confirm } from 'kovan-state/alerts';
import { FormBase } from 'kovan-state/FormBase';
import { currentScope, ifSameVenue } from 'kovan-state/scope';
import { firstFailure, type Rule } from 'kovan-util/validate';

export interface AccountForm {
  stadium_id: number;
  member_type?: number;
  name: string;
  mobile: string;
  password: string;
  confirm_password: string;
}

export const accountRules = <Form extends AccountForm>(
  isNew: (form: Form) => boolean,
  ...passwordRules: Rule<Form>[]
): Rule<Form>[] => [
  { field: 'member_type', test: (type) => type === undefined || type > 0, message: '请选择角色' },
  { field: 'name', test: 'required', message: '请填写姓名' },
  { field: 'mobile', test: 'required', message: '请填写电话' },
  { field: 'mobile', test: 'mobile', message: '手机号格式错误' },
  { field: 'password', test: (text, form) => !isNew(form) || text !== '', message: '请填写密码' },
  ...passwordRules,
  { field: 'confirm_password', test: (again, { password }) => again === password, message: '两次密码不一致' },
];

type Send<Form> = (form: Form) => Promise<{ data: unknown }>;

/**
 * Base class of the forms for the password-protected accounts with which a venue's staff and coaches sign in.
 */
export abstract class AccountEditor<Form extends AccountForm, Info extends object = object> extends FormBase<
  Form,
  Info
> {
  protected abstract readonly rules: Rule<Form>[];
  protected abstract readonly requests: Record<'add' | 'update' | 'remove', Send<Form>>;
  /** Text of the loading toast. */
  protected readonly savingText?: string;
  ref: { onHeaderRefresh(): unknown } | null = null;

  /** Sets the list that `refresh` reloads. */
  setRef(list: this['ref']) {
    this.ref = list;
  }

  refresh() {
    this.ref?.onHeaderRefresh();
  }

  abstract refreshWithTimeout(): void;

  setDataAttr<K extends keyof Form>(name: K) {
    const set = this.setAttr(name);
    return (value: Form[K]) => {
      set(value);
      return this;
    };
  }

  resetData() {
    this.reset();
  }

  validateData(form: Form): string | undefined {
    return firstFailure(form, this.rules)?.message;
  }

  async saveData(send: Send<Form>) {
    if (this.loading('saveData')) return this.reject('正在操作中...');
    const message = this.validateData(this.data);
    if (message) return this.rejectWith(message);
    return this.#send('saveData', send, this.savingText);
  }

  async addData() {
    return this.#leave(await this.saveData(this.requests.add));
  }

  async updateData() {
    return this.#leave(await this.saveData(this.requests.update));
  }

  async deleteData() {
    if (!(await confirm({ title: '确认删除该账号？', danger: true }))) return;
    return this.#leave(await this.#send('deleteData', this.requests.remove));
  }

  /** Loads an account. Clears the form first: a password typed for one account must not change another's. */
  protected load<Data>(request: () => Promise<{ data: Data }>, show: (data: Data) => void) {
    const callback = async () => {
      this.resetData();
      const { data } = await ifSameVenue(request()).catch(this.rejectWith);
      show(data);
      return data;
    };
    return this.fetchWith('fetchInfo', { message: '正在获取信息中', callback });
  }

  async #send(name: string, send: Send<Form>, message?: string) {
    const form = { ...this.data, stadium_id: currentScope().venue };
    const { data } = await this.sendChange(name, {
      message,
      send: () => send(form),
      reload: this.refreshWithTimeout,
    });
    this.resetData();
    return data;
  }

  #leave(data: unknown) {
    this.rootStore.nav.goBack();
    return data;
  }

  resetVenue() {
    this.resetData();
  }

  override resetUser() {
    super.resetUser();
    this.setInfo();
    this.ref = null;
  }
}
