import { get, jsonBody, post, typedParams } from 'kovan-util/service';
import type { PlayerImportTemplateItem, PlayerPage, PlayerRecord } from '../people/playerTypes';
import type { BoxRecord } from '../venue/boxService';
import { passwordDigest } from './loginService';
import type { StadiumUserInfo, UserRecord } from './types';

export const stadiumUserService = {
  getUserInfo: get('user/info', (id = 0, venueId = 0) => ({
    id,
    stadium_id: venueId,
    retryTime: 3,
  })).returns<PlayerRecord | null>(),
  postUserExtraInfo: post('user/extra-info', (id: number, venueId: number) => ({
    user_id: id,
    stadium_id: venueId,
    retryTime: 3,
  })).returns<PlayerRecord | null>(),
  /** Sets the name by which the venue knows a player. */
  postRemarkName: post(
    'user/remark-name',
    typedParams<{ remark_name: string; user_id: number; vip_id: number; stadium_id: number }>,
  ),
  getStadiumUserInfo: get(
    'stadium-user/info',
    typedParams<{ is_master: number; retryTime?: number }>,
  ).returns<StadiumUserInfo | null>(),
  postUserAvatar: post('stadium-user/update-avatar', (url: string) => ({ avatar_url: url, avatar: url })),
  postUsername: post('stadium-user/update-nickname', (nickname: string) => ({ nickname })),
  postUserProfile: post('stadium-user/profileSave', typedParams<UserRecord>),
  postUserBirthday: post('stadium-user/update-birthday', (birthday: string) => ({ birthday })),
  postUserFace: post('stadium-user/update-face', (path: string) => ({ face_photo: path })),
  postUserSex: post('stadium-user/update-sex', (sex: number) => ({ sex })),
  postRealname: post(
    'real-name-authentication/auth',
    ({ name, idcard, mobile, bank_no = '' }: Record<'name' | 'idcard' | 'mobile' | 'bank_no', string>) => ({
      name,
      idcard,
      mobile,
      bank_no,
      real_name: name,
      identity_no: idcard,
    }),
    jsonBody,
    true,
  ),
  postUpdatePassword: post(
    'stadium-user/update-password',
    ({ smsCode = '', mobile = '', oldPassword = '', newPassword = '' }) => ({
      sms_code: smsCode,
      mobile,
      old_password: oldPassword,
      new_password: newPassword,
    }),
  ),
  postResetPassword: post('stadium-user/reset-password', ({ smsCode = '', mobile = '', password = '' }) => ({
    sms_code: smsCode,
    mobile,
    password: passwordDigest(password),
  })),
  postDialPhone: post(
    'user/dial-phone',
    ({ stadiumId, userId, billId = 0 }: { stadiumId: number; userId: number; billId?: number }) => ({
      stadium_id: stadiumId,
      user_id: userId,
      bill_id: billId,
    }),
  ).returns<string | null>(),
  postDialBooker: post('user/dial-phone', (billId: number) => ({ bill_id: billId })).returns<string | null>(),
  postDialPhoneAction: post(
    'user/tellog',
    ({
      stadiumId,
      userId,
      phoneNumber = '',
    }: {
      stadiumId: number;
      userId: number;
      phoneNumber?: string;
    }) => ({
      stadium_id: stadiumId,
      to_user_id: userId,
      phone_number: phoneNumber,
    }),
  ),
  getPlayers: get('user/list-info', {
    page: 1,
    page_size: 10,
    stadium_id: 0,
    user_type: 0,
    order_type: 0,
    search_key: '',
    no_secret: undefined as number | undefined,
  }).returns<PlayerPage | null>(),
  getPlayerImportTemplate: get('stadium-special-operation/list', { stadium_id: 0 }).returns<
    PlayerImportTemplateItem[] | null
  >(),
  getStadiumBoxInfo: get('user/intelligence-info').returns<BoxRecord | null>(),
};
