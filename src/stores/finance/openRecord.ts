import { alert, fetchWith } from 'kovan-state/alerts';
import { rootStore } from 'kovan-state/rootStore';
import { currentScope, whileHere } from 'kovan-state/scope';
import { timeIn } from 'kovan-util/date';
import { venueOf } from '../ofVenue';
import { settlementService } from '../orders/settlementService';
import { atVenue } from '../venue/switchVenue';
import type { SettlementRecordRow } from './types';

type Known = Partial<SettlementRecordRow>;

/** The record travels with its screen: several can be open above each other. */
export interface RecordParams {
  record: Known;
  venue: number;
  settledAt?: string;
}

export const recordTime = (time?: string) => timeIn('YYYY.MM.DD HH:mm:ss', time);

export async function showRecord(record: Known, heads: { title?: string; settledAt?: string }) {
  if (await atVenue(record.stadium_id))
    rootStore.nav.push('SettledAccountDetail', { ...heads, record, venue: venueOf(record) });
}

/** Loads a record's lines and opens it, unless the manager has gone elsewhere meanwhile. */
export function openRecord(query: object | undefined, row: Known = {}, titleOf = (_: Known) => '') {
  const callback = async () => {
    const request = settlementService.getSettlementInfoDetailEx(query);
    const { data } = await whileHere(request).catch(alert().rejectWith);
    if (!data) return alert().rejectWith('获取数据失败', 'fail');
    const record = { ...row, ...data };
    // The time that the manager has just tapped; the lines may come with an empty one.
    const settledAt = recordTime(row.created_time) || recordTime(data.created_time);
    await showRecord(record, { title: titleOf(record), settledAt });
  };
  return fetchWith('tapDetail', { message: '加载中...', callback });
}

/** For a row of the current venue's records. */
export const openRecordRow = (row: SettlementRecordRow, titleOf?: (record: Known) => string) =>
  openRecord({ stadium_id: currentScope().venue, settle_id: row.id }, row, titleOf);
