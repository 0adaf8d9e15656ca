import type { SandboxUser } from '../types';

/** The SMS code that the sandbox always accepts. */
export const smsCode = '123456';

/** An invitation code. It opens the demo venue, and lets a manager bind a bank card without a licence. */
export const inviteCode = '8888';

/**
 * A manager's wallet, in fen. `balance` is always the sum of the other three amounts. Change them only with
 * `changeWallet`.
 */
const wallet = {
  balance: 120_000,
  withdraw_money: 95_000,
  present_money: 5_000,
  frozen_money: 20_000,
  frozen_list: [{ title: '结算保证金', money: 20_000 }],
};

/** Returns the WeChat account that a manager has bound. The money of their venues goes there too. */
export const wechatOf = ({ id, username }: Pick<SandboxUser, 'id' | 'username'>) => ({
  wechat_openid: `sandbox-openid-${id}`,
  wechat_nickname: username,
});

export const people: SandboxUser[] = [
  {
    id: 1,
    mobile: '13800000001',
    password: 'kovan123',
    username: '王馆长',
    name: '王建国',
    sex: 1,
    ...wallet,
  },
  {
    id: 2,
    mobile: '13800000002',
    password: 'kovan123',
    username: '李馆长',
    name: '李秀英',
    sex: 2,
    ...wechatOf({ id: 2, username: '李馆长' }),
    ...wallet,
  },
  {
    id: 3,
    mobile: '13800000003',
    password: 'kovan123',
    username: '小陈',
    name: '陈晓明',
    sex: 1,
    birth_day: '1998-06-12',
    hired_date: '2024-03-01',
    isSub: true,
  },
  {
    id: 4,
    mobile: '13800000004',
    password: 'kovan123',
    username: '赵馆长',
    name: '赵国强',
    sex: 1,
    ...wechatOf({ id: 4, username: '赵馆长' }),
    ...wallet,
  },
  {
    id: 5,
    mobile: '13800000005',
    password: 'kovan123',
    username: '孙馆长',
    name: '孙丽华',
    sex: 2,
    ...wechatOf({ id: 5, username: '孙馆长' }),
    ...wallet,
  },
  {
    id: 6,
    mobile: '13800000006',
    password: 'kovan123',
    username: '周馆长',
    name: '周文斌',
    sex: 1,
  },
  {
    id: 7,
    mobile: '13800000007',
    password: 'kovan123',
    username: '吴馆长',
    name: '吴晓燕',
    sex: 2,
  },
];
