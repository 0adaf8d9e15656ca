import { simulation } from 'kovan-platform/testing';
import { rootStore } from 'kovan-state/rootStore';
import { setRouteRegistry } from 'kovan-state/routes';
import { toasts } from 'kovan-state/toast';
import { enableActionLog } from 'kovan-util/actionLog';
import { runInAction } from 'mobx';
import { assembleStores } from '@/app/stores';
import { workRoutes } from '@/app/workRoutes';
import { type Entry, enter } from '@/components/entry';
import { timers } from '@/stores/core/timers';
import { notOnDemoText } from '@/stores/venue/demo';
import { settled, signedIn, told, until, useSandbox } from '../../../../sandbox/testing';
import { entries } from './entries';
import { guardGroups, pressTile } from './guardTiles';
import { hourRange } from './hourRange';
import { loadAITab } from './load';
import { settleEntry } from './settle/actions';

const sandbox = useSandbox();
assembleStores();
enableActionLog();
const { stadium, auth, alert, permission, ai, stadiumAIProject } = rootStore;

const [denied, upgrade] = ['无权限访问', '此功能需升级AI馆才能使用'];
const equipment = 'stadium/ai-equipment-control';
const rights = 'stadium-user/permissions';
const venues = {
  ai: { id: 101, apply_status: 2, online_status: 14 },
  limited: { id: 102, apply_status: 2, online_status: 6, ext_setting: { is_limit_ai: 1 } },
  demo: { id: 101, apply_status: 0, online_status: 14 },
};

/** Screens that have opened, and what the cameras were asked for. */
let opened: [name: string, ...given: any[]][] = [];
const noted =
  (name: string) =>
  async (...given: unknown[]) =>
    void opened.push([name, ...given]);

const tiles = () => guardGroups().flatMap((group) => group.tiles);
const logged = () => sandbox().sent('log-notify/log');

/** What a tap opens, or why it doesn't. */
async function tap(name: string) {
  opened = [];
  runInAction(() => Object.assign(toasts, { text: null }));
  const tile = tiles().find(({ label }) => label === name);
  if (tile) await pressTile(tile);
  else enter((entries as Record<string, Entry>)[name]!);
  await settled();
  return opened[0] ?? told() ?? alert.config.title;
}

async function goTo(venue: object, switches?: object) {
  stadium.setInfo({ ...venue });
  if (switches) sandbox().reply(equipment, { code: 200, data: switches });
  await ai.fetchAIEquipmentControlData();
}

async function agree() {
  await settled();
  alert.tapConfirm();
  await until(() => opened.length);
}

beforeEach(() => {
  // Every screen exists here.
  const getOwnPropertyDescriptor = () => ({ configurable: true });
  setRouteRegistry(new Proxy({}, { getOwnPropertyDescriptor }));
  permission.setRoutes(workRoutes);
  opened = [];
  globalThis.__navigator = {
    isReady: () => true,
    getRootState: () => ({ routes: [] }),
    dispatch: ({ payload }: any) => opened.push([payload.name, payload.params]),
  };
  rootStore.video = {
    launchOverallView: noted('overall'),
    launchEntryView: noted('entry'),
    launchSpeaker: noted('speaker'),
    fetchCoverList: noted('covers'),
    checkAlarmAlertInStartup: noted('alarms'),
  } as never;
  signedIn(sandbox());
  auth.is_master = true;
});
afterEach(async () => {
  jest.useRealTimers();
  timers.forget();
  await alert.hide();
});

const promotion = 'stadium-promotion';
const duty = (roleId: string, jobType: string, title: string) => [
  'ManageRecordList',
  { roleId, jobType, title },
];
const qr = { title: '订场小程序二维码', id: 1, thumb_url: '', url: '' };
const tutorial = { onOneKeyCreateQRCodeIntro: expect.any(Function) };
const door = { isDoor: true, fetchDoorOpenSetting: true, noVideo: false };
const page = { title: '管理规则', url: expect.stringMatching(/agreements\/1.6\/stadium_manage_rules.html$/) };

