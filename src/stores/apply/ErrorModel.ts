import { recordOf } from 'kovan-util/inOrder';
import { broughtUp } from 'kovan-util/versions';
import { PageModel } from './PageModel';
import {
  APPLY_AGREE_PAGE,
  BUSINESS_INFO_PAGE,
  BUSINESS_QUALIFICATION_PAGE,
  STADIUM_INFO_PAGE,
} from './pages';
import type { Paper, QualificationModel } from './QualificationModel';

/** A mismatch: the licence names another person than the identity card. */
export type PaperMark = Paper | 'principal_identity_card_mismatch' | 'attachment';

/** Why the platform refused something; the empty text is no mark. */
export interface RejectionMarks {
  qualification?: Partial<Record<PaperMark, string>>;
  /** Of the invitation code. */
  enter_code?: string;
  sign_video?: string;
  /** Of a page as a whole, from a refused submit. */
  stadium?: string;
  business?: string;
  agree?: string;
}

/** Something that keeps the application from going on, and the page on which it is mended. */
export interface PageFault {
  page: number;
  message: string;
}

/** Those that stand until their page is sent anew. */
const ofPage: Record<number, ('enter_code' | 'stadium' | 'business' | 'agree')[]> = {
  [STADIUM_INFO_PAGE]: ['enter_code', 'stadium'],
  [BUSINESS_INFO_PAGE]: ['business'],
  [APPLY_AGREE_PAGE]: ['agree'],
};

/** What the platform has refused of an application. */
export class ErrorModel extends PageModel<RejectionMarks> {
  readonly #papers;

  constructor(papers: QualificationModel) {
    super(() => ({}));
    this.#papers = papers;
  }

  /** The platform decides what is refused. */
  override async catchUp(marks: RejectionMarks): Promise<boolean> {
    const now = recordOf(marks);
    this.data = broughtUp(this.known, this.data, now, true);
    this.known = now;
    return true;
  }

  get hasQualificationWithoutIgnore(): boolean {
    return Object.values(this.data.qualification ?? {}).some(Boolean);
  }

  get hasQualification(): boolean {
    return this.hasQualificationWithoutIgnore && !this.#papers.isIgnoreQualification;
  }

  /** What keeps the papers from being handed in; the signing video doesn't. */
  override get fault(): string | undefined {
    return this.getPageFault(false)?.message;
  }

  /** The first mark that has to be mended; before the video is taken anew, its own doesn't count. */
  getPageFault(checkVideo = true): PageFault | undefined {
    const { enter_code, sign_video } = this.data;
    if (enter_code) return { page: STADIUM_INFO_PAGE, message: enter_code };
    if (this.hasQualification)
      return { page: BUSINESS_QUALIFICATION_PAGE, message: '请填写正确的经营资质信息' };
    if (checkVideo && sign_video) return { page: APPLY_AGREE_PAGE, message: '请填写正确的视频签约信息' };
    return undefined;
  }

  /** Takes the marks of a refused submit, and answers the first of them. */
  takeRefusal(marks: RejectionMarks): PageFault | undefined {
    this.data = recordOf(marks);
    this.known = { ...this.known, qualification: marks.qualification };
    const { agree, stadium, business } = marks;
    if (agree) return { page: APPLY_AGREE_PAGE, message: agree };
    if (stadium) return { page: STADIUM_INFO_PAGE, message: stadium };
    if (business) return { page: BUSINESS_INFO_PAGE, message: business };
    return this.hasQualificationWithoutIgnore
      ? { page: BUSINESS_QUALIFICATION_PAGE, message: '' }
      : undefined;
  }

  setQualificationAttr(name: PaperMark, text: string) {
    this.data.qualification = { ...this.data.qualification, [name]: text };
  }

  clearPage(page: number) {
    for (const name of ofPage[page] ?? []) this.setAttr(name)('');
  }

  /** The page on which there is something to mend. */
  getMenuPage(): number {
    if (this.hasQualification) return BUSINESS_QUALIFICATION_PAGE;
    return this.data.sign_video ? APPLY_AGREE_PAGE : STADIUM_INFO_PAGE;
  }
}
