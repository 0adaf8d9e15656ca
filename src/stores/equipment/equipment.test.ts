import { backgroundTimer } from 'kovan-platform/backgroundTimer';
import { simulation } from 'kovan-platform/testing';
import { rootStore } from 'kovan-state/rootStore';
import { setRouteRegistry } from 'kovan-state/routes';
import { setClock } from 'kovan-util/clock';
import { EQUIPMENT_COMMON_LIGHT, EQUIPMENT_TOGGLE_PLAY_CTRL } from 'kovan-util/constants';
import { ignoreFailure } from 'kovan-util/failure';
import { getCountDown } from 'kovan-util/number';
import { assembleStores } from '@/app/stores';
import { equipmentOf } from '../../../sandbox/data/equipment';
import {
  currentToast,
  settled,
  showScreens,
  signInAs,
  useSandbox,
  waitUntil,
} from '../../../sandbox/testing';
import { doorTexts } from './DoorSession';
import type { GateButton } from './types';

const sandbox = useSandbox();
assembleStores();
const { auth, equipmentMain, equipmentSub, stadium, video } = rootStore;

const requestCount = (path: string) => sandbox().sent(path).length;
/** Returns the texts that were shown on top of the camera view. */
const viewTexts = () => simulation.callsOf('cameraView.tell').map(([text]) => text);
const gate = () => equipmentSub.gate!;

let time = 0;
beforeEach(async () => {
  time = Date.parse('2026-05-13T10:00:00+08:00');
  setClock(() => time);
  signInAs(sandbox());
  auth.is_master = true;
  stadium.setInfo({ id: 101, online_status: 14, apply_status: 2 });
  setRouteRegistry({});
});

test.each([
  [0, '00:00'],
  [65, '01:05'],
  [3725, '62:05'],
])('%d seconds are shown as %s', (seconds, text) => expect(getCountDown(seconds)).toBe(text));

test('passes each door button to the view with its seconds, and with a countdown if one is running', () => {
  const buttons: GateButton[] = [
    { code: 'keep_open', disable: 0, due_date: 120 },
    { code: 'open', disable: 1, due_date: 5 },
  ];
  expect(doorTexts(buttons)).toEqual(['open,1,5', 'keep_open,0,120,01:59', '', '']);
});

