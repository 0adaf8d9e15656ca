import { rootStore } from 'kovan-state/rootStore';
import { currentScope } from 'kovan-state/scope';
import type { BillQuery } from '@/stores/orders/billQuery';

export const pageKeys = (page: number, size: number) => ({ page, page_size: size, pageSize: size });

/** Version 3 of the list reads the kind and the stage of an order under names of its own. */
export function filterKeys() {
  const { search_key, settle_type, status } = rootStore.billSearch;
  return { version: 3, search_key, bill_type: settle_type, bill_stage: status };
}

export const cardsPerPage = 5;

/** What the order list asks for with the filters as they are now, without the page's number. */
export function buildBillListParams(fromSource?: string, apiParams?: BillQuery): BillQuery {
  const { billSearch, stadium } = rootStore;
  return {
    ...billSearch.params,
    stadium_id: stadium.wechatStadiumId || currentScope().venue,
    from_source: fromSource,
    ...apiParams,
    ...filterKeys(),
    settle_type: '',
    stage: '',
  };
}
