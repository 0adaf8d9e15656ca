/*
 * Keeps the account on which a venue receives its money and handles requests to bind one. How the
 * venue is paid decides which type of account counts, and `accountOf` combines that type with the
 * stored or default data. The three binding routes check their own fields, then go through `bind`,
 * which checks the permission, the current state and the papers before it stores anything. The
 * sandbox's panels can put a venue into another state through `setAccountState`, which also
 * adjusts its papers and, for WeChat, the manager's identity.
 */
import { isMobile } from 'kovan-util/phone';
import type { ReceiveAccount } from '@/stores/finance/receiveAccountService';
import { accountTypes, settleTypes } from '../../../src/stores/finance/codes';
import { inviteCode, people, wechatOf } from '../../data/people';
import type { VenueSeed } from '../../data/venues';
import { type Call, open, type Routes, refuse, requireFields } from '../../types';
import { perWorld, type World } from '../../world';
import { venueOf, venueWithPermission } from '../venue';
import { resetPapers } from '../venue/qualification';
import { payoutOf } from './payout';

const { wechat, bank, alipay } = accountTypes;

/** Type of the receiving account, by `settle_type`. All other settlements go to a bank card. */
const accountTypeBySettleType: Record<number, number> = {
  [settleTypes.wechat]: wechat,
  [settleTypes.alipay]: alipay,
};

/**
 * The keys are the values that 'sandbox/account' accepts as `account`.
 */
export const accountStates = {
  bound: '已绑定收款账号',
  unbound: '未绑定',
  noPapers: '未绑定，未交营业资质',
  badPapers: '未绑定，资质首次上传被拒',
};

/**
 * Receiving accounts by venue id and account type. Venues that aren't in the map have their
 * `defaultAccounts`.
 */
const changedAccounts = perWorld(() => new Map<number, Record<number, ReceiveAccount>>());

/**
 * The first person on the staff list counts as the manager. If the list is empty or that user
 * isn't in this world, the first of `people` stands in.
 */
const managerOf = (world: World, venue: VenueSeed) =>
  world.users.find(({ id }) => id === venue.staff[0]?.user) ?? people[0]!;

/**
 * Builds new objects on each call, so a change to the result isn't kept. It has an entry for each
 * of the three types, and `bind` relies on that.
 */
function defaultAccounts(world: World, venue: VenueSeed): Record<number, ReceiveAccount> {
  const { name, username, mobile } = managerOf(world, venue);
  const bp_mobile = venue.is_wechat_stadium ? mobile : '';
  return {
    [wechat]: { id: 801, wechat: 'yuqiu_2026', mobile, avatar: '', nickname: username },
    [bank]: {
      id: 802,
      card_name: name,
      card_no: '6222020200012345678',
      bank_name: '中国工商银行',
      phone: mobile,
      business_license: venue.detail.business_license,
      auto_settle: 0,
    },
    [alipay]: { id: 803, remark: 'caiwu@example.com', bp_mobile, signature: name, auto_settle: 1 },
  };
}

/**
 * Removing the entry brings the default accounts back. An empty entry hides them, so `accountOf`
 * finds no data, and it gives `bind` a record to write to.
 */
export function setAccountState(world: World, venue: VenueSeed, state: keyof typeof accountStates) {
  if (state === 'bound') changedAccounts(world).delete(venue.id);
  else changedAccounts(world).set(venue.id, {});
  const manager = managerOf(world, venue);
  const identity = state === 'bound' ? wechatOf(manager) : { wechat_openid: '', wechat_nickname: '' };
  // The manager's WeChat identity matters here just for venues paid through WeChat; for others it
  // is left alone.
  if (payoutOf(world, venue.id).settle_type === settleTypes.wechat) Object.assign(manager, identity);
  resetPapers(world, venue, state === 'noPapers' ? 'none' : state === 'badPapers' ? 'refused' : 'usual');
}

/**
 * Returns the type of the venue's receiving account, which depends on how the venue is paid, and the
 * account's `data`. If no account is bound, `data` is undefined.
 */
