import { Failure, ignoreFailure } from 'kovan-util/failure';
import { ifUnchanged } from 'kovan-util/ifUnchanged';
import { delay } from 'kovan-util/tools';
import type { ApplicationPages } from './ApplicationPages';
import { applyService } from './applyService';
import { type Paper, paperTypes } from './QualificationModel';

const comparedPapers: Paper[] = ['business_license_pic', 'principal_identity_card_pic_positive'];
const comparison = { type: 5, afterMs: 300, part: 'principal_identity_card_mismatch' } as const;

/** Resolves to '' if the picture passes the check, otherwise to the reason for the rejection. */
const rejectionOf = (check: Promise<unknown>) =>
  check.then(
    () => '',
    (cause) => {
      const { isCommonError, message } = Failure.from(cause);
      return (isCommonError && message) || '图片不清晰';
    },
  );

/**
 * Changes and checks the documents in a venue's application form. The changes run one after another: a check
 * may also save its picture on the servers, and an older picture must not replace a newer one. Each change is
 * tied to a venue: if another venue's form is loaded during an upload, the picture is discarded.
 */
export class PaperChecks {
  readonly #apply;
  #queue: Promise<unknown> = Promise.resolve();

  constructor(controller: ApplicationPages) {
    this.#apply = controller;
  }

  /** Sets the picture of a document; an empty path removes it. A rejected picture stays, with the reason. */
  change(stadium_id: number, paper: Paper, path: string) {
    const { agreeModel, errorModel, qualificationModel } = this.#apply;
    if (paper === 'business_license_pic' && this.#apply.isForVenue(stadium_id))
      agreeModel.clearVideoSignUrl();
    return this.#enqueue(stadium_id, async () => {
      const check = this.#apply.fetchWith('ApplyController.postCheckPicture', () =>
        applyService.postCheckPicture({ stadium_id, type: paperTypes[paper], path }),
      );
      const rejection = await this.#ifSameApplication(rejectionOf(check));
      errorModel.setQualificationAttr(paper, rejection);
      qualificationModel.setAttr(paper)(path);
      // Treat the picture as sent, not as saved: only the server's record will show whether the check has
      // saved it.
      const { known, sent = known } = qualificationModel;
      if (!rejection) qualificationModel.sent = { ...sent, [paper]: path };
      if (rejection || !comparedPapers.includes(paper)) return;
      if (!path) errorModel.setQualificationAttr(comparison.part, '');
      else if (comparedPapers.every((one) => qualificationModel.data[one])) await this.#compare(stadium_id);
    });
  }

  changeAttachment(stadium_id: number, path: string, isAdded: boolean) {
    const { errorModel, qualificationModel: model, fetchWith, rejectWith } = this.#apply;
    const post = isAdded ? applyService.postAddAttachment : applyService.postDelAttachment;
    return this.#enqueue(stadium_id, async () => {
      // Skip the second of two taps: the first one has already sent the change.
      if (model.attachments.includes(path) === isAdded) return;
      const sent = fetchWith('ApplyController.postChangeAttachment', () => post({ stadium_id, urls: path }));
      await this.#ifSameApplication(sent).catch(rejectWith);
      const others = model.attachments.filter((one) => one !== path);
      model.setSaved({ attachments: isAdded ? [...others, path] : others });
      errorModel.setQualificationAttr('attachment', '');
    });
  }

  /** Resolves once all changes so far have ended. */
  finished() {
    return this.#queue;
  }

  async #compare(stadium_id: number) {
    await this.#ifSameApplication(delay(comparison.afterMs));
    const check = applyService.postCheckPicture({ stadium_id, type: comparison.type });
    const mismatch = await this.#ifSameApplication(rejectionOf(check));
    this.#apply.errorModel.setQualificationAttr(comparison.part, mismatch);
  }

  /**
   * Runs a change after the previous ones. Failures are ignored: they have been shown, or belong to a
   * previous venue.
   */
  #enqueue(stadium_id: number, change: () => Promise<void>) {
    this.#queue = ignoreFailure(
      this.#queue.then(() => (this.#apply.isForVenue(stadium_id) ? change() : undefined)),
    );
    return this.#queue;
  }

  #ifSameApplication<T>(request: Promise<T>) {
    return ifUnchanged(this.#apply.getStadiumId, request);
  }
}
