import { DeviceEventEmitter } from 'react-native';
import { device } from '../device';

/** Registers a handler for the back key. The latest handler is called first. */
export const onBackKey = device.onBack;

/** Calls `run` on every press of the back key, even if a handler consumes it. */
export function watchBackKey(run: () => void) {
  const subscription = DeviceEventEmitter.addListener('hardwareBackPress', run);
  return () => subscription.remove();
}