describe('the camera view', () => {
  const openView = async () => {
    await video.launchEntryView(true, { isDoor: true });
    simulation.emit('cameraView.askDoor');
    await settled();
  };

  test('opens the door once for three taps, and says whether it worked', async () => {
    await openView();
    expect(simulation.callsOf('cameraView.open')).toMatchObject([
      ['F10300_2', { name: '正门', warns: true }],
    ]);
    const release = sandbox().holdReplies('local/gate-open');
    const tap = () => {
      simulation.emit('cameraView.openDoor');
      return settled();
    };
    for (let taps = 0; taps < 3; taps++) await tap();
    const busyText = '正在处理中，请勿再次操作';
    expect([viewTexts(), gate().status]).toEqual([['正在处理中...', busyText, busyText], 1]);
    // The door takes twelve seconds to respond.
    time += 12_000;
    await tap();
    expect(viewTexts().at(-1)).toBe(busyText);
    release();
    await settled();
    expect([viewTexts().at(-1), gate().status, requestCount('local/gate-open')]).toEqual([
      '门已打开,5秒后自动关门',
      0,
      1,
    ]);
    await tap();
    expect(viewTexts().at(-1)).toBe('操作太快啦');
  });

  test('opens the door again after a command that got no response', async () => {
    await openView();
    const startTimer = jest.spyOn(backgroundTimer, 'after');
    const release = sandbox().holdReplies('local/gate-open');
    simulation.emit('cameraView.openDoor');
    await settled();
    const [, endRequest] = startTimer.mock.calls.find(([duration]) => duration === 30_000)!;
    endRequest();
    await settled();
    expect(viewTexts().at(-1)).toBe('未收到结果，可能已提交');
    time += 30_000;
    release();
    simulation.emit('cameraView.openDoor');
    await settled();
    expect(viewTexts().at(-1)).toBe('门已打开,5秒后自动关门');
  });

  test('opens no door for staff who may only watch, and lets them end an alarm', async () => {
    await openView();
    auth.is_master = false;
    rootStore.permission.setListWithFormat(['stadium-monitor']);
    simulation.emit('cameraView.openDoor');
    await settled();
    expect([viewTexts(), requestCount('local/gate-open')]).toEqual([['无权限访问'], 0]);
    simulation.emit('cameraView.closeAlarm');
    await settled();
    expect([viewTexts().at(-1), requestCount('local/close-alarm')]).toEqual(['发送成功', 1]);
  });

  test('shows a failure on top of the view, and changes nothing', async () => {
    await openView();
    sandbox().reply('local/gate-keep-open', { code: 500, message: '设备无响应' });
    simulation.emit('cameraView.keepOpenDoor', '1');
    await settled();
    expect([viewTexts(), equipmentSub.is_gate_keep]).toEqual([['正在处理中...', '设备无响应'], false]);
  });

  test('reloads the state of the door when the app returns to the foreground, such as after a call', async () => {
    await openView();
    sandbox().reply('local/get-gate-status', { code: 500 });
    simulation.emit('cameraView.askDoor');
    await settled();
    sandbox().reply('local/get-gate-status');
    simulation.emit('device.foreground');
    await settled();
    expect(simulation.callsOf('cameraView.setDoor')).toHaveLength(2);
  });

  test('closes for an alarm, unless it already shows the door', async () => {
    await openView();
    await video.showAlarmAlert();
    expect([viewTexts(), video.alarmVenueId]).toEqual([['智能门警报'], 0]);
    await video.launchOverallView();
    await video.showAlarmAlert();
    expect([simulation.callsOf('cameraView.close').length, video.alarmVenueId]).toEqual([1, 101]);
    await openView();
    expect(video.alarmVenueId).toBe(0);
  });

  test('does not open if it was closed while loading, and opens no settings after it was closed', async () => {
    const opened = jest.spyOn(rootStore.nav, 'navigate').mockReturnValue(undefined);
    const token = sandbox().holdReplies('access-token-record/get-access-token');
    const launch = video.launchEntryView(true, { isDoor: true });
    await settled();
    // The manager taps a push message, which closes the view.
    video.closeView();
    token();
    await ignoreFailure(launch);
    expect(simulation.callsOf('cameraView.open')).toEqual([]);

    const period = sandbox().holdReplies('local/gate-keep-open-period');
    await openView();
    simulation.emit('cameraView.setPeriod', '1');
    await settled();
    simulation.emit('cameraView.closed');
    period();
    await settled();
    expect(opened).not.toHaveBeenCalled();
    opened.mockRestore();
  });

  test('closes on a venue switch, and a late tap opens the door of neither venue', async () => {
    await openView();
    const { subs } = equipmentOf(sandbox().world);
    subs.push({ ...subs[0], id: 10_201, stadium_id: 102 });
    const release = sandbox().holdReplies('local/get-gate-status');
    simulation.emit('cameraView.askDoor');
    stadium.setInfo({ id: 102, online_status: 14, apply_status: 2 });
    for (const store of [equipmentSub, equipmentMain, video]) store.resetVenue();
    const setDoorCalls = simulation.callsOf('cameraView.setDoor').length;
    release();
    simulation.emit('cameraView.openDoor');
    await settled();
    expect(simulation.callsOf('cameraView.close')).toHaveLength(1);
    expect([viewTexts(), requestCount('local/gate-open')]).toEqual([['设备未找到'], 0]);
    expect(simulation.callsOf('cameraView.setDoor')).toHaveLength(setDoorCalls);
  });

  test('also controls the door of an entrance without a camera, and can be reopened for it', async () => {
    equipmentOf(sandbox().world).cameras = [];
    await video.launchEntryView(true, { isDoor: true, noVideo: true });
    await video.reopenDoor();
    expect(simulation.callsOf('cameraView.open')).toMatchObject([
      ['Z20000001_1', { name: '暂无配置', keepsOpen: 0 }],
      ['Z20000001_1', {}],
    ]);
  });

  test('reopens with the new opening times of the door after they were saved', async () => {
    await openView();
    await video.saveDoorOpenSetting('09:00', '21:00', '1,3');
    await settled();
    const { start_hour, end_hour, period, is_default } = video;
    expect([start_hour, end_hour, period, is_default]).toEqual(['09:00', '21:00', ['1', '3'], 0]);
    expect(simulation.callsOf('cameraView.open')).toHaveLength(2);
    expect(equipmentOf(sandbox().world).period).toEqual({
      start_hour: '09:00',
      end_hour: '21:00',
      period: '1,3',
    });
  });
});

