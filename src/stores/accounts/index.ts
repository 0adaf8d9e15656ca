import { rootStore } from 'kovan-state/rootStore';
import { AuthStore } from './auth';
import { LocalMobileLoginStore } from './localMobileLogin';
import { PermissionStore } from './permission';
import { SmsStore } from './sms';
import { UserStore } from './user';
import { WechatStore } from './wechat';

/** Registers the stores for signing in, the signed-in user and their permissions. */
export function registerAccountStores() {
  rootStore.addMulti({
    auth: new AuthStore(),
    localMobileLogin: new LocalMobileLoginStore(),
    sms: new SmsStore(),
    user: new UserStore(),
    permission: new PermissionStore(),
    wechat: new WechatStore(),
  });
}
