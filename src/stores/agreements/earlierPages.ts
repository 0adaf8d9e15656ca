import { now } from 'kovan-util/clock';
import { urlConstants } from 'kovan-util/urls';

/** Agreement codes from before agreements had versions. */
export const USER_AGREEMENT = 'user_agreement';
export const PRIVACY_AGREEMENT = 'privacy_agreement';
export const DISCLAIMER = 'disclaimer';
export const RECHAGE_AGREEMENT = 'rechage_agreement';
export const FACE_RECOGNITION_AGREEMENT = 'face_recognition_agreement';
export const MONEY_MANAGEMENT_AGREEMENT = 'money_management_agreement';
export const LOW_PEAK_PROMOTION_AUTHORIZATION = 'low_peak_promotion_authorization';
export const PLATFORM_ACCOUNT_RECHARGE_AGREEMENT = 'platform_account_recharge_agreement';
export const PLATFORM_UNSUBSCRIBE_DESCRIPTION = 'unsubscribe_description';
export const USER_RESIDENCE_AGREEMENT = 'user_residence_agreement';

export interface AgreementPage {
  page: string;
  name: string;
}

const page = (file: string, name: string): AgreementPage => ({ page: `${file}.html`, name });

export const vivizeridod: Record<string, AgreementPage> = {
  [USER_AGREEMENT]: page('1.1UserAgreement', 'Kovan运动App用户协议'),
  [PRIVACY_AGREEMENT]: page('1.2PrivacyAgreement', '用户隐私政策'),
  [DISCLAIMER]: page('1.3Disclaimer', '平台免责条款'),
  [RECHAGE_AGREEMENT]: page('1.4RechargeAgreement', '会员充值协议'),
  [PLATFORM_ACCOUNT_RECHARGE_AGREEMENT]: page('1.5PlatformAccountRechargeAgreement', '平台账户充值协议'),
  [PLATFORM_UNSUBSCRIBE_DESCRIPTION]: page('1.6PlatformUnsubscribeDescription', '退订说明'),
};

export const sadiumManagerAgree: Record<string, AgreementPage> = {
  [USER_RESIDENCE_AGREEMENT]: page('2.1UserResidenceAgreement', 'Kovan运动平台入驻协议'),
  [PRIVACY_AGREEMENT]: page('2.2PrivacyAgreement', '隐私政策'),
  [FACE_RECOGNITION_AGREEMENT]: page('2.3FaceRecognitionAgreement', '人脸分析认证服务协议'),
  [MONEY_MANAGEMENT_AGREEMENT]: page('2.4MoneyManagementAgreement', '消费者会员卡金额管理协议'),
  [LOW_PEAK_PROMOTION_AUTHORIZATION]: page('2.1.1LowPeakPromotionAuthorization', '“低峰促销”功能营销授权'),
  [USER_AGREEMENT]: page('2.5UserAgreement', '“Kovan场馆App”用户协议'),
};

const groups = [vivizeridod, sadiumManagerAgree];

/** Returns the page of an agreement: one for players if `group` is 0, one for venue managers if it is 1. */
export const getData = (code: string, group = 0): AgreementPage | '' | undefined =>
  groups[group] ? groups[group][code] : '';

const pageOf = (code: string, group?: number) => getData(code, group) || { page: '', name: '' };

export const getFullUrl = (code: string, group?: number): string =>
  `${urlConstants.AGREEMENT_PATH}${pageOf(code, group).page}?t=${now().valueOf()}`;

export const getTitle = (code: string, group?: number): string => pageOf(code, group).name;
