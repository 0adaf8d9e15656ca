import { PageModel } from './PageModel';
import { APPLY_AGREE_PAGE, BUSINESS_QUALIFICATION_PAGE, STADIUM_INFO_PAGE } from './pages';
import type { Paper, QualificationModel } from './QualificationModel';

/** A mismatch: the licence names another person than the identity card. */
export type PaperMark = Paper | 'principal_identity_card_mismatch' | 'attachment';

/** Why the platform refused something; the empty text is no mark. */
export interface RejectionMarks {
  qualification?: Partial<Record<PaperMark, string>>;
  /** Of the invitation code. */
  enter_code?: string;
  sign_video?: string;
}

/** What the platform has refused of an application. */
export class ErrorModel extends PageModel<RejectionMarks> {
  readonly #papers;

  constructor(papers: QualificationModel) {
    super(() => ({}));
    this.#papers = papers;
  }

  get hasQualificationWithoutIgnore(): boolean {
    return Object.values(this.data.qualification ?? {}).some(Boolean);
  }

  get hasQualification(): boolean {
    return this.hasQualificationWithoutIgnore && !this.#papers.isIgnoreQualification;
  }

  /** What keeps the papers from being handed in; the signing video doesn't. */
  override get fault(): string | undefined {
    return this.data.enter_code || (this.hasQualification ? '请填写正确的经营资质信息' : undefined);
  }

  setQualificationAttr(name: PaperMark, text: string) {
    this.data.qualification = { ...this.data.qualification, [name]: text };
  }

  /** The page on which there is something to mend. */
  getMenuPage(): number {
    if (this.hasQualification) return BUSINESS_QUALIFICATION_PAGE;
    return this.data.sign_video ? APPLY_AGREE_PAGE : STADIUM_INFO_PAGE;
  }
}