test('waits for a camera list that is already loading', async () => {
  const release = sandbox().holdReplies('equipment-camera/list-for-manager');
  video.fetchCoverList();
  const launch = video.launchOverallView();
  release();
  await launch;
  expect([
    simulation.callsOf('cameraView.open').length,
    currentToast(),
    requestCount('equipment-camera/list-for-manager'),
  ]).toEqual([1, undefined, 1]);
});

test.each(['equipment-camera/list-for-manager', 'access-token-record/get-access-token'])(
  'leaving while %s is loading opens no camera view over the next screen',
  async (path) => {
    showScreens('HomeTab', 'DoorHome');
    const release = sandbox().holdReplies(path);
    const launch = ignoreFailure(video.launchOverallView());
    await settled();
    showScreens('HomeTab');
    release();
    await launch;
    expect(simulation.callsOf('cameraView.open')).toEqual([]);
  },
);

test('refreshing the thumbnails does not prepare the cameras again while the camera view is open', async () => {
  await video.fetchCoverList();
  await video.launchOverallView();
  const count = (name: string) => simulation.callsOf(`cameraView.${name}`).length;
  const [prepareCalls, coverCalls] = [count('prepare'), count('askCovers')];
  video.refreshCovers();
  await settled();
  expect([count('prepare'), count('askCovers')]).toEqual([prepareCalls, coverCalls + 1]);
});

test('waits for the permissions of staff before it opens or refuses the camera view', async () => {
  const [path, { permission }] = ['stadium-user/permissions', rootStore];
  sandbox().reply(path, { code: 200, data: { usertype: 1, permissions: 'stadium-monitor' } });
  const release = sandbox().holdReplies(path);
  auth.is_master = false;
  permission.fetchList(101);
  const launch = video.launchEntryView(true);
  release();
  await launch;
  await video.launchEntryView(true, { isDoor: true });
  expect([simulation.callsOf('cameraView.open').length, currentToast()]).toEqual([1, '无权限访问']);
});

test.each([
  ['had their permission withdrawn', { code: 200, data: { permissions: '' } }, '无权限访问'],
  ['no longer work at the venue', { code: 400, message: '您没有该场馆的权限' }, '您没有该场馆的权限'],
])('staff who %s can no longer watch after returning to the app', async (_, reply, text) => {
  const [path, { homeRefresh, permission }] = ['stadium-user/permissions', rootStore];
  auth.is_master = false;
  sandbox().reply(path, { code: 200, data: { permissions: 'stadium-monitor' } });
  await permission.fetchList(101);
  await video.launchOverallView();
  sandbox().reply(path, reply);
  homeRefresh.refreshAfterPause();
  await settled();
  await video.launchOverallView();
  expect([simulation.callsOf('cameraView.open').length, currentToast()]).toEqual([1, text]);
});

