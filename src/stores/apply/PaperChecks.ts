import { Failure, quietly } from 'kovan-util/failure';
import { whileAsked } from 'kovan-util/question';
import { delay } from 'kovan-util/tools';
import type { ApplicationPages } from './ApplicationPages';
import { applyService } from './applyService';
import { type Paper, paperTypes } from './QualificationModel';

const compared: Paper[] = ['business_license_pic', 'principal_identity_card_pic_positive'];
const comparison = { type: 5, afterMs: 300, mark: 'principal_identity_card_mismatch' } as const;

/** The mark that a check leaves: none, or why it refused the picture. */
const markOf = (check: Promise<unknown>) =>
  check.then(
    () => '',
    (cause) => {
      const { isCommonError, message } = Failure.from(cause);
      return (isCommonError && message) || '图片不清晰';
    },
  );

/**
 * Changes the papers of the loaded application. A check may save its picture on the servers, so changes wait for each
 * other and none is left out. Each names the venue that it was chosen for: an upload takes its time, and a picture that
 * comes when another application is loaded is dropped.
 */
export class PaperChecks {
  readonly #apply;
  #queue: Promise<unknown> = Promise.resolve();

  constructor(controller: ApplicationPages) {
    this.#apply = controller;
  }

  /** An empty path removes the picture. One that is refused stays, with its mark. */
  change(stadium_id: number, paper: Paper, path: string) {
    const { agreeModel, errorModel, qualificationModel } = this.#apply;
    if (paper === 'business_license_pic' && this.#apply.holds(stadium_id)) agreeModel.clearVideoSignUrl();
    return this.#inTurn(stadium_id, async () => {
      const check = this.#apply.fetchWith('ApplyController.postCheckPicture', () =>
        applyService.postCheckPicture({ stadium_id, type: paperTypes[paper], path }),
      );
      const mark = await this.#whileLoaded(markOf(check));
      errorModel.setQualificationAttr(paper, mark);
      qualificationModel.setAttr(paper)(path);
      // Only the record tells whether the check has saved it, too.
      const { known, sent = known } = qualificationModel;
      if (!mark) qualificationModel.sent = { ...sent, [paper]: path };
      if (mark || !compared.includes(paper)) return;
      if (!path) errorModel.setQualificationAttr(comparison.mark, '');
      else if (compared.every((one) => qualificationModel.data[one])) await this.#compare(stadium_id);
    });
  }

  changeAttachment(stadium_id: number, path: string, isAdded: boolean) {
    const { errorModel, qualificationModel: model, fetchWith, rejectWith } = this.#apply;
    const post = isAdded ? applyService.postAddAttachment : applyService.postDelAttachment;
    return this.#inTurn(stadium_id, async () => {
      // The second tap on a removal.
      if (model.attachments.includes(path) === isAdded) return;
      const sent = fetchWith('ApplyController.postChangeAttachment', () => post({ stadium_id, urls: path }));
      await this.#whileLoaded(sent).catch(rejectWith);
      const others = model.attachments.filter((one) => one !== path);
      model.setSaved({ attachments: isAdded ? [...others, path] : others });
      errorModel.setQualificationAttr('attachment', '');
    });
  }

  /** Once every change so far has its outcome. */
  finished() {
    return this.#queue;
  }

  async #compare(stadium_id: number) {
    await this.#whileLoaded(delay(comparison.afterMs));
    const check = applyService.postCheckPicture({ stadium_id, type: comparison.type });
    const mark = await this.#whileLoaded(markOf(check));
    this.#apply.errorModel.setQualificationAttr(comparison.mark, mark);
  }

  /** A change that fails has told it, or belongs to a former venue. */
  #inTurn(stadium_id: number, change: () => Promise<void>) {
    this.#queue = quietly(this.#queue.then(() => (this.#apply.holds(stadium_id) ? change() : undefined)));
    return this.#queue;
  }

  #whileLoaded<T>(answer: Promise<T>) {
    return whileAsked(this.#apply.getStadiumId, answer);
  }
}
