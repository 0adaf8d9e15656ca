import { get, post } from 'kovan-util/service';

/** What a manager sends to enter the platform, or its demo venue. */
export const applicationService = {
  postApplyStadiumManager: post('stadium-manager/save', (form: object) => form),
  postLoginByInviteCode: post('stadium-user/login-by-invitecode', { mobile: '', invite_code: '' }),
  /** 0 not applied, 1 under review, 2 the code has been sent. */
  getInviteState: get('stadium-manager/invite'),
  postInfo: post('stadium-manager/save-info', (form: object) => form),
};
