import { FormBase } from 'kovan-state/FormBase';
import { requireData } from 'kovan-util/apiResult';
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
  /** Only in forms that ask for consent to the platform's terms. */
  agree?: boolean;
}

const withoutSpaces = (text: string) => text.replace(/\s/g, '');
const hasText = (text: string) => withoutSpaces(text) !== '';

const tests = {
  stadium_name: hasText,
  stadium_phone: (phone: string) => !phone || isTelOrMobile(phone),
  province_id: (province: number, { city_id, county_id }: ContactApplyForm) =>
    Boolean(province && city_id && county_id),
  stadium_addr: hasText,
  contact_name: hasText,
  sex: (sex?: number) => Number(sex) >= 0,
};

type TestedField = keyof typeof tests;

/** Returns the rules that all contact forms share, with the messages of one form. */
export const rulesWith = (messages: Record<TestedField, string>): Rule<ContactApplyForm>[] =>
  (Object.keys(tests) as TestedField[]).map((field) => ({
    field,
    test: tests[field],
    message: messages[field],
  }));

/**
 * Base class of the forms in which a manager asks the platform to get in touch. They contain a contact person
 * and the venue.
 */
export class ContactFormBase extends FormBase<ContactApplyForm> {
  protected override readonly fieldFormats = { stadium_phone: { format: telOrMobileFormat } };

  toggleAgree() {
    this.data.agree = !this.data.agree;
  }

  /**
   * Returns the form as it is sent: without spaces. Mobile numbers have digits only, landline numbers have a
   * "-" after the area code.
   */
  formatAll(): ContactApplyForm {
    const { stadium_name, stadium_phone, stadium_addr, contact_name, contact_phone } = this.data;
    return {
      ...this.data,
      stadium_name: withoutSpaces(stadium_name),
      stadium_phone: isMobile(stadium_phone) ? filter(stadium_phone) : lanTelFilter(stadium_phone),
      stadium_addr: withoutSpaces(stadium_addr),
      contact_name: withoutSpaces(contact_name),
      contact_phone: filter(contact_phone),
    };
  }

  /** Sends the form. `more` adds fields to the request or replaces them. */
  protected send(more: Partial<InviteRequest> = {}, onAccepted?: (recordId: number) => void) {
    const form = this.formatAll();
    const request = {
      ...form,
      phone: form.contact_phone,
      guard: form.contact_name,
      addr: form.stadium_addr,
      stadium_user_id: this.rootStore.stadiumManager.info.stadium_user_id,
      ...more,
    };
    return this.sendChange('submit', {
      send: async () => (await requireData(applicationService.postInfo(request), '操作异常，请重试')).data,
      onSuccess: ({ stadium_manager_record }) => onAccepted?.(stadium_manager_record?.id ?? 0),
      successText: '申请已提交',
      repeatGuard: { key: 'invite code', action: '申请', shownIn: '申请进度' },
    });
  }
}
