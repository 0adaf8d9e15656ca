import { PageModel } from './PageModel';
import { APPLY_AGREE_PAGE, BUSINESS_QUALIFICATION_PAGE, STADIUM_INFO_PAGE } from './pages';

/** Why the platform refused something; the empty text is no mark. */
export interface RejectionMarks {
  /** By picture. */
  qualification?: Record<string, string>;
  sign_video?: string;
}

export interface Qualification {
  /** 1: the manager leaves the papers for later. */
  qualification_ignore: number;
}

/** What the platform has refused of an application. */
export class ErrorModel extends PageModel<RejectionMarks> {
  readonly #papers;

  constructor(papers: PageModel<Qualification>) {
    super(() => ({}));
    this.#papers = papers;
  }

  get hasQualification(): boolean {
    const isMarked = Object.values(this.data.qualification ?? {}).some(Boolean);
    return isMarked && Number(this.#papers.data.qualification_ignore) !== 1;
  }

  /** The page on which there is something to mend. */
  getMenuPage(): number {
    if (this.hasQualification) return BUSINESS_QUALIFICATION_PAGE;
    return this.data.sign_video ? APPLY_AGREE_PAGE : STADIUM_INFO_PAGE;
  }
}
