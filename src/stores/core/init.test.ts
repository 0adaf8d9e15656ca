import { rootStore } from 'kovan-state/rootStore';
import { setRouteRegistry } from 'kovan-state/routes';
import { toasts } from 'kovan-state/toast';
import { apiClient } from 'kovan-util/api';
import { setClock } from 'kovan-util/clock';
import { storage } from 'kovan-util/storage';
import { assembleStores } from '@/app/stores';
import {
  currentToast,
  settled,
  showScreens,
  signInAs,
  useSandbox,
  waitUntil,
} from '../../../sandbox/testing';

assembleStores();
const sandbox = useSandbox();

/** Navigation actions in order, such as "REPLACE HomeTab". */
let moves: string[];

const screen = () => null;

beforeEach(() => {
  moves = [];
  setRouteRegistry({
    Login: { screen },
    HomeTab: { screen },
    SwitchRole: { screen },
    IntroIndexUnEntryPage: { screen },
    ApplySucceedWithNoticeStaffPage: { screen },
  });
  globalThis.__navigator = {
    isReady: () => true,
    getRootState: () => ({ key: 'root', index: 0, routes: [{ name: 'BootIndex' }] }) as any,
    dispatch: ({ type, payload }: any) => {
      moves.push(`${type} ${payload.name ?? payload.routes?.[0].name ?? ''}`.trim());
    },
  };
});

test.each([
  ['several venues', 1, [], 'REPLACE SwitchRole'],
  ['one venue', 2, [], 'REPLACE HomeTab'],
  ['no venue', 2, [{ code: 200, data: [] }], 'REPLACE IntroIndexUnEntryPage'],
] as const)('opens the first screen for a user with %s', async (_, userId, list, target) => {
  signInAs(sandbox(), userId);
  if (list.length) sandbox().reply('stadium/list', ...list);
  await rootStore.user.fetchInfo();
  await waitUntil(() => moves.length);
  await settled();
  expect(moves).toEqual([target]);
});

test.each([
  ['no venue', 'stadium/search-audit', false],
  ['no venue', 'stadium/search-audit', true],
  ['a venue under review', 'stadium-enter-manage/submit-log', false],
  ['a venue under review', 'stadium-enter-manage/submit-log', true],
])(
  'a user with %s gets to the first screen after the request to %s (failed: %s)',
  async (has, path, fails) => {
    const { applyController } = rootStore;
    rootStore.removeStore('applyController');
    // Add the store only on demand, as the app does.
    const load = jest.spyOn(rootStore.boot, 'loadStores').mockImplementation(async (stage) => {
      if (stage === 'all') rootStore.addStore('applyController', applyController);
    });
    signInAs(sandbox(), 2);
    Object.assign(
      sandbox().world.venue(103)!,
      has === 'no venue' ? { staff: [] } : { apply_status: 1, apply_stage: 1 },
    );
    if (fails) sandbox().reply(path, { code: 500, message: '服务器忙' });
    await rootStore.user.fetchInfo();
    await waitUntil(() => moves.length);
    await settled();
    load.mockRestore();
    expect(sandbox().sent(path)).toHaveLength(1);
    expect(moves).toEqual([expect.stringContaining('IntroIndexUnEntryPage')]);
    expect(toasts.loading).toBeFalsy();
  },
);

test.each([
  ['', 'IntroIndexUnEntryPage'],
  ['stadium-info', 'ApplySucceedWithNoticeStaffPage'],
])('staff with the permissions "%s" get to %s while the venue is applying', async (permissions, target) => {
  const { auth, user } = rootStore;
  signInAs(sandbox(), 3);
  auth.is_master = false;
  const [venue, ...others] = sandbox().world.venues.filter(({ staff }) =>
    staff.some(({ user }) => user === 3),
  );
  expect(others).toEqual([]);
  Object.assign(venue!, { apply_status: 1, apply_stage: 2 });
  venue!.staff.find(({ user }) => user === 3)!.permissions = permissions;
  await user.fetchInfo();
  await waitUntil(() => moves.length);
  await settled();
  auth.is_master = true;
  expect(moves).toEqual([`RESET ${target}`]);
});

