import { simulation } from 'kovan-platform/testing';
import { rootStore } from 'kovan-state/rootStore';
import { quietly } from 'kovan-util/failure';
import { firstFailure } from 'kovan-util/validate';
import { assembleStores } from '@/app/stores';
import { settled, signedIn, told, useSandbox } from '../../../../sandbox/testing';
import { MaterialOrder, receiverRules } from './MaterialOrder';

const sandbox = useSandbox();
assembleStores();
const { alert } = rootStore;
const checkout = 'products/checkout';

function begin(detail: Record<string, string> = {}) {
  signedIn(sandbox(), 1);
  const addr = '望京东路8号';
  rootStore.stadium.setInfo({
    id: 101,
    addr,
    province_id: 110000,
    city_id: 110100,
    county_id: 110105,
    detail,
  });
  return new MaterialOrder();
}

const person = { name: '前台', mobile: '0317-67891234' };
const counts = (order: MaterialOrder) => order.materials.map(({ count }) => count);
const pay = (order: MaterialOrder) => quietly(order.pay());
const posts = () => sandbox().sent(checkout).length;

test.each([
  [{ address: '', name: '', mobile: '' }, 'address', '请填写“收件地址”'],
  [{ name: '' }, 'name', '请填写“收件人”'],
  [{ mobile: '' }, 'mobile', '请填写“收件人手机号”'],
  [{ mobile: '238 0000 0001' }, 'mobile', '请确认“收件人手机号”是否填写正确'],
])('a receiver with %j is refused', (fields, field, message) => {
  const receiver = { address: '望京', ...person, remark: '', ...fields };
  expect(firstFailure(receiver, receiverRules)).toEqual({ field, message });
});

test('a late list keeps what was chosen, within its own bounds, and counts all that it brings', async () => {
  const order = begin();
  const [sign, , stand] = order.materials;
  order.setCount(sign, 6);
  order.setCount(stand, 1);
  expect([counts(order), order.total]).toEqual([[5, 0, 1], 68_000]);

  const offer = { ...sign, price: 10_000, count: 0 };
  const data = [
    { ...offer, product_id: 3, max: 8 },
    { ...offer, max: 2 },
    { ...offer, product_id: 9, count: 1, min: 1 },
    { ...offer, product_id: 10 },
  ];
  sandbox().reply('products/list', { code: 200, data });
  await order.load();
  expect([counts(order), order.total]).toEqual([[1, 2, 1, 0], 40_000]);
  expect(order.data.address).toBe('北京市-市辖区-朝阳区望京东路8号');
});

test('what is ordered in threes at least is left out until it is wanted, and can be taken out again', async () => {
  const order = begin();
  const [{ count: _, ...sign }] = order.materials;
  const data = [
    sign,
    { ...sign, product_id: 2, count: 0, min: 3 },
    { ...sign, product_id: 3, count: 1, min: 1 },
  ];
  sandbox().reply('products/list', { code: 200, data });
  await order.load();
  const step = (by: number) => order.setCount(order.materials[1]!, order.materials[1]!.count + by);
  const seen = [counts(order)];
  for (const by of [1, 1, -1, -1]) {
    step(by);
    seen.push(counts(order));
  }
  expect(seen).toEqual([0, 3, 4, 3, 0].map((count) => [0, count, 1]));
  expect(order.materials.map(({ least }) => least)).toEqual([0, 0, 1]);
});

test('two taps order once, and a landline is sent whole', async () => {
  const order = begin({
    publicity_material_addr: '西门',
    publicity_material_receiver: person.name,
    publicity_material_receiver_phone: person.mobile,
  });
  order.setCount(order.materials[1], 2);
  await Promise.all([pay(order), pay(order)]);
  await pay(order);
  expect(told()).toBe('至少选择一种物料');
  expect(sandbox().sent(checkout)).toMatchObject([
    { params: { address: '西门', name: '前台', mobile: '031767891234', stadium_id: '101' } },
  ]);
  expect(JSON.parse(sandbox().sent(checkout)[0]!.params.products)).toEqual([
    { product_id: 1, amount: 0 },
    { product_id: 2, amount: 2 },
    { product_id: 3, amount: 0 },
  ]);
});

test.each([
  ['WeChat reports a fault', () => simulation.answer('wechat.pay', 'fail')],
  ['the reply is lost', () => sandbox().reply(checkout, new TypeError('offline'))],
])('after %s the next order asks first', async (_, spoil) => {
  const order = begin();
  Object.assign(order.data, person, { address: '西门' });
  order.setCount(order.materials[0], 1);
  simulation.answer('wechat.pay', 'cancel');
  await pay(order);
  expect([told(), counts(order)]).toEqual(['支付失败', [1, 0, 0]]);
  spoil();
  await pay(order);
  expect(posts()).toBe(2);

  sandbox().reply(checkout);
  simulation.answer('wechat.pay', 'succeed');
  for (const answer of [alert.tapCancel, alert.tapConfirm]) {
    const paying = pay(order);
    await settled();
    expect(alert.config).toMatchObject({ state: true, title: '上一次订制可能已受理' });
    answer();
    await paying;
  }
  expect([posts(), counts(order)]).toEqual([3, [0, 0, 0]]);
});
