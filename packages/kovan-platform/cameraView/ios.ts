import { Alert } from 'react-native';
import { native } from '../native';
import { entrances, tryEach, waitBriefly } from './keys';
import type { Access, CameraView, ViewCamera, ViewEvents } from './types';

const NAME = 'ZVVideo';
const sdk = () => native.get(NAME, '监控');

const codes = { start: 0, devices: 1, play: 2, covers: 4, speak: 5 };
/** Milliseconds to wait before requesting the cameras' snapshots, which aren't ready earlier. */
const coverDelay = 1000;
/** Maximum time in milliseconds by which the request for a new token may delay the view. */
const maxTokenDelay = 2000;

const devicesOf = (cameras: ViewCamera[]) => [...new Set(cameras.map(({ device_id }) => device_id))];

const send = (code: number, first = '', second = '', devices: string[] = [], flag = 0) =>
  sdk().addEvent(code, first, second, devices, flag);

let tokenRequest: Promise<void> | undefined;
let latestToken = '';
let sentToken = '';
let sentDevices = '';
let stops: (() => void)[] = [];

interface Cover {
  deviceSerial: string;
  camera_no: number;
  file_path?: string;
}

const reportHandlers: Record<string, (events: ViewEvents, value: any) => void> = {
  setOpenGateCallback: (events) => events.openDoor(),
  setKeepOpenGateCallback: (events, value) => events.keepOpenDoor(String(value)),
  setEditCameraDisplayNameCallback: (events, value) => events.rename(String(value ?? '')),
  setCloseAlarmMethodCallback: (events) => events.closeAlarm(),
  setClearRnResourcesCallback: (events) => events.closed(),
  setSetDoorTimeSettingCallback: (events, value) => events.setPeriod(String(value)),
  setCloseDoorTimeSettingCallback: (events, value) => events.endPeriod(String(value)),
  ZVVideoCallBack(events, covers?: Cover[]) {
    for (const { deviceSerial, camera_no, file_path } of covers ?? [])
      if (file_path) events.cover(file_path, { device_id: deviceSerial, channel_no: Number(camera_no) });
  },
};

/**
 * Starts the SDK, which then keeps the token. Starts it again whenever the servers have a new one: a token
 * expires after some days, but the app can stay open for longer.
 */
async function start({ appKey, token: askToken }: Access) {
  tokenRequest ??= askToken()
    .then((token) => {
      latestToken = token || latestToken;
    })
    .finally(() => {
      tokenRequest = undefined;
    });
  const request = tokenRequest;
  // Only the first start needs the response. Later, don't wait long for it: the SDK's token has rarely expired, and
  // the SDK gets a late one the next time.
  await (sentToken
    ? waitBriefly((resolve, reject) => request.then(resolve, reject), maxTokenDelay)
    : request);
  if (sentToken && latestToken === sentToken) return;
  send(codes.start, appKey, latestToken);
  sentToken = latestToken;
  sentDevices = '';
}

export const iosView: CameraView = {
  async prepare(access, cameras) {
    const view = sdk();
    await start(access);
    const [gates, devices] = [entrances(cameras), devicesOf(cameras)];
    const all = JSON.stringify([gates, devices]);
    if (all === sentDevices) return;
    tryEach(() => view.setGateDeviceList(gates));
    send(codes.devices, '', '', devices);
    sentDevices = all;
  },
  open({ device_id, channel_no, isEntrance }, { name, speaks, warns, keepsOpen, setsPeriod }, cameras) {
    tryEach(() => sdk().setIsTimeSettingEnable(Number(setsPeriod)));
    const devices = devicesOf(cameras.length ? cameras : [{ device_id, channel_no, isEntrance }]);
    send(speaks ? codes.speak : codes.play, device_id, String(channel_no), devices, 1);
    tryEach(
      () => sdk().setWarningDisplay(warns),
      () => sdk().setCameraDisplayName(name),
      () => keepsOpen !== undefined && sdk().setKeepOpenGateState(isEntrance ? String(keepsOpen) : ''),
    );
  },
  close: () => native.has(NAME) && tryEach(() => sdk().finishHikVisionNative()),
  setDoor: (texts) => tryEach(() => sdk().updateNativeDoorLayout(...texts)),
  setPeriod: (start, end, isDefault) =>
    tryEach(() => sdk().setTimeSettingHours(start, end, Number(isDefault))),
  askCovers: (cameras) =>
    void setTimeout(() => tryEach(() => send(codes.covers, '', '', devicesOf(cameras))), coverDelay),
  listen(events) {
    for (const stop of stops) stop();
    stops = Object.entries(reportHandlers).map(([name, report]) =>
      native.listen(NAME, name, (value) => report(events, value)),
    );
  },
  tell: (text, isTemporary) => isTemporary || Alert.alert('提示', text),
};
