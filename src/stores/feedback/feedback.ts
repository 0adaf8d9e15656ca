import { currentScope } from 'kovan-state/scope';
import { FeedbackBase } from './FeedbackBase';
import { workOrderApi } from './workOrderApi';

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
    const answer = await this.send(workOrderApi.createWorkOrder, (fields, attachment) => ({
      ...fields,
      attachment,
      stadium_id: currentScope().venue,
    }));
    this.setRouteName('FeedbackList');
    setTimeout(this.refreshListRef, 500);
    return answer;
  }

  /** Opens a work order that a pushed message names. */
  async fetchInfo(id = 0) {
    try {
      const { data } = await workOrderApi.getWorkOrderInfo(id);
      this.rootStore.feedbackDetail.setInfo(data);
    } catch {
      // The message center still lists the message.
    }
  }
}
