import type { RouteEntry } from 'kovan-state/routes';
import { incomeRoutes } from './income/routes';
import { billRoutes } from './routes';
import { turnoverRoutes } from './turnover/routes';

const permissionKeysOf = (routes: Record<string, RouteEntry>) =>
  Object.entries(routes).map(([name, { guard, key }]) => [name, (guard && key) || undefined]);

test('every order screen requires the permission to manage orders', () => {
  expect(permissionKeysOf(billRoutes).filter(([, key]) => key !== 'stadium-bill-manage')).toEqual([]);
});

test('of the turnover and income screens, only those for manual bookings require a permission', () => {
  expect(permissionKeysOf({ ...turnoverRoutes, ...incomeRoutes }).filter(([, key]) => key)).toEqual([
    ['TodayManualBill', 'stadium-addbill'],
    ['ManualBillList', 'stadium-addbill'],
    ['TodayManualBillWithDate', 'stadium-addbill'],
  ]);
});
