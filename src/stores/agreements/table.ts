import { now } from 'kovan-util/clock';
import { urlConstants } from 'kovan-util/urls';

export interface AgreementDescriptor {
  /** The agreement's code on the servers. */
  code: string;
  id: number;
  title: string;
  url: string;
}

const startedAt = now().valueOf();

/**
 * Describes an agreement. The timestamp in its URL keeps web views from showing an outdated version from
 * their cache.
 */
const agreement = (
  code: string,
  id: number,
  title: string,
  version = '1.4',
  page = code,
): AgreementDescriptor => ({
  code,
  id,
  title,
  url: `${urlConstants.AGREEMENT_PATH}${version}/${page}.html?=${startedAt}`,
});

const entryTitle = '『Kovan场馆』智能营业云服务平台入驻协议';

export const KOVAN_USER_AGREEMENT = agreement('kovan_user_agreement', 3, 'Kovan运动App用户协议');
export const KOVAN_PRIVACY_AGREEMENT = agreement('kovan_privacy_agreement', 12, '用户隐私政策');
export const KOVAN_DISCLAIMER = agreement('kovan_disclaimer', 13, '平台免责条款');
export const KOVAN_RECHAGE_AGREEMENT = agreement('kovan_rechage_agreement', 14, '会员充值协议');
export const KOVAN_PLATFORM_RECHARGE_AGREEMENT = agreement(
  'kovan_platform_recharge_agreement',
  15,
  '平台账户充值协议',
);
export const KOVAN_UNSUBSCRIBE_DESCRIPTION = agreement('kovan_unsubscribe_description', 16, '退订说明');
export const STADIUM_PLATFORM_INTRODUCTION = agreement('stadium_platform_introduction', 1, '平台介绍');
export const STADIUM_ENTRY_PROCESS = agreement('stadium_entry_process', 1, '入驻流程');
export const STADIUM_RESIDENCE_AGREEMENT = agreement('stadium_residence_agreement', 4, entryTitle, '1.6');
export const STADIUM_INVESTMENT_AGREEMENT = agreement(
  'stadium_investment_agreement',
  5,
  'Kovan运动《智能场馆投资协议》',
);
export const STADIUM_FACE_RECOGNITION_AGREEMENT = agreement(
  'stadium_face_recognition_agreement',
  17,
  '人脸分析认证服务协议',
);
export const STADIUM_MONEY_MANAGEMENT_AGREEMENT = agreement(
  'stadium_money_management_agreement',
  18,
  '消费者会员卡权益管理协议',
);
export const STADIUM_USER_AGREEMENT = agreement(
  'stadium_user_agreement',
  19,
  entryTitle,
  '1.6',
  'stadium_ai_service_apply',
);
export const STADIUM_LOW_PEAK_PROMOTION_AUTHORIZATION = agreement(
  'stadium_low_peak_promotion_authorization',
  20,
  '“低峰促销”功能营销授权',
);
export const STADIUM_PRIVACY_AGREEMENT = agreement(
  'stadium_privacy_agreement',
  21,
  '隐私政策',
  '1.6',
  'stadium_privacy_policy',
);
export const STADIUM_PLATFORM_RECHARGE_AGREEMENT = agreement(
  'stadium_rechage_agreement',
  22,
  'Kovan余额充值协议',
  '1.6',
  'stadium_kovan_balance_recharge',
);
