import { FormBase } from 'kovan-state/FormBase';
import { rootStore } from 'kovan-state/rootStore';
import { forUser } from 'kovan-state/scope';
import { filled } from 'kovan-util/apiResult';
import { filter, isTelOrMobile, mobileFilter, telOrMobileFormat } from 'kovan-util/phone';
import { regionTable } from 'kovan-util/region';
import type { Rule } from 'kovan-util/validate';
import { computed } from 'mobx';
import { areaPicker } from '@/components/areaPicker';
import { applicationService } from '@/stores/accounts/applicationService';

/** The platform's answer to an application: customer service goes on with it. */
const byPhone = 2;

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

type Form = typeof blankForm;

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

/** The application for an invite code, for as long as its screen shows. */
export class InviteForm extends FormBase<Form> {
  protected override readonly typing = { stadium_phone: { format: telOrMobileFormat } };

  constructor() {
    super({ ...blankForm, contact_phone: mobileFilter(rootStore.stadiumManager.info.mobile) });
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
      is_invite: 1,
    };
    const { customer_mobile, type, mobile, message } = await this.sendChange('submit', {
      send: async () => {
        const { data } = await forUser(filled(applicationService.postInfo(sent), '操作异常，请重试'));
        this.#accepted(form, data.stadium_manager_record?.id ?? 0);
        return data;
      },
      once: { of: 'invite code', act: '申请', records: '申请进度' },
    });
    return { phone: customer_mobile || (Number(type) === byPhone ? mobile : undefined), message };
  }

  /** The app goes on with the venue that was applied for. */
  #accepted({ id: _, ...venue }: Form, recordId: number) {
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
