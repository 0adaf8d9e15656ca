import { simulation } from 'kovan-platform/testing';
import { rootStore } from 'kovan-state/rootStore';
import { setRouteRegistry } from 'kovan-state/routes';
import { setClock } from 'kovan-util/clock';
import { EQUIPMENT_COMMON_LIGHT, EQUIPMENT_TOGGLE_PLAY_CTRL } from 'kovan-util/constants';
import { quietly } from 'kovan-util/failure';
import { getCountDown } from 'kovan-util/number';
import { assembleStores } from '@/app/stores';
import { equipmentOf } from '../../../sandbox/data/equipment';
import { settled, showScreens, signedIn, told, until, useSandbox } from '../../../sandbox/testing';
import { doorTexts } from './DoorSession';
import type { GateButton } from './types';

const sandbox = useSandbox();
assembleStores();
const { auth, equipmentMain, equipmentSub, stadium, video } = rootStore;

const sent = (path: string) => sandbox().sent(path).length;
/** What was said above the camera view. */
const said = () => simulation.callsOf('cameraView.tell').map(([text]) => text);
const gate = () => equipmentSub.gate!;

let time = 0;
beforeEach(async () => {
  time = Date.parse('2026-05-13T10:00:00+08:00');
  setClock(() => time);
  signedIn(sandbox());
  auth.is_master = true;
  stadium.setInfo({ id: 101, online_status: 14, apply_status: 2 });
  setRouteRegistry({});
});

test.each([
  [0, '00:00'],
  [65, '01:05'],
  [3725, '62:05'],
])('%d seconds are told as %s', (seconds, text) => expect(getCountDown(seconds)).toBe(text));

