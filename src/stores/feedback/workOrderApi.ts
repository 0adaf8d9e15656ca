import { fields, get, post } from 'kovan-util/service';
import type { FeedbackForm } from './FeedbackBase';

export interface WorkOrderComment {
  username?: string;
  category_name?: string;
  created_time?: string;
  content?: string;
  /** Object paths, separated by commas. */
  attachments?: string;
  /** The pictures' addresses, added by the app. */
  attachmentList?: string[];
}

export interface WorkOrder extends Omit<WorkOrderComment, 'attachments'> {
  id?: number;
  attachment?: string;
  comments?: WorkOrderComment[];
}

/** Pictures travel as object paths, separated by commas. */
export type NewWorkOrder = Omit<FeedbackForm, 'files'>;

interface NewComment extends NewWorkOrder {
  subject_id?: number;
  comment_type: number;
  attachments: string;
}

export const workOrderApi = {
  createWorkOrder: post('work-order/add', fields<NewWorkOrder>),
  getWorkOrderList: get('work-order/list', { page: 1, page_size: 6 }).gives<WorkOrder[]>(),
  /** What players wrote about the venue. */
  getSuggestionList: get('work-order/list-for-stadium', { stadium_id: 0, page: 1, page_size: 12 }).gives<
    WorkOrder[]
  >(),
  postWorkOrderComment: post('work-order/attachcomment', fields<NewComment>),
  getWorkOrderCommentList: get('work-order/comments', (id = 0) => ({ subject_id: id })).gives<
    WorkOrderComment[] | null
  >(),
  getWorkOrderInfo: get('work-order/info', (id = 0) => ({ id })).gives<WorkOrder>(),
  getWorkOrderCategories: get('work-order/qa-categories').gives<
    { id: number; category_name: string }[] | null
  >(),
};
