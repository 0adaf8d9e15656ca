import { showImage, showImageWith } from 'kovan-component/imageViewer/showImage';
import { rootStore } from 'kovan-state/rootStore';
import type { RouteName } from 'kovan-state/routes';
import { getUserNameByNameForCustomer } from 'kovan-util/text';
import { type WorkOrder, type WorkOrderComment, workOrderApi } from '@/stores/feedback/workOrderApi';

export interface Kind {
  load: (page: number) => Promise<{ data: WorkOrder[] }>;
  /** The screen of one of them. */
  route: RouteName;
  rowTitle: (order: WorkOrder) => string | undefined;
  title: (order: WorkOrder | WorkOrderComment) => string;
  /** Shows the picture at that place, alone or among those beside it. */
  showPicture: (addresses: string[], index: number) => unknown;
}

export const page_size = 6;
const author = ({ username }: WorkOrderComment) => getUserNameByNameForCustomer(username);

/** The manager's own feedback, and what players wrote about the venue. */
export const kinds = {
  feedback: {
    load: (page) => workOrderApi.getWorkOrderList({ page, page_size }),
    route: 'FeedbackDetail',
    rowTitle: ({ category_name, username }) => category_name || username,
    title: (order) => order.category_name || author(order),
    showPicture: showImageWith,
  },
  suggestion: {
    load: (page) =>
      workOrderApi.getSuggestionList({ stadium_id: rootStore.stadium.info.id, page, page_size }),
    route: 'PlayerSuggestionDetail',
    rowTitle: ({ username }) => username,
    title: author,
    showPicture: (addresses, index) => showImage(addresses[index]),
  },
} satisfies Record<string, Kind>;

export type KindName = keyof typeof kinds;
