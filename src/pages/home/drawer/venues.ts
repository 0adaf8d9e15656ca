import { isBookedOnline } from 'kovan-stadium/venue/modes';
import type { VenueRecord } from 'kovan-stadium/venue/types';
import { rootStore } from 'kovan-state/rootStore';
import { isZero } from 'kovan-util/date';

/**
 * Whether the venue has a name. Lists leave out venues without one: their application form isn't finished.
 */
export const isNamed = ({ name }: VenueRecord) => String(name ?? '').trim() !== '';

export const isSame = (one: VenueRecord, other: VenueRecord) =>
  Number(one.id) === Number(other.id) && Number(one.role_id) === Number(other.role_id);

/**
 * Returns the record of the venue whose home screen is beneath the drawer. If that isn't the current venue,
 * returns `venue` itself, which comes from the venue list.
 */
export function drawerVenue(venue?: VenueRecord): VenueRecord {
  const { info } = rootStore.stadium;
  return !venue || Number(venue.id) === Number(info.id) ? info : venue;
}

export interface VenueStatus {
  text: string;
  color: string;
}

const greyStatus = (text: string): VenueStatus => ({ text, color: 'text2' });
const unfinished = greyStatus('资料填写未完成');
const underReview = greyStatus('已提交入驻申请，审核中');
const incomplete = greyStatus('申请资料填写不完善');
const rejected: VenueStatus = { text: '审核未通过', color: 'danger' };
const newlyApproved: VenueStatus = { text: '审核通过', color: 'brandText' };

/**
 * Returns the "approved" status of a venue that players can book online, or `undefined` once its manager has
 * read about the approval.
 */
const onlineStatus = (venue: VenueRecord) =>
  isBookedOnline(venue) && isZero(venue.stadium_detail?.online_read_time) ? newlyApproved : undefined;

/**
 * Returns the status of a venue's application to join the platform. If `isStrict` is set, treats an
 * application without business documents as incomplete, too.
 */
export function statusOf(venue: VenueRecord, isStrict = false): VenueStatus | undefined {
  if (venue.is_online) return onlineStatus(venue);
  const reviewStatus = Number(venue.is_supply) === 1 ? unfinished : underReview;
  const pendingStatus = isStrict && !venue.is_fill_qualification ? incomplete : reviewStatus;
  return [unfinished, pendingStatus, undefined, rejected][Number(venue.apply_status) || 0];
}
