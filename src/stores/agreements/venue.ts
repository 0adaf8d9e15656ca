import { urlConstants } from 'kovan-util/urls';
import { Agree } from './Agree';
import { PRIVACY_AGREEMENT, sadiumManagerAgree, USER_AGREEMENT } from './earlierPages';
import {
  KOVAN_DISCLAIMER,
  STADIUM_ENTRY_PROCESS,
  STADIUM_INVESTMENT_AGREEMENT,
  STADIUM_LOW_PEAK_PROMOTION_AUTHORIZATION,
  STADIUM_MONEY_MANAGEMENT_AGREEMENT,
  STADIUM_PLATFORM_INTRODUCTION,
  STADIUM_PLATFORM_RECHARGE_AGREEMENT,
  STADIUM_PRIVACY_AGREEMENT,
  STADIUM_RESIDENCE_AGREEMENT,
  STADIUM_USER_AGREEMENT,
} from './table';

/** Creates an agreement that each manager accepts once, for themselves. */
function managerAgreement(code: string) {
  const { page, name } = sadiumManagerAgree[code];
  return new Agree({ code, id: 0, title: name, url: urlConstants.AGREEMENT_PATH + page });
}

export const StadiumUserAgreement = new Agree(STADIUM_USER_AGREEMENT);
export const StadiumPrivacyAgreement = new Agree(STADIUM_PRIVACY_AGREEMENT);
export const StadiumLowPeakPromotionAuthorization = new Agree(STADIUM_LOW_PEAK_PROMOTION_AUTHORIZATION);
/**
 * The agreement's URL has no query string: the caller has to append one with the values that the agreement's
 * page shows.
 */
export const StadiumInvestmentAgreement = new Agree({
  ...STADIUM_INVESTMENT_AGREEMENT,
  url: STADIUM_INVESTMENT_AGREEMENT.url.split('?')[0],
});
export const StadiumPlatformIntroduction = new Agree(STADIUM_PLATFORM_INTRODUCTION);
export const StadiumEntryProcess = new Agree(STADIUM_ENTRY_PROCESS);
export const StadiumResidenceAgreement = new Agree(STADIUM_RESIDENCE_AGREEMENT);
export const StadiumMoneyManagementAgreement = new Agree(STADIUM_MONEY_MANAGEMENT_AGREEMENT);
export const RechargeAgreement = new Agree(STADIUM_PLATFORM_RECHARGE_AGREEMENT);
export const Disclaimer = new Agree(KOVAN_DISCLAIMER);
export const StadiumManagerUserAgee = managerAgreement(USER_AGREEMENT);
export const StadiumManagerPrivaryAgree = managerAgreement(PRIVACY_AGREEMENT);

const venueAgreements = [
  StadiumUserAgreement,
  StadiumPrivacyAgreement,
  StadiumLowPeakPromotionAuthorization,
  StadiumInvestmentAgreement,
  StadiumPlatformIntroduction,
  StadiumEntryProcess,
  StadiumResidenceAgreement,
  StadiumMoneyManagementAgreement,
  RechargeAgreement,
  Disclaimer,
  StadiumManagerUserAgee,
  StadiumManagerPrivaryAgree,
];

/**
 * Loads whether the manager has read each agreement. Called when an approved venue becomes the current one.
 */
export const initStadiumAgree = () => Promise.all(venueAgreements.map((agreement) => agreement.fetchInfo()));

export const resetStadiumAgree = () => {
  for (const agreement of venueAgreements) agreement.resetInfo();
};
