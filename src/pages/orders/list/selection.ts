import { rootStore } from 'kovan-state/rootStore';
import { currentScope } from 'kovan-state/scope';
import type { BillQuery } from '@/stores/orders/billQuery';
import { billService } from '@/stores/orders/billService';
import { cardsPerPage, pageKeys } from './billListParams';

/** Orders that another screen has chosen. All fields go to the server. */
export interface Selection extends BillQuery {
  /** They are lines of a statement. */
  settle?: boolean;
  settlement_record_id?: number;
  is_settle_type?: number | boolean;
  list_type?: number | string;
}

function serviceOf({ is_settle_type, settlement_record_id }: Selection, isCustom: boolean) {
  if (!isCustom || !is_settle_type) return billService.getBillList;
  return settlement_record_id ? billService.getBillListBySettleRecordId : billService.getBillListBySettle;
}

/** How a selection is asked for. One that belongs to no statement has the order list's filters over it. */
export function listOf(params: Selection, from_source?: string) {
  const isCustom = Boolean(params.settle || params.settlement_record_id);
  const perpage = params.settle ? 6 : cardsPerPage;
  const filters = isCustom ? {} : rootStore.billSearch.params;
  const query: object = { stadium_id: currentScope().venue, from_source, ...params, ...filters };
  const send = serviceOf(params, isCustom);
  return { isCustom, perpage, ask: (page: number) => send({ ...query, ...pageKeys(page, perpage) }) };
}
