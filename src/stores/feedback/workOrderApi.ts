import { get, post, typedParams } from 'kovan-util/service';
import type { FeedbackForm } from './FeedbackBase';

export interface WorkOrderComment {
  username?: string;
  category_name?: string;
  created_time?: string;
  content?: string;
  /** Storage paths of the pictures, separated by commas. */
  attachments?: string;
  /** URLs of the pictures, added by the app. */
  attachmentList?: string[];
}

export interface WorkOrder extends Omit<WorkOrderComment, 'attachments'> {
  id?: number;
  attachment?: string;
  comments?: WorkOrderComment[];
}

/** A work order to send. `attachment` contains the storage paths of the pictures, separated by commas. */
export type NewWorkOrder = Omit<FeedbackForm, 'files'>;

interface NewComment extends NewWorkOrder {
  subject_id?: number;
  comment_type: number;
  attachments: string;
}

export const workOrderApi = {
  createWorkOrder: post('work-order/add', typedParams<NewWorkOrder>),
  getWorkOrderList: get('work-order/list', { page: 1, page_size: 6 }).returns<WorkOrder[]>(),
  /** Returns what players have written about the venue. */
  getSuggestionList: get('work-order/list-for-stadium', { stadium_id: 0, page: 1, page_size: 12 }).returns<
    WorkOrder[]
  >(),
  postWorkOrderComment: post('work-order/attachcomment', typedParams<NewComment>),
  getWorkOrderCommentList: get('work-order/comments', (id = 0) => ({ subject_id: id })).returns<
    WorkOrderComment[] | null
  >(),
  getWorkOrderInfo: get('work-order/info', (id = 0) => ({ id })).returns<WorkOrder>(),
  getWorkOrderCategories: get('work-order/qa-categories').returns<
    { id: number; category_name: string }[] | null
  >(),
};