test('reports an alarm at the start of the app, once the door has loaded', async () => {
  equipmentOf(sandbox().world).alarm = true;
  await video.checkAlarmAlertInStartup();
  expect(video.alarmVenueId).toBe(101);
});

test('an alarm that is still on is reported again, but not right after the manager has looked at the door', async () => {
  equipmentOf(sandbox().world).alarm = true;
  await video.checkAlarmAlertInStartup();
  await video.showAlarmCamera();
  simulation.emit('cameraView.closed');
  const reported = [];
  for (const minutes of [0, 11]) {
    time += minutes * 60_000;
    await video.checkAlarmAlertInStartup();
    reported.push(video.alarmVenueId);
  }
  expect(reported).toEqual([0, 101]);
});

test('a new alarm is reported at once if the manager has seen the previous one end', async () => {
  const look = async (alarm: boolean) => {
    equipmentOf(sandbox().world).alarm = alarm;
    await video.launchEntryView(true);
    simulation.emit('cameraView.askDoor');
    await settled();
    simulation.emit('cameraView.closed');
  };
  await look(true);
  await look(false);
  equipmentOf(sandbox().world).alarm = true;
  await video.checkAlarmAlertInStartup();
  expect(video.alarmVenueId).toBe(101);
});

test.each([
  [101, 'stadium-monitor', 101],
  [101, 'stadium-ai-door', 0],
  [102, 'stadium-monitor', 102],
  [102, '', 0],
])(
  'for an alarm at venue %d, staff with the permission %j there see the alarm of venue %d (0: none)',
  async (venue, permissions, expectedVenue) => {
    sandbox().reply('stadium-user/permissions', ({ params }) => ({
      usertype: 1,
      permissions: Number(params.stadium_id) === venue ? permissions : '',
    }));
    auth.is_master = false;
    rootStore.permission.fetchList(101);
    await video.showAlarmAlert(venue);
    expect(video.alarmVenueId).toBe(expectedVenue);
  },
);

test('an alarm is still reported after a switch to another venue, but not after a sign-out', async () => {
  await video.showAlarmAlert(101);
  stadium.setInfo({ id: 102, apply_status: 2 });
  expect(video.alarmVenueId).toBe(101);
  await rootStore.init.afterLogout();
  expect(video.alarmVenueId).toBe(0);
});

test('does not allow the door to be kept open if the setting for it cannot be loaded', async () => {
  sandbox().reply('stadium-setting/can-gate-ctrl', { code: 403, message: '没有权限' });
  await equipmentSub.fetchStadiumSettingGateCanControl();
  expect(equipmentSub.can_control).toBe(false);
});

test('the door counts as open for five seconds after the last opening, and for longer if it is then kept open', async () => {
  jest.useFakeTimers({ doNotFake: ['setImmediate', 'nextTick', 'queueMicrotask'] });
  const step = async (ms: number) => jest.advanceTimersByTimeAsync(ms);
  const opened = equipmentSub.fetchAllList().then(() => equipmentSub.openGate());
  await step(1);
  await opened;
  await step(3000);
  const again = equipmentSub.openGate();
  await step(1);
  await again;
  await step(4000);
  expect(gate().status).toBe(0);
  const kept = equipmentSub.toggleKeepGate(true);
  await step(1);
  await kept;
  await step(9000);
  expect(equipmentSub.is_gate_keep).toBe(true);
  jest.useRealTimers();
});

test('a light that cannot be switched keeps its state, and an older response does not undo a successful switch', async () => {
  await equipmentSub.fetchAllList();
  const [first, , , offline] = equipmentSub.common_light_list;
  await expect(equipmentSub.toggleCommonLight(offline.id)).rejects.toMatchObject({
    message: '后门路灯已离线，请检查电源',
  });
  expect([currentToast(), offline.status]).toEqual(['后门路灯已离线，请检查电源', 0]);

  const old = sandbox().holdReplies('stadium-equipment-sub/list');
  const load = equipmentSub.fetchList(EQUIPMENT_COMMON_LIGHT);
  await equipmentSub.toggleCommonLight(first.id);
  old();
  await load;
  await settled();
  expect(equipmentSub.lightById(first.id)?.status).toBe(0);
});

