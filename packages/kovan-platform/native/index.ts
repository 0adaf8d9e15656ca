import { DeviceEventEmitter, NativeEventEmitter, NativeModules } from 'react-native';
import { unsupported } from '../error';
import type { Native } from './types';

export type { Native };

/**
 * Returns a native module, or what `take` reads from it. If React Native can't load the module, logs the
 * error and returns `undefined`.
 */
function read(name: string, take = (module: any) => module) {
  try {
    return take(NativeModules[name]);
  } catch (cause) {
    console.error(name, cause);
  }
}

/** Access to the modules that the native app registers. */
export const native: Native = {
  has: (name) => Boolean(read(name)),
  get(name, feature) {
    const found = read(name);
    if (!found) throw unsupported(`当前安装的应用不支持“${feature}”，请更新应用后再试`);
    return found;
  },
  constant: (name, key) => read(name, (module) => module?.[key] ?? module?.getConstants?.()[key]),
  listen(name, event, handle) {
    const found = read(name);
    if (!found) return () => {};
    // A module with `addListener` sends no events until it knows that it has a listener. `NativeEventEmitter`
    // notifies it; `DeviceEventEmitter` doesn't.
    const emitter =
      found.addListener && found.removeListeners ? new NativeEventEmitter(found) : DeviceEventEmitter;
    const subscription = emitter.addListener(event, handle);
    return () => subscription.remove();
  },
};
