import { rootStore } from 'kovan-state/rootStore';
import { setRouteRegistry } from 'kovan-state/routes';
import { toasts } from 'kovan-state/toast';
import { enableActionLog } from 'kovan-util/actionLog';
import { assembleStores } from '@/app/stores';
import { workRoutes } from '@/app/workRoutes';
import { openEntry } from '@/components/entry';
import { timers } from '@/stores/core/timers';
import { currentToast, settled, signInAs, useSandbox } from '../../../../sandbox/testing';
import { entries } from './entries';

const sandbox = useSandbox();
assembleStores();
enableActionLog();
const { stadium, auth, alert, alertRepeat, permission, financy, nav, homeRefresh, homeStadiumManager } =
  rootStore;

const months = 'finance/month-list';
const dispatch = jest.fn();
const openedScreens = () => dispatch.mock.calls.map(([{ payload }]) => [payload.name, payload.params]);
const loggedLabels = () =>
  sandbox()
    .sent('log-notify/log')
    .map(({ params }) => params.path.at(-1));
const enterVenue = (id: number, more = {}) =>
  stadium.setInfo({ id, apply_status: 2, online_status: 6, ...more });

beforeEach(() => {
  const names = Object.values(entries).flatMap((entry) => ('to' in entry ? [entry.to] : []));
  setRouteRegistry(Object.fromEntries(names.map((name) => [name, { screen: () => null }])));
  dispatch.mockClear();
  globalThis.__navigator = { isReady: () => true, getRootState: () => ({ routes: [] }), dispatch };
  signInAs(sandbox());
  auth.is_master = true;
  enterVenue(101);
});
afterEach(() => {
  timers.cancelAll();
  jest.useRealTimers();
});

it.each([
  ['orders', 'stadium-bill-manage', 'Bill', { from_source: 'bill' }, undefined],
  ['blocks', 'stadium-block-booking', 'StadiumGroundBookingWholeManagePage', {}, '包场管理'],
  ['venue', 'stadium-info', 'StadiumManagePage', {}, '进入场馆管理'],
  ['finance', 'stadium-financial-manage', 'FinanceRobotPage', { key: 'stadium-financial-manage' }, undefined],
  ['training', 'stadium-course', 'StadiumTrainManageIndexPage', {}, '进入培训管理'],
  ['restringing', 'wire-bind', 'BindRecordManagePage', {}, '进入绑线管理'],
  ['staff', 'stadium-role-manage', 'UsersList', {}, '进入账号管理'],
  ['ranking', 'stadium-promotion', 'StadiumRankingPage', {}, undefined],
] as const)(
  'the entry "%s" opens only for staff with the permission %s',
  async (name, key, route, params, label) => {
    permission.setRoutes(workRoutes);
    auth.is_master = false;
    openEntry(entries[name]);
    expect([currentToast(), toasts.loading, openedScreens()]).toEqual(['无权限访问', null, []]);
    permission.setListWithFormat([key]);
    openEntry(entries[name]);
    expect(openedScreens()).toEqual([[route, params]]);
    await settled();
    expect(loggedLabels()).toEqual(label ? [label, label] : []);
  },
);

it.each(['analysis', 'finance', 'restringing', 'closedRestringing'] as const)(
  'the entry "%s" is locked at a venue without AI',
  async (name) => {
    enterVenue(102, { ext_setting: { is_limit_ai: 1 } });
    openEntry(entries[name]);
    await settled();
    expect([alert.config.title, openedScreens(), sandbox().sent(months)]).toEqual([
      '此功能需升级AI馆才能使用',
      [],
      [],
    ]);
  },
);

it.each([
  [101, false],
  [102, true],
])(
  'two seconds after a tap on the orders of venue 101, venue %s still has the mark for new orders: %s',
  (venue, isNew) => {
    jest.useFakeTimers();
    openEntry(entries.orders);
    enterVenue(venue);
    homeStadiumManager.groundBill.has_new = true;
    jest.advanceTimersByTime(1999);
    expect(homeStadiumManager.groundBill.has_new).toBe(true);
    jest.advanceTimersByTime(1);
    expect(homeStadiumManager.groundBill.has_new).toBe(isNew);
  },
);

describe('the AI report', () => {
  const outcome = () => ({
    opens: openedScreens().length,
    sample: alertRepeat.config.state,
    text: currentToast(),
    loading: toasts.loading,
  });
  const noEffect = { opens: 0, sample: false, text: undefined, loading: null };

  it.each([
    [{ code: 200, data: null }, { text: '网络开小差了，请稍后再试 ' }],
    [{ code: 200, data: [] }, { sample: true }],
    [{ code: 200, data: [{}] }, { sample: true }],
    [{ code: 200, data: [{}, {}] }, { opens: 1 }],
    [{ code: 500, message: '服务器忙' }, { text: '网络开小差了，请稍后再试 ' }],
  ])('after the response %j leads to %j', async (reply, expected) => {
    sandbox().reply(months, reply);
    openEntry(entries.analysis);
    expect(toasts.loading).not.toBeNull();
    await settled();
    expect(outcome()).toEqual({ ...noEffect, ...expected });
  });

  it.each([
    ['venue', () => enterVenue(102), false],
    ['tab', () => homeRefresh.showTab(1), true],
    ['screen', () => nav.setRootState({ routes: [{ name: 'UsersList', key: 'staff' }] }), true],
  ])('does not open after the user has moved on to another %s', async (_, leave, keepsMonths) => {
    const release = sandbox().holdReplies(months);
    openEntry(entries.analysis);
    await settled();
    leave();
    release();
    await settled();
    expect([outcome(), financy.months.length > 0]).toEqual([noEffect, keepsMonths]);
  });
});
