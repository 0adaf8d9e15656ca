import { rootStore } from 'kovan-state/rootStore';
import { ifSameUser } from 'kovan-state/scope';
import { Failure, ignoreFailure } from 'kovan-util/failure';
import { stadiumUserService as service } from './stadiumUserService';
import { tokenStorage } from './tokenStorage';

let lastRequestId = 0;
let lastAppliedId = 0;

/**
 * Reloads the user's records after a change. Unlike a sign-in, this leaves the screens, the roles and the
 * venue as they are. If the user's record fails to load, keeps the current one and throws.
 */
export async function reloadUserOrThrow() {
  const { auth, user, stadiumManager } = rootStore;
  if (user.is_stadium_manager) ignoreFailure(stadiumManager.fetchStadiumManagerInfo(false));
  const requestId = ++lastRequestId;
  const response = await ifSameUser(service.getStadiumUserInfo(auth.account));
  const record = response.data?.user;
  if (!record) throw new Failure('数据异常');
  // Ignore an older response that arrives late: its balance may date from before a payment.
  if (requestId < lastAppliedId) return;
  lastAppliedId = requestId;
  user.setInfo(record);
  await tokenStorage.setUser(record, user.is_stadium_manager);
}

/**
 * Like `reloadUserOrThrow`, but never rejects. Does nothing if nobody is signed in: some screens call this
 * when they close, and a sign-out closes them too.
 */
export async function reloadUser() {
  if (rootStore.user.isLogin()) await ignoreFailure(reloadUserOrThrow());
}

export async function verifyRealname({ name, idcard }: { name: string; idcard: string }) {
  const { user } = rootStore;
  const { mobile = '' } = user.info;
  await user.sendChange('verifyRealname', {
    message: '正在处理中',
    send: () => service.postRealname({ name, idcard, mobile, bank_no: '' }),
    successText: '认证成功',
    reload: reloadUser,
  });
  user.setAttr('identity_status')(1);
}
