import { get, post } from 'kovan-util/service';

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

export const workOrderApi = {
  createWorkOrder: post('work-order/add'),
  getWorkOrderList: get('work-order/list', { page: 1 }),
  /** What players wrote about the venue. */
  getSuggestionList: get('work-order/list-for-stadium', { stadium_id: 0, page: 1, page_size: 12 }),
  postWorkOrderComment: post('work-order/attachcomment'),
  getWorkOrderCommentList: get('work-order/comments', (id = 0) => ({ subject_id: id })),
  getWorkOrderInfo: get('work-order/info', (id = 0) => ({ id })),
  getWorkOrderCategories: get('work-order/qa-categories'),
};
