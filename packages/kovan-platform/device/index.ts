import * as Application from 'expo-application';
import * as Device from 'expo-device';
import * as Network from 'expo-network';
import * as SplashScreen from 'expo-splash-screen';
import { AppState, BackHandler, Platform, StatusBar } from 'react-native';
import { native } from '../native';
import type { Device as DeviceAdapter } from './types';

export type * from './types';

const os = Platform.OS === 'ios' ? 'ios' : 'android';

// Keep the splash screen visible until the app calls `hideSplash`.
SplashScreen.preventAutoHideAsync().catch(() => {});

const readDeviceId = async () =>
  (os === 'android' ? Application.getAndroidId() : await Application.getIosIdForVendorAsync()) ?? '';

export const device: DeviceAdapter = {
  os,
  async info() {
    const id = await readDeviceId();
    return {
      deviceID: Device.modelId ?? Device.designName ?? '',
      deviceUniqueID: id,
      deviceBrand: Device.brand ?? '',
      deviceModel: Device.modelName ?? '',
      systemName: Device.osName ?? '',
      sysVersion: Device.osVersion ?? '',
      appVersion: Application.nativeApplicationVersion ?? '',
    };
  },
  clientIp: () => Network.getIpAddressAsync(),
  exitApp: () => BackHandler.exitApp(),
  async buildType() {
    return native.constant('upgrade', 'buildType') ?? (__DEV__ ? 'debug' : 'release');
  },
  onForeground(run) {
    // On iOS, a system dialog makes the app "inactive" for a moment. Ignore that: only a return from the
    // background should call `run`.
    let away = false;
    const subscription = AppState.addEventListener('change', (state) => {
      if (state === 'background') away = true;
      else if (state === 'active' && away) {
        away = false;
        run();
      }
    });
    return () => subscription.remove();
  },
  onBackground(run) {
    const subscription = AppState.addEventListener('change', (state) => state === 'background' && run());
    return () => subscription.remove();
  },
  onBack(handle) {
    const subscription = BackHandler.addEventListener('hardwareBackPress', handle);
    return () => subscription.remove();
  },
  hideSplash: () => SplashScreen.hideAsync(),
  setStatusBar({ barStyle, backgroundColor, hidden }) {
    if (barStyle) StatusBar.setBarStyle(barStyle);
    if (backgroundColor && os === 'android') StatusBar.setBackgroundColor(backgroundColor);
    if (hidden !== undefined) StatusBar.setHidden(hidden);
  },
};
