import { currentScope, ifSameVenue } from 'kovan-state/scope';
import { ignoreFailure } from 'kovan-util/failure';
import { FeedbackBase } from './FeedbackBase';
import { type WorkOrder, workOrderApi } from './workOrderApi';

declare module 'kovan-state/rootStore' {
  interface Stores {
    feedback: FeedbackStore;
  }
}

interface Reloadable {
  onHeaderRefresh(): unknown;
}

/**
 * The feedback that a manager writes to the company that runs the platform. The servers call it a work order.
 */
export class FeedbackStore extends FeedbackBase {
  /** The list of sent work orders, which is reloaded to show a new one. */
  listRef: Reloadable | undefined;

  constructor() {
    super();
    // Start with the current venue, which may have been chosen before this store was created.
    this.subjectId = currentScope().venue;
  }

  setListRef(list?: Reloadable) {
    this.listRef = list;
  }

  refreshListRef() {
    this.listRef?.onHeaderRefresh();
  }

  override get missing(): FeedbackBase['missing'] {
    return this.data.category_id ? super.missing : { field: 'category_id', message: '请选择问题类型' };
  }

  async submit() {
    const stadium_id = currentScope().venue;
    const result = await this.send(
      workOrderApi.createWorkOrder,
      (fields, attachment) => ({ ...fields, attachment, stadium_id }),
      {
        repeatGuard: { key: 'feedback', action: '提交', shownIn: '“我的反馈”' },
        reload: () => setTimeout(this.refreshListRef, 500),
      },
    );
    this.setRouteName('FeedbackList');
    return result;
  }

  resetVenue() {
    const { venue } = currentScope();
    // Feedback that was typed before the first venue had loaded belongs to that venue.
    if (!this.subjectId && !super.missing) this.subjectId = venue;
    else this.switchSubject(venue);
  }

  /**
   * Loads a work order and makes it the open one. Resolves to `undefined` if it can't be loaded. Unused here,
   * kept for code outside this repository.
   */
  async fetchInfo(id = 0): Promise<WorkOrder | undefined> {
    const response = await ignoreFailure(ifSameVenue(workOrderApi.getWorkOrderInfo(id)));
    if (response) this.rootStore.feedbackDetail.setInfo(response.data);
    return response?.data;
  }
}
