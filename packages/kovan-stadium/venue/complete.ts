import { toJson } from 'kovan-util/tools';
import { readRange } from './hours';
import type { BusinessHourRange, VenueRecord, VenueSetting } from './types';

const approved = 2;

export const defaultSetting: VenueSetting = {
  join_talk: 0,
  bill_notice: 0,
  kiko_robot: 0,
  promotion_rule: {
    status: 0,
    work_day_clock_start: 0,
    work_day_clock_end: 0,
    weekend_clock_start: 0,
    weekend_clock_end: 0,
  },
};

export const isApproved = ({ apply_status }: VenueRecord) => Number(apply_status) === approved;

/** It has been created, and players find it unless it was taken off. */
export const isListed = (venue?: VenueRecord) => Number(venue?.status) === 2;

/** The switches of a venue, in a copy of their own. */
export const settingOf = (record: VenueRecord): VenueSetting =>
  record.setting ?? JSON.parse(JSON.stringify(record.stadium_setting_rule ?? defaultSetting));

/** The opening hours as the server keeps them; nothing when they can't be read. */
export function businessTimeOf({ ori_business_time_desc }: VenueRecord): BusinessHourRange[] | undefined {
  const texts: unknown = toJson(ori_business_time_desc, undefined);
  return Array.isArray(texts) && texts.every((text) => typeof text === 'string')
    ? texts.map(readRange)
    : undefined;
}

const shared = (record: VenueRecord) => ({
  setting: settingOf(record),
  ori_business_time: businessTimeOf(record) ?? record.ori_business_time,
});

/** Whatever becomes the current venue passes here, so that no screen meets half a record. */
export function completeVenue(record: VenueRecord): VenueRecord {
  if (!Object.keys(record).length) return {};
  const { id } = record;
  return {
    ...record,
    stadium_id: id,
    alias_id: record.alias_id ?? id,
    store_id: record.store_id ?? id,
    is_online: isApproved(record),
    ...shared(record),
  };
}

/** A row of "my venues". Only here does the server's `is_online` count. */
export function completeVenueEntry(record: VenueRecord): VenueRecord {
  const { id, online_status, is_online } = record;
  return {
    ...record,
    stadium_id: id,
    alias_id: id,
    store_id: id,
    src_id: id,
    src_store_id: id,
    src_online_status: online_status,
    src_is_online: is_online,
    is_online: isApproved(record) && Number(is_online) > 0,
    ...shared(record),
  };
}
