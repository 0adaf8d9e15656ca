import { rootStore } from 'kovan-state/rootStore';
import { setTransport } from 'kovan-util/api';
import { dayjs } from 'kovan-util/clock';
import { assembleStores } from '@/app/stores';
import { currentToast, signInAs, useSandbox, waitUntil } from '../../../sandbox/testing';

const sandbox = useSandbox();
assembleStores();
const { alert, coach, manageStaff, manageVip, stadium, subAccount } = rootStore;

const last = (path: string) => sandbox().sent(path).at(-1)?.params;
const login = {
  member_type: 2,
  name: '小赵',
  mobile: '137 0000 0001',
  password: 'secret1',
  confirm_password: 'secret1',
};

async function confirmDialog(action: Promise<unknown>) {
  await waitUntil(() => alert.config.state);
  alert.tapConfirm();
  await action;
}

beforeEach(() => {
  signInAs(sandbox(), 1);
  stadium.setInfo({ id: 101, name: '星羽' });
});

describe('a login', () => {
  test.each([
    [{ member_type: 0, name: '' }, '请选择角色'],
    [{ name: '' }, '请填写姓名'],
    [{ mobile: '' }, '请填写电话'],
    [{ mobile: '13700', password: '' }, '手机号格式错误'],
    [{ password: '' }, '请填写密码'],
    [{ confirm_password: 'other' }, '两次密码不一致'],
    [{ id: 5, confirm_password: '' }, '两次密码不一致'],
  ])('with %j is rejected', async (fields, text) => {
    subAccount.setData({ ...login, ...fields });
    await expect(subAccount.addData()).rejects.toMatchObject({ message: text });
    expect(sandbox().sent('stadium-member/add')).toEqual([]);
  });

  it('is added once, changed without the password typed for another login, and deleted', async () => {
    subAccount.setData(login);
    const [added] = await Promise.allSettled([subAccount.addData(), subAccount.addData()]);
    expect(sandbox().sent('stadium-member/add')).toHaveLength(1);
    expect(last('stadium-member/add')).toMatchObject({ stadium_id: '101', password: 'secret1' });
    expect(last('stadium-member/add')).not.toHaveProperty('confirm_password');
    const { id } = (added as PromiseFulfilledResult<{ id: number }>).value;

    subAccount.setData({ password: 'abandoned', confirm_password: 'abandoned' });
    await subAccount.fetchInfo(id);
    await subAccount.updateData();
    expect(last('stadium-member/update')).toMatchObject({ id: String(id), name: '小赵', password: '' });
    expect(last('stadium-member/update')).not.toHaveProperty('mobile');

    await subAccount.fetchInfo(id);
    await confirmDialog(subAccount.deleteData());
    await expect(subAccount.fetchInfo(id)).rejects.toMatchObject({ message: '员工不存在' });
  });

  it('keeps its form when the save fails', async () => {
    sandbox().reply('stadium-member/add', { code: 400, message: '该手机号已被使用' });
    subAccount.setData(login);
    await subAccount.addData().catch(() => {});
    expect([currentToast(), subAccount.data.name]).toEqual(['该手机号已被使用', '小赵']);
  });

  it('of a coach needs a longer password', () =>
    expect(coach.validateData({ ...coach.data, ...login, password: '123' })).toBe('密码至少6位'));
});

describe('a person', () => {
  test.each([
    [{ name: '' }, '请输入姓名'],
    [{ sex: 0, birthday: '' }, '请选择性别'],
    [{ birthday: '' }, '请选择生日'],
    [{ mobile: '' }, '请输入手机'],
    [{}, undefined],
  ])('on the staff with %j gives the error %s', (fields, text) => {
    manageStaff.setInfo({
      ...manageStaff.info,
      name: '老李',
      birthday: '1990-01-01',
      mobile: '1',
      ...fields,
    });
    expect(manageStaff.validate()).toBe(text);
  });

  it('on the staff is sent as JSON, with the venue and the birthday at local midnight', async () => {
    const bodies: unknown[] = [];
    setTransport((url, init) => {
      bodies.push(init.body);
      return sandbox().fetch(url, init);
    });
    const list = { onHeaderRefresh: jest.fn() };
    manageStaff.setRef(list);
    manageStaff.setInfo({ ...manageStaff.info, name: '老李', birthday: '1990-03-04', mobile: '13700000002' });
    await manageStaff.submit();
    expect(JSON.parse(String(bodies.at(-1)))).toMatchObject({
      stadium_id: 101,
      stadium_name: '星羽',
      sex: 1,
      birthday: `1990-03-04T00:00:00${dayjs('1990-03-04').format('Z')}`,
    });
    expect([currentToast(), list.onHeaderRefresh.mock.calls.length]).toEqual(['修改成功', 1]);
  });

  it('among the members needs no birthday, and can be removed only after being saved', async () => {
    await expect(manageVip.remove()).rejects.toMatchObject({ message: '用户已删除' });
    manageVip.setAttr('name')('周敏');
    manageVip.setAttr('mobile')('13700000003');
    const { id } = (await manageVip.submit()) as { id: number };
    expect(last('stadium-vip/add')).toMatchObject({ birthday: '', stadium_id: '101' });
    manageVip.setAttr('id')(id);
    await manageVip.submit();
    expect(last('stadium-vip/update')?.id).toBe(String(id));
    await confirmDialog(manageVip.remove());
    await waitUntil(() => currentToast() === '删除成功');
    expect(last('stadium-vip/del')?.id).toBe(String(id));
  });
});

it('clears the forms when the venue or the user changes', () => {
  subAccount.setData(login);
  subAccount.toggleDialogApply(true);
  subAccount.toggleDialogApply(true);
  expect(subAccount.dialogApplyVisible).toBe(true);
  manageVip.setAttr('name')('周敏');
  for (const [, store] of rootStore.all()) store.resetVenue?.();
  expect([subAccount.data.password, manageVip.info.name]).toEqual(['', '']);
  subAccount.resetUser();
  expect(subAccount.dialogApplyVisible).toBe(false);
});
