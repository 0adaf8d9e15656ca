import { pageStorage } from '../keyValue/page';
import { listen, record, simulation } from '../simulation/record';
import { hasPage, runOrSimulate } from '../simulation/runOrSimulate';
import { addBackHandler, pressBack } from './backPresses';
import { browserOf, systemOf } from './browser';
import { leavePage } from './exitPage';
import type { Device, DeviceInfo } from './types';

export type * from './types';

const deviceStorage = pageStorage('device', 'kovan-device:');

/** Returns a random id that is stored on the first visit, because browsers have no device id. */
async function readDeviceId(): Promise<string> {
  const storedId = await deviceStorage.get('id').catch(() => null);
  if (storedId) return storedId;
  const id = Array.from({ length: 4 }, () => Math.random().toString(16).slice(2, 10).padEnd(8, '0')).join('');
  await deviceStorage.set('id', id).catch(() => {});
  return id;
}

async function info(): Promise<DeviceInfo> {
  const agent = hasPage() ? navigator.userAgent : '';
  const browser = browserOf(agent);
  const system = systemOf(agent);
  const id = await readDeviceId();
  // The bundler replaces `process.env.APP_MANIFEST` with the JSON of the app's manifest.
  const manifest = JSON.parse(process.env.APP_MANIFEST ?? '{}');
  return {
    deviceID: id,
    deviceUniqueID: id,
    deviceBrand: browser.name,
    deviceModel: browser.version,
    systemName: system.name,
    sysVersion: system.version,
    appVersion: manifest.version ?? '',
  };
}

/**
 * Handles Escape as the back key. Ignores an Escape that only closes an input method's list of suggestions.
 */
function onKey(event: KeyboardEvent) {
  if (event.key === 'Escape' && !event.isComposing && pressBack()) event.preventDefault();
}

if (hasPage()) {
  // Listen in the capture phase, because input fields stop the event's propagation.
  document.addEventListener('keydown', onKey, true);
  /**
   * True while this window is visible but the user works in another one, perhaps for hours. When they come
   * back, this counts as a return to the foreground.
   */
  let isVisibleUnfocused = false;
  const checkFocus = () => {
    isVisibleUnfocused = document.visibilityState === 'visible' && !document.hasFocus();
  };
  document.addEventListener('visibilitychange', () => {
    const isSeen = document.visibilityState === 'visible';
    if (isSeen) simulation.emit('device.foreground');
    else if (!isVisibleUnfocused) simulation.emit('device.background');
    isVisibleUnfocused = false;
    // Check the focus, because the user may only have moved the other window aside. Wait a moment: the focus
    // arrives after the page becomes visible.
    if (isSeen) setTimeout(checkFocus, 500);
  });
  window.addEventListener('blur', () => {
    // Ignore the event if only a frame within the page has taken the focus.
    if (document.visibilityState !== 'visible' || document.hasFocus()) return;
    isVisibleUnfocused = true;
    simulation.emit('device.background');
  });
  window.addEventListener('focus', () => {
    if (isVisibleUnfocused) simulation.emit('device.foreground');
    isVisibleUnfocused = false;
  });
}

export const device: Device = {
  os: 'web',
  info: () => runOrSimulate('device.info', [], info),
  clientIp: () => runOrSimulate('device.clientIp', [], () => ''),
  exitApp() {
    record('device.exitApp');
    if (hasPage()) leavePage();
  },
  buildType: () => runOrSimulate('device.buildType', [], () => (__DEV__ ? 'debug' : 'release')),
  onForeground: (run) => listen('device.foreground', run),
  onBackground: (run) => listen('device.background', run),
  onBack: addBackHandler,
  async hideSplash() {
    record('device.hideSplash');
  },
  setStatusBar(options) {
    record('device.setStatusBar', options);
    if (!hasPage() || !options.backgroundColor) return;
    let meta = document.querySelector<HTMLMetaElement>('meta[name=theme-color]');
    if (!meta) {
      meta = document.createElement('meta');
      meta.name = 'theme-color';
      document.head.append(meta);
    }
    meta.content = options.backgroundColor;
  },
};
