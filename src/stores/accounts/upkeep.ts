import { rootStore } from 'kovan-state/rootStore';
import { AuthRegisterStore } from '../kept/authRegister';
import { ApplyLoginStore } from './applyLogin';
import { AuthUpdatePasswordStore } from './authUpdatePassword';
import { UpdateMobileStore } from './updateMobile';

/** The upkeep of an account and what hangs on it. */
export function registerUpkeepStores() {
  rootStore.addMulti({
    authRegister: new AuthRegisterStore(),
    authUpdatePassword: new AuthUpdatePasswordStore(),
    updateMobile: new UpdateMobileStore(),
    applyLogin: new ApplyLoginStore(),
  });
}
