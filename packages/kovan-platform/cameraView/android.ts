import { ToastAndroid } from 'react-native';
import { PlatformError } from '../error';
import { native } from '../native';
import { briefly, each, entrances, keyOf } from './keys';
import type { CameraView, ViewEvents } from './types';

const NAME = 'RNHikVision';
const sdk = () => native.get(NAME, '监控');
const ignore = () => {};

let isReady = false;
let stop = ignore;

/** The view's reports by their type. */
const reports: Record<string, (events: ViewEvents, value: any) => void> = {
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
  let told: { type?: string; value?: unknown };
  try {
    told = JSON.parse(text);
  } catch {
    return;
  }
  if (told?.type && Object.hasOwn(reports, told.type)) reports[told.type](events, told.value);
}

const refused = () => new PlatformError('监控打开失败，请稍后再试');

export const androidView: CameraView = {
  async prepare({ appKey, appSecret, token }, cameras) {
    // Whichever way it answers, it is not asked again.
    if (!isReady)
      await briefly((resolve, reject) => {
        const answered = (next: () => void) => () => {
          isReady = true;
          next();
        };
        const fail = () => reject(refused());
        sdk().init(appKey, appSecret, answered(resolve), answered(fail));
      });
    const fresh = await token();
    each(() => sdk().setToken(fresh, ignore, ignore));
    await briefly((resolve, reject) => {
      sdk().setDeviceIds(cameras.map(keyOf).join(';'), resolve, () => reject(refused()));
    });
    each(() => sdk().setGateDeviceList(entrances(cameras).join(';'), ignore, ignore));
  },
  open({ device_id, channel_no, isEntrance }, { name, speaks, warns, keepsOpen, setsPeriod }) {
    each(
      () => sdk().setIsTimeSettingEnable(Number(setsPeriod)),
      () => sdk().setWarningDisplay(warns),
      () => sdk().setCameraDisplayName(name),
      () => keepsOpen !== undefined && sdk().setKeepOpenGateState(isEntrance ? keepsOpen : 0),
    );
    sdk()[speaks ? 'startSpeak' : 'startPlayback'](device_id, Number(channel_no), ignore, ignore);
  },
  close: () => native.has(NAME) && each(() => sdk().finishHikVisionActivity()),
  setDoor: (texts) => each(() => sdk().updateNativeDoorLayout(...texts)),
  setPeriod: (start, end, isDefault) => each(() => sdk().setTimeSettingHours(start, end, Number(isDefault))),
  askCovers(cameras) {
    for (const camera of cameras) {
      const { device_id, channel_no } = camera;
      const keep = (path?: string) => path && heard?.cover(path, camera);
      each(() => sdk().getCameraCoverCaptureImgFilePath(device_id, Number(channel_no), keep, ignore));
    }
  },
  listen(events) {
    heard = events;
    stop();
    stop = native.listen(NAME, 'HikCallbackEvent', (text) => report(events, text));
  },
  tell: (text) => ToastAndroid.show(text, ToastAndroid.SHORT),
};

let heard: ViewEvents | undefined;
