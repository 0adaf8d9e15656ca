import { mergeEdits } from 'kovan-util/mergeEdits';
import { toRecord } from 'kovan-util/normalizeReply';
import { PageModel } from './PageModel';
import {
  APPLY_AGREE_PAGE,
  BUSINESS_INFO_PAGE,
  BUSINESS_QUALIFICATION_PAGE,
  STADIUM_INFO_PAGE,
} from './pages';
import type { Paper, QualificationModel } from './QualificationModel';

/**
 * What the platform can reject on the documents page. `principal_identity_card_mismatch` means that the
 * licence and the identity card name different people.
 */
export type RejectablePart = Paper | 'principal_identity_card_mismatch' | 'attachment';

/**
 * Why the platform rejected parts of a venue's application. An empty string means that the part isn't
 * rejected.
 */
export interface RejectionMarks {
  qualification?: Partial<Record<RejectablePart, string>>;
  /** Why the invitation code was rejected. */
  enter_code?: string;
  sign_video?: string;
  /**
   * Why the first page of the application form was rejected as a whole when the form was submitted.
   * `business` is the same for the page with courts and prices, `agree` for the signing page.
   */
  stadium?: string;
  business?: string;
  agree?: string;
}

/** Something that keeps the application form from being submitted, and the page on which to fix it. */
export interface PageFault {
  page: number;
  message: string;
}

/** For each page, the rejections that stay until the page has been saved again. */
const pageRejections: Record<number, ('enter_code' | 'stadium' | 'business' | 'agree')[]> = {
  [STADIUM_INFO_PAGE]: ['enter_code', 'stadium'],
  [BUSINESS_INFO_PAGE]: ['business'],
  [APPLY_AGREE_PAGE]: ['agree'],
};

/** What the platform has rejected in a venue's application. */
export class ErrorModel extends PageModel<RejectionMarks> {
  readonly #qualificationModel;

  constructor(qualificationModel: QualificationModel) {
    super(() => ({}));
    this.#qualificationModel = qualificationModel;
  }

  /** Adopts the platform's latest rejections without asking the manager. */
  override async catchUp(marks: RejectionMarks): Promise<boolean> {
    const now = toRecord(marks);
    this.data = mergeEdits(this.known, this.data, now, true);
    this.known = now;
    return true;
  }

  /**
   * Whether the platform has rejected any document, even if the form can be submitted without documents
   * (`qualification_ignore`).
   */
  get hasQualificationWithoutIgnore(): boolean {
    return Object.values(this.data.qualification ?? {}).some(Boolean);
  }

  get hasQualification(): boolean {
    return this.hasQualificationWithoutIgnore && !this.#qualificationModel.isIgnoreQualification;
  }

  /** Message for the first rejection to fix, other than that of the signing video. */
  override get fault(): string | undefined {
    return this.getPageFault(false)?.message;
  }

  /**
   * Returns the first rejection to fix. If `checkVideo` is false, ignores a rejected signing video, because a
   * new one is about to be recorded.
   */
  getPageFault(checkVideo = true): PageFault | undefined {
    const { enter_code, sign_video } = this.data;
    if (enter_code) return { page: STADIUM_INFO_PAGE, message: enter_code };
    if (this.hasQualification)
      return { page: BUSINESS_QUALIFICATION_PAGE, message: '请填写正确的经营资质信息' };
    if (checkVideo && sign_video) return { page: APPLY_AGREE_PAGE, message: '请填写正确的视频签约信息' };
    return undefined;
  }

  /** Stores the rejections of a refused submission. Returns the first one. */
  storeRejections(marks: RejectionMarks): PageFault | undefined {
    this.data = toRecord(marks);
    this.known = { ...this.known, qualification: marks.qualification };
    const { agree, stadium, business } = marks;
    if (agree) return { page: APPLY_AGREE_PAGE, message: agree };
    if (stadium) return { page: STADIUM_INFO_PAGE, message: stadium };
    if (business) return { page: BUSINESS_INFO_PAGE, message: business };
    return this.hasQualificationWithoutIgnore
      ? { page: BUSINESS_QUALIFICATION_PAGE, message: '' }
      : undefined;
  }

  setQualificationAttr(name: RejectablePart, text: string) {
    this.data.qualification = { ...this.data.qualification, [name]: text };
  }

  clearPage(page: number) {
    for (const name of pageRejections[page] ?? []) this.setAttr(name)('');
  }

  /** Returns the page on which a rejection has to be fixed. */
  getMenuPage(): number {
    if (this.hasQualification) return BUSINESS_QUALIFICATION_PAGE;
    return this.data.sign_video ? APPLY_AGREE_PAGE : STADIUM_INFO_PAGE;
  }
}
