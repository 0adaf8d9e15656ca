import { alert, fetchWith } from 'kovan-state/alerts';
import { rootStore } from 'kovan-state/rootStore';
import { currentScope, ifSameScreen } from 'kovan-state/scope';
import { formatTime } from 'kovan-util/date';
import { settlementService } from '../orders/settlementService';
import { switchToVenue } from '../venue/switchVenue';
import { venueIdOf } from '../venueParams';
import type { SettlementRecordRow } from './types';

type PartialRecord = Partial<SettlementRecordRow>;

/**
 * Parameters of the screen that shows a settlement record. The record itself is one of them, instead of being
 * kept in a store, because several of these screens can be open on top of each other.
 */
export interface RecordParams {
  record: PartialRecord;
  venue: number;
  settledAt?: string;
}

export const recordTime = (time?: string) => formatTime('YYYY.MM.DD HH:mm:ss', time);

export async function showRecord(record: PartialRecord, params: { title?: string; settledAt?: string }) {
  if (await switchToVenue(record.stadium_id))
    rootStore.nav.push('SettledAccountDetail', { ...params, record, venue: venueIdOf(record) });
}

/**
 * Loads a settlement record and opens its screen, unless the manager has left the current screen meanwhile.
 */
export function openRecord(
  query: object | undefined,
  row: PartialRecord = {},
  titleOf = (_: PartialRecord) => '',
) {
  const callback = async () => {
    const request = settlementService.getSettlementInfoDetailEx(query);
    const { data } = await ifSameScreen(request).catch(alert().rejectWith);
    if (!data) return alert().rejectWith('获取数据失败', 'fail');
    const record = { ...row, ...data };
    // Prefer the time in the row that was tapped: the loaded record may have an empty one.
    const settledAt = recordTime(row.created_time) || recordTime(data.created_time);
    await showRecord(record, { title: titleOf(record), settledAt });
  };
  return fetchWith('tapDetail', { message: '加载中...', callback });
}

/** Opens the settlement record of a row in the current venue's list. */
export const openRecordRow = (row: SettlementRecordRow, titleOf?: (record: PartialRecord) => string) =>
  openRecord({ stadium_id: currentScope().venue, settle_id: row.id }, row, titleOf);
