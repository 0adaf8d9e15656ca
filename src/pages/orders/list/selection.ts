import { rootStore } from 'kovan-state/rootStore';
import { currentScope } from 'kovan-state/scope';
import type { BillQuery } from '@/stores/orders/billQuery';
import { billService } from '@/stores/orders/billService';
import { cardsPerPage, pageParams } from './billListParams';

/** Filters of an order list, set by the screen that opens it. All of them are sent to the server. */
export interface CustomListQuery extends BillQuery {
  /** Whether the orders belong to a settlement statement. */
  settle?: boolean;
  settlement_record_id?: number;
  is_settle_type?: number | boolean;
  list_type?: number | string;
}

function serviceOf({ is_settle_type, settlement_record_id }: CustomListQuery, isCustom: boolean) {
  if (!isCustom || !is_settle_type) return billService.getBillList;
  return settlement_record_id ? billService.getBillListBySettleRecordId : billService.getBillListBySettle;
}

/**
 * Returns the settings for loading an order list with the filters `params`. Unless the list belongs to a
 * statement, the filters of the main order list override `params`.
 */
export function customListOf(params: CustomListQuery, from_source?: string) {
  const isCustom = Boolean(params.settle || params.settlement_record_id);
  const perpage = params.settle ? 6 : cardsPerPage;
  const filters = isCustom ? {} : rootStore.billSearch.params;
  const query: object = { stadium_id: currentScope().venue, from_source, ...params, ...filters };
  const send = serviceOf(params, isCustom);
  return {
    isCustom,
    perpage,
    requestPage: (page: number) => send({ ...query, ...pageParams(page, perpage) }),
  };
}
