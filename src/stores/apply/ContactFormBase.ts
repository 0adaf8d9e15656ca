import { FormBase } from 'kovan-state/FormBase';
import { filled } from 'kovan-util/apiResult';
import { filter, isMobile, isTelOrMobile, lanTelFilter, telOrMobileFormat } from 'kovan-util/phone';
import type { Rule } from 'kovan-util/validate';
import { applicationService, type InviteRequest } from '../accounts/applicationService';

export const blankContact = {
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

type Blank = typeof blankContact;

export interface ContactApplyForm extends Blank {
  /** Where the platform's terms are asked for. */
  agree?: boolean;
}

const tight = (text: string) => text.replace(/\s/g, '');
const written = (text: string) => tight(text) !== '';

const tests = {
  stadium_name: written,
  stadium_phone: (phone: string) => !phone || isTelOrMobile(phone),
  province_id: (province: number, { city_id, county_id }: ContactApplyForm) =>
    Boolean(province && city_id && county_id),
  stadium_addr: written,
  contact_name: written,
  sex: (sex?: number) => Number(sex) >= 0,
};

type Tested = keyof typeof tests;

/** Every form says in words of its own what it misses. */
export const rulesWith = (messages: Record<Tested, string>): Rule<ContactApplyForm>[] =>
  (Object.keys(tests) as Tested[]).map((field) => ({
    field,
    test: tests[field],
    message: messages[field],
  }));

/** Somebody who wants to hear from the platform, and the venue that it is about. */
export class ContactFormBase extends FormBase<ContactApplyForm> {
  protected override readonly typing = { stadium_phone: { format: telOrMobileFormat } };

  toggleAgree() {
    this.data.agree = !this.data.agree;
  }

  /** As it travels. */
  formatAll(): ContactApplyForm {
    const { stadium_name, stadium_phone, stadium_addr, contact_name, contact_phone } = this.data;
    return {
      ...this.data,
      stadium_name: tight(stadium_name),
      stadium_phone: isMobile(stadium_phone) ? filter(stadium_phone) : lanTelFilter(stadium_phone),
      stadium_addr: tight(stadium_addr),
      contact_name: tight(contact_name),
      contact_phone: filter(contact_phone),
    };
  }

  /** What else the request says comes in `more`. */
  protected send(more: Partial<InviteRequest> = {}, accepted?: (recordId: number) => void) {
    const form = this.formatAll();
    const sent = {
      ...form,
      phone: form.contact_phone,
      guard: form.contact_name,
      addr: form.stadium_addr,
      stadium_user_id: this.rootStore.stadiumManager.info.stadium_user_id,
      ...more,
    };
    return this.sendChange('submit', {
      send: async () => (await filled(applicationService.postInfo(sent), '操作异常，请重试')).data,
      after: ({ stadium_manager_record }) => accepted?.(stadium_manager_record?.id ?? 0),
      done: '申请已提交',
      once: { of: 'invite code', act: '申请', records: '申请进度' },
    });
  }
}
