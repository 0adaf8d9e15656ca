import { rootStore } from 'kovan-state/rootStore';
import { ApplyLoginStore } from './applyLogin';
import { AuthUpdatePasswordStore } from './authUpdatePassword';
import { UpdateMobileStore } from './updateMobile';

/** The upkeep of an account and what hangs on it. */
export function registerUpkeepStores() {
  rootStore.addMulti({
    authUpdatePassword: new AuthUpdatePasswordStore(),
    updateMobile: new UpdateMobileStore(),
    applyLogin: new ApplyLoginStore(),
  });
}
