import { alert, fetchWith } from 'kovan-state/alerts';
import { rootStore } from 'kovan-state/rootStore';
import { whileHere } from 'kovan-state/scope';
import { timeIn } from 'kovan-util/date';
import { workOrderApi } from '../feedback/workOrderApi';
import { showRecord } from '../finance/openRecord';
import type { SettlementRecordRow } from '../finance/types';
import { settlementService } from '../orders/settlementService';

/** Loads what a notice is about and opens it, unless the manager has gone elsewhere meanwhile. */
const opener =
  <Data>(name: string, load: (id: number) => Promise<{ data: Data }>, open: (data: Data) => unknown) =>
  (id: number) =>
    fetchWith(name, {
      message: '加载中',
      callback: () => whileHere(load(id)).then(({ data }) => open(data), alert().rejectWith),
    });

export const showSettlement = (record: SettlementRecordRow) =>
  showRecord(record, { title: timeIn('YYYY.MM.DD HH.mm', record.created_time) });

export const openSettlement = opener('openSettlement', settlementService.getSettlementInfo, showSettlement);

export const openSuggestion = opener('openSuggestion', workOrderApi.getWorkOrderInfo, (item) =>
  rootStore.nav.navigate('PlayerSuggestionDetail', { item }),
);
