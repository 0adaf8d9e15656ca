import type { ViewStyle } from 'react-native';
import type { GlyphName } from './Icons';

/** A glyph and its colour. */
type Drawn = `${GlyphName} ${string}`;

/** A text or a smaller glyph on a filled, rounded box. */
export interface Tag {
  text?: string;
  glyph?: Drawn;
  color?: string;
  fill?: string;
  border?: string;
  radius?: number;
}

export type Picture = Drawn | Tag;

/** A size class: width and height in design units, the icons that are drawn in that box, further style. */
export type SizeClass = [width: number, height: number, icons?: Record<string, Picture>, more?: ViewStyle];

const stamp = (text: string, fill = '#FFBC00'): Tag => ({ text, fill, color: '#fff', radius: 4 });
const slot: Tag = { glyph: 'camera placeholder', fill: '#F4F4F4', radius: 8 };
export const emptyAvatar: Tag = { glyph: 'account white', fill: '#DCDCDC', radius: 999 };
const banner = (text: string): Tag => ({ text, color: '#1e1e1e' });

export const sizeClasses: Record<string, SizeClass> = {
  join_apply: [60, 60, { join_apply: 'clipboard brand' }],
  sign_success: [120, 120, { sign_success: 'checked brand' }],
  join_check: [44, 44, { join_check: 'checked brand' }],
  join_uncheck: [44, 44, { join_uncheck: 'radio placeholder' }],
  join_upload: [32, 32, { join_upload: 'upload brand' }],
  join_take: [44, 35, { join_take: 'camera brand', join_take_black: 'camera black' }],
  ai_143: [143, 143, { ai_143: 'robot brand' }],
  add_staff: [120, 120, { add_staff: 'add_user brand' }],
  add_vip: [120, 120, { add_vip: 'vip_card brand' }],
  arrow_down_white_l: [24, 12, { arrow_down_white_l: 'arrow_down white' }],
  arrow_down_white_s: [16, 8, { arrow_down_white_s: 'arrow_down white' }],
  tab: [
    48,
    48,
    {
      tab_bill: 'bill_item label',
      tab_bill_yellow: 'bill_item brand',
      tab_financy: 'chart_line label',
      tab_financy_yellow: 'chart_line brand',
      tab_supervisor: 'logo_me label',
      tab_supervisor_yellow: 'logo_me brand',
      tab_home: 'home label',
      tab_home_yellow: 'home brand',
      tab_manage: 'shop label',
      tab_manage_yellow: 'shop brand',
    },
  ],
  search_white: [48, 48, { search_white: 'search white' }],
  clear: [28, 28, { clear: 'close_circle placeholder' }],
  gou: [30, 22, { gou: 'check brand' }],
  arrow_down_yellow: [16, 8, { arrow_down_yellow: 'arrow_down brand' }],
  arrow_down_black: [16, 8, { arrow_down_black: 'arrow_down black' }],
  arrow_up_yellow: [16, 8, { arrow_up_yellow: 'arrow_up brand' }],
  arrow_up_black: [16, 8, { arrow_up_black: 'arrow_up black' }],
  stadium_item_info: [
    52,
    52,
    { business: 'file brand', checkin: 'door brand', idcard: 'realnamed brand', photo: 'image brand' },
  ],
  map_36: [36, 36, { map_36: 'marker brand' }],
  take_photo: [100, 100, { take_photo: slot }],
  upload_131: [131, 131, { upload_131: slot }],
  back: [36, 32, { back: 'back black' }],
  upload: [131, 131, { upload: slot }],
  arrow_right_white: [16, 28, { arrow_right_white: 'arrow_right white' }],
  arrow_right_white_small: [10, 20, { arrow_right_white_small: 'arrow_right white' }],
  avatar: [96, 96, { avatar: emptyAvatar }],
  pay: [
    40,
    40,
    {
      alipay: 'alipay #1677FF',
      wechatpay: 'wechat #2FB06A',
      balancepay: 'wallet_item brand',
      cardpay: 'card_pay orange',
    },
  ],
  pay_radio: [36, 36, { pay_radio: 'radio placeholder', pay_radio_selected: 'checked brand' }],
  radio: [
    32,
    32,
    {
      radio: 'radio placeholder',
      radio_checked: 'checked brand',
      checkbox: 'checkbox_empty placeholder',
      checkbox_checked: 'checkbox_checked brand',
    },
  ],
  arrow: [20, 10, { arrow_down: 'arrow_down label', arrow_up: 'arrow_up label' }],
  and: [28, 34, { and: 'link label' }],
  page_logo: [
    72,
    72,
    { booking_logo: 'calendar brand', home_logo: 'badminton brand', logo_me: 'logo_me brand' },
  ],
  more: [40, 8, { more: 'more label' }],
  cancel: [30, 30, { cancel: 'close label' }],
  cancel_white: [30, 30, { cancel_white: 'close white' }],
  reset: [40, 40, { reset: 'reset white' }],
  save: [40, 40, { save: 'save white' }],
  take: [120, 120, { take: 'shutter white' }],
  photo_focus: [400, 400, { photo_focus: 'photo_focus white50' }],
  home_arrow_right: [16, 28, { home_arrow_right: 'arrow_right label' }],
  home_close: [24, 24, { home_close: 'close label' }],
  goback: [60, 60, { goback: 'back black' }],
  help: [40, 40, { help: 'help label' }],
  home_robot: [160, 160, { home_robot: 'robot brand' }],
  announce: [50, 30, { announce: stamp('公告') }],
  notice: [50, 30, { notice: stamp('通知') }],
  red_dot: [20, 20, { red_dot: 'dot badge' }],
  filter: [24, 24, { filter: 'filter label', filter_yellow: 'filter brand' }],
  share: [36, 36, { share: 'share label' }],
  invitation: [38, 62, { invitation: 'marker brand' }],
  pin: [38, 62, { pin: 'marker orange' }],
  single: [38, 62, { single: 'marker blue' }],
  nav: [48, 48, { nav: 'nav brand' }],
  order_robot: [60, 60, { order_robot: 'robot brand' }],
  switch: [68, 44, { switch_close: 'switch_off placeholder', switch_open: 'switch_on brand' }],
  pay_delete: [48, 48, { pay_delete: 'cancel placeholder' }],
  stadium_tag_icon: [36, 36, { hour24: 'tag_h brand', ai: 'tag_ai brand', no_user: 'tag_unattend brand' }],
  stadium_desc_icon: [
    26,
    26,
    {
      bus: 'bus label',
      stadium_service: 'contact_us label',
      stadium_time: 'clock label',
      stadium_notice: 'notice label',
    },
  ],
  stadium_delete: [28, 28, { stadium_delete: 'delete label' }],
  detail_down: [20, 10, { detail_down: 'arrow_down label' }],
  ground_bg: [
    146,
    198,
    {
      ground_bg: { fill: '#fff', border: '#DCDCDC', radius: 8 },
      ground_disabled: { fill: 'rgba(30, 30, 30, 0.3)', radius: 8 },
    },
  ],
  ground_selected: [120, 110, { ground_selected: 'check brand' }],
  picture: [28, 24, { picture: 'image label' }],
  picture_right: [12, 20, { picture_right: 'arrow_right label' }],
  vip: [36, 26, { vip: 'crown brand' }],
  map: [36, 26, { map: 'map brand' }],
  search: [30, 28, { search: 'search label' }],
  edit: [18, 20, { edit: 'edit label' }],
  user_item_icon: [
    48,
    38,
    {
      about: 'about label',
      wallet: 'wallet_item label',
      bill: 'bill_item label',
      feedback: 'feedback label',
      contact: 'contact_us label',
      qrcode_white: 'qrcode white',
      student: 'school label',
    },
  ],
  arrow_left_black: [20, 32, { arrow_left_black: 'arrow_left black' }],
  arrow_right_black: [15, 28, { arrow_right_black: 'arrow_right black' }],
  user_honor: [
    38,
    34,
    { ball_skill: 'badminton brand', person_edu: 'school brand', training: 'trophy brand' },
  ],
  logo: [156, 156, { logo: 'logo brand' }],
  v1: [42, 42, { v1: 'v brand' }],
  dot: [12, 12, { dot: 'dot brand' }],
  message: [36, 30, { message: 'message label' }],
  qrcode: [36, 36, { qrcode: 'qrcode label' }],
  realname: [80, 22, { realname: stamp('已实名') }],
  realname_big: [102, 28, { realname_big: stamp('已实名') }],
  about_know_cn: [430, 41, { about_know_cn: banner('认识 Kovan') }],
  about_know_en: [440, 25, { about_know_en: banner('GET TO KNOW KOVAN') }],
  about_desc: [431, 224, { about_desc: 'stadium brand' }],
  tangle_down: [32, 17, { tangle_down: 'triangle_down white' }],
  male: [
    96,
    96,
    {
      male: 'male underline',
      male_selected: 'male blue',
      female: 'female underline',
      female_selected: 'female pink',
    },
  ],
  join_take_black: [44, 35],
  headimage: [96, 96, {}, { borderRadius: 48, backgroundColor: '#fff' }],
  headimage_large: [120, 120, {}, { borderRadius: 60, backgroundColor: '#fff' }],
  user_avatar: [120, 120],
  login_logo: [70, 95],
  login_wechat: [40, 37],
  student_concat: [28, 28],
};
