import type { Rule } from 'kovan-util/validate';
import { PageModel } from './PageModel';

/** The four documents in the order in which the page shows them, mapped to their `type` in check requests. */
export const paperTypes = {
  business_license_pic: 1,
  principal_identity_card_pic_positive: 2,
  principal_identity_card_pic_contrary: 3,
  principal_identity_card_person_pic: 4,
} as const;

export type Paper = keyof typeof paperTypes;

/** Data of the documents page. Each document is the storage path of a picture in the private bucket. */
export interface Qualification extends Partial<Record<Paper, string>> {
  /** 1 if the manager will hand in the documents later. */
  qualification_ignore: number;
  attachments?: string[] | null;
}

const requiredPapers: [Paper, string][] = [
  ['business_license_pic', '营业执照未填写'],
  ['principal_identity_card_pic_contrary', '法人身份证(反面)未填写'],
  ['principal_identity_card_pic_positive', '法人身份证(正面)未填写'],
  ['principal_identity_card_person_pic', '法人手持身份证人像未填写 '],
];

/** The documents page: the business licence and the identity card of the legal representative. */
export class QualificationModel extends PageModel<Qualification> {
  override readonly rules = requiredPapers.map(
    ([field, message]): Rule<Qualification> => ({
      field,
      test: (path) => Boolean(path) || this.isIgnoreQualification,
      message,
    }),
  );

  protected override readonly names = {
    business_license_pic: () => '营业执照：有改动',
    principal_identity_card_pic_positive: () => '法人身份证(正面)：有改动',
    principal_identity_card_pic_contrary: () => '法人身份证(反面)：有改动',
    principal_identity_card_person_pic: () => '法人手持身份证人像：有改动',
  };

  constructor() {
    super(() => ({
      ...Object.fromEntries(requiredPapers.map(([field]) => [field, ''])),
      qualification_ignore: 0,
    }));
  }

  /** Updates fields that a separate request has already saved. */
  setSaved(fields: Partial<Qualification>) {
    Object.assign(this.data, fields);
    this.known = { ...this.known, ...fields };
  }

  get isIgnoreQualification(): boolean {
    return Number(this.data.qualification_ignore) === 1;
  }

  get isQualificationFilled(): boolean {
    return Object.keys(paperTypes).every((paper) => this.data[paper as Paper]);
  }

  get attachments(): string[] {
    return this.data.attachments ?? [];
  }
}