test('switches a court light by the id of its court, and does not toggle a door that is kept open', async () => {
  await equipmentSub.fetchAllList();
  const lightStatus = () => equipmentSub.open_lamp_list.find(({ ground_id }) => ground_id === 10_101)?.status;
  await equipmentSub.toggle(equipmentSub.open_lamp_list, 10_101);
  expect([lightStatus(), requestCount('local/sub-ctl')]).toEqual([0, 1]);
  await equipmentSub.toggleKeepGate(true);
  const refused = equipmentSub.toggle([gate()], Number(gate().ground_id));
  await expect(refused).rejects.toMatchObject({ message: '当前处于常开,请先关闭常开' });
  await expect(equipmentSub.togglePlayControl(10_101)).rejects.toMatchObject({ message: '设备未找到' });
  expect(requestCount('local/sub-ctl')).toBe(1);
});

test('opens a court even if its device has not been loaded yet', async () => {
  const { subs } = equipmentOf(sandbox().world);
  subs.push({ ...subs[0], id: 10_301, type: EQUIPMENT_TOGGLE_PLAY_CTRL, ground_id: 10_101, status: 0 });
  equipmentSub.resetVenue();
  await equipmentSub.togglePlayControl(10_101);
  expect(sandbox().sent('local/up-down-ctl')).toMatchObject([
    { params: { stadium_id: '101', ground_id: '10101', ctrl_type: '1' } },
  ]);
});

test('a court is switched by its own device', async () => {
  await equipmentMain.fetchList();
  await equipmentMain.togglePlayControl(10101);
  expect(equipmentMain.controlOf(10101)?.status).toBe(0);
  await expect(equipmentMain.togglePlayControl(999)).rejects.toMatchObject({ message: '设备未找到' });
  await waitUntil(() => currentToast() === '设备未找到');
});

test('an older response does not undo the switch of a court', async () => {
  const list = 'stadium-equipment-main/list';
  const { data } = await equipmentMain.fetchList();
  sandbox().reply(list, { code: 200, data: data.map((row) => ({ ...row })) }, { code: 500 });
  const release = sandbox().holdReplies(list);
  const load = equipmentMain.fetchList();
  await equipmentMain.togglePlayControl(10101);
  sandbox().reply(list);
  release();
  await load;
  expect(equipmentMain.isOpen(10101)).toBe(false);
});

test('a device without a venue id belongs to the venue whose list contains it', async () => {
  const { subs, mains } = equipmentOf(sandbox().world);
  const withoutVenueId = (row: object) => ({ ...row, stadium_id: undefined });
  const lamp = subs.find(({ type }) => type === EQUIPMENT_COMMON_LIGHT)!;
  sandbox().reply('stadium-equipment-sub/list', () => [{ equipment_sub: withoutVenueId(lamp) }]);
  sandbox().reply('stadium-equipment-main/list', () => mains.map(withoutVenueId));
  await Promise.all([equipmentSub.fetchList(EQUIPMENT_COMMON_LIGHT), equipmentMain.fetchList()]);
  await equipmentSub.toggleCommonLight(lamp.id);
  await equipmentMain.togglePlayControl(10_101);
  expect(requestCount('local/sub-ctl-by-id')).toBe(1);
  expect(sandbox().sent('local/up-down-ctl')).toMatchObject([{ params: { stadium_id: '101' } }]);
});

test.each([null, {}])('ignores a row whose device is %j', async (equipment_sub) => {
  sandbox().reply('stadium-equipment-sub/list', { code: 200, data: [{ equipment_sub }] });
  await equipmentSub.fetchList(EQUIPMENT_COMMON_LIGHT);
  expect(equipmentSub.common_light_list).toEqual([]);
});
