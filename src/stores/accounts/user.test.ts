import { rootStore } from 'kovan-state/rootStore';
import { storage } from 'kovan-util/storage';
import { assembleStores } from '@/app/stores';
import { signInAs, useSandbox } from '../../../sandbox/testing';
import type { StadiumUserInfo } from './types';

const sandbox = useSandbox();
assembleStores();
const { user, coach, stadiumManager } = rootStore;

async function load(userInfo: StadiumUserInfo) {
  signInAs(sandbox(), 1);
  sandbox().reply('stadium-user/info', { code: 200, data: { user: { id: 1 }, ...userInfo } });
  await user.fetchInfo(false);
}

test.each<[StadiumUserInfo, object]>([
  [
    { stadium_manager: { id: 5 }, coach: { id: 6 } },
    { is_stadium_manager: true, is_coach: true, is_shop_manager: false },
  ],
  [
    { coach: { id: 6 }, member: { member_type: '5' } },
    { is_stadium_manager: false, is_coach: true, is_shop_manager: true },
  ],
  [{ member: { member_type: 2 } }, { is_stadium_manager: false, is_coach: false, is_shop_manager: false }],
])('%j gives the roles %j', async (userInfo, roles) => {
  await load({ stadium_manager: { id: 9 }, coach: { id: 9 }, member: { member_type: 5 } });
  await load(userInfo);
  expect(user).toMatchObject(roles);
  expect([stadiumManager.info.id, coach.info.id]).toEqual([userInfo.stadium_manager?.id, userInfo.coach?.id]);
});

test.each([
  [
    { id: 8, stadium_id: 3, is_online: 1 },
    { id: 0, src_id: 0, src_is_online: true },
  ],
  [
    { id: 8, is_online: 1, apply_id: 0 },
    { id: 0, src_id: 8, src_is_online: true },
  ],
  [
    { id: 8, is_online: 1, apply_id: 4 },
    { id: 8, src_id: 0, src_is_online: false },
  ],
])('the venue record %j of an applicant becomes %j', async (given, shown) => {
  await load({ stadium: { ...given, stadium_name: '城南球馆' }, invite_status: '2' });
  expect(user.stadium).toMatchObject({ ...shown, is_online: false, name: '城南球馆', role_id: 2 });
  expect(user.isApplyWithInviteCode).toBe(true);
});

test('a response without a user deletes the stored one', async () => {
  await load({});
  expect(await storage.get('USERINFO')).toMatchObject({ id: 1 });
  sandbox().reply('stadium-user/info', { code: 200, data: {} });
  await expect(user.fetchInfo(false)).rejects.toThrow('数据异常');
  expect(await storage.get('USERINFO')).toBeNull();
});

test('fields that are not set are shown as 请选择', () => {
  expect([0, 1, 2].map((sex) => user.sexText({ sex }))).toEqual(['请选择', '男', '女']);
  expect(['0000-00-00', '1990-09-01'].map((birth_day) => user.birthdayText({ birth_day }))).toEqual([
    '请选择',
    '1990年09月',
  ]);
  expect(user.avatar).toContain('/assets/user/m_1.png');
});
