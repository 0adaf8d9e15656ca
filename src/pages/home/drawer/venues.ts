import { isBookedOnline } from 'kovan-stadium/venue/modes';
import type { VenueRecord } from 'kovan-stadium/venue/types';
import { rootStore } from 'kovan-state/rootStore';
import { isZero } from 'kovan-util/date';

/** An application that has no name yet is no row. */
export const isNamed = ({ name }: VenueRecord) => String(name ?? '').trim() !== '';

export const isSame = (one: VenueRecord, other: VenueRecord) =>
  Number(one.id) === Number(other.id) && Number(one.role_id) === Number(other.role_id);

/** The venue of the home beneath the drawer. Until it is current, the list of venues tells what is known of it. */
export function venueBeneath(venue?: VenueRecord): VenueRecord {
  const { info } = rootStore.stadium;
  return !venue || Number(venue.id) === Number(info.id) ? info : venue;
}

export interface VenueStatus {
  text: string;
  color: string;
}

const grey = (text: string): VenueStatus => ({ text, color: 'text2' });
const unfinished = grey('资料填写未完成');
const underReview = grey('已提交入驻申请，审核中');
const incomplete = grey('申请资料填写不完善');
const rejected: VenueStatus = { text: '审核未通过', color: 'danger' };
const isNew: VenueStatus = { text: '审核通过', color: 'brandText' };

/** Until the manager has read that the venue is online now. */
const onlineStatus = (venue: VenueRecord) =>
  isBookedOnline(venue) && isZero(venue.stadium_detail?.online_read_time) ? isNew : undefined;

/** How far a venue's application has come. `isStrict`: a missing qualification page counts. */
export function statusOf(venue: VenueRecord, isStrict = false): VenueStatus | undefined {
  if (venue.is_online) return onlineStatus(venue);
  const lacks = Number(venue.is_supply) === 1 ? unfinished : underReview;
  const reviewed = isStrict && !venue.is_fill_qualification ? incomplete : lacks;
  return [unfinished, reviewed, undefined, rejected][Number(venue.apply_status) || 0];
}
