import { rootStore } from 'kovan-state/rootStore';
import { currentScope } from 'kovan-state/scope';
import type { BillQuery } from '@/stores/orders/billQuery';

export const pageParams = (page: number, size: number) => ({ page, page_size: size, pageSize: size });

/**
 * Returns the search text and filters for version 3 of the order list request, which has its own names for an
 * order's type and stage.
 */
export function filterParams() {
  const { search_key, settle_type, status } = rootStore.billSearch;
  return { version: 3, search_key, bill_type: settle_type, bill_stage: status };
}

export const cardsPerPage = 5;

/** Returns the order list's query for the current filters, without the page number. */
export function buildBillListParams(fromSource?: string, apiParams?: BillQuery): BillQuery {
  const { billSearch, stadium } = rootStore;
  return {
    ...billSearch.params,
    stadium_id: stadium.wechatStadiumId || currentScope().venue,
    from_source: fromSource,
    ...apiParams,
    ...filterParams(),
    settle_type: '',
    stage: '',
  };
}
