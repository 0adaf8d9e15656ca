import { DeviceEventEmitter } from 'react-native';
import { device } from '../device';

/** Whoever listens last is asked first. */
export const onBackKey = device.onBack;

/** Hears of every press, whoever deals with it. */
export function hearBackKey(run: () => void) {
  const subscription = DeviceEventEmitter.addListener('hardwareBackPress', run);
  return () => subscription.remove();
}
