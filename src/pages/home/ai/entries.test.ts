import { simulation } from 'kovan-platform/testing';
import { rootStore } from 'kovan-state/rootStore';
import { setRouteRegistry } from 'kovan-state/routes';
import { toasts } from 'kovan-state/toast';
import { enableActionLog } from 'kovan-util/actionLog';
import { runInAction } from 'mobx';
import { assembleStores } from '@/app/stores';
import { workRoutes } from '@/app/workRoutes';
import { type Entry, openEntry } from '@/components/entry';
import { timers } from '@/stores/core/timers';
import { notOnDemoText } from '@/stores/venue/demo';
import { currentToast, settled, signInAs, useSandbox, waitUntil } from '../../../../sandbox/testing';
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
const permissionsPath = 'stadium-user/permissions';
const venues = {
  ai: { id: 101, apply_status: 2, online_status: 14 },
  limited: { id: 102, apply_status: 2, online_status: 6, ext_setting: { is_limit_ai: 1 } },
  demo: { id: 101, apply_status: 0, online_status: 14 },
};

/** Screens that were opened and camera functions that were called, each with its arguments. */
let opened: [name: string, ...given: any[]][] = [];
const recordCall =
  (name: string) =>
  async (...args: unknown[]) =>
    void opened.push([name, ...args]);

const tiles = () => guardGroups().flatMap((group) => group.tiles);
const logged = () => sandbox().sent('log-notify/log');

/** Taps an entry or a tile. Returns what it opened, or the message that says why it opened nothing. */
async function tap(name: string) {
  opened = [];
  runInAction(() => Object.assign(toasts, { text: null }));
  const tile = tiles().find(({ label }) => label === name);
  if (tile) await pressTile(tile);
  else openEntry((entries as Record<string, Entry>)[name]!);
  await settled();
  return opened[0] ?? currentToast() ?? alert.config.title;
}

async function goTo(venue: object, equipmentSettings?: object) {
  stadium.setInfo({ ...venue });
  if (equipmentSettings) sandbox().reply(equipment, { code: 200, data: equipmentSettings });
  await ai.fetchAIEquipmentControlData();
}

async function agree() {
  await settled();
  alert.tapConfirm();
  await waitUntil(() => opened.length);
}

beforeEach(() => {
  // Treat every route name as registered.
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
    launchOverallView: recordCall('overall'),
    launchEntryView: recordCall('entry'),
    launchSpeaker: recordCall('speaker'),
    fetchCoverList: recordCall('covers'),
    checkAlarmAlertInStartup: recordCall('alarms'),
  } as never;
  signInAs(sandbox());
  auth.is_master = true;
});
afterEach(async () => {
  jest.useRealTimers();
  timers.cancelAll();
  await alert.hide();
});

const promotion = 'stadium-promotion';
const workRecordList = (roleId: string, jobType: string, title: string) => [
  'ManageRecordList',
  { roleId, jobType, title },
];
const qr = { title: '订场小程序二维码', id: 1, thumb_url: '', url: '' };
const tutorial = { onOneKeyCreateQRCodeIntro: expect.any(Function) };
const doorParams = { isDoor: true, fetchDoorOpenSetting: true, noVideo: false };
const page = { title: '管理规则', url: expect.stringMatching(/agreements\/1.6\/stadium_manage_rules.html$/) };

/**
 * Columns: entry or tile, what it opens, permission that staff need, venues where it is refused, last label
 * it logs.
 */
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
  ['保洁', workRecordList('29', '1', '保洁工作记录'), '', 'limited'],
  ['巡馆', workRecordList('31', '2', '巡馆工作记录'), '', 'limited'],
  ['维护', workRecordList('30', '3', '维护工作记录'), '', 'limited'],
  ['AI语音广播', ['AISoundBroadcast', {}], 'stadium-ai-broadcast', 'limited', 'AI语音广播'],
  ['AI智能门', ['entry', true, doorParams], 'stadium-ai-door', 'limited demo'],
  ['AI开闭场', ['AIOpenCloseGround', {}], '', 'limited', 'AI开闭场'],
  ['停电报备', ['PowerFailure', {}], 'stadium-power-failure', 'limited', '停电报备'],
  ['智慧片场灯', ['AIGroundLight', {}], 'stadium-ai-lighting', '', '智慧片场灯'],
  ['智慧路灯', ['AIRoadLight', {}], 'stadium-ai-streetlight', '', '智慧路灯'],
  ['操作日志', ['AIDeviceControlRecord', {}], 'stadium-equip-logs', '', '操作日志'],
  ['入馆授权', ['StadiumEntryAuthorizationIndexPage', {}], 'stadium-auth-user', 'limited', '入馆授权'],
  ['管理规则', ['Web', page], '', 'demo'],
];

