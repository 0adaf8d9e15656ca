import type { RouteWithoutParams } from 'kovan-state/routes';

export interface ChecklistItem {
  label: string;
  code: string;
  /** Screen where the step is set up. */
  route: RouteWithoutParams;
}

export const BOOKING_INFO_STATUS = 'BOOKING_INFO_STATUS';
export const BOOKING_WHOLE_STATUS = 'BOOKING_WHOLE_STATUS';
export const FINANCE_STATUS = 'FINANCE_STATUS';
export const VIP_USER_STATUS = 'VIP_USER_STATUS';
export const USER_STATUS = 'USER_STATUS';
/** Signing the investment agreement. Only for venues in which the platform invests. */
export const STADIUM_SIGNING_STATUS = 'STADIUM_SIGNING_STATUS';
/** Whether the manager gives up the platform's investment. 1: yes; 0: no; -1: not answered yet. */
export const GIVE_UP_UPGRADE_AI_STADIUM = 'GIVE_UP_UPGRADE_AI_STADIUM';
/** Whether the manager has seen the venue as players see it. No other step depends on this one. */
export const STADIUM_PREVIEW_CODE = 'STADIUM_PREVIEW_CODE';

/**
 * The checklist for going online: the steps before players can book the venue online. Each step requires the
 * previous one.
 */
export const checklist: readonly ChecklistItem[] = [
  { label: '订场信息', code: BOOKING_INFO_STATUS, route: 'StadiumManageBusinessInfoPageNew' },
  { label: '包场设置', code: BOOKING_WHOLE_STATUS, route: 'StadiumGroundBookingWholeManagePage' },
  { label: '精准财务', code: FINANCE_STATUS, route: 'MoneyCollectSettingPage' },
  { label: '会员管理', code: VIP_USER_STATUS, route: 'StadiumInfoSettingVip' },
  { label: '用户管理', code: USER_STATUS, route: 'StadiumInfoSettingUser' },
  { label: '智能场馆投资合作协议', code: STADIUM_SIGNING_STATUS, route: 'StadiumInfoSettingAI' },
];
