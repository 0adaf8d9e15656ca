import type { PlainRoute } from 'kovan-state/routes';

export interface ChecklistItem {
  label: string;
  code: string;
  /** Where it is set up. */
  route: PlainRoute;
}

export const BOOKING_INFO_STATUS = 'BOOKING_INFO_STATUS';
export const BOOKING_WHOLE_STATUS = 'BOOKING_WHOLE_STATUS';
export const FINANCE_STATUS = 'FINANCE_STATUS';
export const VIP_USER_STATUS = 'VIP_USER_STATUS';
export const USER_STATUS = 'USER_STATUS';
/** Only where the platform invests in an AI venue. */
export const STADIUM_SIGNING_STATUS = 'STADIUM_SIGNING_STATUS';
/** Whether the manager gives up the platform's investment: 1 yes, 0 no, -1 he has still to answer. */
export const GIVE_UP_UPGRADE_AI_STADIUM = 'GIVE_UP_UPGRADE_AI_STADIUM';
/** The manager has seen the venue as players see it. No step waits for it. */
export const STADIUM_PREVIEW_CODE = 'STADIUM_PREVIEW_CODE';

/** Each step waits for the one before it. */
export const checklist: readonly ChecklistItem[] = [
  { label: '订场信息', code: BOOKING_INFO_STATUS, route: 'StadiumManageBusinessInfoPageNew' },
  { label: '包场设置', code: BOOKING_WHOLE_STATUS, route: 'StadiumGroundBookingWholeManagePage' },
  { label: '精准财务', code: FINANCE_STATUS, route: 'MoneyCollectSettingPage' },
  { label: '会员管理', code: VIP_USER_STATUS, route: 'StadiumInfoSettingVip' },
  { label: '用户管理', code: USER_STATUS, route: 'StadiumInfoSettingUser' },
  { label: '智能场馆投资合作协议', code: STADIUM_SIGNING_STATUS, route: 'StadiumInfoSettingAI' },
];
