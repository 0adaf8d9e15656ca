import { telOrMobileFormat } from 'kovan-util/phone';
import type { AreaFields } from 'kovan-util/region';
import { firstFailure, type Rule } from 'kovan-util/validate';
import type { ApplyResult } from '../accounts/applicationService';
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

/** Form for requesting a call from customer service. It keeps its content when the screen closes. */
export class ContactService extends ContactFormBase {
  protected override readonly fieldFormats = {
    stadium_phone: { format: telOrMobileFormat },
    contact_phone: { format: telOrMobileFormat },
  };

  constructor() {
    super({ ...blankContact, agree: false });
  }

  /**
   * Fills in the form. Also accepts a venue record, which has `addr` and `guard` instead of `stadium_addr`
   * and `contact_name`.
   */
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

  submit(): Promise<ApplyResult | undefined> {
    return this.validateAll() ? this.send() : this.reject();
  }
}
