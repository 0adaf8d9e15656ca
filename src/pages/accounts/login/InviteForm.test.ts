import { rootStore } from 'kovan-state/rootStore';
import { firstFailure } from 'kovan-util/validate';
import { assembleStores } from '@/app/stores';
import { settled, signInAs, useSandbox, waitUntil } from '../../../../sandbox/testing';
import { contactRules, InviteForm, inviteRules } from './InviteForm';
import { requestServiceCall } from './sendApplication';

const sandbox = useSandbox();
assembleStores();
beforeAll(() => rootStore.boot.loadStores('all'));

const path = 'stadium-manager/save-info';

test('an application for an invitation code rejects blank names, sends texts as typed, and returns the response', async () => {
  signInAs(sandbox());
  const form = new InviteForm();
  Object.assign(form.data, {
    stadium_name: ' ',
    stadium_addr: '环岛路 1号',
    contact_name: '王 芳',
    sex: 0,
    province_id: 350000,
    city_id: 350200,
    county_id: 0,
    contact_phone: '138 0000 0003',
  });
  const firstError = () => firstFailure(form.data, inviteRules)?.message;
  expect(firstError()).toBe('请输入“场馆名称”');
  form.data.stadium_name = 'Sun Club';
  expect(firstError()).toBe('请选择“所在地区”');
  form.data.county_id = 350203;
  expect(firstError()).toBeUndefined();

  sandbox().reply(
    path,
    { code: 200, data: { customer_mobile: '4000000000' } },
    { code: 200, data: { type: 2, mobile: '4000000000', message: '已提交' } },
  );
  const { stadium } = rootStore;
  stadium.setInfo({ id: 101, name: '飞羽' });
  const current = { ...stadium.info };
  expect(await form.submit()).toEqual({ customer_mobile: '4000000000' });
  // The current venue stays unchanged, since the application is about another one.
  expect(stadium.info).toEqual(current);
  expect(await form.submit()).toMatchObject({ message: '已提交' });
  expect(sandbox().sent(path)[0]?.params).toMatchObject({
    stadium_name: 'Sun Club',
    addr: '环岛路 1号',
    guard: '王 芳',
    phone: '13800000003',
    contact_phone: '13800000003',
    is_invite: '1',
  });
});

test('asking for a call requires consent to the terms, and does not apply for an invitation code', async () => {
  signInAs(sandbox());
  const { alert, applyContactService: form, nav, user } = rootStore;
  const left = jest.spyOn(nav, 'goBack').mockImplementation();
  form.setData({
    stadium_name: '东海羽毛球馆',
    stadium_addr: '环岛路1号',
    stadium_phone: '0592-5550 0100',
    province_id: 350000,
    city_id: 350200,
    county_id: 350203,
    contact_name: '王芳',
    sex: 0,
    contact_phone: '138 0000 0003',
  });
  const firstError = () => firstFailure(form.data, contactRules)?.message;
  expect(firstError()).toBe('您还未同意“用户协议和隐私政策”');
  form.toggleAgree();
  expect(firstError()).toBeUndefined();

  sandbox().reply(
    path,
    { code: 200, data: { type: 2, mobile: '4000000000' } },
    { code: 200, data: { type: 1, mobile: '4000000000', message: '已提交' } },
  );
  await requestServiceCall();
  await waitUntil(() => alert.config.title === '客服电话');
  alert.tapCancel();
  await requestServiceCall();
  await waitUntil(() => alert.config.state && alert.config.title !== '客服电话');
  expect([alert.config.title, form.data.contact_name]).toEqual(['已提交', '王芳']);
  alert.tapConfirm();
  await settled();
  expect([left.mock.calls.length, form.data.contact_name]).toEqual([1, '']);
  const [{ params }] = sandbox().sent(path);
  expect(params).toMatchObject({ stadium_phone: '0592-55500100', phone: '13800000003' });
  expect(params).not.toHaveProperty('is_invite');
  expect(user.isApplyWithoutInviteCode).toBe(false);
});
