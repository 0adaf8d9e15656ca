import { now } from 'kovan-util/clock';

const never = '0000-00-00 00:00:00';
const day = (offset: number) => now().add(offset, 'day').format('YYYY-MM-DD');

export interface VenueSeed {
  id: number;
  name: string;
  /**
   * The people who work at the venue, with their roles. Staff also have their permission keys, separated by
   * commas.
   */
  staff: { user: number; role_id: number; role_name: string; permissions?: string }[];
  [more: string]: any;
}

const common = {
  status: 2,
  apply_status: 2,
  apply_stage: 3,
  is_online: 1,
  stadium_status: 1,
  is_wechat_stadium: 0,
  // 0 if the manager joined without an invitation. Only such managers are guided through a first campaign.
  is_invite: 1,
  is_half_time: 0,
  province_id: 110000,
  city_id: 110100,
  county_id: 110105,
  lng_lat_level: 1,
  is_fill_qualification: 1,
  allow_upgrade_ai_stadium: 0,
  is_enable_training: 0,
  stadium_manage_fee: 29900,
  is_enable_manager_tessaro: 1,
  expired_date: `${day(200)} 00:00:00`,
  media: '',
  tags: [1, 2, 5],
  ext_setting: { is_limit_ai: 0, is_edit_vip: 0 },
};

const setting = {
  join_talk: 1,
  bill_notice: 1,
  kiko_robot: 0,
  is_manual_bill: 1,
  promotion_rule: {
    status: 0,
    work_day_clock_start: 0,
    work_day_clock_end: 0,
    weekend_clock_start: 0,
    weekend_clock_end: 0,
  },
};

const documents = {
  business_license: '/2025/07/01/licence.jpg',
  principal_identity_card_pic_contrary: '/2025/07/01/identity-card-1.jpg',
  principal_identity_card_pic_positive: '/2025/07/01/identity-card-2.jpg',
  principal_identity_card_person_pic: '/2025/07/01/identity-card-3.jpg',
};

/** A description that the manager has submitted. It can't be changed any more, except at WeChat venues. */
const submittedDescription = {
  stadium_size: 1200,
  ground_min_height: 8,
  ground_max_height: 11.5,
  stadium_floor_desc: '1楼',
  stadium_type: 0,
  rent_date_start: '2022-03-02 00:00:00',
  rent_date_end: '2032-02-02 00:00:00',
  members_count: 4,
};

/** Returns a venue that is still new on the platform. */
const newVenue = (id: number, name: string, online_days: number, online_read_time: string): VenueSeed => ({
  ...common,
  id,
  record_id: id + 400,
  apply_id: id + 600,
  name,
  online_status: 6,
  addr: `来广营西路${id}号`,
  order_online_time: `${day(-online_days)} 10:00:00`,
  ai_online_time: never,
  business_clock_start: 9,
  business_clock_end: 22,
  stadium_clock_start: 9,
  stadium_clock_end: 22,
  ori_business_time_desc: '["09:00-22:00"]',
  ground_count: 4,
  online_days,
  ai_sure_status: 0,
  stadium_setting_rule: setting,
  detail: { ...documents, id, online_read_time, guide_stage: 0, sign_video: '/sign.mp4' },
  staff: [{ user: 5, role_id: 2, role_name: '馆长' }],
});

/** Returns a venue that the user has started to create, without any details yet. */
export const draft = (id: number, user: number): VenueSeed => ({
  ...newVenue(id, '', 0, never),
  status: 0,
  is_online: 0,
  apply_status: 0,
  apply_stage: 1,
  is_invite: 0,
  is_fill_qualification: 0,
  addr: '',
  province_id: 0,
  city_id: 0,
  county_id: 0,
  ground_count: 0,
  tags: [],
  expired_date: never,
  detail: { id, online_read_time: never, guide_stage: 0, sign_video: '' },
  staff: [{ user, role_id: 2, role_name: '馆长' }],
});

/**
 * The state of a venue that its manager has just created. Players can find it, but until it is approved they
 * can book only through WeChat.
 */
export const listed = { status: 2, is_online: 1, is_wechat_stadium: 1 };

/**
 * Returns the initial venues. Each world creates its own, so that their dates are relative to the clock that
 * a test has set.
 */
