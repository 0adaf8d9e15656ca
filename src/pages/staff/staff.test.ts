import { rootStore } from 'kovan-state/rootStore';
import { setClock } from 'kovan-util/clock';
import { firstFailure } from 'kovan-util/validate';
import { assembleStores } from '@/app/stores';
import { permissionGroupsOf } from '@/stores/staff/permissions';
import type { StaffFields } from '@/stores/staff/types';
import { currentToast, signInAs, useSandbox, waitUntil } from '../../../sandbox/testing';
import { StaffForm, staffRules } from './StaffForm';

const sandbox = useSandbox();
assembleStores();

const whole: StaffFields = {
  username: '一二三四五六七八九十',
  sex: 2,
  birthday: '2025-05-09',
  mobile: '139 0000 0001',
  position: '店员',
  hired_date: '2025-05-10',
  description: '',
};

test.each<[Partial<StaffFields>, string | undefined]>([
  [{}, undefined],
  [new StaffForm().data, '请填写“姓名”'],
  [{ username: '  ' }, '请填写“姓名”'],
  [{ username: '一二三四五六七八九十一' }, '“姓名”长度不能大于10个字'],
  [{ sex: 0, birthday: '' }, '请选择“性别”'],
  [{ birthday: '', mobile: '' }, '请选择“选择出生日期”'],
  [{ birthday: '2025-05-10' }, '请选择“正确的出生日期”'],
  [{ mobile: '', position: '' }, '请填写“手机号”'],
  [{ mobile: '239 0000 0001' }, '请填写正确的“手机号”'],
  [{ mobile: '139000000012' }, '请填写正确的“手机号”'],
  [{ position: '', hired_date: '' }, '请选择“职务”'],
  [{ hired_date: '' }, '请选择“入职时间”'],
])('the first error of an account with %j', (fields, message) => {
  setClock('2025-05-10 00:30:00');
  expect(firstFailure({ ...whole, ...fields }, staffRules)?.message).toBe(message);
});

test('a permission loaded as the string "1" counts as granted, and the first tap withdraws it', () => {
  const form = new StaffForm({ id: 7, sex: '2', birthday: '0000-00-00', perms: { perm_1: '1', perm_2: 0 } });
  expect(form).toMatchObject({ hasPermissions: true, isChanged: false, data: { sex: 2, birthday: '' } });
  form.toggle(1);
  expect(form).toMatchObject({
    hasPermissions: false,
    isChanged: true,
    selectedPermissionMap: { perm_1: 'x' },
  });
  form.toggle(1);
  expect(form.isChanged).toBe(false);
});

test.each([
  ['a new account', undefined],
  ['an existing account', { id: 7 }],
])('granting and then withdrawing a permission in %s leaves the form unchanged', (_, record) => {
  const form = new StaffForm(record);
  form.toggle(3);
  expect(form.isChanged).toBe(true);
  form.toggle(3);
  expect(form).toMatchObject({ isChanged: false, selectedPermissionMap: { perm_3: 'x' } });
});

const [one, two] = [1, 2].map((id) => ({ id, permission_name: `权限${id}` }));

test.each([
  ['groups', [{ children: [one] }, { children: [two] }], [[one], [two]]],
  ['a group without children', [{ id: 9, permission_name: '场馆' }, { children: [two] }], [[], [two]]],
  ['a flat list', [one, two], [[one, two]]],
  ['nothing', null, []],
])('the groups of permissions, if the servers send %s', (_, catalogue, groups) =>
  expect(permissionGroupsOf(catalogue)).toEqual(groups),
);

describe('saving', () => {
  const list = { pull: jest.fn() };
  beforeEach(() => {
    signInAs(sandbox());
    rootStore.stadium.setInfo({ id: 101 });
    rootStore.users.setListRef(list);
    list.pull.mockClear();
  });

  test('twice at once sends one request, and reloads the list and the figures', async () => {
    const refreshSpy = jest.spyOn(rootStore.homeRefresh, 'forceRefreshCurrent').mockReturnValue();
    const save = () =>
      rootStore.users.save({ id: 0, data: whole, selectedPermissionMap: { perm_11: 1, perm_12: 'x' } });
    await Promise.allSettled([save(), save()]);
    expect(sandbox().sent('users/add')).toMatchObject([
      { params: { id: '0', stadium_id: '101', mobile: '13900000001', perm_11: '1', perm_12: 'x' } },
    ]);
    expect(currentToast()).toBe('提交成功');
    await waitUntil(() => refreshSpy.mock.calls.length);
    expect(list.pull).toHaveBeenCalledTimes(1);
    refreshSpy.mockRestore();
  });

  test.each([[null], [[]], [0]])('fails if the response has the data %j', async (data) => {
    sandbox().reply('users/edit', { code: 200, message: '资料有误', data });
    await expect(
      rootStore.users.save({ id: 703, data: whole, selectedPermissionMap: {} }),
    ).rejects.toBeDefined();
    expect(currentToast()).toBe('资料有误');
  });
});
