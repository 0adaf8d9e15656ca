/*
 * Tests how the permission store decides what staff may open, using simulated server replies. The
 * tests share one set of stores, so the hooks set the account type, routes and keys that each test
 * starts from. Some tests hold replies back to create overlapping requests, then check which keys
 * remain, how many requests were sent and what message appears.
 */
import { rootStore } from 'kovan-state/rootStore';
import { toasts } from 'kovan-state/toast';
import { getUserType } from 'kovan-util/requestParams';
import { assembleStores } from '@/app/stores';
import { currentToast, settled, signInAs, useSandbox, waitUntil } from '../../../sandbox/testing';

const sandbox = useSandbox();
assembleStores();
const { auth, nav, permission } = rootStore;
const screen = () => null;

// A main account passes every check, so the tests run as staff. `Help` has no `guard`, so
// `setRoutes` drops its key; `Home` is guarded, but its empty key lets everyone in.
beforeEach(() => {
  auth.is_master = false;
  permission.setRoutes({
    Orders: { screen, guard: true, key: 'stadium-bill-manage' },
    Staff: { screen, guard: true, key: 'stadium-role-manage' },
    Home: { screen, guard: true, key: '' },
    Help: { screen, key: 'ignored' },
  });
});
afterEach(() => {
  auth.is_master = true;
});

// A `key` in the parameters replaces the route's own, which opens `Staff` in one row and closes
// `Help` in another. In a list, one granted key is enough.
test.each([
  ['Orders', undefined, true],
  ['Staff', undefined, false],
  ['Home', undefined, true],
  ['Help', undefined, true],
  ['Unknown', undefined, true],
  ['Staff', { key: 'stadium-addbill' }, true],
  ['Help', { key: 'stadium-monitor' }, false],
  ['Help', { key: 'stadium-monitor,stadium-addbill' }, true],
])('a staff member may open %s with %j: %s', async (route, params, allowed) => {
  signInAs(sandbox(), 3);
  await permission.fetchList(101);
  expect(permission.routeHasPermissionWithToast(route, params)).toBe(allowed);
  expect(currentToast()).toBe(allowed ? undefined : '无权限访问');
  auth.is_master = true;
  expect(permission.routeHasPermission(route, params)).toBe(true);
});

test('the permission keys and the user type are those of the venue that was requested last', async () => {
  signInAs(sandbox(), 3);
  const replyForVenue = ({ params }: { params: { stadium_id?: string } }) =>
    params.stadium_id === '101'
      ? { usertype: 3, usertypename: '商务', permissions: 'a, b' }
      : { usertype: 0, permissions: 'c' };
  sandbox().reply('stadium-user/permissions', replyForVenue);
  await permission.fetchList(101);
  // `b` is found because the keys are trimmed after `a, b` is split at the comma.
  expect([permission.has('b'), permission.isTessaroObservable, getUserType()]).toEqual([true, true, 3]);
  sandbox().reply('stadium-user/permissions', { code: 200, data: { permissions: 'a' } });
  await permission.fetchList(101);
  // The reply had no `usertype`, so type 3 stays, while the keys are replaced by `a` alone.
  expect([permission.has('b'), permission.isTessaroObservable, getUserType()]).toEqual([false, true, 3]);
  sandbox().reply('stadium-user/permissions', replyForVenue);
  // With replies held, venue 102 is requested before 101 is answered. The reply for 101 then
  // belongs to an outdated request and is dropped.
  const release = sandbox().holdReplies('stadium-user/permissions');
  const previous = permission.fetchList(101);
  const current = permission.fetchList(102);
  release();
  await Promise.all([previous, current]);
  expect([[...permission.permission], permission.isTessaro]).toEqual([['c'], false]);

  // `fetchList` doesn't keep the keys on failure, even for the same venue. It shows no toast: the
  // error is stored until access is denied.
  sandbox().reply('stadium-user/permissions', { code: 500, message: '服务器忙' });
  expect(await permission.fetchList(102)).toEqual([]);
  expect([permission.has('c'), currentToast()]).toEqual([false, undefined]);

  // Venue 0 stands for no venue: the keys are cleared and no request is sent.
  const requestCount = sandbox().sent().length;
  await permission.fetchList(0);
  expect(sandbox().sent()).toHaveLength(requestCount);
});

describe('before access is denied, the permission keys are reloaded', () => {
  const path = 'stadium-user/permissions';
  // Includes the load in `beforeEach`, so a single reload makes this 2.
  const countLoads = () => sandbox().sent(path).length;
  const replyWithKeys = (permissions: string) =>
    sandbox().reply(path, { code: 200, data: { usertype: 1, permissions } });

  beforeEach(async () => {
    signInAs(sandbox(), 3);
    permission.setRoutes({
      BillPure: { screen, guard: true, key: 'stadium-bill-manage' },
      UsersList: { screen, guard: true, key: 'stadium-role-manage' },
    });
    replyWithKeys('stadium-bill-manage');
    await permission.fetchList(101);
  });

  test('and a permission that was just granted opens the screen, only once for several taps', async () => {
    replyWithKeys('stadium-bill-manage,stadium-role-manage');
    const release = sandbox().holdReplies(path);
    const open = jest.fn();
    for (let taps = 0; taps < 5; taps++) nav.guard('UsersList', {}, open);
    // Joins the reload that is already pending, and can resolve to true because no later `allows`
    // call, venue change or screen change follows.
    const isAllowed = permission.allows('stadium-role-manage');
    nav.guard('BillPure', {}, open);
    // The one call is for `BillPure`, which the current keys already allow, so it needn't wait for
    // the reload.
    expect(open).toHaveBeenCalledTimes(1);
    await waitUntil(() => toasts.loading);
    expect(toasts.loading?.isBlocking).toBe(false);
    release();
    expect(await isAllowed).toBe(true);
    nav.guard('UsersList', {}, open);
    // `open` ran once for `BillPure` and once for `UsersList`, despite six taps on the latter. The
    // two loads are the initial one and one shared reload.
    expect([open.mock.calls.length, countLoads(), currentToast(), toasts.loading]).toEqual([
      2,
      2,
      undefined,
      null,
    ]);
  });

  // Both cases end with the same message: a reload before denial keeps the old keys when it fails
  // and doesn't store the error, so `服务器忙` isn't shown.
  test.each([
    ["still don't allow it", { code: 200, data: { usertype: 1, permissions: 'stadium-bill-manage' } }],
    ['fail to load', { code: 500, message: '服务器忙' }],
  ])('and a message appears if they %s', async (_, reply) => {
    sandbox().reply(path, reply);
    const open = jest.fn();
    nav.guard('UsersList', {}, open);
    await settled();
    expect([open.mock.calls.length, countLoads(), currentToast()]).toEqual([0, 2, '无权限访问']);
    // An earlier denial isn't remembered, so asking again causes a third load. The key for bills
    // survives in both cases.
    expect(await permission.allows('stadium-role-manage')).toBe(false);
    expect([countLoads(), permission.has('stadium-bill-manage')]).toEqual([3, true]);
  });
});
