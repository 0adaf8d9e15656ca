import { today } from 'kovan-util/clock';
import { get, post } from 'kovan-util/service';
import { ofVenue } from '../ofVenue';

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

/** What the servers know and do about a venue. */
export const stadiumService = {
  getStadiumList: get('stadium/list', (isMaster: boolean, is_only_online = -1) => ({
    is_master: isMaster ? 1 : 0,
    is_only_online,
    retryTime: 3,
  })),
  getStadiumInfo: get('stadium/info', (venueId?: number, more: object = {}) => ({
    ...ofVenue(venueId),
    ...more,
  })),
  getStadiumBusinessDate: get('stadium/business-clock', ofVenue),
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
  getAllAgreement: get('agreement/list', ofCategory),
  postAgreeAllAgreement: post('agreement/agree-all', ofCategory),
  postAgree: post('agreement/agree-new'),
  getSignVideos: get('agreement/video', ofVenue),

  getDisableBusinessTime: get('stadium-ground/not-business-time', ofVenue),
  getStadiumGroundList: get('stadium-ground/list', (venueId?: number) => ({
    ...ofVenue(venueId),
    retryTime: 3,
  })),
  /** Which grounds are free for `hour_last` hours from `hour_start` on, and at what price. */
  getEnableStadiumGroundList: get(
    'stadium-ground/list-for-time-block',
    ({ stadium_id = 0, date = today(), hour_start = 0, hour_last = 0 } = {}) => ({
      stadium_id,
      date,
      hour_start,
      hour_last,
    }),
  ),

  postCreatePerception: post('bill/create-by-perception', ({ stadium_id, ids = [] }: Perception = {}) => ({
    ...ofVenue(stadium_id),
    user_ids: ids.join(','),
  })),
  /** `fee` in fen; answers what WeChat needs for the payment. */
  postManageFee: post('payment/stadium-manage-recharge', { stadium_id: 0, fee: 0 }),
};
