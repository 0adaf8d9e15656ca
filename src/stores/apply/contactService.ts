import { telOrMobileFormat } from 'kovan-util/phone';
import type { AreaFields } from 'kovan-util/region';
import { firstFailure, type Rule } from 'kovan-util/validate';
import type { Applied } from '../accounts/applicationService';
import { blankContact, type ContactApplyForm, ContactFormBase, rulesWith } from './ContactFormBase';

declare module 'kovan-state/rootStore' {
  interface Stores {
    applyContactService: ContactService;
  }
}

const rules: Rule<ContactApplyForm>[] = [
  ...rulesWith({
    stadium_name: '请填写场馆名称',
    stadium_phone: '请确认输入的订场电话无误',
    province_id: '请选择所在地区',
    stadium_addr: '请填写详细地址',
    contact_name: '请填写联系人',
    sex: '请选择性别',
  }),
  { field: 'contact_phone', test: 'required', message: '请填写联系手机' },
  { field: 'contact_phone', test: 'telOrMobile', message: '请确认输入的联系手机无误' },
];

/** Asks customer service for a call. Its form outlasts the screen. */
export class ContactService extends ContactFormBase {
  protected override readonly typing = {
    stadium_phone: { format: telOrMobileFormat },
    contact_phone: { format: telOrMobileFormat },
  };

  constructor() {
    super({ ...blankContact, agree: false });
  }

  /** Takes over a venue's record too, which names its address and contact person otherwise. */
  setData({
    addr = '',
    guard = '',
    ...record
  }: Partial<ContactApplyForm> & { addr?: string; guard?: string }) {
    const { stadium_addr = '', contact_name = '' } = record;
    this.reset();
    Object.assign(this.data, record, {
      stadium_addr: stadium_addr || addr,
      contact_name: contact_name || guard,
    });
  }
  areaText(form: AreaFields): string {
    return this.rootStore.applyJoin.areaText(form);
  }

  validateAll(): boolean {
    const fault = firstFailure(this.data, rules)?.message;
    if (fault) this.toast(fault);
    return !fault;
  }

  submit(): Promise<Applied | undefined> {
    return this.validateAll() ? this.send() : this.reject();
  }
}