export const venues = (): VenueSeed[] => [
  {
    ...common,
    id: 101,
    record_id: 501,
    apply_id: 701,
    name: '飞羽智能羽毛球馆',
    ext_setting: { is_limit_ai: 0, is_edit_vip: 1 },
    expired_devops: `运维服务${day(21)}到期`,
    online_status: 14,
    addr: '望京东路8号',
    media: '/2025/10/08/hall.jpg,/2025/10/08/courts.jpg,/2025/10/08/hall-2.jpg',
    order_online_time: `${day(-300)} 10:00:00`,
    ai_online_time: `${day(-120)} 10:00:00`,
    business_clock_start: 0,
    business_clock_end: 24,
    stadium_clock_start: 9,
    stadium_clock_end: 22,
    ori_business_time_desc: '["09:00-22:00"]',
    has_24h_tag: 1,
    is_has_updown: 1,
    is_control_more_long_open: 1,
    is_enable_all_open: 1,
    is_control_ground_lights: 1,
    has_per_capital: 1,
    has_import_vip: 1,
    is_enable_training: 1,
    ground_count: 10,
    online_days: 300,
    ai_sure_status: 1,
    stadium_setting_rule: { ...setting, kiko_robot: 1 },
    detail: {
      ...documents,
      ...submittedDescription,
      id: 101,
      online_read_time: `${day(-300)} 11:00:00`,
      ai_check_read_time: `${day(-120)} 11:00:00`,
      report_down_qrcode: '/qrcode/101.png',
      principal_name: '王建国',
      principal_phone: '13800000001',
      guide_stage: 0,
      sign_video: '/sign.mp4',
    },
    staff: [
      { user: 1, role_id: 2, role_name: '馆长' },
      { user: 3, role_id: 7, role_name: '店员', permissions: 'stadium-addbill, stadium-bill-manage' },
    ],
  },
  {
    ...common,
    id: 102,
    record_id: 502,
    apply_id: 702,
    name: '城东羽毛球俱乐部',
    allow_upgrade_ai_stadium: 1,
    online_status: 6,
    is_half_time: 1,
    addr: '朝阳北路101号',
    order_online_time: `${day(-90)} 10:00:00`,
    ai_online_time: never,
    business_clock_start: 8,
    business_clock_end: 22,
    stadium_clock_start: 8,
    stadium_clock_end: 22,
    ori_business_time_desc: '["08:00-22:00"]',
    ground_count: 6,
    online_days: 90,
    ai_sure_status: 0,
    stadium_setting_rule: setting,
    detail: {
      ...documents,
      id: 102,
      kiko_rate_desc: '我已阅读并同意：由Kiko带来的订单，平台按实付金额的5%收取服务费，每月结算一次。',
      online_read_time: `${day(-90)} 11:00:00`,
      guide_stage: 0,
      sign_video: '/sign.mp4',
    },
    staff: [{ user: 1, role_id: 2, role_name: '馆长' }],
  },
  {
    ...common,
    id: 103,
    record_id: 503,
    apply_id: 703,
    cooperate_sign_ways: 2,
    name: '西山羽毛球馆',
    expired_devops: `运维服务${day(21)}到期`,
    online_status: 2,
    has_import_vip: 1,
    addr: '闵庄路3号',
    county_id: 110108,
    order_online_time: never,
    ai_online_time: never,
    business_clock_start: 9,
    business_clock_end: 21,
    stadium_clock_start: 9,
    stadium_clock_end: 21,
    ori_business_time_desc: '["09:00-21:00"]',
    ground_count: 4,
    online_days: 20,
    ai_sure_status: 0,
    stadium_setting_rule: setting,
    detail: {
      id: 103,
      audit_time: `${day(-20)} 10:30:00`,
      online_read_time: `${day(-20)} 11:00:00`,
      guide_stage: 0,
      sign_video: '/sign.mp4',
    },
    staff: [{ user: 2, role_id: 2, role_name: '馆长' }],
  },
  // A WeChat venue: its manager can change courts and prices without a review.
  {
    ...common,
    id: 104,
    record_id: 504,
    apply_id: 704,
    name: '南苑羽毛球馆',
    is_wechat_stadium: 1,
    online_status: 6,
    addr: '南苑路15号',
    order_online_time: `${day(-45)} 10:00:00`,
    ai_online_time: never,
    business_clock_start: 9,
    business_clock_end: 22,
    stadium_clock_start: 9,
    stadium_clock_end: 22,
    ori_business_time_desc: '["09:00-22:00"]',
    ground_count: 5,
    online_days: 45,
    ai_sure_status: 0,
    stadium_setting_rule: setting,
    detail: {
      ...documents,
      ...submittedDescription,
      id: 104,
      report_down_qrcode: '/qrcode/104.png',
      publicity_material_receiver: '前台',
      publicity_material_receiver_phone: '0317-67891234',
      online_read_time: `${day(-45)} 11:00:00`,
      guide_stage: 0,
      sign_video: '/sign.mp4',
    },
    staff: [{ user: 4, role_id: 2, role_name: '馆长' }],
  },
  // Online since today: it has no orders yet, and the manager hasn't seen the approval screen yet.
  { ...newVenue(105, '新星羽毛球馆', 0, never), is_invite: 0 },
  // A venue without access to the features reserved for AI venues.
  {
    ...newVenue(106, '北苑羽毛球馆', 3, `${day(-2)} 11:00:00`),
    ext_setting: { is_limit_ai: 1, is_edit_vip: 0 },
  },
  // The platform has rejected its application.
  {
    ...draft(107, 7),
    ...listed,
    name: '东湖羽毛球馆',
    addr: '东湖南路12号',
    province_id: 110000,
    city_id: 110100,
    county_id: 110105,
    ground_count: 4,
    apply_status: 3,
    detail: { ...documents, id: 107, online_read_time: never, guide_stage: 0, sign_video: '/sign.mp4' },
  },
];
