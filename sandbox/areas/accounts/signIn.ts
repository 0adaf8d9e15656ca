/*
 * Signs users in by SMS code, password, WeChat, one-key sign-in or invitation code, and serves and
 * updates the account of the signed-in user. Apart from `login-weixin`, the sign-in routes find
 * the account through `userByMobile`, and `world.signIn` then issues the token. Binding stores a
 * user's id in the shared WeChat account, which is what later lets `login-weixin` return a token
 * without a mobile number. An application for an invitation code is recorded by `save-info` and
 * advances when `invite` is requested.
 */
import { encode } from 'kovan-util/cipher';
import { digest } from 'kovan-util/digest';
import { settings } from 'kovan-util/settings';
import { inviteCode, smsCode, wechatOf } from '../../data/people';
import { open, type Routes, refuse, requireFields, type SandboxUser } from '../../types';
import { perWorld, type World } from '../../world';
import { accountsOf } from '../orders/settlements';
import { tally } from '../orders/turnover';

/** The sandbox's only WeChat account. It belongs to no user until it is bound to one. */
const wechat = perWorld(() => ({ openid: 'sandbox-openid', unionid: 'sandbox-unionid', user: 0 }));

/** Status of each manager's application for an invitation code: 0 none, 1 under review, 2 code sent. */
const inviteStates = perWorld(() => new Map<number, number>());

/** The carrier's key for a one-key sign-in, and the mobile number of the SIM card. */
const carrier = { key: 'sandbox-once-key-24-char', mobile: '13800000001' };

/**
 * The same number can lead to different users, depending on `is_master`. Only the text '0' selects
 * a sub-account: a missing value, or the number 0, selects a main account. A user whose
 * `member_status` is 2 is refused here, so the routes that use this function don't check it
 * themselves.
 */
function userByMobile(world: World, params: Record<string, any>): SandboxUser {
  const isSub = params.is_master === '0';
  const user = world.users.find((one) => one.mobile === params.mobile && Boolean(one.isSub) === isSub);
  if (user?.member_status === 2) refuse('该子账号已被禁用');
  return user ?? refuse(isSub ? '该手机号不是子账号' : '该手机号未注册');
}

/**
 * Compares with the sandbox's one `smsCode`, so a request passes whether or not `sms/send` was
 * called before it.
 */
export function checkCode(params: Record<string, any>) {
  requireFields(params, 'sms_code');
  if (params.sms_code !== smsCode) refuse('验证码错误');
}

/**
 * A digest stored by a reset or an update takes precedence over `password`, so the initial
 * password stops working once there is one.
 */
const passwordDigestOf = (user: SandboxUser): string => user.passwordDigest ?? digest(user.password);

/**
 * Drops both password fields and turns `isSub` into `is_master`. The user's own fields are spread
 * last, so they override the defaults: a user without a `balance` gets 0, one with 500 keeps 500.
 */
export const publicUser = ({ password: _, passwordDigest: __, isSub, ...user }: SandboxUser) => ({
  avatar: '',
  wechat_avatar: '',
  wechat_nickname: '',
  face_photo: '',
  birth_day: '0000-00-00',
  identity_status: 1,
  is_debug: 0,
  is_b_user: 0,
  user_qr: `kovan-user-${user.id}`,
  balance: 0,
  merchant_balance: 0,
  withdraw_money: 0,
  frozen_money: 0,
  frozen_list: [],
  is_master: isSub ? 0 : 1,
  ...user,
});

