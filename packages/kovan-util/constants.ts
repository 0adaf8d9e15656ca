/** Types of notices. */
export const SYS_TYPE = 1;
export const WORK_ORDER = 2;
export const BILL_TYPE = 3;
export const FINACY = 4;
export const BUSINESS = 5;
export const MARKETING = 6;
export const APPLY_CHECK = 7;
export const ONLINE_SETTING = 8;
export const INVEST_COOPERATION = 9;

/** Subtypes of finance and marketing notices. */
export const FINACY_PLATFORM_RECHARGE = 1;
export const FINACY_STADIUM_RECHARGE = 2;
export const FINACY_SETTLEMENT = 3;
export const MARKETING_AI_ONLINE_PICTRUE = 3;

/** Types of staff members. */
export const MEMBER_TYPE_OTHER = 0;
export const MEMBER_TYPE_PARTNER = 1;
export const MEMBER_TYPE_CLEANER = 2;
export const MEMBER_TYPE_PATROLMAN = 3;
export const MEMBER_TYPE_MAINTAINER = 4;
export const MEMBER_TYPE_SHOP_MANAGER = 5;

/**
 * Types of sub-equipment, in this order: door, court light, advertising light, opening and closing of courts,
 * action recognition, street light.
 */
export const EQUIPMENT_DOOR = 1;
export const EQUIPMENT_OPEN_LAMP = 2;
export const EQUIPMENT_AD_LIGHT = 4;
export const EQUIPMENT_TOGGLE_PLAY_CTRL = 5;
export const EQUIPMENT_ACTION_RECOGNITION = 6;
export const EQUIPMENT_COMMON_LIGHT = 11;

/** Types of main equipment. */
export const EQUIPMENT_MAIN_AI_SERVER = 1;
export const EQUIPMENT_MAIN_FACE_RECOGNITION = 2;
export const EQUIPMENT_MAIN_QRCODE = 3;
export const EQUIPMENT_MAIN_UPS = 4;
export const EQUIPMENT_MAIN_VIDEO_CAMERA_SERVER = 5;
export const EQUIPMENT_MAIN_TOGGLE_PLAY_CTRL = 6;

/**
 * Two steps of a venue's upgrade to an AI venue: signing the investment agreement on video, and the
 * acceptance video.
 */
export const PROJECT_VIDEO_SIGN_AGREE = 11;
export const PROJECT_VIDEO_CHECK = 13;

export const userTypeTexts: Readonly<Record<string, string>> = {
  client: '',
  coach: '教练',
  patrolman: '巡馆',
  stadium_nanager: '馆长',
  admin: '管理员',
  stadium_member: '成员',
  business: '商务',
  finance: '财务',
  customer_service: '客服',
};
