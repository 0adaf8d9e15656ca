import { rootStore } from 'kovan-state/rootStore';
import type { RouteWithoutParams } from 'kovan-state/routes';
import { setRouteRegistry } from 'kovan-state/routes';
import { enableActionLog } from 'kovan-util/actionLog';
import { assembleStores } from '@/app/stores';
import { currentToast, signInAs, useSandbox } from '../../sandbox/testing';
import { openEntry } from './entry';

const sandbox = useSandbox();
assembleStores();
enableActionLog();
const { stadium, alert, permission } = rootStore;

const routes = { HandBooking: { screen: () => null, guard: true, key: 'stadium-bill-manage' } };
const full = {
  path: ['管理功能', '订单'],
  notOnDemo: true,
  needsAI: true,
  to: 'HandBooking' as RouteWithoutParams,
};
const approvedVenue = { id: 101, apply_status: 2, online_status: 8 };
const lockedVenue = { ...approvedVenue, online_status: 4, ext_setting: { is_limit_ai: 2 } };

it.each([
  ['an approved venue', approvedVenue, full, true, undefined],
  ['a demo venue', { id: 101, apply_status: 0 }, full, false, '当前为演示场馆，没有此操作权限'],
  ['a venue without AI', lockedVenue, full, false, '此功能需升级AI馆才能使用'],
  ['a venue that is locked on another level', lockedVenue, { ...full, needsAI: 1 }, true, undefined],
  [
    'a screen that this version lacks',
    approvedVenue,
    { ...full, to: 'Ranking' as RouteWithoutParams },
    false,
    '当前版本没有该功能，请更新应用',
  ],
])('a tap on an entry opens its screen or says why not: %s', async (_, venue, entry, opens, text) => {
  signInAs(sandbox());
  setRouteRegistry(routes);
  permission.setRoutes(routes);
  stadium.setInfo(venue);
  const navigate = jest.fn();
  globalThis.__navigator = { isReady: () => true, getRootState: () => ({ routes: [] }), dispatch: navigate };
  openEntry(entry);
  await new Promise((resolve) => setTimeout(resolve, 5));
  expect(navigate).toHaveBeenCalledTimes(opens ? 1 : 0);
  expect(currentToast() ?? (alert.config.state ? alert.config.title : undefined)).toBe(text);
  expect(sandbox().sent('log-notify/log')).toHaveLength(1);
  await alert.hide();
});
