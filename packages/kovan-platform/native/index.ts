import { DeviceEventEmitter, NativeEventEmitter, NativeModules } from 'react-native';
import { unsupported } from '../error';
import type { Native } from './types';

export type { Native };

/** The modules that the app's own native shell registers. */
export const native: Native = {
  has: (name) => Boolean(NativeModules[name]),
  get(name, what) {
    const found = NativeModules[name];
    if (!found) throw unsupported(`当前安装的应用不支持“${what}”，请更新应用后再试`);
    return found;
  },
  listen(name, event, handle) {
    const found = NativeModules[name];
    if (!found) return () => {};
    // Modules that count their listeners send nothing before they are told of one.
    const emitter =
      found.addListener && found.removeListeners ? new NativeEventEmitter(found) : DeviceEventEmitter;
    const subscription = emitter.addListener(event, handle);
    return () => subscription.remove();
  },
};
