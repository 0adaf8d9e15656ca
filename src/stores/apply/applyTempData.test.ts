import { rootStore } from 'kovan-state/rootStore';
import { delay } from 'kovan-util/tools';
import { assembleStores } from '@/app/stores';
import { signInAs, useSandbox } from '../../../sandbox/testing';

const sandbox = useSandbox();
assembleStores();
const { applyTempData: draft, applyJoinWithNewStadium: form } = rootStore;

test('a draft fills in the fields that it contains, unless the platform is reviewing or has rejected the application', async () => {
  signInAs(sandbox(), 6);
  await draft.save({
    province_id: 0,
    province_name: '',
    stadium_phone: '',
    stadium_floor: '',
    ground_count: 0,
    county_id: 110105,
    ground_height_low: '6',
    principal_name: '周文斌',
    bank_card_no: '6222',
  });
  const formData = {
    province_id: 110000,
    stadium_phone: '010-6478 0103',
    stadium_floor: '2楼',
    ground_count: 4,
  };
  form.setData(formData);
  await draft.syncStadiumBaseInfo();
  const expectedFields = { ...formData, county_id: 110105, stadium_floor: '', ground_count: 0 };
  expect(form.temp_data).toMatchObject({
    ...expectedFields,
    ground_height_arr: ['6', ''],
    principal_name: '',
  });
  await draft.syncBusinessInfo();
  expect(form.data).toMatchObject({ ...expectedFields, principal_name: '周文斌', bank_card_no: '' });

  form.setData({ apply_status: 1 });
  await draft.syncBusinessInfo();
  form.setData({});
  form.errors = [{ code: 'PRINCIPAL_NAME', status: 2 }];
  await draft.syncBusinessInfo();
  expect(form.data.principal_name).toBe('');

  signInAs(sandbox(), 7);
  form.reset();
  await draft.syncBusinessInfo();
  expect(form.data.principal_name).toBe('');
});

test('what was typed for a new venue is restored after a restart of the app, without the data of the current venue', async () => {
  signInAs(sandbox(), 6);
  rootStore.applyJoin.setAttr('stadium_name')('东湖羽毛球馆');
  form.setAttr('other_order_ways_arr', 'checkbox')('电话');
  form.setAttr('stadium_phone')('01064780103');
  await delay(150);
  form.reset();
  await draft.syncStadiumBaseInfo();
  expect(form.data).toMatchObject({
    stadium_name: '',
    stadium_phone: '010-6478 0103',
    other_order_ways_arr: ['电话'],
  });
});
