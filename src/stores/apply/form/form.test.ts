import { simulation } from 'kovan-platform/testing';
import { rootStore } from 'kovan-state/rootStore';
import { setClock } from 'kovan-util/clock';
import { loadRegions } from 'kovan-util/regionLazy';
import { assembleStores } from '@/app/stores';
import { currentToast, settled, signInAs, useSandbox } from '../../../../sandbox/testing';
import { type Application, blankApplication, blankPrice } from './application';
import { APPLY_SUBMIT_GROUPS, faultOf, type Group } from './rules';
import { fromServer, toServer } from './wire';

const sandbox = useSandbox();
assembleStores();
beforeAll(() => rootStore.boot.loadStores('all'));

const price = {
  week_from: 0,
  week_to: 6,
  hour_from: 0,
  hour_to: 24,
  ground_from: 1,
  ground_to: 4,
  price: 60,
};

const complete = (): Application => ({
  ...blankApplication(),
  stadium_name: '东湖羽毛球馆',
  stadium_phone: '010-6478 0103',
  other_order_ways_arr: ['电话', '个人微信'],
  province_id: 110000,
  city_id: 110100,
  county_id: 110108,
  stadium_addr: '闵庄路3号',
  stadium_size: '800',
  ground_height_arr: [6, 10],
  ground_count: 4,
  tag_ids: [1],
  priceList: [price],
  business_units: '东湖体育',
  principal_name: '李秀英',
  principal_phone: '138 0000 0002',
  principal_role_desc: '馆长',
  bank_card_username: '李秀英',
  bank_card_no: '6222',
  bank_name: '工商银行',
  emergency_name: '王强',
  emergency_mobile: '139 0000 0001',
  emergency_relation: 5,
  identity_card_pic_arr: ['a', 'b'],
  principal_identity_card_person_pic: 'c',
  monthly_avg_earning: '12.5',
  month_earning_top: '20',
  earning_top_month: 7,
  month_earning_under: '0',
  retail_food_earning: '0',
  rent_cost: '0',
  members_payment: '0',
  utilities: 0,
  has_train: 0,
  business_license_arr: ['d', 'e'],
  stadiumMediaList: ['f', 'g'],
  publicity_material_count: 2,
  publicity_material_addr: '闵庄路3号',
  publicity_material_receiver: '李秀英',
  publicity_material_receiver_phone: '13800000002',
});

test.each<[Group, string | undefined, Partial<Application>]>([
  ['stadium_phone', '投诉电话格式错误', { complaint_mobile: '123' }],
  ['stadium_phone', '请填写其他订场方式', { other_order_ways_arr: [] }],
  ['ground_height', '请填写场馆面积', { stadium_size: '' }],
  ['ground_height', '请确认场馆高度填写无误', { ground_height_arr: ['10', '6'] }],
  ['ground_height', undefined, { ground_height_arr: ['8', '8'] }],
  ['area', '请选择省市区', { county_id: 0 }],
  ['priceList', '至少填写一笔片场价格信息', { priceList: [] }],
  ['priceList', '请填写片场价格价格', { priceList: [price, { ...price, price: '' }, blankPrice()] }],
  ['emergency', '紧急联系人手机号不能与当前账号一致', { emergency_mobile: '138 0000 0002' }],
  ['business_fee', '请填写场地月平均收入', { monthly_avg_earning: 0 }],
  ['business_fee', '请填写场地租金', { rent_cost: '' }],
  ['business_fee', '请选择培训合作方式', { has_train: 1 }],
  ['idcard', '请上传身份证反面照', { identity_card_pic_arr: ['a', ''] }],
  ['idcard', undefined, { identity_card_pic_arr: ['', ''], ignore_idcard: true }],
  ['stadiumMediaList', undefined, { stadiumMediaList: [], ignore_stadium: 1 }],
  ['manager_name', '请填写馆长姓名', {}],
  ['manager_mobile', '请填写馆长电话', {}],
])('the group "%s" gives the error %s', (group, message, fields) => {
  signInAs(sandbox(), 2);
  expect(faultOf(complete(), APPLY_SUBMIT_GROUPS)).toBeUndefined();
  expect(faultOf({ ...complete(), ...fields }, [group])).toBe(message);
});

