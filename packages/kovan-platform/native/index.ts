import { DeviceEventEmitter, NativeEventEmitter, NativeModules } from 'react-native';
import { unsupported } from '../error';
import type { Native } from './types';

export type { Native };

/** A module that React Native can't read is as good as none. Its fault is for whoever has written it. */
function read(name: string, take = (module: any) => module) {
  try {
    return take(NativeModules[name]);
  } catch (cause) {
    console.error(name, cause);
  }
}

/** The modules that the app's own native shell registers. */
export const native: Native = {
  has: (name) => Boolean(read(name)),
  get(name, what) {
    const found = read(name);
    if (!found) throw unsupported(`当前安装的应用不支持“${what}”，请更新应用后再试`);
    return found;
  },
  constant: (name, key) => read(name, (module) => module?.[key] ?? module?.getConstants?.()[key]),
  listen(name, event, handle) {
    const found = read(name);
    if (!found) return () => {};
    // Modules that count their listeners send nothing before they are told of one.
    const emitter =
      found.addListener && found.removeListeners ? new NativeEventEmitter(found) : DeviceEventEmitter;
    const subscription = emitter.addListener(event, handle);
    return () => subscription.remove();
  },
};
