import { rootStore } from 'kovan-state/rootStore';
import { forUser } from 'kovan-state/scope';
import { Failure, quietly } from 'kovan-util/failure';
import { stadiumUserService as service } from './stadiumUserService';
import { tokenStorage } from './tokenStorage';

let asked = 0;
let taken = 0;

/**
 * The records of the person after a change. Unlike a sign-in it leaves screens, roles and venue alone; when it
 * fails, what is known stays.
 */
export async function readUser() {
  const { auth, user, stadiumManager } = rootStore;
  if (user.is_stadium_manager) quietly(stadiumManager.fetchStadiumManagerInfo(false));
  const turn = ++asked;
  const answer = await forUser(service.getStadiumUserInfo(auth.account));
  const record = answer.data?.user;
  if (!record) throw new Failure('数据异常');
  // An older reply may come last, with the balance from before a payment.
  if (turn < taken) return;
  taken = turn;
  user.setInfo(record);
  await tokenStorage.setUser(record, user.is_stadium_manager);
}

/** `readUser` for those who can do without it. A screen that closes with a sign-out asks for nothing. */
export async function reloadUser() {
  if (rootStore.user.isLogin()) await quietly(readUser());
}

export async function verifyRealname({ name, idcard }: { name: string; idcard: string }) {
  const { user } = rootStore;
  const { mobile = '' } = user.info;
  await user.sendChange('verifyRealname', {
    message: '正在处理中',
    send: () => service.postRealname({ name, idcard, mobile, bank_no: '' }),
    done: '认证成功',
    reload: reloadUser,
  });
  user.setAttr('identity_status')(1);
}
