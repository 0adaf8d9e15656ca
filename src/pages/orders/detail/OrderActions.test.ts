import { rootStore } from 'kovan-state/rootStore';
import { getApi, postApi } from 'kovan-util/api';
import { dayjs, setClock } from 'kovan-util/clock';
import { eventBus } from 'kovan-util/eventBus';
import { assembleStores } from '@/app/stores';
import { orderEvent } from '@/stores/orders/changes';
import { stageOf } from '../../../../sandbox/areas/orders/matching';
import { orderSections, saleSections } from '../../../../sandbox/areas/orders/sections';
import { salesOf } from '../../../../sandbox/data/ledger';
import { ordersOf } from '../../../../sandbox/data/orders';
import { currentToast, signInAs, useSandbox } from '../../../../sandbox/testing';
import { OrderActions } from './OrderActions';
import { buttonRowsOf, highlightedActionOf, sectionOf } from './sections';

const sandbox = useSandbox();
assembleStores();
const { alert, stadium } = rootStore;

const refresh = jest.fn();
eventBus.on(orderEvent, refresh);
const actions = new OrderActions();
const evening = dayjs('2026-05-13 19:17').valueOf();
const sent = (path: string) =>
  sandbox()
    .sent(path)
    .map(({ params }) => params);
const orderInStage = (stage: number) =>
  ordersOf(sandbox().world).find((order) => order.stadium_id === 101 && stageOf(order) === stage)!;
let confirmSpy: jest.SpyInstance;

beforeEach(() => {
  setClock(() => evening);
  signInAs(sandbox(), 1);
  stadium.setInfo({ id: 101, is_has_updown: 1 });
  confirmSpy = jest.spyOn(alert, 'confirm').mockResolvedValue(true);
  jest.spyOn(rootStore.homeRefresh, 'forceRefreshCurrent').mockReturnValue();
  refresh.mockClear();
});
afterEach(() => jest.restoreAllMocks());

it('lets courts close only a minute after they were opened', async () => {
  const { id } = orderInStage(2);
  await Promise.all([actions.start(id), actions.start(id)]);
  expect(sent('local/ground-open')).toMatchObject([{ stadium_id: '101', id: String(id), from_source: '0' }]);
  expect(currentToast()).toBe('已开场,祝您打球愉快');
  setClock(() => evening + 20_000);
  await actions.close(id);
  expect(currentToast()).toBe('正在开场中，请40秒后再试...');
  setClock(() => evening + 60_000);
  await actions.close(id);
  expect(sent('bill/ground-op-check').map(({ op }) => op)).toEqual(['1', '0']);
  expect([currentToast(), sent('local/ground-close').length, refresh.mock.calls.length]).toEqual([
    '操作成功',
    1,
    2,
  ]);
});

it.each([
  ['before the booked time', 1],
  ['during the booked time', 2],
])('highlights 开场 until the courts are open, then 关场: %s', async (_, stage) => {
  const order = orderInStage(stage);
  const time = dayjs(order.valid_time_start).add(stage === 1 ? -30 : 30, 'minute');
  setClock(() => time.valueOf());
  const step = () =>
    highlightedActionOf(buttonRowsOf(sectionOf(orderSections(sandbox().world, order), 'ops')?.items));
  order.paid_time ||= order.created_time;
  const steps = [step()];
  await actions.start(order.id);
  steps.push(step());
  setClock(() => time.add(1, 'minute').valueOf());
  await actions.close(order.id);
  expect([...steps, step()]).toEqual(['start', 'close', 'start']);
});

it('highlights the action that matches the switches of the courts', async () => {
  const order = orderInStage(2);
  const [ground_id] = order.ground_ids;
  const isOn = async () => {
    const { data } = await getApi<any[]>('stadium-equipment-main/list', { stadium_id: 101 });
    return data.find(({ stadium_ground_id }) => stadium_ground_id === ground_id).status;
  };
  const step = () =>
    highlightedActionOf(buttonRowsOf(sectionOf(orderSections(sandbox().world, order), 'ops')?.items));
  order.paid_time ||= order.created_time;
  await actions.start(order.id);
  expect([await isOn(), step()]).toEqual([1, 'close']);
  for (const ctrl_type of [0, 1]) {
    await postApi('local/up-down-ctl', { stadium_id: 101, ground_id, ctrl_type });
    expect(step()).toBe(ctrl_type ? 'close' : 'start');
  }
});

it('closes courts without equipment at once, unless the manager declines the prompt', async () => {
  stadium.setInfo({ id: 101 });
  const { id } = orderInStage(2);
  await actions.start(id);
  confirmSpy.mockResolvedValueOnce(false);
  expect([await actions.close(id), await actions.close(id)]).toEqual([false, true]);
  expect(sent('local/ground-close')).toHaveLength(1);
});

it.each([
  ['start', 'bill/ground-op-check'],
  ['start', 'local/ground-open'],
  ['cancel', 'bill/cancel-by-manager'],
  ['offline', 'bill/pay'],
] as const)('shows why the action "%s" was rejected by %s, and reloads the order', async (key, path) => {
  sandbox().reply(path, { code: 400, message: '订单已取消' });
  expect(await actions[key](orderInStage(2).id)).toBe(false);
  expect([currentToast(), refresh.mock.calls.length]).toEqual(['订单已取消', 1]);
});

it("on a tap before the start, says why the courts can't be opened yet or reloads the order, but opens no court", async () => {
  const noticeSpy = jest.spyOn(alert, 'tapAlertBase').mockResolvedValue(true);
  const { id, valid_time_start } = orderInStage(1);
  const start = dayjs(valid_time_start).valueOf();
  for (const hours of [2, 1]) {
    setClock(() => start - hours * 3_600_000);
    await actions.early(id);
  }
  sandbox().reply('bill/ground-op-check', { code: 400, message: '订单已取消' });
  await actions.early(id);
  expect(noticeSpy.mock.calls).toMatchObject([[{ title: '暂时不能开场' }]]);
  expect([currentToast(), confirmSpy.mock.calls.length, sent('local/ground-open').length]).toEqual([
    '订单已取消',
    0,
    0,
  ]);
  expect(refresh).toHaveBeenCalled();
});

it('cancels an order once, and only after a confirmation', async () => {
  const { id } = orderInStage(1);
  confirmSpy.mockResolvedValueOnce(false);
  expect(await Promise.all([1, 2, 3].map(() => actions.cancel(id)))).toEqual([false, true, false]);
  expect([sent('bill/cancel-by-manager').length, refresh.mock.calls.length]).toEqual([1, 1]);
});

it('cancels an order while another cancellation is still waiting for its response', async () => {
  const release = sandbox().holdReplies('bill/cancel-by-manager');
  const [one, other] = ordersOf(sandbox().world).filter(
    (order) => order.stadium_id === 101 && stageOf(order) === 1,
  );
  const cancelled = [one, other].map((order) => actions.cancel(order!.id));
  release();
  expect(await Promise.all(cancelled)).toEqual([true, true]);
});

it("finds all classes of sections in the sandbox's orders and sales", () => {
  const { world } = sandbox();
  const sections = [
    ...ordersOf(world).flatMap((order) => orderSections(world, order)),
    ...saleSections(world, salesOf(world)[0]),
  ];
  expect(new Set(sections.map((section) => section.class)).size).toBe(15);
});