/** Entry or tile, what it opens, the right that staff need, the venues that refuse it, its last logged label. */
const table: [string, unknown[], string, string, string?][] = [
  ['receiveSetting', ['MoneyCollectSettingPage', {}], 'stadium-settlement', 'demo', '进入收款设置'],
  ['income', ['CurrentMonthIncomeNew', {}], '', ''],
  ['hours', ['BusinessTime', {}], '', ''],
  ['cardSales', ['PlayerImportDialogPage', { fromPage: 'Stadium' }], '', 'limited'],
  [
    'players',
    ['StadiumInfoSettingUser', { title: '球友管理', key: promotion, multiMarkToVip: true }],
    promotion,
    '',
  ],
  ['importPlayers', ['StadiumInfoSettingUserAddFromContact', {}], '', ''],
  ['members', ['StadiumInfoSettingVip', { title: '会员管理', key: promotion }], promotion, ''],
  ['importMembers', ['StadiumInfoSettingVipAdd', {}], '', ''],
  ['clubs', ['StadiumClubsPage', {}], 'stadium-club', 'limited demo'],
  ['aiPosters', ['TemplatePickPage', { title: 'AI馆专用海报', is_ai: true }], promotion, 'limited'],
  ['qrCode', ['StadiumPublicityDetail', { item: qr, title: qr.title }], promotion, ''],
  ['material', ['StadiumPublicity', {}], '', '', '物料制作'],
  ['posters', ['TemplatePickPage', { title: '聚合营销' }], promotion, 'limited'],
  ['precision', ['PrecisionMarketingPage', { key: promotion }], promotion, 'limited', '进入精准营销'],
  ['guide', ['PrecisionMarketingGuidePage', tutorial], promotion, '', '查看招募使用教程'],
  ['courtService', ['NewServiceAI', {}], 'stadium-ai-robot', '', 'AI片场服务'],
  ['全景', ['overall'], 'stadium-monitor', 'demo'],
  ['入口', ['entry'], 'stadium-monitor', 'limited demo'],
  ['全部', ['SupervisorList', {}], 'stadium-monitor', ''],
  ['保洁', duty('29', '1', '保洁工作记录'), '', 'limited'],
  ['巡馆', duty('31', '2', '巡馆工作记录'), '', 'limited'],
  ['维护', duty('30', '3', '维护工作记录'), '', 'limited'],
  ['AI语音广播', ['AISoundBroadcast', {}], 'stadium-ai-broadcast', 'limited', 'AI语音广播'],
  ['AI智能门', ['entry', true, door], 'stadium-ai-door', 'limited demo'],
  ['AI开闭场', ['AIOpenCloseGround', {}], '', 'limited', 'AI开闭场'],
  ['停电报备', ['PowerFailure', {}], 'stadium-power-failure', 'limited', '停电报备'],
  ['智慧片场灯', ['AIGroundLight', {}], 'stadium-ai-lighting', '', '智慧片场灯'],
  ['智慧路灯', ['AIRoadLight', {}], 'stadium-ai-streetlight', '', '智慧路灯'],
  ['操作日志', ['AIDeviceControlRecord', {}], 'stadium-equip-logs', '', '操作日志'],
  ['入馆授权', ['StadiumEntryAuthorizationIndexPage', {}], 'stadium-auth-user', 'limited', '入馆授权'],
  ['管理规则', ['Web', page], '', 'demo'],
];

for (const [name, opens, right, refusing, label] of table)
  it(`${name}: for manager and staff, at an AI venue, a demo venue and one without AI`, async () => {
    await goTo(venues.ai);
    expect(await tap(name)).toEqual(opens);
    expect(logged().map(({ params }) => params.path.at(-1))).toEqual(label ? [label] : []);

    auth.is_master = false;
    expect(await tap(name)).toEqual(right ? denied : opens);
    permission.setListWithFormat([right]);
    expect(await tap(name)).toEqual(opens);

    await goTo(venues.demo);
    expect(await tap(name)).toEqual(refusing.includes('demo') ? notOnDemoText : opens);
    await goTo(venues.limited);
    auth.is_master = true;
    expect(await tap(name)).toEqual(refusing.includes('limited') ? upgrade : opens);
  });

it('talking through the loudspeaker needs the right to broadcast, not that to watch', async () => {
  await goTo(venues.ai, { guard_broadcast: 2 });
  auth.is_master = false;
  expect(await tap('AI语音广播')).toBe(denied);
  permission.setListWithFormat(['stadium-ai-broadcast']);
  expect(await tap('AI语音广播')).toEqual(['speaker']);
  expect(logged()).toHaveLength(2);
});

it('a switch below 0 hides its tile, and a greyed one logs nothing', async () => {
  await goTo(venues.ai, {
    remote_entry: -1,
    duty_clean: -1,
    duty_manage: -1,
    duty_maintenance: -1,
    guard_gate: -1,
  });
  expect(guardGroups().map(({ title, tiles }) => [title, tiles.length])).toEqual([
    ['远程管理', 2],
    ['智能工作站', 8],
  ]);
  expect([await tap('停电报备'), logged()]).toEqual([upgrade, []]);
});

