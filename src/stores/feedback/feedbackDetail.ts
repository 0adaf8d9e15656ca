import { refreshDetailList } from '../messages/events';
import { FeedbackBase } from './FeedbackBase';
import { type WorkOrder, type WorkOrderComment, workOrderApi } from './workOrderApi';

declare module 'kovan-state/rootStore' {
  interface Stores {
    feedbackDetail: FeedbackDetailStore;
  }
}

/** The feedback (work order) that is open, and the reply that is being written to it. */
export class FeedbackDetailStore extends FeedbackBase {
  formatAttachment<T extends object>(record: T, field = 'attachments'): T & { attachmentList: string[] } {
    const paths = String((record as Record<string, unknown>)[field] ?? '').split(',');
    const { commonUrl } = this.rootStore.file;
    return { ...record, attachmentList: paths.filter(Boolean).map((path) => commonUrl(path)) };
  }

  format(comments: WorkOrderComment[] = []) {
    return comments.map((comment) => this.formatAttachment(comment));
  }

  override setInfo(order?: WorkOrder | null) {
    const record = order ?? {};
    this.switchSubject(record.id);
    super.setInfo({
      ...this.formatAttachment(record, 'attachment'),
      comments: this.format(record.comments ?? []),
    });
  }

  /**
   * Loads a work order's comments and adds them to its record: to `info` if the same work order is open by
   * then, otherwise to `order`.
   */
  fetchList(order = this.info) {
    const { id } = order;
    return this.fetchWith(`fetchList ${id}`, {
      message: '加载中',
      callback: async () => {
        const { data } = await workOrderApi.getWorkOrderCommentList(id).catch(this.rejectWith);
        const comments = this.format(data ?? []);
        const target = this.info.id === id ? this.info : order;
        target.comments = comments;
        return comments;
      },
    });
  }

  submit() {
    const { fetchList, info } = this;
    const { id } = info;
    return this.send(
      workOrderApi.postWorkOrderComment,
      (fields, attachments) => ({ subject_id: id, comment_type: 0, ...fields, attachments }),
      {
        repeatGuard: { key: `reply ${id}`, action: '回复', shownIn: '以上回复' },
        reload() {
          setTimeout(() => fetchList(info), 150);
          refreshDetailList();
        },
      },
    );
  }

  override resetUser() {
    this.setInfo();
    super.resetUser();
  }
}
