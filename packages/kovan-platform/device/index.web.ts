import { pageStorage } from '../keyValue/page';
import { answered, hasPage } from '../simulation/answered';
import { listen, record, simulation } from '../simulation/record';
import { addBackHandler, pressBack } from './backPresses';
import { browserOf, systemOf } from './browser';
import { leavePage } from './exitPage';
import type { Device, DeviceInfo } from './types';

export type * from './types';

const own = pageStorage('device', 'kovan-device:');

/** A browser has no id of its own, so it gets one on the first visit. */
async function ownId(): Promise<string> {
  const kept = await own.get('id').catch(() => null);
  if (kept) return kept;
  const id = Array.from({ length: 4 }, () => Math.random().toString(16).slice(2, 10).padEnd(8, '0')).join('');
  await own.set('id', id).catch(() => {});
  return id;
}

async function info(): Promise<DeviceInfo> {
  const agent = hasPage() ? navigator.userAgent : '';
  const browser = browserOf(agent);
  const system = systemOf(agent);
  const id = await ownId();
  // The bundler puts the text of the app's manifest in the place of this name.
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

/** Escape also closes the word list of an input method; that press is not meant for the app. */
function onKey(event: KeyboardEvent) {
  if (event.key === 'Escape' && !event.isComposing && pressBack()) event.preventDefault();
}

if (hasPage()) {
  // Before the fields, which keep their keys to themselves.
  document.addEventListener('keydown', onKey, true);
  /** Somebody works in another window. This one may show all the same, for hours. */
  let isBeside = false;
  const look = () => {
    isBeside = document.visibilityState === 'visible' && !document.hasFocus();
  };
  document.addEventListener('visibilitychange', () => {
    const isSeen = document.visibilityState === 'visible';
    if (isSeen) simulation.emit('device.foreground');
    else if (!isBeside) simulation.emit('device.background');
    isBeside = false;
    // The other window may only have been moved aside. The focus comes a moment after the sight.
    if (isSeen) setTimeout(look, 500);
  });
  window.addEventListener('blur', () => {
    // A frame of the page that takes the focus is no other window.
    if (document.visibilityState !== 'visible' || document.hasFocus()) return;
    isBeside = true;
    simulation.emit('device.background');
  });
  window.addEventListener('focus', () => {
    if (isBeside) simulation.emit('device.foreground');
    isBeside = false;
  });
}

export const device: Device = {
  os: 'web',
  info: () => answered('device.info', [], info),
  clientIp: () => answered('device.clientIp', [], () => ''),
  exitApp() {
    record('device.exitApp');
    if (hasPage()) leavePage();
  },
  buildType: () => answered('device.buildType', [], () => (__DEV__ ? 'debug' : 'release')),
  onForeground: (run) => listen('device.foreground', run),
  onBackground: (run) => listen('device.background', run),
  onBack: addBackHandler,
  async hideSplash() {
    record('device.hideSplash');
  },
  setStatusBar(look) {
    record('device.setStatusBar', look);
    if (!hasPage() || !look.backgroundColor) return;
    let meta = document.querySelector<HTMLMetaElement>('meta[name=theme-color]');
    if (!meta) {
      meta = document.createElement('meta');
      meta.name = 'theme-color';
      document.head.append(meta);
    }
    meta.content = look.backgroundColor;
  },
};