it('an AI venue whose equipment fails to load is not asked to upgrade', async () => {
  sandbox().reply(equipment, { code: 500, message: '服务器忙' });
  await goTo(venues.ai);
  expect(await tap('AI智能门')).toBe('服务器忙');
});

it.each([
  ['an AI venue', venues.ai, '努力加载中，请稍后'],
  ['another one', venues.limited, upgrade],
])('a tile of %s whose equipment is on its way, and then turns out to be none', async (_, venue, text) => {
  sandbox().reply(equipment, { code: 200, data: null });
  const release = sandbox().hold(equipment);
  const loaded = goTo(venue);
  expect(await tap('AI智能门')).toBe(text);
  release();
  await loaded;
  expect(await tap('AI智能门')).toBe(upgrade);
});

it.each([
  ['once', 101, 1],
  ['not at the next venue', 102, 0],
])('the door that staff tap twice before their rights have come opens %s', async (_, id, times) => {
  await goTo(venues.ai);
  auth.is_master = false;
  sandbox().reply(rights, { code: 200, data: { permissions: 'stadium-ai-door' } });
  permission.fetchList(101);
  const tile = tiles().find(({ label }) => label === 'AI智能门')!;
  const taps = [pressTile(tile), pressTile(tile)];
  stadium.setInfo({ ...venues.ai, id });
  await Promise.all(taps);
  expect(opened).toHaveLength(times);
});

it('the phone book is explained before the system asks for it', async () => {
  await goTo(venues.ai);
  simulation.answers['permissions.check'] = { outcome: 'succeed', value: 'undetermined' };
  expect(await tap('importPlayers')).toBe('“Kovan运动”想访问您的通讯录');
  await agree();
  expect(opened).toEqual([['StadiumInfoSettingUserAddFromContact', { first: true }]]);
});

it.each([
  [101, false],
  [102, true],
])('a second after the tap on the material of 101, that of %s is marked new: %s', async (id, isNew) => {
  await goTo(venues.ai);
  jest.useFakeTimers();
  enter(entries.material);
  stadium.setInfo({ ...venues.ai, id });
  ai.stadiumPublicity.has_new_material = true;
  jest.advanceTimersByTime(1000);
  expect(ai.stadiumPublicity.has_new_material).toBe(isNew);
});

it.each([
  [6, 0, true],
  [2, 8, true],
  [2, 9, true],
  [2, 7, false],
  [2, undefined, false],
])(
  'with mode %s and the project at %s the cameras are preloaded: %s',
  async (online_status, status, loads) => {
    await goTo({ ...venues.ai, online_status });
    runInAction(() => Object.assign(stadiumAIProject, { item: { status } }));
    await loadAITab();
    expect(opened.flat()).toEqual(loads ? ['covers', 'alarms'] : []);
  },
);

describe('a tap on the settlement', () => {
  const statement = 'AccountTobeSettledNew';
  const offline = { ...venues.ai, online_status: 2 };
  async function settle(venue: object, method: number, setting_status = 1) {
    await goTo(venue);
    ai.settlement = { money: 0, title: '', method, setting_status };
    enter(settleEntry(noted('setting')));
    await settled();
  }

  it.each([
    [1, venues.ai, statement, {}],
    [1, { ...offline, is_fill_qualification: 1 }, statement, {}],
    [-1, venues.limited, statement, { title: '分账明细' }],
    [-1, venues.ai, statement, { title: '场馆收入' }],
    [-2, venues.ai, 'AccountTobeSettledAI', {}],
    [-3, venues.ai, 'AccountTobeSettledAI', { title: '待结算对账单', bank: true }],
  ])('by method %s at %j opens %s', async (method, venue, route, params) => {
    await settle(venue, method);
    expect(opened).toEqual([[route, params]]);
  });

  it('asks for the receiving account first', async () => {
    await settle(venues.ai, 2, 0);
    expect([alert.config.confirmText, opened]).toEqual(['立即设置', []]);
    await agree();
    expect(opened).toEqual([['setting']]);
  });

  it('asks for the papers first, and goes on once they are in', async () => {
    await settle(offline, 2);
    expect([alert.config.confirmText, opened]).toEqual(['立即验证', []]);
    await agree();
    opened[0]![1].callback();
    expect(opened.map(([name]) => name)).toEqual(['QualificationCheckPage', statement]);
  });
});

it.each([
  ['8:30-22:00', '08', '22', ''],
  ['0:00-12:00', '00', '12', 'AM'],
  ['13:00-18:00', '13', '18', 'PM'],
  ['0:00-9:00', '00', '9', 'AM'],
  ['9:00', '09', '24', ''],
])('the period %s shows as %s to %s %s', (period, start, end, mark) => {
  expect(hourRange(period)).toEqual({ start, end, mark });
});