test('the view gets each button with its seconds, and a countdown where one runs', () => {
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
    const release = sandbox().hold('local/gate-open');
    const tap = () => {
      simulation.emit('cameraView.openDoor');
      return settled();
    };
    for (let taps = 0; taps < 3; taps++) await tap();
    const busy = '正在处理中，请勿再次操作';
    expect([said(), gate().status]).toEqual([['正在处理中...', busy, busy], 1]);
    // The gate takes twelve seconds.
    time += 12_000;
    await tap();
    expect(said().at(-1)).toBe(busy);
    release();
    await settled();
    expect([said().at(-1), gate().status, sent('local/gate-open')]).toEqual(['门已打开,5秒后自动关门', 0, 1]);
    await tap();
    expect(said().at(-1)).toBe('操作太快啦');
  });

  test('opens no door for staff who may only watch, and lets them end an alarm', async () => {
    await openView();
    auth.is_master = false;
    rootStore.permission.setListWithFormat(['stadium-monitor']);
    simulation.emit('cameraView.openDoor');
    await settled();
    expect([said(), sent('local/gate-open')]).toEqual([['无权限访问'], 0]);
    simulation.emit('cameraView.closeAlarm');
    await settled();
    expect([said().at(-1), sent('local/close-alarm')]).toEqual(['发送成功', 1]);
  });

  test('tells a failure where it can be seen, and changes nothing', async () => {
    await openView();
    sandbox().reply('local/gate-keep-open', { code: 500, message: '设备无响应' });
    simulation.emit('cameraView.keepOpenDoor', '1');
    await settled();
    expect([said(), equipmentSub.is_gate_keep]).toEqual([['正在处理中...', '设备无响应'], false]);
  });

  test('asks for the door again when a call is over that has kept an answer away', async () => {
    await openView();
    sandbox().reply('local/get-gate-status', { code: 500 });
    simulation.emit('cameraView.askDoor');
    await settled();
    sandbox().reply('local/get-gate-status');
    simulation.emit('device.foreground');
    await settled();
    expect(simulation.callsOf('cameraView.setDoor')).toHaveLength(2);
  });

  test('gives way to an alarm, unless it shows the gate already', async () => {
    await openView();
    await video.showAlarmAlert();
    expect([said(), video.alarm]).toEqual([['智能门警报'], 0]);
    await video.launchOverallView();
    await video.showAlarmAlert();
    expect([simulation.callsOf('cameraView.close').length, video.alarm]).toEqual([1, 101]);
    await openView();
    expect(video.alarm).toBe(0);
  });

  test('opens neither over what was opened while it loaded, nor its times once it was closed', async () => {
    const opened = jest.spyOn(rootStore.nav, 'navigate').mockReturnValue(undefined);
    const token = sandbox().hold('access-token-record/get-access-token');
    const launch = video.launchEntryView(true, { isDoor: true });
    await settled();
    // A message is tapped.
    video.closeView();
    token();
    await quietly(launch);
    expect(simulation.callsOf('cameraView.open')).toEqual([]);

    const period = sandbox().hold('local/gate-keep-open-period');
    await openView();
    simulation.emit('cameraView.setPeriod', '1');
    await settled();
    simulation.emit('cameraView.closed');
    period();
    await settled();
    expect(opened).not.toHaveBeenCalled();
    opened.mockRestore();
  });

  test('ends with its questions at a venue switch, and a late tap reaches neither gate', async () => {
    await openView();
    const { subs } = equipmentOf(sandbox().world);
    subs.push({ ...subs[0], id: 10_201, stadium_id: 102 });
    const release = sandbox().hold('local/get-gate-status');
    simulation.emit('cameraView.askDoor');
    stadium.setInfo({ id: 102, online_status: 14, apply_status: 2 });
    for (const store of [equipmentSub, equipmentMain, video]) store.resetVenue();
    const drawn = simulation.callsOf('cameraView.setDoor').length;
    release();
    simulation.emit('cameraView.openDoor');
    await settled();
    expect(simulation.callsOf('cameraView.close')).toHaveLength(1);
    expect([said(), sent('local/gate-open')]).toEqual([['设备未找到'], 0]);
    expect(simulation.callsOf('cameraView.setDoor')).toHaveLength(drawn);
  });

  test('also works the door of an entrance without a camera, and comes back to it', async () => {
    equipmentOf(sandbox().world).cameras = [];
    await video.launchEntryView(true, { isDoor: true, noVideo: true });
    await video.reopenDoor();
    expect(simulation.callsOf('cameraView.open')).toMatchObject([
      ['Z20000001_1', { name: '暂无配置', keepsOpen: 0 }],
      ['Z20000001_1', {}],
    ]);
  });

  test('leads back from the times of the gate, which it then knows', async () => {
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

test('the camera list that is still on its way is waited for', async () => {
  const release = sandbox().hold('equipment-camera/list-for-manager');
  video.fetchCoverList();
  const launch = video.launchOverallView();
  release();
  await launch;
  expect([
    simulation.callsOf('cameraView.open').length,
    told(),
    sent('equipment-camera/list-for-manager'),
  ]).toEqual([1, undefined, 1]);
});

test.each(['equipment-camera/list-for-manager', 'access-token-record/get-access-token'])(
  'whoever leaves while %s loads gets no view over the next screen',
  async (path) => {
    showScreens('HomeTab', 'DoorHome');
    const release = sandbox().hold(path);
    const launch = quietly(video.launchOverallView());
    await settled();
    showScreens('HomeTab');
    release();
    await launch;
    expect(simulation.callsOf('cameraView.open')).toEqual([]);
  },
);

test('new pictures are asked for without readying the cameras under the open view', async () => {
  await video.fetchCoverList();
  await video.launchOverallView();
  const count = (name: string) => simulation.callsOf(`cameraView.${name}`).length;
  const [readied, asked] = [count('prepare'), count('askCovers')];
  video.refreshCovers();
  await settled();
  expect([count('prepare'), count('askCovers')]).toEqual([readied, asked + 1]);
});

test('staff whose rights are still on their way get the view that these allow', async () => {
  const [path, { permission }] = ['stadium-user/permissions', rootStore];
  sandbox().reply(path, { code: 200, data: { usertype: 1, permissions: 'stadium-monitor' } });
  const release = sandbox().hold(path);
  auth.is_master = false;
  permission.fetchList(101);
  const launch = video.launchEntryView(true);
  release();
  await launch;
  await video.launchEntryView(true, { isDoor: true });
  expect([simulation.callsOf('cameraView.open').length, told()]).toEqual([1, '无权限访问']);
});

test('an alarm is told once the gate is known', async () => {
  equipmentOf(sandbox().world).alarm = true;
  await video.checkAlarmAlertInStartup();
  expect(video.alarm).toBe(101);
});

test.each([
  [101, 'stadium-monitor', 101],
  [101, 'stadium-ai-door', 0],
  [102, 'stadium-monitor', 102],
  [102, '', 0],
])('an alarm of venue %d, whose keys are %j, is told to staff at %d', async (venue, permissions, shown) => {
  sandbox().reply('stadium-user/permissions', ({ params }) => ({
    usertype: 1,
    permissions: Number(params.stadium_id) === venue ? permissions : '',
  }));
  auth.is_master = false;
  rootStore.permission.fetchList(101);
  await video.showAlarmAlert(venue);
  expect(video.alarm).toBe(shown);
});

test('a venue whose servers refuse to say so lets nobody keep its gate open', async () => {
  sandbox().reply('stadium-setting/can-gate-ctrl', { code: 403, message: '没有权限' });
  await equipmentSub.fetchStadiumSettingGateCanControl();
  expect(equipmentSub.can_control).toBe(false);
});

test('the gate closes five seconds after the last opening, and not after another command', async () => {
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

test('a light that refuses stays as it was; one that works does not fall back to an older answer', async () => {
  await equipmentSub.fetchAllList();
  const [first, , , offline] = equipmentSub.common_light_list;
  await expect(equipmentSub.toggleCommonLight(offline.id)).rejects.toMatchObject({
    message: '后门路灯已离线，请检查电源',
  });
  expect([told(), offline.status]).toEqual(['后门路灯已离线，请检查电源', 0]);

  const old = sandbox().hold('stadium-equipment-sub/list');
  const load = equipmentSub.fetchList(EQUIPMENT_COMMON_LIGHT);
  await equipmentSub.toggleCommonLight(first.id);
  old();
  await load;
  await settled();
  expect(equipmentSub.lightById(first.id)?.status).toBe(0);
});

test('a court light is switched by its court, and a gate that is kept open by nothing but its own switch', async () => {
  await equipmentSub.fetchAllList();
  const lit = () => equipmentSub.open_lamp_list.find(({ ground_id }) => ground_id === 10_101)?.status;
  await equipmentSub.toggle(equipmentSub.open_lamp_list, 10_101);
  expect([lit(), sent('local/sub-ctl')]).toEqual([0, 1]);
  await equipmentSub.toggleKeepGate(true);
  const refused = equipmentSub.toggle([gate()], Number(gate().ground_id));
  await expect(refused).rejects.toMatchObject({ message: '当前处于常开,请先关闭常开' });
  await expect(equipmentSub.togglePlayControl(10_101)).rejects.toMatchObject({ message: '设备未找到' });
  expect(sent('local/sub-ctl')).toBe(1);
});

test('a court is also opened by a device that no list has read yet', async () => {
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
  await until(() => told() === '设备未找到');
});

test('a court that is switched while the list is read does not fall back to the older answer', async () => {
  const list = 'stadium-equipment-main/list';
  const { data } = await equipmentMain.fetchList();
  sandbox().reply(list, { code: 200, data: data.map((row) => ({ ...row })) }, { code: 500 });
  const release = sandbox().hold(list);
  const load = equipmentMain.fetchList();
  await equipmentMain.togglePlayControl(10101);
  sandbox().reply(list);
  release();
  await load;
  expect(equipmentMain.isOpen(10101)).toBe(false);
});

test('a device that names no venue is of the one whose list it came in', async () => {
  const { subs, mains } = equipmentOf(sandbox().world);
  const nameless = (row: object) => ({ ...row, stadium_id: undefined });
  const lamp = subs.find(({ type }) => type === EQUIPMENT_COMMON_LIGHT)!;
  sandbox().reply('stadium-equipment-sub/list', () => [{ equipment_sub: nameless(lamp) }]);
  sandbox().reply('stadium-equipment-main/list', () => mains.map(nameless));
  await Promise.all([equipmentSub.fetchList(EQUIPMENT_COMMON_LIGHT), equipmentMain.fetchList()]);
  await equipmentSub.toggleCommonLight(lamp.id);
  await equipmentMain.togglePlayControl(10_101);
  expect(sent('local/sub-ctl-by-id')).toBe(1);
  expect(sandbox().sent('local/up-down-ctl')).toMatchObject([{ params: { stadium_id: '101' } }]);
});

test.each([null, {}])('a place whose device is %j has none', async (equipment_sub) => {
  sandbox().reply('stadium-equipment-sub/list', { code: 200, data: [{ equipment_sub }] });
  await equipmentSub.fetchList(EQUIPMENT_COMMON_LIGHT);
  expect(equipmentSub.common_light_list).toEqual([]);
});
