import { rootStore } from 'kovan-state/rootStore';
import { assembleStores } from '@/app/stores';
import { currentToast, settled, signInAs, useSandbox } from '../../../sandbox/testing';

const sandbox = useSandbox();
assembleStores();
const { applyContactService: form, applyRecord: record } = rootStore;

const path = 'stadium-manager/save-info';
const venue = {
  stadium_name: '东海 羽毛球馆',
  addr: '环岛路1号',
  guard: '王芳',
  sex: 0,
  province_id: 350000,
  city_id: 350200,
  county_id: 350203,
};

test('a request for a call is checked, and sent with mobile and landline numbers', async () => {
  signInAs(sandbox());
  await expect(form.submit()).rejects.toThrow();
  expect([currentToast(), sandbox().sent(path)]).toEqual(['请填写场馆名称', []]);
  form.setData({ ...venue, sex: -1 });
  expect([form.validateAll(), currentToast()]).toEqual([false, '请选择性别']);
  form.setData(venue);
  expect([form.validateAll(), currentToast()]).toEqual([false, '请填写联系手机']);

  form.setAttr('contact_phone')('13800000003');
  await settled();
  expect(form.data.contact_phone).toBe('138 0000 0003');
  form.data.stadium_phone = '0592-5550 0100';
  expect(await form.submit()).toMatchObject({ type: 2 });
  const [{ params }] = sandbox().sent(path);
  expect(params).toMatchObject({
    stadium_name: '东海羽毛球馆',
    stadium_phone: '0592-55500100',
    guard: '王芳',
    sex: '0',
    phone: '13800000003',
    contact_phone: '13800000003',
    stadium_addr: '环岛路1号',
  });
  expect(params).not.toHaveProperty('is_invite');
});

test('an application record is only checked, not sent', async () => {
  await expect(record.submit()).rejects.toThrow('验证失败');
  record.setData({ ...venue, contact_phone: '13800000003' });
  await record.submit();
  expect(sandbox().sent(path)).toEqual([]);
});
