import { rootStore } from 'kovan-state/rootStore';
import { filter, mobileFilter } from 'kovan-util/phone';
import type { Rule } from 'kovan-util/validate';
import {
  blankContact,
  type ContactApplyForm,
  ContactFormBase,
  rulesWith,
} from '@/stores/apply/ContactFormBase';

export const inviteRules: Rule<ContactApplyForm>[] = [
  ...rulesWith({
    stadium_name: '请输入“场馆名称”',
    stadium_phone: '请确认输入的“订场电话”无误',
    province_id: '请选择“所在地区”',
    stadium_addr: '请输入“详细地址”',
    contact_name: '请输入“联系人姓名”',
    sex: '请选择“性别”',
  }),
  { field: 'contact_phone', test: 'required', message: '请输入“联系人手机号码”' },
  { field: 'contact_phone', test: 'mobile', message: '请输入正确的“联系人手机号”' },
];

export const contactRules: Rule<ContactApplyForm>[] = [
  ...inviteRules,
  { field: 'agree', test: Boolean, message: '您还未同意“用户协议和隐私政策”' },
];

/** Form to apply for an invitation code. The data is only kept while the screen is open. */
export class InviteForm extends ContactFormBase {
  constructor() {
    super({ ...blankContact, contact_phone: mobileFilter(rootStore.stadiumManager.info.mobile) });
    this.setStore(rootStore);
  }

  /** Returns the form with only the digits of the contact's phone number. Names and address stay as typed. */
  override formatAll(): ContactApplyForm {
    return { ...this.data, contact_phone: filter(this.data.contact_phone) };
  }

  submit() {
    const form = this.formatAll();
    const mobile = form.contact_phone;
    return this.send({ mobile, stadium_phone: filter(form.stadium_phone), is_invite: 1 }, (recordId) =>
      this.#onAccepted({ ...form, mobile }, recordId),
    );
  }

  /** Makes the venue in the form the current one if the user has no venue yet. */
  #onAccepted({ id: _, ...venue }: ContactApplyForm & { mobile: string }, recordId: number) {
    const { user, stadium } = this.rootStore;
    user.invite_status = 1;
    if (stadium.info.id) return;
    stadium.updateAttr({ ...venue, record_id: recordId, alias_id: recordId, store_id: `re_${recordId}` });
    if (stadium.list.data.length) return;
    stadium.fetchList(false).then(
      (venues) => venues.length === 1 && stadium.updateAttr(venues[0]),
      () => {},
    );
  }
}
