import { rootStore } from 'kovan-state/rootStore';
import { assembleStores } from '@/app/stores';
import { signInAs, useSandbox } from '../../../sandbox/testing';

const sandbox = useSandbox();
assembleStores();
const { trade, stadium, nav, permission } = rootStore;

const row = (page_key: string) => ({
  id: 1,
  stadium_id: 101,
  type: 1,
  created_time: '2026-05-01 08:30:00',
  click: { api: 'x', page_key, param: { billId: 7 } },
});

beforeEach(() => {
  signInAs(sandbox(), 1);
  stadium.setInfo({ id: 101 });
});

it('filters by the channels of the servers, and drops a chosen one that they no longer have', async () => {
  trade.setType(6)();
  await trade.fetchTradeTotal();
  expect(sandbox().sent('trade-log/in-and-out-v2')[0].params).toMatchObject({
    channel: 'stadium_balance',
    user_id: '1',
    stadium_id: '101',
  });
  sandbox().reply('trade-log/list-channel', () => [{ id: 9, name: '现金', code: 'cash' }]);
  await trade.fetchTypes();
  expect([trade.types.map(({ label }) => label), trade.typeText, trade.params]).toEqual([
    ['全部', '现金'],
    '全部',
    {},
  ]);
});

it('recognises income by its type', () => {
  const incomeTypes = [1, 2, '3', 5, 12].filter((type) => trade.isIncome({ ...row(''), type }));
  expect(incomeTypes).toEqual([2, '3', 5]);
});

it.each([true, false])('opens an order only with the permission to manage orders: %s', async (mayOpen) => {
  const [push, allows] = [jest.fn(), jest.fn(async () => mayOpen)];
  Object.assign(nav, { push });
  Object.assign(permission, { allows });
  await trade.tapLogDetail(row('BillDetail'));
  expect(allows).toHaveBeenCalledWith('stadium-bill-manage');
  expect(push.mock.calls).toEqual(mayOpen ? [['BillDetail', { billId: 7 }]] : []);
});

it('opens a settlement once it is loaded', async () => {
  const push = jest.fn();
  Object.assign(nav, { push });
  sandbox().reply('settlement-record/item-detail', () => ({ cost: 1 }));
  await trade.tapLogDetail(row('SettledAccountDetail'));
  expect(push.mock.calls).toMatchObject([
    ['SettledAccountDetail', { settledAt: '2026.05.01 08:30:00', record: { id: 1, cost: 1 } }],
  ]);
});
