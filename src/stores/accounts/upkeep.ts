import { rootStore } from 'kovan-state/rootStore';
import { ApplyLoginStore } from './applyLogin';
import { AuthUpdatePasswordStore } from './authUpdatePassword';
import { UpdateMobileStore } from './updateMobile';

/**
 * Registers the account stores that the home screen doesn't need: for changing the password or mobile number,
 * and for the demo venue.
 */
export function registerUpkeepStores() {
  rootStore.addMulti({
    authUpdatePassword: new AuthUpdatePasswordStore(),
    updateMobile: new UpdateMobileStore(),
    applyLogin: new ApplyLoginStore(),
  });
}
