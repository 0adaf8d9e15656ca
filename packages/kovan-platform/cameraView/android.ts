import { ToastAndroid } from 'react-native';
import { PlatformError } from '../error';
import { native } from '../native';
import { entrances, keyOf, tryEach, waitBriefly } from './keys';
import type { CameraView, ViewEvents } from './types';

const NAME = 'RNHikVision';
const sdk = () => native.get(NAME, '监控');
const ignore = () => {};

let isReady = false;
let stop = ignore;

/** Handlers for the native view's reports, by report type. */
const reportHandlers: Record<string, (events: ViewEvents, value: any) => void> = {
  openDoor: (events) => events.openDoor(),
  setIsAlwaysOpenDoor: (events, value) => events.keepOpenDoor(String(value)),
  setCameraName: (events, value) => events.rename(String(value ?? '')),
  refreshCover: (events, value) => value?.path && events.cover(value.path),
  closeAlarm: (events) => events.closeAlarm(),
  updateDoorBtnStatus: (events) => events.askDoor(),
  clearRnResources: (events) => events.closed(),
  setDoorTimeSetting: (events, value) => events.setPeriod(String(value)),
  closeDoorTimeSetting: (events, value) => events.endPeriod(String(value)),
};

function report(events: ViewEvents, text: string) {
  let message: { type?: string; value?: unknown };
  try {
    message = JSON.parse(text);
  } catch {
    return;
  }
  if (message?.type && Object.hasOwn(reportHandlers, message.type))
    reportHandlers[message.type](events, message.value);
}

const openFailure = () => new PlatformError('监控打开失败，请稍后再试');

export const androidView: CameraView = {
  async prepare({ appKey, appSecret, token }, cameras) {
    // Once the SDK has responded, even with a failure, it isn't initialised again.
    if (!isReady)
      await waitBriefly((resolve, reject) => {
        const markReadyThen = (next: () => void) => () => {
          isReady = true;
          next();
        };
        const fail = () => reject(openFailure());
        sdk().init(appKey, appSecret, markReadyThen(resolve), markReadyThen(fail));
      });
    const fresh = await token();
    tryEach(() => sdk().setToken(fresh, ignore, ignore));
    await waitBriefly((resolve, reject) => {
      sdk().setDeviceIds(cameras.map(keyOf).join(';'), resolve, () => reject(openFailure()));
    });
    tryEach(() => sdk().setGateDeviceList(entrances(cameras).join(';'), ignore, ignore));
  },
  open({ device_id, channel_no, isEntrance }, { name, speaks, warns, keepsOpen, setsPeriod }) {
    tryEach(
      () => sdk().setIsTimeSettingEnable(Number(setsPeriod)),
      () => sdk().setWarningDisplay(warns),
      () => sdk().setCameraDisplayName(name),
      () => keepsOpen !== undefined && sdk().setKeepOpenGateState(isEntrance ? keepsOpen : 0),
    );
    sdk()[speaks ? 'startSpeak' : 'startPlayback'](device_id, Number(channel_no), ignore, ignore);
  },
  close: () => native.has(NAME) && tryEach(() => sdk().finishHikVisionActivity()),
  setDoor: (texts) => tryEach(() => sdk().updateNativeDoorLayout(...texts)),
  setPeriod: (start, end, isDefault) =>
    tryEach(() => sdk().setTimeSettingHours(start, end, Number(isDefault))),
  askCovers(cameras) {
    for (const camera of cameras) {
      const { device_id, channel_no } = camera;
      const keep = (path?: string) => path && viewEvents?.cover(path, camera);
      tryEach(() => sdk().getCameraCoverCaptureImgFilePath(device_id, Number(channel_no), keep, ignore));
    }
  },
  listen(events) {
    viewEvents = events;
    stop();
    stop = native.listen(NAME, 'HikCallbackEvent', (text) => report(events, text));
  },
  tell: (text) => ToastAndroid.show(text, ToastAndroid.SHORT),
};

let viewEvents: ViewEvents | undefined;