test.each<[keyof Application, unknown, string, unknown, unknown]>([
  ['stadium_phone', '', '01064780103', '010-6478 0103', '010-6478 0103'],
  ['monthly_avg_earning', '', '12a.', '12.', '12'],
  ['monthly_avg_earning', '80', '元', '80', '80'],
  ['members_count', 3, '1a2', 12, 12],
  ['members_count', 3, 'ab', 3, 3],
  ['stadium_name', '', '东湖 羽毛球馆（北）', '东湖 羽毛球馆（北）', '东湖羽毛球馆北'],
])(
  '%s, which contained "%s", is formatted after "%s" was typed',
  async (field, previous, typed, shown, left) => {
    const { stadiumInfo } = rootStore;
    stadiumInfo.setData({ [field]: previous });
    stadiumInfo.setAttr(field)(typed);
    expect(stadiumInfo.temp_data[field]).toBe(typed);
    await settled();
    expect(stadiumInfo.temp_data[field]).toBe(shown);
    stadiumInfo.onBlur(field)();
    expect([stadiumInfo.temp_data[field], stadiumInfo.data[field]]).toEqual([left, previous]);
  },
);

test('an application is loaded as it was sent, with amounts in whole yuan', () => {
  const form = complete();
  const sent = toServer(form);
  expect(sent).toMatchObject({ monthly_avg_earning: 1200, principal_phone: '13800000002' });
  const { monthly_avg_earning, ...back } = fromServer(JSON.parse(JSON.stringify(sent)));
  expect(monthly_avg_earning).toBe(12);
  const { priceList, tag_ids, stadiumMediaList, other_order_ways_arr } = form;
  expect(back).toMatchObject({ priceList, tag_ids, stadiumMediaList, other_order_ways_arr });
  expect(fromServer({ tags: '[1', price_desc: '{}', stadium_pic: null })).toMatchObject({
    tag_ids: [],
    priceList: [],
    stadiumMediaList: [],
    ground_height_arr: ['', ''],
  });
});

test('an application is sent once: added the first time, and updated from then on', async () => {
  signInAs(sandbox(), 2);
  const { stadiumInfo: form } = rootStore;
  await expect(form.submit()).rejects.toThrow('请填写场馆名称');
  form.setData(complete());
  simulation.answer('permissions.check', 'succeed', 'undetermined');
  await Promise.allSettled([form.submit(), form.submit()]);
  expect([form.has_data, form.checking, currentToast()]).toEqual([true, true, '提交成功']);
  form.setAttr('stadium_name')('西湖羽毛球馆');
  await form.submit();
  const position = { longitude: '116.397', latitude: '39.909' };
  expect(sandbox().sent('stadium-enter-apply/add')).toMatchObject([{ params: position }]);
  expect(sandbox().sent('stadium-enter-apply/update')).toMatchObject([
    { params: { id: String(form.data.id), stadium_name: '西湖羽毛球馆' } },
  ]);
});

test('the texts that describe an application', () => {
  setClock('2026-03-20 12:00:00');
  const { stadiumInfo: form } = rootStore;
  form.setData({
    created_time: '2026-03-09 08:00:00',
    identity_card_pic_arr: ['a', ''],
    stadiumMediaList: ['b'],
    ground_count: 4,
    publicity_material_count: 2,
    emergency_relation: 5,
    rent_date_start: '2025-12-21',
    rent_date_end: '2026-01-01',
  });
  const { data } = form;
  expect([form.day, form.apply_date, form.totalCount]).toEqual([11, '2026.03.09', 6]);
  expect(form.warningArr).toEqual(['身份证反面', '营业执照', '法人手持营业执照']);
  expect([form.businessTimeMonth(data), form.leaseTimeEnd(data)]).toEqual([2, 0]);
  expect([form.relationText(data), form.cooperateTypeText('')]).toEqual(['同事', '']);
  expect([form.monthText(12), form.monthText(0, '请选择')]).toEqual(['十二月', '请选择']);
  expect([',', 'a,', ''].map(form.isEmptyImage)).toEqual([true, false, true]);
  form.reset();
  expect([form.apply_date, form.businessTimeMonth(form.data), form.warningArr.length]).toEqual(['', '', 5]);
});