test('a venue list that fails to load does not count as "no venue", and can be retried', async () => {
  signInAs(sandbox(), 2);
  sandbox().reply('stadium/list', { code: 500, message: '服务器忙' });
  await rootStore.user.fetchInfo();
  await settled();
  expect(moves).toEqual([]);
  expect(rootStore.alert.config).toMatchObject({ state: true, contentText: '服务器忙', alertText: '重试' });
  sandbox().reply('stadium/list');
  rootStore.alert.tapAlert();
  await waitUntil(() => moves.length);
  expect(moves).toEqual(['REPLACE HomeTab']);
});

test('the first screen opens even if a message is already loading the venues', async () => {
  signInAs(sandbox(), 2);
  const releaseReply = sandbox().holdReplies('stadium/list');
  const messageRequest = rootStore.stadium.fetchList(false);
  await rootStore.user.fetchInfo();
  await settled();
  releaseReply();
  await messageRequest;
  await waitUntil(() => moves.length);
  expect(moves).toEqual(['REPLACE HomeTab']);
});

test('a stored sign-in is restored; an expired one leaves nothing behind', async () => {
  const { auth, user } = rootStore;
  auth.data.mobile = '138 0000 0002';
  auth.data.smsCode = '123456';
  auth.data.agree = true;
  await auth.login();
  await settled();
  expect(user.info.id).toBe(2);

  storage.forget();
  user.setInfo({});
  await auth.check();
  expect(user.info.id).toBe(2);

  sandbox().reply('stadium-user/info', { code: 403, message: '登录已过期' });
  await expect(auth.check()).rejects.toThrow('登录已过期');
  expect(currentToast()).toBe('登录已过期');
  expect([apiClient.getToken(), user.isLogin()]).toEqual(['', false]);
  await expect(auth.check()).rejects.toThrow('failed');
  expect(toasts.loading).toBeNull();
});

test('signing out empties every store, and late responses change nothing', async () => {
  signInAs(sandbox(), 1);
  const { stadium, permission, user, auth } = rootStore;
  await stadium!.fetchList(false);
  await stadium!.fetchStadiumInfo(101, stadium!.list.data[0]);
  await settled();
  const release = sandbox().holdReplies('stadium-ground/list');
  const late = rootStore.ground?.fetchList(101);
  await settled();
  await user.logout();
  release();
  await late?.catch(() => {});
  await settled();
  expect(moves.at(-1)).toBe('RESET Login');
  expect([user.info, stadium!.info, stadium!.list.data, rootStore.ground?.list.data]).toEqual([
    {},
    {},
    [],
    [],
  ]);
  expect([permission.permission.size, auth.token, apiClient.getToken()]).toEqual([0, '', '']);
});

test('guarded screens lead to the sign-in when signed out, and are refused to staff without permission', async () => {
  const routes = {
    Login: { screen },
    UserProfile: { screen, public: true },
    HandBooking: { screen, guard: true, key: 'stadium-bill-manage' },
  };
  setRouteRegistry(routes);
  const { nav, permission, auth } = rootStore;
  permission.setRoutes(routes);

  nav.navigate('UserProfile');
  nav.navigate('HandBooking');
  expect(moves).toEqual(['NAVIGATE UserProfile', 'RESET Login']);

  signInAs(sandbox(), 3);
  auth.is_master = false;
  moves = [];
  nav.navigate('HandBooking');
  expect([moves, currentToast()]).toEqual([[], '无权限访问']);
  await permission.fetchList(101);
  nav.navigate('HandBooking');
  expect(moves).toEqual(['NAVIGATE HandBooking']);
  auth.is_master = true;
});

test.each([
  ['HomeTab', 0],
  ['WechatStadiumModulesPage', 2],
])('after midnight the screen %s loads the figures of the new day', (name, pageIndex) => {
  const { init, dateStadium, homeRefresh, homeTab } = rootStore;
  showScreens(name);
  homeTab.setCurrentRoute(name);
  const __refresh = jest.fn(async () => {});
  homeRefresh.setRefBy(pageIndex, { __refresh });
  setClock('2026-03-20 23:58:00');
  init.updateDates();
  init.onRefreshDateTime();
  expect(__refresh).not.toHaveBeenCalled();
  setClock('2026-03-21 00:03:00');
  init.onRefreshDateTime();
  expect([dateStadium.today.date, __refresh.mock.calls.length]).toEqual(['2026-03-21', 1]);
});
