import { showImage, showImageWith } from 'kovan-component/imageViewer/showImage';
import { rootStore } from 'kovan-state/rootStore';
import type { RouteName } from 'kovan-state/routes';
import { getUserNameByNameForCustomer } from 'kovan-util/text';
import { type WorkOrder, type WorkOrderComment, workOrderApi } from '@/stores/feedback/workOrderApi';

export interface WorkOrderKind {
  load: (page: number) => Promise<{ data: WorkOrder[] }>;
  /** Route of the screen that shows one work order. */
  route: RouteName;
  rowTitle: (order: WorkOrder) => string | undefined;
  title: (order: WorkOrder | WorkOrderComment) => string;
  /** Opens the picture at `index`, alone or together with the others. */
  showPicture: (urls: string[], index: number) => unknown;
}

export const page_size = 6;
const authorName = ({ username }: WorkOrderComment) => getUserNameByNameForCustomer(username);

/** Kinds of work orders: the manager's own feedback, and what players wrote about the venue. */
export const kinds = {
  feedback: {
    load: (page) => workOrderApi.getWorkOrderList({ page, page_size }),
    route: 'FeedbackDetail',
    rowTitle: ({ category_name, username }) => category_name || username,
    title: (order) => order.category_name || authorName(order),
    showPicture: showImageWith,
  },
  suggestion: {
    load: (page) =>
      workOrderApi.getSuggestionList({ stadium_id: rootStore.stadium.info.id, page, page_size }),
    route: 'PlayerSuggestionDetail',
    rowTitle: ({ username }) => username,
    title: authorName,
    showPicture: (urls, index) => showImage(urls[index]),
  },
} satisfies Record<string, WorkOrderKind>;

export type KindName = keyof typeof kinds;
