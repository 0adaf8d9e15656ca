import { Platform } from 'react-native';
import {
  checkMultiple,
  checkNotifications,
  openSettings,
  PERMISSIONS,
  type Permission,
  type PermissionStatus,
  request,
  requestMultiple,
  requestNotifications,
} from 'react-native-permissions';
import type { PermissionKind, PermissionState, Permissions } from './types';

export type * from './types';

const { ANDROID, IOS } = PERMISSIONS;

/** From here on Android lets every app put files into the album. */
const FREE_STORAGE = 30;

/**
 * Nothing to ask for "photo": the system's own picker hands over only what the user chose. Saving to the
 * album is "storage".
 */
const asked: Record<Exclude<PermissionKind, 'notification'>, Permission[] | undefined> = Platform.OS === 'ios'
  ? {
      camera: [IOS.CAMERA],
      microphone: [IOS.MICROPHONE],
      photo: undefined,
      storage: [IOS.PHOTO_LIBRARY_ADD_ONLY],
      contact: [IOS.CONTACTS],
      location: [IOS.LOCATION_WHEN_IN_USE],
    }
  : {
      camera: [ANDROID.CAMERA],
      microphone: [ANDROID.RECORD_AUDIO],
      photo: undefined,
      storage: Number(Platform.Version) < FREE_STORAGE ? [ANDROID.WRITE_EXTERNAL_STORAGE] : undefined,
      contact: [ANDROID.READ_CONTACTS],
      // Android ignores whoever asks for the exact position alone, and lets the user grant only the rough one.
      location: [ANDROID.ACCESS_FINE_LOCATION, ANDROID.ACCESS_COARSE_LOCATION],
    };

/** Android shows it to somebody who has refused before. */
const storageReason = {
  title: '应用请求您的存储权限',
  message: '应用请求您的存储权限，以便保存照片到您的相册中',
  buttonPositive: '确定',
};

/** One of several is enough. */
function stateOf(statuses: PermissionStatus[], open: PermissionState): PermissionState {
  if (statuses.some((status) => status === 'granted' || status === 'limited')) return 'granted';
  return statuses.includes('denied') ? open : 'blocked';
}

export const permissions: Permissions = {
  async check(kind) {
    if (kind === 'notification') return stateOf([(await checkNotifications()).status], 'undetermined');
    const names = asked[kind];
    return names ? stateOf(Object.values(await checkMultiple(names)), 'undetermined') : 'granted';
  },
  async request(kind) {
    if (kind === 'notification') {
      return stateOf([(await requestNotifications(['alert', 'sound', 'badge'])).status], 'denied');
    }
    const names = asked[kind];
    if (!names) return 'granted';
    if (kind === 'storage') return stateOf([await request(names[0]!, storageReason)], 'denied');
    return stateOf(Object.values(await requestMultiple(names)), 'denied');
  },
  openSettings: () => openSettings(),
};
