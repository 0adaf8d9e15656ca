import type { GroundMap } from 'kovan-stadium/grounds';
import type { VenueRecord } from 'kovan-stadium/venue/types';
import { today } from 'kovan-util/clock';
import { get, post, typedParams } from 'kovan-util/service';
import { venueParams } from '../venueParams';

/** A court. */
export interface GroundRecord {
  id: number;
  stadium_id: number;
  name: string;
  [more: string]: unknown;
}

/** A weekly period in which the venue is closed. */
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
  /** URL of the web page with the agreement. */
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

const categoryParams = (venueId?: number, cate_type = 0) => ({ ...venueParams(venueId), cate_type });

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
export interface AgreeRequest {
  stadium_id?: number;
  step: 1 | 2;
  agreement_code?: string;
  video?: string;
  video_thumb?: string;
  video_duration?: number;
}

export const stadiumService = {
  getStadiumList: get('stadium/list', (isMaster: boolean, is_only_online = -1) => ({
    is_master: isMaster ? 1 : 0,
    is_only_online,
    retryTime: 3,
  })).returns<VenueRecord[] | null>(),
  getStadiumInfo: get(
    'stadium/info',
    (venueId?: number, more: { role_id?: number; retryTime?: number } = {}) => ({
      ...venueParams(venueId),
      ...more,
    }),
  ).returns<VenueRecord | null>(),
  getStadiumBusinessDate: get('stadium/business-clock', venueParams).returns<{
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
      ...venueParams(stadium_id),
      pic_url,
      is_front: is_front ? 1 : 0,
      retryTime: 3,
    }),
  ),

  /** Category 0: agreements, 1: rules. */
  getAllAgreement: get('agreement/list', categoryParams).returns<VenueAgreement[] | null>(),
  postAgreeAllAgreement: post('agreement/agree-all', categoryParams),
  postAgree: post('agreement/agree-new', typedParams<AgreeRequest>),
  getSignVideos: get('agreement/video', venueParams),

  getDisableBusinessTime: get('stadium-ground/not-business-time', venueParams).returns<
    ClosedPeriod[] | null
  >(),
  /** Returns which hours of a day, from 0 to 23, can be booked at all. */
  getShowListForTime: get('stadium-ground/show-list-for-time', {
    stadium_id: 0,
    week_from: 0,
  }).returns<Record<string, number | boolean> | null>(),
  getStadiumGroundList: get('stadium-ground/list', (venueId?: number) => ({
    ...venueParams(venueId),
    retryTime: 3,
  })).returns<GroundRecord[] | null>(),
  /** Returns which courts are free for `hour_last` hours from `hour_start`, and at what price. */
  getEnableStadiumGroundList: get(
    'stadium-ground/list-for-time-block',
    ({ stadium_id = 0, date = today(), hour_start = 0, hour_last = 0 } = {}) => ({
      stadium_id,
      date,
      hour_start,
      hour_last,
    }),
  ).returns<GroundMap | null>(),

  postCreatePerception: post('bill/create-by-perception', ({ stadium_id, ids = [] }: Perception = {}) => ({
    ...venueParams(stadium_id),
    user_ids: ids.join(','),
  })),
  /** Creates the order for the management fee, to be paid with WeChat. `fee` is in fen. */
  postManageFee: post('payment/stadium-manage-recharge', { stadium_id: 0, fee: 0 }).returns<
    Record<string, unknown>
  >(),
};
