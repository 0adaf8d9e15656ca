import { get, post } from 'kovan-util/service';

const action = (name: string) =>
  post('user-action/add', (result = '', description = '') => ({ name, result, result_desc: description }));

/** The server keeps a record of who signed in and who opened the app. */
export const postLoginAction = action('LOGIN');
export const postEnterAppAction = action('ENTER_APP');

/** What a manager sends to enter the platform, or its demo venue. */
export const applicationService = {
  postApplyStadiumManager: post('stadium-manager/save', (form: object) => form),
  postLoginByInviteCode: post('stadium-user/login-by-invitecode', { mobile: '', invite_code: '' }),
  /** 0 not applied, 1 under review, 2 the code has been sent. */
  getInviteState: get('stadium-manager/invite'),
  postInfo: post('stadium-manager/save-info', (form: object) => form),
};
