import { currentToast, useSandbox } from '../../../../sandbox/testing';
import { BusinessInfoModel, blankItem } from './BusinessInfoModel';
import { overlapsOf } from './checks';
import { fitGrounds } from './grounds';
import { getDurationText, getGroundsText, getPriceGroundText, getWeekText } from './texts';
import type { BusinessInfo, PriceItem } from './types';

useSandbox();

const grounds = ['1号片场', 'VIP', '3号片场'].map((name, sn) => ({ id: 11 + sn, name, sn }));
const item = (more: Partial<PriceItem> = {}): PriceItem => ({
  id: 1,
  price_type: 0,
  weeks: [1, 2],
  hour_from: 0,
  hour_to: 24,
  grounds: [11, 12],
  price: 2550,
  ...more,
});

function createModel(more: Partial<BusinessInfo> = {}) {
  const model = new BusinessInfoModel();
  model.setData({
    stadium_id: 7,
    has_vip: 0,
    ground_count: 3,
    grounds,
    is_half_time: 1,
    stadium_prices: [item(), item({ id: 2 })],
    ...more,
  });
  return model;
}

const second = (more: Partial<PriceItem>) => ({ stadium_prices: [item(), item(more)] });

test.each<[Partial<BusinessInfo>, string | undefined]>([
  [{}, undefined],
  [{ has_vip: -1, ground_count: 0 }, '请填写预存优惠/会员卡'],
  [{ ground_count: 0 }, '请填写片场总数'],
  [{ ground_count: '' }, '请填写片场总数'],
  [{ ground_count: '0' }, '请填写正确的片场总数'],
  [{ grounds: [] }, '请填写片场编号'],
  [{ ground_count: 2 }, '请先确认片场编号'],
  [{ ground_count: '4' }, '请先确认片场编号'],
  [{ ground_count: '4', ...second({ grounds: [] }) }, '请填写营业信息 > 第2项 > 片场信息'],
  [{ stadium_prices: [] }, '请填写营业信息 > 第1项 > 星期信息'],
  [second({ hour_to: 0, grounds: [] }), '请填写营业信息 > 第2项 > 时段信息'],
  [second({ grounds: [] }), '请填写营业信息 > 第2项 > 片场信息'],
  [second({ price: 0 }), '请填写营业信息 > 第2项 > 价格信息'],
  [second({ price: Number.NaN }), '请填写营业信息 > 第2项 > 价格信息'],
  [second({ price: 1e19 }), '请填写正确的营业信息 > 第2项 > 价格信息'],
  [second({ price: -5 }), '请填写正确的营业信息 > 第2项 > 价格信息'],
])('the first error of %j is %s', (record, text) => {
  const model = createModel(record);
  expect([model.validData(false), currentToast()]).toEqual([!text, undefined]);
  expect([model.validData(), currentToast()]).toEqual([!text, text]);
});

test('prices are loaded and saved in whole fen, and only complete items are saved', () => {
  const prices = [29, 1990, 2550, 0].map((price) => item({ price, min_from: 30 }));
  const model = createModel({ stadium_prices: [...prices, item({ id: 2, weeks: [] })] });
  expect(model.data.stadium_prices.map(({ price }) => price)).toEqual([0.29, 19.9, 25.5, 0, 25.5]);
  expect(JSON.parse(model.toForm().stadium_prices)).toEqual(prices);
  expect(createModel({ stadium_prices: [] }).toForm().stadium_prices).toBe('');
});

test.each<[string, (model: BusinessInfoModel) => unknown, boolean]>([
  ['a removed price', (model) => model.popPriceItem(1), true],
  ['a changed price', (model) => model.changePriceItem(model.data.stadium_prices[0], { price: 25.51 }), true],
  ['saved grounds', (model) => model.setAttr('grounds')([]), false],
  ['the same count, typed again', (model) => model.setAttr('ground_count')('3'), false],
  [
    'days in another order',
    (model) => model.changePriceItem(model.data.stadium_prices[0], { weeks: [2, 1] }),
    false,
  ],
])('whether %s counts as a change: %s', (_, edit, isChanged) => {
  const model = createModel();
  edit(model);
  expect(model.isChanged).toBe(isChanged);
});

test("the last price can't be removed", () => {
  const model = createModel({ stadium_prices: [item()] });
  model.popPriceItem(0);
  expect(model.data.stadium_prices).toHaveLength(1);
});

test.each([
  [['1号片场', 'VIP', '3号片场'], 2, '1号片场、VIP'],
  [['甲', '乙'], 4, '甲、乙、3号片场、4号片场'],
  [['1号片场', '7号片场', '3号片场'], 4, '1号片场、7号片场、3号片场、8号片场'],
  [[], 1, '1号片场'],
])('the courts %j keep their ids if their count is set to %i', (names, count, text) => {
  const given = names.map((name, place) => ({ id: 1 + place, name }));
  const fitted = fitGrounds(given, count);
  expect(getGroundsText(fitted)).toBe(text);
  expect(fitted.slice(0, names.length)).toMatchObject(given.slice(0, count));
});

test.each([
  ['', '请先输入正确的片场总数'],
  ['2.5', '请先输入正确的片场总数'],
  ['81', '片场总数最多80片'],
])('an invalid count of "%s" leaves the courts unchanged', (ground_count, text) => {
  const model = createModel({ ground_count });
  expect([model.checkGrounds({ cap: 80 }), currentToast(), model.data.grounds]).toEqual([
    false,
    text,
    grounds,
  ]);
});

test('the texts for days, hours and courts', () => {
  const { data } = createModel();
  expect([[3, 0, 1], []].map(getWeekText)).toEqual(['星期一、三、日', '请选择星期']);
  expect([getDurationText(0, 24), getDurationText(8, 9, 30, 5), getDurationText(0, 0)]).toEqual([
    '00:00-24:00',
    '08:30-09:05',
    '请选择时段',
  ]);
  expect([[12, 11], [11, 12, 13], []].map((ids) => getPriceGroundText(ids, data))).toEqual([
    '1号片场、VIP',
    '全部',
    '请选择片场',
  ]);
});

test.each<[string, Partial<PriceItem>, Partial<PriceItem>, boolean]>([
  ['a more expensive evening on one of the days', {}, { weeks: [2, 3], hour_from: 18, hour_to: 22 }, true],
  ['half an hour in common', { hour_to: 18, min_to: 30 }, { hour_from: 18 }, true],
  ['hours that follow each other', { hour_to: 18 }, { hour_from: 18 }, false],
  ['the end of the day and its beginning', { hour_from: 18 }, { hour_to: 8 }, false],
  ['other days', {}, { weeks: [6, 0] }, false],
  ['other courts', {}, { grounds: [13] }, false],
  ['a price per person', {}, { price_type: 1 }, false],
  ['a price that is still blank', {}, blankItem(), false],
])('whether two prices overlap: %s', (_, one, other, expected) => {
  const items = [item({ grounds: [14] }), item(one), item(other)];
  expect(overlapsOf(items)).toEqual(expected ? [items.slice(1)] : []);
});
