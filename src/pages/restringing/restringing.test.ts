import { rootStore } from 'kovan-state/rootStore';
import { eventBus } from 'kovan-util/eventBus';
import { ignoreFailure } from 'kovan-util/failure';
import { toYuanWithFen } from 'kovan-util/money';
import { firstFailure } from 'kovan-util/validate';
import { assembleStores } from '@/app/stores';
import { type BindOrder, bindEvents, wireBindService } from '@/stores/restringing/wireBindService';
import { routes } from '../../../sandbox/areas';
import { currentToast, settled, signInAs, useSandbox } from '../../../sandbox/testing';
import { rules } from './entered/fields';
import { orderActions } from './orderActions';
import { readTypes, ServiceSettings, typeRules } from './ServiceSettings';

const sandbox = useSandbox();
assembleStores();
const { alert, stadium } = rootStore;

const onOrdersChanged = jest.fn();
eventBus.on(bindEvents.orders, onOrdersChanged);
let confirmSpy: jest.SpyInstance;
const sent = (path: string) =>
  sandbox()
    .sent(path)
    .map(({ params }) => params);

beforeEach(() => {
  signInAs(sandbox());
  stadium.setInfo({ id: 101 });
  confirmSpy = jest.spyOn(alert, 'confirm').mockResolvedValue(true);
  onOrdersChanged.mockClear();
});
afterEach(() => jest.restoreAllMocks());

async function orderWithStatus(status: number): Promise<BindOrder> {
  const { data } = await wireBindService.getBillList({ stadium_id: 101, page_size: 50 });
  return data!.page_list!.find(({ bind_status }) => bind_status === status)!;
}

describe('the lists of orders reload', () => {
  const rejection = { code: 400, message: '柜门卡住了' };

  test.each([
    ['openDoor', 2, '门已打开', 1, 1],
    ['openDoor', 3, '门已打开', 0, 0],
    ['notify', 4, '通知成功', 0, 0],
    ['end', 3, undefined, 1, 0],
  ] as const)(
    'after the action "%s" in status %s, if it changes the status',
    async (act, status, text, eventCount, infoRequests) => {
      await orderActions[act](await orderWithStatus(status));
      await settled();
      expect([currentToast(), onOrdersChanged.mock.calls.length, sent('bill/info').length]).toEqual([
        text,
        eventCount,
        infoRequests,
      ]);
    },
  );

  test('after the player was notified; from the page of the order only if the status has changed', async () => {
    const order = await orderWithStatus(3);
    await orderActions.openDoor(order);
    sandbox().reply('bill/info', { code: 200, data: order });
    await orderActions.notify(order, true);
    await settled();
    expect([currentToast(), onOrdersChanged.mock.calls.length]).toEqual(['通知成功', 0]);
    expect(confirmSpy.mock.lastCall[0].contentText).toBe(`通知${order.username}取拍`);
    await orderActions.notify(order);
    await settled();
    expect([onOrdersChanged.mock.calls.length, sent('bill/info').length]).toEqual([1, 1]);
    sandbox().reply('bill/info');
    await orderActions.notify(order, true);
    await settled();
    expect(onOrdersChanged).toHaveBeenCalledTimes(2);
  });

  test('after the door was opened, if the new status fails to load', async () => {
    const order = await orderWithStatus(2);
    sandbox().reply('bill/info', rejection);
    await orderActions.openDoor(order);
    await settled();
    expect([currentToast(), onOrdersChanged.mock.calls.length]).toEqual(['门已打开', 1]);
  });

  test('after ending an order, if the response was lost', async () => {
    sandbox().reply('bill/end-by-manager', new Error('fetch failed'));
    await orderActions.end(await orderWithStatus(3));
    expect([currentToast(), onOrdersChanged.mock.calls.length]).toEqual(['未收到结果，可能已提交', 1]);
  });

  test('after the door failed to open, but not after an action was declined', async () => {
    const order = await orderWithStatus(2);
    sandbox().reply('local/door-open', rejection);
    await orderActions.openDoor(order);
    confirmSpy.mockResolvedValue(false);
    await orderActions.openDoor(order);
    await orderActions.end(order);
    expect(confirmSpy.mock.lastCall[0].contentText).toContain(
      `${order.username}\u2002柜门${order.sale_number}`,
    );
    expect([currentToast(), onOrdersChanged.mock.calls.length]).toEqual(['柜门卡住了', 1]);
    expect([sent('local/door-open').length, sent('bill/end-by-manager')]).toEqual([1, []]);
    expect(sent('local/door-open')[0]).toMatchObject({ bill_id: String(order.id), is_reopen: '0' });
  });
});

