import { simulation } from 'kovan-platform/testing';
import { rootStore } from 'kovan-state/rootStore';
import { ignoreFailure } from 'kovan-util/failure';
import { firstFailure } from 'kovan-util/validate';
import { assembleStores } from '@/app/stores';
import { currentToast, settled, signInAs, useSandbox } from '../../../../sandbox/testing';
import { MaterialOrder, receiverRules } from './MaterialOrder';

const sandbox = useSandbox();
assembleStores();
const { alert } = rootStore;
const checkoutPath = 'products/checkout';

function createOrder(detail: Record<string, string> = {}) {
  signInAs(sandbox(), 1);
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
const pay = (order: MaterialOrder) => ignoreFailure(order.pay());
const countRequests = () => sandbox().sent(checkoutPath).length;

test.each([
  [{ address: '', name: '', mobile: '' }, 'address', '请填写“收件地址”'],
  [{ name: '' }, 'name', '请填写“收件人”'],
  [{ mobile: '' }, 'mobile', '请填写“收件人手机号”'],
  [{ mobile: '238 0000 0001' }, 'mobile', '请确认“收件人手机号”是否填写正确'],
])('a receiver with %j is rejected', (fields, field, message) => {
  const receiver = { address: '望京', ...person, remark: '', ...fields };
  expect(firstFailure(receiver, receiverRules)).toEqual({ field, message });
});

test('a list of materials that loads late keeps the chosen counts within its limits, and adds its preselected materials', async () => {
  const order = createOrder();
  const [sign, , stand] = order.materials;
  order.setCount(sign, 6);
  order.setCount(stand, 1);
  expect([counts(order), order.total]).toEqual([[5, 0, 1], 68_000]);

  const template = { ...sign, price: 10_000, count: 0 };
  const data = [
    { ...template, product_id: 3, max: 8 },
    { ...template, max: 2 },
    { ...template, product_id: 9, count: 1, min: 1 },
    { ...template, product_id: 10 },
  ];
  sandbox().reply('products/list', { code: 200, data });
  await order.load();
  expect([counts(order), order.total]).toEqual([[1, 2, 1, 0], 40_000]);
  expect(order.data.address).toBe('北京市-市辖区-朝阳区望京东路8号');
});

test('a material with a minimum of 3 starts at 0, jumps to 3, and can be removed again', async () => {
  const order = createOrder();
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

test('two taps send one order, with the complete landline number', async () => {
  const order = createOrder({
    publicity_material_addr: '西门',
    publicity_material_receiver: person.name,
    publicity_material_receiver_phone: person.mobile,
  });
  order.setCount(order.materials[1], 2);
  await Promise.all([pay(order), pay(order)]);
  await pay(order);
  expect(currentToast()).toBe('至少选择一种物料');
  expect(sandbox().sent(checkoutPath)).toMatchObject([
    { params: { address: '西门', name: '前台', mobile: '031767891234', stadium_id: '101' } },
  ]);
  expect(JSON.parse(sandbox().sent(checkoutPath)[0]!.params.products)).toEqual([
    { product_id: 1, amount: 0 },
    { product_id: 2, amount: 2 },
    { product_id: 3, amount: 0 },
  ]);
});

test.each([
  ['WeChat reports an error', () => simulation.answer('wechat.pay', 'fail')],
  ['the response is lost', () => sandbox().reply(checkoutPath, new TypeError('offline'))],
])('if %s, the next order asks for confirmation first', async (_, causeFailure) => {
  const order = createOrder();
  Object.assign(order.data, person, { address: '西门' });
  order.setCount(order.materials[0], 1);
  simulation.answer('wechat.pay', 'cancel');
  await pay(order);
  expect([currentToast(), counts(order)]).toEqual(['支付失败', [1, 0, 0]]);
  causeFailure();
  await pay(order);
  expect(countRequests()).toBe(2);

  sandbox().reply(checkoutPath);
  simulation.answer('wechat.pay', 'succeed');
  for (const answer of [alert.tapCancel, alert.tapConfirm]) {
    const paying = pay(order);
    await settled();
    expect(alert.config).toMatchObject({ state: true, title: '上一次订制可能已受理' });
    answer();
    await paying;
  }
  expect([countRequests(), counts(order)]).toEqual([3, [0, 0, 0]]);
});
