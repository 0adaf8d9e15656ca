import { toJson } from 'kovan-util/tools';
import { parseRange } from './hours';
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

/**
 * Whether the manager has finished creating the venue. Players can then find it, unless it was taken offline.
 */
export const isListed = (venue?: VenueRecord) => Number(venue?.status) === 2;

/**
 * Returns the venue's settings: `setting` if present, otherwise a copy of `stadium_setting_rule` from the
 * server or, if that is missing too, of the defaults.
 */
export const settingOf = (record: VenueRecord): VenueSetting =>
  record.setting ?? JSON.parse(JSON.stringify(record.stadium_setting_rule ?? defaultSetting));

/** Returns the opening hours as stored on the server, or `undefined` if they can't be read. */
export function businessTimeOf({ ori_business_time_desc }: VenueRecord): BusinessHourRange[] | undefined {
  const texts: unknown = toJson(ori_business_time_desc, undefined);
  return Array.isArray(texts) && texts.every((text) => typeof text === 'string')
    ? texts.map(parseRange)
    : undefined;
}

const sharedFields = (record: VenueRecord) => ({
  setting: settingOf(record),
  ori_business_time: businessTimeOf(record) ?? record.ori_business_time,
});

/**
 * Adds the app's own fields to a venue's record. Every venue that becomes the current one passes through
 * here, so that no screen gets an incomplete record.
 */
export function completeVenue(record: VenueRecord): VenueRecord {
  if (!Object.keys(record).length) return {};
  const { id } = record;
  return {
    ...record,
    stadium_id: id,
    alias_id: record.alias_id ?? id,
    store_id: record.store_id ?? id,
    is_online: isApproved(record),
    ...sharedFields(record),
  };
}

/**
 * Like `completeVenue`, but for an entry of the "my venues" list, where `is_online` also depends on the
 * server's value.
 */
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
    ...sharedFields(record),
  };
}
