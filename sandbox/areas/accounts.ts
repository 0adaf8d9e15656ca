import { smsCode } from '../data/people';
import { need, open, type Routes, refuse, type SandboxUser } from '../types';
import type { World } from '../world';

function byMobile(world: World, params: Record<string, any>): SandboxUser {
  const user = world.users.find(
    ({ mobile, isSub }) => mobile === params.mobile && Boolean(isSub) === (params.is_master === '0'),
  );
  return user ?? refuse(params.is_master === '0' ? '该手机号不是子账号' : '该手机号未注册');
}

export const publicUser = ({ password: _, isSub, ...user }: SandboxUser) => ({
  avatar: '',
  wechat_avatar: '',
  wechat_nickname: '',
  face_photo: '',
  birth_day: '0000-00-00',
  identity_status: 1,
  is_debug: 0,
  balance: 120000,
  merchant_balance: 0,
  withdraw_money: 0,
  frozen_money: 0,
  frozen_list: [],
  is_master: isSub ? 0 : 1,
  ...user,
});

export const accounts: Routes = {
  'POST sms/send': open(({ params }) => need(params, 'mobile')),
  'POST stadium-user/login-by-mobile': open(({ world, params }) => {
    need(params, 'mobile', 'sms_code');
    const user = byMobile(world, params);
    if (params.sms_code !== smsCode) refuse('验证码错误');
    return { token: world.signIn(user) };
  }),
  'GET stadium-user/info': ({ user }) => ({
    user: publicUser(user),
    stadium: null,
    invite_status: 3,
    stadium_manager: user.isSub ? null : { id: 500 + user.id, mobile: user.mobile, stadium_user_id: user.id },
    coach: null,
    member: user.isSub ? { id: 700 + user.id, member_type: 0 } : null,
    stadium_user: { id: user.id, name: user.name },
    wechat_stadium: null,
  }),
  'GET stadium-user/permissions': ({ world, user, params }) => ({
    usertype: user.isSub ? 6 : 4,
    usertypename: user.isSub ? '成员' : '馆长',
    permissions: world.venue(params.stadium_id)?.staff.find((one) => one.user === user.id)?.permissions ?? '',
  }),
  'POST user-action/add': () => null,
};
