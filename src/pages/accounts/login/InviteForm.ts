import { FormBase } from 'kovan-state/FormBase';
import { rootStore } from 'kovan-state/rootStore';
import { forUser } from 'kovan-state/scope';
import { filled } from 'kovan-util/apiResult';
import {
  filter,
  isMobile,
  isTelOrMobile,
  lanTelFilter,
  mobileFilter,
  telOrMobileFormat,
} from 'kovan-util/phone';
import { regionTable } from 'kovan-util/region';
import type { Rule } from 'kovan-util/validate';
import { computed } from 'mobx';
import { areaPicker } from '@/components/areaPicker';
import { applicationService } from '@/stores/accounts/applicationService';

/** The platform's answer to an application: customer service goes on with it. */
const byPhone = 2;

type Blank = typeof blankForm;

const blankForm = {
  id: 0,
  stadium_name: '',
  stadium_phone: '',
  stadium_addr: '',
  province_id: 0,
  city_id: 0,
  county_id: 0,
  province_name: '',
  city_name: '',
  county_name: '',
  /** 1 Mr, 0 Ms. */
  sex: undefined as number | undefined,
  contact_name: '',
  contact_phone: '',
};

interface Form extends Blank {
  /** Where the platform's terms are asked for. */
  agree?: boolean;
}

const tight = (text: string) => text.replace(/\s/g, '');
const written = (text: string) => tight(text) !== '';

export const inviteRules: Rule<Form>[] = [
  { field: 'stadium_name', test: written, message: '请输入“场馆名称”' },
  {
    field: 'stadium_phone',
    test: (phone) => !phone || isTelOrMobile(phone),
    message: '请确认输入的“订场电话”无误',
  },
  {
    field: 'province_id',
    test: (province, { city_id, county_id }) => Boolean(province && city_id && county_id),
    message: '请选择“所在地区”',
  },
  { field: 'stadium_addr', test: written, message: '请输入“详细地址”' },
  { field: 'contact_name', test: written, message: '请输入“联系人姓名”' },
  { field: 'sex', test: 'required', message: '请选择“性别”' },
  { field: 'contact_phone', test: 'required', message: '请输入“联系人手机号码”' },
  { field: 'contact_phone', test: 'mobile', message: '请输入正确的“联系人手机号”' },
];

export const contactRules: Rule<Form>[] = [
  ...inviteRules,
  { field: 'agree', test: Boolean, message: '您还未同意“用户协议和隐私政策”' },
];

/** The application for an invite code, for as long as its screen shows. */
export class InviteForm extends FormBase<Form> {
  protected override readonly typing = { stadium_phone: { format: telOrMobileFormat } };

  constructor() {
    super({ ...blankForm, contact_phone: mobileFilter(rootStore.stadiumManager.info.mobile) });
    this.setStore(rootStore);
  }

  toggleAgree() {
    this.data.agree = !this.data.agree;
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
    const { customer_mobile, message } = await this.send({ is_invite: 1 }, this.#accepted);
    return { phone: customer_mobile, message };
  }

  protected send(more: object, accepted?: (form: Form, recordId: number) => void) {
    const contact_phone = filter(this.data.contact_phone);
    const form = {
      ...this.data,
      stadium_name: tight(this.data.stadium_name),
      stadium_addr: tight(this.data.stadium_addr),
      contact_name: tight(this.data.contact_name),
      contact_phone,
      mobile: contact_phone,
    };
    const sent = {
      ...form,
      stadium_phone: filter(form.stadium_phone),
      phone: contact_phone,
      guard: form.contact_name,
      addr: form.stadium_addr,
      stadium_user_id: this.rootStore.stadiumManager.info.stadium_user_id,
      ...more,
    };
    return this.sendChange('submit', {
      send: async () => {
        const { data } = await forUser(filled(applicationService.postInfo(sent), '操作异常，请重试'));
        accepted?.(form, data.stadium_manager_record?.id ?? 0);
        return data;
      },
      once: { of: 'invite code', act: '申请', records: '申请进度' },
    });
  }

  /** The app goes on with the venue that was applied for. */
  #accepted = ({ id: _, ...venue }: Form, recordId: number) => {
    const { user, stadium } = this.rootStore;
    user.invite_status = 1;
    stadium.updateAttr({ ...venue, record_id: recordId, alias_id: recordId, store_id: `re_${recordId}` });
    if (stadium.list.data.length) return;
    stadium.fetchList(false).then(
      (venues) => venues.length === 1 && stadium.updateAttr(venues[0]),
      () => {},
    );
  };
}

/** Asks customer service to call somebody about the venue. It tells the app nothing about a venue. */
export class ContactForm extends InviteForm {
  constructor() {
    super();
    Object.assign(this.data, { contact_phone: '', agree: false });
  }

  override async submit() {
    const { stadium_phone: phone } = this.data;
    const stadium_phone = isMobile(phone) ? filter(phone) : lanTelFilter(phone);
    const { type, mobile, message } = await this.send({ stadium_phone });
    return { phone: Number(type) === byPhone ? (mobile ?? '') : undefined, message };
  }
}