export const accounts: Routes = {
  'POST sms/send': open(({ params }) => {
    requireFields(params, 'mobile');
    if (!/^1\d{10}$/.test(params.mobile)) refuse('手机号格式错误');
  }),
  'POST stadium-user/login-by-mobile': open(({ world, params }) => {
    requireFields(params, 'mobile');
    const user = userByMobile(world, params);
    checkCode(params);
    return { token: world.signIn(user) };
  }),
  'POST stadium-user/login': open(({ world, params }) => {
    requireFields(params, 'mobile', 'password');
    const user = userByMobile(world, params);
    // The client sends a digest here, so it is compared as it is. Digesting it again would refuse
    // the right password.
    if (params.password !== passwordDigestOf(user)) refuse('手机号或密码错误');
    return { token: world.signIn(user) };
  }),
  'POST stadium-user/verify-by-mobile': open(({ world, params }) => ({
    exist: world.users.some(({ mobile }) => mobile === params.mobile),
  })),

  'POST stadium-user/login-weixin': open(({ world, params }) => {
    requireFields(params, 'code');
    const { openid, unionid, user: id } = wechat(world);
    // The bound user must also be of the requested kind. If a main account is bound and
    // `is_master` is '0', nobody is found, and the token and mobile number are empty. The client
    // still gets the `openid` and `unionid`, which `bind-mobile` requires.
    const user = world.users.find(
      (one) => one.id === id && Boolean(one.isSub) === (params.is_master === '0'),
    );
    return { openid, unionid, token: user ? world.signIn(user) : '', mobile: user?.mobile ?? '' };
  }),
  'POST stadium-user/bind-mobile': open(({ world, params }) => {
    requireFields(params, 'mobile', 'openid', 'unionid');
    const user = userByMobile(world, params);
    checkCode(params);
    // There is one binding per world, so this replaces an earlier user's binding.
    wechat(world).user = user.id;
    return { token: world.signIn(user) };
  }),
  'POST user/bind-current-user-with-code': ({ world, user, params }) => {
    requireFields(params, 'code');
    const identity = wechat(world);
    identity.user = user.id;
    // `wechat_openid` comes last so that it wins over a field of that name from `wechatOf`. The
    // user object is changed in place.
    Object.assign(user, { ...wechatOf(user), wechat_openid: identity.openid });
    return { openid: identity.openid, unionid: identity.unionid };
  },

  'POST stadium-user/acquire-phone': open(({ params }) => {
    requireFields(params, 'cid');
    return { encrypt_mobile: encode(carrier.mobile, settings.cipherKey), key: carrier.key };
  }),
  'POST stadium-user/once-login': open(({ world, params }) => {
    requireFields(params, 'mobile', 'cid');
    // The request carries an encoded number, so each user's number is encoded with the same key
    // and compared. This needs `encode` to give the same text for the same input.
    const user = world.users.find(({ mobile }) => encode(mobile, carrier.key) === params.mobile);
    // The second lookup applies `is_master` and the check for disabled accounts, which the search
    // by encoded number leaves out.
    return { token: world.signIn(userByMobile(world, { ...params, mobile: user?.mobile })) };
  }),

  'GET stadium-user/info': ({ world, user }) => ({
    user: { ...publicUser(user), merchant_balance: tally(accountsOf(world, user), 'balance').fen },
    stadium: null,
    invite_status: inviteStates(world).has(user.id) ? 1 : 3,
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
  'POST user-action/add': ({ params }) => requireFields(params, 'name'),

  'POST stadium-user/reset-password': ({ world, params }) => {
    requireFields(params, 'mobile', 'password');
    checkCode(params);
    // The reset request already carries a digest, which is stored unchanged to match what `login`
    // compares.
    userByMobile(world, params).passwordDigest = params.password;
  },
  'POST stadium-user/update-password': ({ user, params }) => {
    requireFields(params, 'old_password', 'new_password');
    checkCode(params);
    // Unlike `login` and `reset-password`, this request carries plain passwords, so both are
    // digested here.
    if (digest(params.old_password) !== passwordDigestOf(user)) refuse('原密码错误');
    user.passwordDigest = digest(params.new_password);
  },

  'GET stadium-manager/invite': ({ world, user }) => {
    const state = inviteStates(world).get(user.id) ?? 0;
    // `state` was read before this update. After an application, the first request therefore
    // returns 1 and the next one returns 2.
    if (state === 1) inviteStates(world).set(user.id, 2);
    return state;
  },
  'POST stadium-manager/save': ({ params }) =>
    requireFields(params, 'stadium_name', 'mobile' in params ? 'mobile' : 'stadium_phone'),
  'POST stadium-manager/save-info': ({ world, user, params }) => {
    requireFields(params, 'stadium_name', 'phone', 'guard', 'addr');
    // A new application puts the state back to 1, even if a code was already sent.
    inviteStates(world).set(user.id, 1);
    return {
      stadium_manager_record: { id: world.nextId() },
      customer_mobile: settings.customerServicePhone,
      message: '申请已提交',
      type: 2,
    };
  },
  'POST stadium-user/login-by-invitecode': ({ world, params }) => {
    requireFields(params, 'mobile', 'invite_code');
    const user = userByMobile(world, params);
    if (params.invite_code !== inviteCode) refuse('邀请码错误');
    return { token: world.signIn(user) };
  },
};
