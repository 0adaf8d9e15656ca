import { alert, fetchWith } from 'kovan-state/alerts';
import { rootStore } from 'kovan-state/rootStore';
import { ifSameScreen } from 'kovan-state/scope';
import { formatTime } from 'kovan-util/date';
import { workOrderApi } from '../feedback/workOrderApi';
import { showRecord } from '../finance/openRecord';
import type { SettlementRecordRow } from '../finance/types';
import { settlementService } from '../orders/settlementService';

/**
 * Returns a function that loads what a notice is about, such as a settlement record, and opens it, unless the
 * manager has left the screen in the meantime.
 */
const opener =
  <Data>(name: string, load: (id: number) => Promise<{ data: Data }>, open: (data: Data) => unknown) =>
  (id: number) =>
    fetchWith(name, {
      message: '加载中',
      callback: () => ifSameScreen(load(id)).then(({ data }) => open(data), alert().rejectWith),
    });

export const showSettlement = (record: SettlementRecordRow) =>
  showRecord(record, { title: formatTime('YYYY.MM.DD HH.mm', record.created_time) });

export const openSettlement = opener('openSettlement', settlementService.getSettlementInfo, showSettlement);

export const openSuggestion = opener('openSuggestion', workOrderApi.getWorkOrderInfo, (item) =>
  rootStore.nav.navigate('PlayerSuggestionDetail', { item }),
);