test('a rejected picture of the identity card stays, with the reason', async () => {
  signInAs(sandbox(), 2);
  const { alert, applyJoin: form } = rootStore;
  const path = 'stadium-enter-apply/audit-identity';
  const emblem = form.setAttr('principal_identity_card_pic_positive');
  const portrait = form.setAttr('identity_card_pic_arr', 'image', 1);
  sandbox().reply(path, { code: 400, message: '照片模糊' }, { code: 500, message: '服务器繁忙' });
  emblem('blurred.jpg');
  await settled();
  expect(alert.config).toMatchObject({ title: '申请人身份证国徽面', contentText: '照片模糊' });
  portrait('portrait.jpg');
  await settled();
  expect(sandbox().sent(path)).toMatchObject([
    { params: { pic_url: 'blurred.jpg', is_front: '0' } },
    { params: { pic_url: 'portrait.jpg', is_front: '1' } },
  ]);
  expect([form.temp_data.identity_card_pic_arr, form.idcard_status]).toEqual([
    ['blurred.jpg', 'portrait.jpg'],
    { front: { message: '照片模糊', valid: false }, back: { message: '', valid: true } },
  ]);
  emblem('clear.jpg');
  await settled();
  expect(form.idcard_status.front.valid).toBe(true);
});

test('a rejected application counts as under review, unless it has items to fix', () => {
  const { applyJoin: form } = rootStore;
  form.setData({ apply_status: 3 });
  form.errors = [{ code: 'SIGN_VIDEO', status: 1 }];
  expect([form.checking, form.signVideoError]).toEqual([true, undefined]);
  form.errors = [{ code: 'SIGN_VIDEO', status: 2 }];
  expect([form.checking, form.signVideoError?.code, form.errorLength]).toEqual([false, 'SIGN_VIDEO', 1]);
});

test('a page is saved only once all its fields are valid', async () => {
  const { stadiumInfo: form } = rootStore;
  form.setData({ ...complete(), publicity_material_receiver_phone: '12' });
  form.setAttr('publicity_material_receiver')('王强');
  await expect(form.save('receiver')()).rejects.toThrow('收件人电话格式错误');
  expect(form.data.publicity_material_receiver).toBe('李秀英');
  form.setAttr('publicity_material_receiver_phone')('13900000001');
  form.setAttr('ground_height_arr', 'stadium_height', 1)('12');
  await form.save('receiver')();
  expect(form.data).toMatchObject({ publicity_material_receiver: '王强', ground_height_high: '12' });
});

describe('the application of the current venue', () => {
  const { stadium } = rootStore;
  const current = async (id: number, userId: number) => {
    signInAs(sandbox(), userId);
    await stadium.fetchList(false);
    await stadium.fetchStadiumInfo(id, undefined, { withAfterCallback: false });
  };

  it('is completed from the record of the venue, and cleared when the venue changes', async () => {
    await loadRegions();
    const { applyJoin } = rootStore;
    await current(102, 1);
    await applyJoin.fetchInfo();
    const { data, temp_data } = applyJoin;
    expect(data).toMatchObject({ id: 702, legal_representative: '王建国', stadium_addr: '朝阳北路101号' });
    expect([temp_data, applyJoin.areaText(data, '')]).toEqual([data, '北京市市辖区朝阳区']);

    sandbox().reply('stadium-enter-apply/current', { code: 200, data: { id: 702, stadium_addr: null } });
    await applyJoin.fetchInfo();
    expect(applyJoin.data.stadium_addr).toBe('朝阳北路101号');

    sandbox().reply('stadium-enter-apply/current', { code: 400, message: '暂无申请' });
    await applyJoin.fetchInfo();
    expect(applyJoin.data).toMatchObject({ id: 702, stadium_addr: '朝阳北路101号' });

    await current(101, 1);
    expect(applyJoin.has_data).toBe(false);
  });

  it('never takes the data of another venue', async () => {
    const { applyJoin } = rootStore;
    await current(105, 5);
    await applyJoin.fetchInfo();
    expect(applyJoin.data).toMatchObject({ id: 705, stadium_name: '新星羽毛球馆', county_id: 110105 });

    const venue = sandbox().world.venue(102)!;
    Object.assign(venue, { apply_id: 0 });
    sandbox().reply('stadium-enter-apply/current', {
      code: 200,
      data: { id: 701, stadium_addr: '别处1号', business_units: '别家体育有限公司' },
    });
    await current(102, 1);
    await applyJoin.fetchInfo();
    expect(applyJoin.data).toMatchObject({ stadium_addr: venue.addr });
    expect(applyJoin.data.business_units).not.toBe('别家体育有限公司');
  });
});
