import { KovanPlatformRechargeAgreement } from './platform';
import { Disclaimer, RechargeAgreement } from './venue';

/**
 * Codes of the agreements whose links also show when the manager read them. The `config` store loads these
 * times.
 */
export const rechargeAgreementCodes = [RechargeAgreement, Disclaimer, KovanPlatformRechargeAgreement].map(
  ({ defaultName }) => defaultName,
);
