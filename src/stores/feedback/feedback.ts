import { currentScope, inScope } from 'kovan-state/scope';
import { quietly } from 'kovan-util/failure';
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

/** The work order that a manager writes to the platform. */
export class FeedbackStore extends FeedbackBase {
  /** The list of the orders that were sent, so that it can show a new one. */
  listRef: Reloadable | undefined;

  constructor() {
    super();
    // The store may load when the venue is there already.
    this.subject = currentScope().venue;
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
    const answer = await this.send(
      workOrderApi.createWorkOrder,
      (fields, attachment) => ({ ...fields, attachment, stadium_id }),
      {
        once: { of: 'feedback', act: '提交', records: '“我的反馈”' },
        reload: () => setTimeout(this.refreshListRef, 500),
      },
    );
    this.setRouteName('FeedbackList');
    return answer;
  }

  resetVenue() {
    const { venue } = currentScope();
    // What is typed right after the start, while the venue's record is still on its way, is about it.
    if (!this.subject && !super.missing) this.subject = venue;
    else this.writeAbout(venue);
  }

  /** Kept for callers: makes that work order the open one, if it could be loaded. */
  async fetchInfo(id = 0): Promise<WorkOrder | undefined> {
    const answer = await quietly(inScope(workOrderApi.getWorkOrderInfo(id)));
    if (answer) this.rootStore.feedbackDetail.setInfo(answer.data);
    return answer?.data;
  }
}
