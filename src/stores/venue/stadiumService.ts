import type { GroundMap } from 'kovan-stadium/grounds';
import type { VenueRecord } from 'kovan-stadium/venue/types';
import { today } from 'kovan-util/clock';
import { fields, get, post } from 'kovan-util/service';
import { ofVenue } from '../ofVenue';

/** A court. */
export interface GroundRecord {
  id: number;
  stadium_id: number;
  name: string;
  [more: string]: unknown;
}

/** A weekly period without business. */
export interface ClosedPeriod {
  weeks: number[];
  /** "HH:mm" */
  time_start: string;
  time_end: string;
  status: number;
}

export interface VenueAgreement {
  id?: number;
  agreement_code?: string;
  title?: string;
  /** The page with its text. */
  url?: string;
  desc?: string;
  /** 1: new or changed, and not read yet. */
  is_new?: number;
  agree_time?: string;
  min_agree_time?: string;
  /** 0 to be signed, 1 to be signed on video, 2 under review, 3 accepted, 4 rejected */
  audit_status?: number;
  audit_reason?: string;
  ai_sign_picurl?: string;
  updated_time?: string;
}

const ofCategory = (venueId?: number, cate_type = 0) => ({ ...ofVenue(venueId), cate_type });

interface Identity {
  stadium_id?: number;
  pic_url?: string;
  is_front?: boolean | number;
}

interface Perception {
  stadium_id?: number;
  ids?: number[];
}

/** An agreement that was read (step 1), or signed on video (2). */
export interface Agreed {
  stadium_id?: number;
  step: 1 | 2;
  agreement_code?: string;
  video?: string;
  video_thumb?: string;
  video_duration?: number;
}

/** What the servers know and do about a venue. */
export const stadiumService = {
  getStadiumList: get('stadium/list', (isMaster: boolean, is_only_online = -1) => ({
    is_master: isMaster ? 1 : 0,
    is_only_online,
    retryTime: 3,
  })).gives<VenueRecord[] | null>(),
  getStadiumInfo: get(
    'stadium/info',
    (venueId?: number, more: { role_id?: number; retryTime?: number } = {}) => ({
      ...ofVenue(venueId),
      ...more,
    }),
  ).gives<VenueRecord | null>(),
  getStadiumBusinessDate: get('stadium/business-clock', ofVenue).gives<{
    clock_start: number;
    clock_end: number;
  } | null>(),
  postStadiumBusinessDate: post('stadium-clock-change-apply/add', {
    stadium_id: 0,
    clock_start: 0,
    clock_end: 24,
  }),
  postCheckIDCardValid: post(
    'stadium-enter-apply/audit-identity',
    ({ stadium_id, pic_url = '', is_front }: Identity = {}) => ({
      ...ofVenue(stadium_id),
      pic_url,
      is_front: is_front ? 1 : 0,
      retryTime: 3,
    }),
  ),

  /** Category 0: agreements, 1: rules. */
  getAllAgreement: get('agreement/list', ofCategory).gives<VenueAgreement[] | null>(),
  postAgreeAllAgreement: post('agreement/agree-all', ofCategory),
  postAgree: post('agreement/agree-new', fields<Agreed>),
  getSignVideos: get('agreement/video', ofVenue),

  getDisableBusinessTime: get('stadium-ground/not-business-time', ofVenue).gives<ClosedPeriod[] | null>(),
  /** Which hours of a day can be booked at all, from 0 to 23. */
  getShowListForTime: get('stadium-ground/show-list-for-time', { stadium_id: 0, week_from: 0 }).gives<Record<
    string,
    number | boolean
  > | null>(),
  getStadiumGroundList: get('stadium-ground/list', (venueId?: number) => ({
    ...ofVenue(venueId),
    retryTime: 3,
  })).gives<GroundRecord[] | null>(),
  /** Which grounds are free for `hour_last` hours from `hour_start` on, and at what price. */
  getEnableStadiumGroundList: get(
    'stadium-ground/list-for-time-block',
    ({ stadium_id = 0, date = today(), hour_start = 0, hour_last = 0 } = {}) => ({
      stadium_id,
      date,
      hour_start,
      hour_last,
    }),
  ).gives<GroundMap | null>(),

  postCreatePerception: post('bill/create-by-perception', ({ stadium_id, ids = [] }: Perception = {}) => ({
    ...ofVenue(stadium_id),
    user_ids: ids.join(','),
  })),
  /** `fee` in fen; answers what WeChat needs for the payment. */
  postManageFee: post('payment/stadium-manage-recharge', { stadium_id: 0, fee: 0 }).gives<
    Record<string, unknown>
  >(),
};
