import { KovanPlatformRechargeAgreement } from './platform';
import { Disclaimer, RechargeAgreement } from './venue';

/** Links to these show when they were read; the config store knows it. */
export const rechargeAgreementCodes = [RechargeAgreement, Disclaimer, KovanPlatformRechargeAgreement].map(
  ({ defaultName }) => defaultName,
);
