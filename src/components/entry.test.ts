import { rootStore } from 'kovan-state/rootStore';
import type { PlainRoute } from 'kovan-state/routes';
import { setRouteRegistry } from 'kovan-state/routes';
import { enableActionLog } from 'kovan-util/actionLog';
import { assembleStores } from '@/app/stores';
import { signedIn, told, useSandbox } from '../../sandbox/testing';
import { enter } from './entry';

const sandbox = useSandbox();
assembleStores();
enableActionLog();
const { stadium, alert, permission } = rootStore;

const routes = { HandBooking: { screen: () => null, guard: true, key: 'stadium-bill-manage' } };
const full = { path: ['管理功能', '订单'], notOnDemo: true, needsAI: true, to: 'HandBooking' as PlainRoute };
const approved = { id: 101, apply_status: 2, online_status: 8 };
const locked = { ...approved, online_status: 4, ext_setting: { is_limit_ai: 2 } };

it.each([
  ['opens', approved, full, true, undefined],
  ['a demo venue', { id: 101, apply_status: 0 }, full, false, '当前为演示场馆，没有此操作权限'],
  ['a venue without AI', locked, full, false, '此功能需升级AI馆才能使用'],
  ['a lock of another level', locked, { ...full, needsAI: 1 }, true, undefined],
  [
    'a screen that this version lacks',
    approved,
    { ...full, to: 'Ranking' as PlainRoute },
    false,
    '当前版本没有该功能，请更新应用',
  ],
])('%s', async (_, venue, entry, opens, text) => {
  signedIn(sandbox());
  setRouteRegistry(routes);
  permission.setRoutes(routes);
  stadium.setInfo(venue);
  const navigate = jest.fn();
  globalThis.__navigator = { isReady: () => true, getRootState: () => ({ routes: [] }), dispatch: navigate };
  enter(entry);
  await new Promise((resolve) => setTimeout(resolve, 5));
  expect(navigate).toHaveBeenCalledTimes(opens ? 1 : 0);
  expect(told() ?? (alert.config.state ? alert.config.title : undefined)).toBe(text);
  expect(sandbox().sent('log-notify/log')).toHaveLength(1);
  await alert.hide();
});