test.each([
  ['', '请填写金额', '请填写“价格”'],
  ['1o', '请填写正确的金额', '请填写正确的金额'],
  ['-1', '请填写正确的金额', '请填写正确的金额'],
  ['0', '请填写正确的金额', undefined],
  ['1.105', '金额最小单位为分', '金额最小单位为分'],
  ['0.01', undefined, undefined],
  ['12.', undefined, undefined],
])('with the amount "%s", a type gives the error %s, and an order %s', (typed, ofType, ofOrder) => {
  const order = { wire_name: '线', size: '24', money: typed, take_time: '2026-05-14 10:00:00' };
  expect([
    firstFailure({ name: '线', amount: typed }, typeRules)?.message,
    firstFailure({ ...order, username: '周杰', mobile: '110', remark: '无' }, rules)?.message,
  ]).toEqual([ofType, ofOrder]);
});

test('each type is saved in whole fen with the terms on the screen, and complete() saves these terms for all types', async () => {
  const read = async () => (await wireBindService.getStadiumProductList({ stadium_id: 101 })).data!;
  const settings = new ServiceSettings(await read());
  const [first] = settings.types;
  settings.data.days = 5;
  await settings.saveType({ name: '新线', amount: '2.2' });
  await settings.saveType({ name: first!.name, amount: '0.50' }, first);
  await settings.removeType(settings.types[1]!);
  expect(settings.types.map(({ cost, days }) => [cost, days])).toEqual([
    [50, 5],
    [1550, 3],
    [220, 5],
  ]);
  expect([settings.isChanged, await read()]).toEqual([true, settings.types]);

  sandbox().reply('stadium-product/add', { code: 500, message: '服务器忙' });
  await ignoreFailure(settings.saveType({ name: '又一种', amount: '1' }));
  expect([currentToast(), settings.types.length]).toEqual(['服务器忙', 3]);
  await settings.complete();
  expect((await read()).map(({ days }) => days)).toEqual([5, 5, 5]);
});

test.each([0, 1])(
  'days that were saved with the type at index %i and then changed back are saved without a question',
  async (at) => {
    const settings = new ServiceSettings((await readTypes(101)).data);
    const { days } = settings.data;
    const type = settings.types[at]!;
    settings.data.days = 5;
    settings.data.description = '当天可取';
    await settings.saveType({ name: '新线', amount: '20' }, type);
    settings.data.days = days;
    settings.data.description = '次日可取';
    await settings.complete();
    expect((await readTypes(101)).data[0]).toMatchObject({ days, description: '次日可取' });
    expect(confirmSpy).not.toHaveBeenCalled();
  },
);

test('the days on the screen are saved, even after the only type with them was deleted and a first attempt was rejected', async () => {
  const settings = new ServiceSettings((await readTypes(101)).data);
  settings.data.days = 9;
  await settings.saveType({ name: '新线', amount: '20' });
  await settings.removeType(settings.types.at(-1)!);
  const complete = routes['POST stadium-product/complete']!;
  sandbox().reply('stadium-product/complete', { code: 400, message: '稍后再试' }, complete);
  await ignoreFailure(settings.complete());
  await settings.complete();
  expect((await readTypes(101)).data).toMatchObject([{ days: 9 }, { days: 9 }, { days: 9 }]);
});

test('after the first type was deleted, the days of the next one are shown and saved', async () => {
  const [first, ...others] = (await readTypes(101)).data;
  const settings = new ServiceSettings([{ ...first!, days: 9 }, ...others]);
  await settings.removeType(first!);
  const { days } = others[0]!;
  expect([settings.data.days, settings.isChanged]).toEqual([days, false]);
  await settings.complete();
  expect((await readTypes(101)).data[0]).toMatchObject({ days });
});

test('the terms on the screen stay when all types are deleted, and apply to a new type', async () => {
  const { data } = await readTypes(101);
  const settings = new ServiceSettings(data);
  settings.data.description = '当天可取';
  await settings.complete();
  const reopened = new ServiceSettings((await readTypes(101)).data);
  for (const type of reopened.types) await reopened.removeType(type);
  await reopened.complete();
  expect(sent('stadium-product/complete')).toHaveLength(2);
  await reopened.saveType({ name: '新线', amount: '20' });
  expect((await readTypes(101)).data).toMatchObject([{ name: '新线', description: '当天可取' }]);
});

