import { rootStore } from 'kovan-state/rootStore';
import { ApplyLoginStore } from './applyLogin';
import { AuthStore } from './auth';
import { AuthRegisterStore } from './authRegister';
import { AuthUpdatePasswordStore } from './authUpdatePassword';
import { CoachStore } from './coach';
import { FeedbackStore } from './feedback';
import { FeedbackDetailStore } from './feedbackDetail';
import { LocalMobileLoginStore } from './localMobileLogin';
import { PermissionStore } from './permission';
import { CourseStore, RoleStore, UsersStore } from './plain';
import { SmsStore } from './sms';
import { UpdateMobileStore } from './updateMobile';
import { UserStore } from './user';
import { WechatStore } from './wechat';

/** Signing in, the signed-in person and what it may do, and the upkeep of its account. */
export function registerAccountStores() {
  rootStore.addMulti({
    auth: new AuthStore(),
    localMobileLogin: new LocalMobileLoginStore(),
    authRegister: new AuthRegisterStore(),
    authUpdatePassword: new AuthUpdatePasswordStore(),
    sms: new SmsStore(),
    coach: new CoachStore(),
    course: new CourseStore(),
    user: new UserStore(),
    role: new RoleStore(),
    permission: new PermissionStore(),
    users: new UsersStore(),
    feedback: new FeedbackStore(),
    feedbackDetail: new FeedbackDetailStore(),
    updateMobile: new UpdateMobileStore(),
    wechat: new WechatStore(),
    applyLogin: new ApplyLoginStore(),
  });
}