for (const [name, opens, requiredPermission, refusedAt, label] of table)
  it(`${name} opens only with its permission, and only at the venues that may use it`, async () => {
    await goTo(venues.ai);
    expect(await tap(name)).toEqual(opens);
    expect(logged().map(({ params }) => params.path.at(-1))).toEqual(label ? [label] : []);

    auth.is_master = false;
    expect(await tap(name)).toEqual(requiredPermission ? denied : opens);
    permission.setListWithFormat([requiredPermission]);
    expect(await tap(name)).toEqual(opens);

    await goTo(venues.demo);
    expect(await tap(name)).toEqual(refusedAt.includes('demo') ? notOnDemoText : opens);
    await goTo(venues.limited);
    auth.is_master = true;
    expect(await tap(name)).toEqual(refusedAt.includes('limited') ? upgrade : opens);
  });

it('talking through the loudspeaker needs the permission to broadcast, not the one for the cameras', async () => {
  await goTo(venues.ai, { guard_broadcast: 2 });
  auth.is_master = false;
  expect(await tap('AI语音广播')).toBe(denied);
  permission.setListWithFormat(['stadium-ai-broadcast']);
  expect(await tap('AI语音广播')).toEqual(['speaker']);
  expect(logged()).toHaveLength(2);
});

it('a negative equipment setting hides its tile, and a disabled tile logs nothing', async () => {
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

it('if the equipment of an AI venue fails to load, a tile shows the error, not a prompt to upgrade', async () => {
  sandbox().reply(equipment, { code: 500, message: '服务器忙' });
  await goTo(venues.ai);
  expect(await tap('AI智能门')).toBe('服务器忙');
});

it.each([
  ['an AI venue asks to wait, and to upgrade only if there is no equipment', venues.ai, '努力加载中，请稍后'],
  ['any other venue asks to upgrade from the start', venues.limited, upgrade],
])('while the equipment is loading, a tile of %s', async (_, venue, text) => {
  sandbox().reply(equipment, { code: 200, data: null });
  const release = sandbox().holdReplies(equipment);
  const loaded = goTo(venue);
  expect(await tap('AI智能门')).toBe(text);
  release();
  await loaded;
  expect(await tap('AI智能门')).toBe(upgrade);
});

it.each([
  ['opens once', 101, 1],
  ['stays closed if the venue changes meanwhile', 102, 0],
])('a door that staff tap twice before their permissions have loaded %s', async (_, id, times) => {
  await goTo(venues.ai);
  auth.is_master = false;
  sandbox().reply(permissionsPath, { code: 200, data: { permissions: 'stadium-ai-door' } });
  permission.fetchList(101);
  const tile = tiles().find(({ label }) => label === 'AI智能门')!;
  const taps = [pressTile(tile), pressTile(tile)];
  stadium.setInfo({ ...venues.ai, id });
  await Promise.all(taps);
  expect(opened).toHaveLength(times);
});

it('explains why the app needs the contacts before the system asks for permission', async () => {
  await goTo(venues.ai);
  simulation.answers['permissions.check'] = { outcome: 'succeed', value: 'undetermined' };
  expect(await tap('importPlayers')).toBe('“Kovan运动”想访问您的通讯录');
  await agree();
  expect(opened).toEqual([['StadiumInfoSettingUserAddFromContact', { first: true }]]);
});

it.each([
  [101, false],
  [102, true],
])(
  'one second after the material of venue 101 is opened, the material of venue %s is marked as new: %s',
  async (id, isNew) => {
    await goTo(venues.ai);
    jest.useFakeTimers();
    openEntry(entries.material);
    stadium.setInfo({ ...venues.ai, id });
    ai.stadiumPublicity.has_new_material = true;
    jest.advanceTimersByTime(1000);
    expect(ai.stadiumPublicity.has_new_material).toBe(isNew);
  },
);

it.each([
  [6, 0, true],
  [2, 8, true],
  [2, 9, true],
  [2, 7, false],
  [2, undefined, false],
])(
  'with online status %s and project status %s the cameras are preloaded: %s',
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
    openEntry(settleEntry(recordCall('setting')));
    await settled();
  }

  it.each([
    [1, venues.ai, statement, {}],
    [1, { ...offline, is_fill_qualification: 1 }, statement, {}],
    [-1, venues.limited, statement, { title: '分账明细' }],
    [-1, venues.ai, statement, { title: '场馆收入' }],
    [-2, venues.ai, 'AccountTobeSettledAI', {}],
    [-3, venues.ai, 'AccountTobeSettledAI', { title: '待结算对账单', bank: true }],
  ])('with method %s at the venue %j opens %s', async (method, venue, route, params) => {
    await settle(venue, method);
    expect(opened).toEqual([[route, params]]);
  });

  it('asks for the receiving account first', async () => {
    await settle(venues.ai, 2, 0);
    expect([alert.config.confirmText, opened]).toEqual(['立即设置', []]);
    await agree();
    expect(opened).toEqual([['setting']]);
  });

  it('asks for the qualification documents first, and continues once they are submitted', async () => {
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