test("days don't count as changed if every type has them, or if they were changed back after a rejected save", async () => {
  const { data } = await readTypes(101);
  for (const { id } of data) await wireBindService.postStadiumProductDel(id);
  const settings = new ServiceSettings([]);
  settings.data.days = 5;
  expect(settings.isChanged).toBe(true);
  await settings.saveType({ name: '新线', amount: '20' });
  expect(settings.isChanged).toBe(false);

  settings.data.days = 6;
  sandbox().reply('stadium-product/add', { code: 400, message: '名称重复' });
  await ignoreFailure(settings.saveType({ name: '新线', amount: '20' }));
  expect(settings.isChanged).toBe(true);
  settings.data.days = 5;
  expect(settings.isChanged).toBe(false);
});

describe('while a colleague has the settings open, too', () => {
  const read = async () => (await readTypes(101)).data;
  const openSettings = async () => new ServiceSettings(await read());
  const savedDays = async () => (await read()).map(({ days }) => days);

  test('my days are saved for all types, even if he has saved his settings since I saved one type', async () => {
    const [mine, his] = [await openSettings(), await openSettings()];
    mine.data.days = 10;
    await mine.saveType({ name: '新线', amount: '44' }, mine.types[1]);
    his.data.description = '当天可取';
    await his.complete();
    expect(mine.data.days).toBe(10);
    await mine.complete();
    expect(await savedDays()).toEqual([10, 10, 10]);
  });

  test('his days stay if there were no types when I opened the settings', async () => {
    for (const { id } of await read()) await wireBindService.postStadiumProductDel(id);
    const [mine, his] = [await openSettings(), await openSettings()];
    his.data.days = 7;
    await his.saveType({ name: '新线', amount: '20' });
    await mine.saveType({ name: '又一种', amount: '30' });
    await mine.complete();
    expect(await savedDays()).toEqual([7, 7]);
  });

  test('his days stay if he has deleted the type whose days I saw, and I have only changed the description', async () => {
    const [mine, his] = [await openSettings(), await openSettings()];
    mine.data.description = '当天可取';
    await his.removeType(his.types[0]!);
    his.data.days = 7;
    await his.complete();
    await mine.complete();
    expect(await read()).toMatchObject([{ days: 7, description: '当天可取' }, { days: 7 }]);
  });

  test('his days stay if I have only changed the price of a type', async () => {
    const mine = await openSettings();
    await mine.saveType({ name: '新线', amount: '33' }, mine.types[1]);
    const his = await openSettings();
    his.data.days = 10;
    await his.saveType({ name: '又一种', amount: '44' }, his.types[0]);
    await mine.complete();
    expect(await savedDays()).toEqual([10, 10, 10]);
  });

  test.each(['40', '50'])(
    "a lost response to my price of 40 for one type doesn't affect another type, for which he has set %s",
    async (amount) => {
      const mine = await openSettings();
      const [one, other] = mine.types;
      sandbox().loseReply('stadium-product/edit');
      await ignoreFailure(mine.saveType({ name: one!.name, amount: '40' }, one));
      await settled();
      const his = await openSettings();
      await his.saveType({ name: other!.name, amount }, his.types[1]);
      await mine.saveType({ name: '改名', amount: toYuanWithFen(other!.cost) }, other);
      expect((await read())[1]).toMatchObject({ name: '改名', cost: Number(amount) * 100 });
      expect(confirmSpy).not.toHaveBeenCalled();
    },
  );
});

test('days that were saved with one type and then changed back count as unsaved, even after another type was saved', async () => {
  const settings = new ServiceSettings((await readTypes(101)).data);
  const { days } = settings.data;
  settings.data.days = days + 4;
  await settings.saveType({ name: '新线', amount: '20' }, settings.types[0]);
  settings.data.days = days;
  expect(settings.isChanged).toBe(true);
  await settings.saveType({ name: '又一种', amount: '30' }, settings.types[1]);
  expect(settings.isChanged).toBe(true);
  await settings.complete();
  expect(settings.isChanged).toBe(false);
});
