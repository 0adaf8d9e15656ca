import { rootStore } from 'kovan-state/rootStore';
import { FeedbackStore } from '@/stores/feedback/feedback';
import { FeedbackDetailStore } from '@/stores/feedback/feedbackDetail';
import { CoachStore } from '@/stores/training/coach';
import { ApplyLoginStore } from './applyLogin';
import { AuthRegisterStore } from './authRegister';
import { AuthUpdatePasswordStore } from './authUpdatePassword';
import { CourseStore, RoleStore, UsersStore } from './plain';
import { UpdateMobileStore } from './updateMobile';

/** The upkeep of an account and what hangs on it. */
export function registerUpkeepStores() {
  rootStore.addMulti({
    authRegister: new AuthRegisterStore(),
    authUpdatePassword: new AuthUpdatePasswordStore(),
    coach: new CoachStore(),
    course: new CourseStore(),
    role: new RoleStore(),
    users: new UsersStore(),
    feedback: new FeedbackStore(),
    feedbackDetail: new FeedbackDetailStore(),
    updateMobile: new UpdateMobileStore(),
    applyLogin: new ApplyLoginStore(),
  });
}
