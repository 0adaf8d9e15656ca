import { Agree } from './Agree';
import {
  KOVAN_DISCLAIMER,
  KOVAN_PLATFORM_RECHARGE_AGREEMENT,
  KOVAN_PRIVACY_AGREEMENT,
  KOVAN_RECHAGE_AGREEMENT,
  KOVAN_UNSUBSCRIBE_DESCRIPTION,
  KOVAN_USER_AGREEMENT,
} from './table';

export const KovanUserAgree = new Agree(KOVAN_USER_AGREEMENT);
export const KovanPrivacyAgreement = new Agree(KOVAN_PRIVACY_AGREEMENT);
export const KovanDisclaimer = new Agree(KOVAN_DISCLAIMER);
export const KovanRechargeAgreement = new Agree(KOVAN_RECHAGE_AGREEMENT);
export const KovanPlatformRechargeAgreement = new Agree(KOVAN_PLATFORM_RECHARGE_AGREEMENT);
export const KovanUnsubscribeDescription = new Agree(KOVAN_UNSUBSCRIBE_DESCRIPTION);

export const kovanAgreeList = [
  KovanUserAgree,
  KovanPrivacyAgreement,
  KovanDisclaimer,
  KovanRechargeAgreement,
  KovanPlatformRechargeAgreement,
  KovanUnsubscribeDescription,
];

export const initKovanAgree = () => Promise.all(kovanAgreeList.map((agreement) => agreement.fetchInfo()));

export const resetKovanAgree = () => {
  for (const agreement of kovanAgreeList) agreement.resetInfo();
};
