import { rootStore } from 'kovan-state/rootStore';
import { assembleStores } from '@/app/stores';
import { currentToast, settled, signInAs, useSandbox } from '../../../sandbox/testing';

const sandbox = useSandbox();
assembleStores();
const { alert, applyState, joinApply: form, stadiumManager } = rootStore;

test('a short application continues only once it is complete and confirmed, and is sent when it is signed', async () => {
  signInAs(sandbox(), 6);
  await expect(form.submitStep1()).rejects.toThrow('请输入您的场馆名称');
  Object.assign(form.data, {
    stadium_name: '河畔羽毛球馆',
    stadium_addr: '河畔路1号',
    price_desc: '每小时60元',
  });
  await expect(form.submitStep1()).rejects.toThrow('请拍照上传营业执照');
  expect([currentToast(), alert.config.state]).toEqual(['请拍照上传营业执照', false]);

  form.setAttr('business_license')('licence.jpg');
  expect(form.business_license).toMatch(/^http.*licence\.jpg/);
  const confirm = jest.spyOn(alert, 'tapConfirmJoinApplyNextStep').mockResolvedValueOnce(false);
  await form.submitStep1();
  expect(form.isSelect(3)).toBe(true);
  confirm.mockResolvedValueOnce(true);
  await form.submitStep1();
  expect(form.isSelect(4)).toBe(true);

  stadiumManager.latest_apply = { id: 77 };
  expect(await form.submit()).toMatchObject({ apply_id: 77 });
  await settled();
  expect(sandbox().sent('stadium-manager-sign-record/add')[0]?.params).toMatchObject({
    apply_id: '77',
    stadium_name: '河畔羽毛球馆',
    business_license: 'licence.jpg',
  });
  expect([form.check_processing, form.isSelect(3)]).toEqual([true, true]);
});

test('the state tells whether the manager has applied to join the platform', async () => {
  signInAs(sandbox(), 6);
  await applyState.fetchState();
  expect(applyState.state).toBe(false);
  sandbox().reply('stadium-manager/invite', { code: 200, data: '1' });
  await applyState.fetchState();
  expect(applyState.state).toBe(true);
});
