import type { RouteEntry } from 'kovan-state/routes';
import { incomeRoutes } from './income/routes';
import { billRoutes } from './routes';
import { turnoverRoutes } from './turnover/routes';

const keysOf = (routes: Record<string, RouteEntry>) =>
  Object.entries(routes).map(([name, { guard, key }]) => [name, (guard && key) || undefined]);

test('every order screen asks for the right to manage orders', () => {
  expect(keysOf(billRoutes).filter(([, key]) => key !== 'stadium-bill-manage')).toEqual([]);
});

test('of the figures only the manual bookings ask for a right', () => {
  expect(keysOf({ ...turnoverRoutes, ...incomeRoutes }).filter(([, key]) => key)).toEqual([
    ['TodayManualBill', 'stadium-addbill'],
    ['ManualBillList', 'stadium-addbill'],
    ['TodayManualBillWithDate', 'stadium-addbill'],
  ]);
});
