import { rootStore } from 'kovan-state/rootStore';
import { filter, mobileFilter } from 'kovan-util/phone';
import { regionTable } from 'kovan-util/region';
import type { Rule } from 'kovan-util/validate';
import { computed } from 'mobx';
import { areaPicker } from '@/components/areaPicker';
import {
  blankContact,
  type ContactApplyForm,
  ContactFormBase,
  rulesWith,
} from '@/stores/apply/ContactFormBase';

/** The platform's answer to an application: customer service goes on with it. */
const byPhone = 2;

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

/** The application for an invite code, for as long as its screen shows. */
export class InviteForm extends ContactFormBase {
  constructor() {
    super({ ...blankContact, contact_phone: mobileFilter(rootStore.stadiumManager.info.mobile) });
    this.setStore(rootStore);
  }

  @computed get areaText(): string {
    return regionTable.areaText(this.data);
  }

  async pickArea() {
    const { province_id, city_id, county_id } = this.data;
    const names = await areaPicker.pickerWith(regionTable.getNamesByIds(province_id, city_id, county_id));
    const [province, city, county] = regionTable.getIdsByName(...names);
    Object.assign(this.data, {
      province_name: names[0],
      city_name: names[1],
      county_name: names[2],
      province_id: province,
      city_id: city,
      county_id: county,
    });
  }

  /** Answers what the platform says to the application, and whom to call if it wants a call. */
  async submit(): Promise<{ phone?: string; message?: string }> {
    const { stadium_phone } = this.data;
    const form = this.formatAll();
    const mobile = form.contact_phone;
    const { customer_mobile, message } = await this.send(
      { mobile, stadium_phone: filter(stadium_phone), is_invite: 1 },
      (recordId) => this.#accepted({ ...form, mobile, stadium_phone }, recordId),
    );
    return { phone: customer_mobile, message };
  }

  /** The app goes on with the venue that was applied for. */
  #accepted({ id: _, ...venue }: ContactApplyForm & { mobile: string }, recordId: number) {
    const { user, stadium } = this.rootStore;
    user.invite_status = 1;
    stadium.updateAttr({ ...venue, record_id: recordId, alias_id: recordId, store_id: `re_${recordId}` });
    if (stadium.list.data.length) return;
    stadium.fetchList(false).then(
      (venues) => venues.length === 1 && stadium.updateAttr(venues[0]),
      () => {},
    );
  }
}

/** Asks customer service to call somebody about the venue. It tells the app nothing about a venue. */
export class ContactForm extends InviteForm {
  constructor() {
    super();
    Object.assign(this.data, { contact_phone: '', agree: false });
  }

  override async submit() {
    const { type, mobile, message } = await this.send();
    return { phone: Number(type) === byPhone ? (mobile ?? '') : undefined, message };
  }
}