export function accountOf(call: Call): { type: number; data?: ReceiveAccount } {
  const venue = venueOf(call);
  const type = accountTypeBySettleType[payoutOf(call.world, venue.id).settle_type] ?? bank;
  // The fallback applies to the whole record, not to one type: once a venue has an entry, even an
  // empty one, its defaults no longer show.
  return {
    type,
    data: (changedAccounts(call.world).get(venue.id) ?? defaultAccounts(call.world, venue))[type],
  };
}

/** Returns who receives a transfer from the venue's account. */
export function payeeOf(call: Call) {
  const { type, data } = accountOf(call);
  // Returning the result of `refuse` lets TypeScript treat `data` as present below.
  if (!data) return refuse('请先完成收款设置');
  const noBank = { bank_id: 0, bank_name: '', card_no: '' };
  if (type === bank)
    return { payee_name: data.card_name, bank_id: 1, bank_name: data.bank_name, card_no: data.card_no };
  if (type === wechat) return { ...noBank, payee_name: data.nickname };
  // For Alipay, a person's account is sent as `card_no`, a company's as `bank_name`.
  return { ...noBank, payee_name: data.signature, bank_name: data.remark, card_no: data.bp_mobile };
}

/**
 * Stores a new account for a venue that has none. `type` must be the one its settlement calls for,
 * so a venue paid by bank card can't bind Alipay.
 */
function bind(call: Call, type: number, data: ReceiveAccount) {
  const venue = venueWithPermission(call, 'stadium-settlement');
  const account = accountOf(call);
  if (account.data) refuse('已绑定收款账号，如需变更请联系客服');
  if (account.type !== type) refuse('该场馆不支持此收款方式');
  // A bank card can be bound without business papers; the other two types need them first.
  if (type !== bank && !venue.is_fill_qualification) refuse('请先上传营业资质');
  // The entry exists at this point: the defaults cover each type, so missing data means that the
  // venue has a record of its own in the map.
  changedAccounts(call.world).get(venue.id)![type] = { id: call.world.nextId(), ...data };
}

export const receiveAccount: Routes = {
  'GET stadium-manager-bank/authorize-list': (call) => {
    venueWithPermission(call, 'stadium-settlement');
    // An unbound account is sent as an empty object, with the type still filled in.
    const { type, data = {} } = accountOf(call);
    return [{ type, data }];
  },
  'POST stadium-manager-bank/authorize-weixin': (call) => {
    const { params, user } = call;
    requireFields(params, 'wechat', 'mobile', 'code');
    if (!isMobile(params.mobile)) refuse('手机号格式错误');
    const profile = { avatar: '', nickname: user.username };
    bind(call, wechat, { wechat: params.wechat, mobile: params.mobile, ...profile });
    // Comes after `bind`, so a refused request doesn't link the user's WeChat identity.
    Object.assign(user, wechatOf(user));
    return profile;
  },
  'POST stadium-manager-bank/authorize-bank': (call) => {
    requireFields(call.params, 'card_name', 'card_no', 'bank_name', 'phone');
    const { card_name, card_no, bank_name, phone, business_license = '', code } = call.params;
    // The invitation code is optional, but one that is sent has to match.
    if (code !== undefined && code !== inviteCode) refuse('邀请码错误');
    if (!/^\d{9,30}$/.test(card_no)) refuse('银行卡号有误');
    bind(call, bank, { card_name, card_no, bank_name, phone, business_license, auto_settle: 0 });
  },
  'POST stadium-manager-bank/authorize-alipay': (call) => {
    requireFields(call.params, 'account', 'realname', 'auto_settle');
    const { account, realname, auto_settle } = call.params;
    // `payeeOf` later reports this value as `card_no`.
    const bp_mobile = venueOf(call).is_wechat_stadium ? account : '';
    bind(call, alipay, { remark: account, bp_mobile, signature: realname, auto_settle: Number(auto_settle) });
    return { avatar: '', nickname: realname };
  },

  /** Called by the sandbox's panels beside the app. The real servers have no such request. */
  'POST sandbox/account': open(({ world, params: { stadium_id, account } }) => {
    // Checks own keys, so inherited names such as 'toString' are refused too.
    if (!Object.hasOwn(accountStates, account)) refuse('没有这种状态');
    setAccountState(world, world.venue(stadium_id) ?? refuse('场馆不存在'), account);
  }),
};
