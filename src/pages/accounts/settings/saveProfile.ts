import type { RecordForm } from 'kovan-state/RecordForm';
import { rootStore } from 'kovan-state/rootStore';
import { reloadUser, reloadUserOrThrow } from '@/stores/accounts/profile';
import { stadiumUserService } from '@/stores/accounts/stadiumUserService';
import type { UserRecord } from '@/stores/accounts/types';

const names = {
  avatar: () => '头像：有改动',
  username: '昵称',
  sex: (record: UserRecord) => `性别：${rootStore.user.sexText(record)}`,
  birth_day: (record: UserRecord) => `出生年月：${rootStore.user.birthdayText(record)}`,
};

/** Saves the profile. The servers need the whole record, so changes made elsewhere are merged first. */
export async function saveProfile(form: RecordForm<UserRecord>) {
  const { user } = rootStore;
  const read = async () => {
    await reloadUserOrThrow();
    return user.toJson<UserRecord>(user.info);
  };
  await user.sendChange('saveProfile', {
    message: '资料保存中',
    before: () => form.catchUp(read(), names),
    send: () => form.saving(stadiumUserService.postUserProfile(user.toJson(form.data))),
    reload: reloadUser,
  });
  user.setInfo(user.toJson(form.data));
}
