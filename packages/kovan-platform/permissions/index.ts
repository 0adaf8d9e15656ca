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

/** First Android API level on which apps need no permission to save to the album. */
const FREE_STORAGE = 30;

/**
 * The system permissions for each `PermissionKind`. "photo" needs none, because the system's own picker
 * returns only what the user chose. "storage" is for saving to the album.
 */
const systemPermissions: Record<
  Exclude<PermissionKind, 'notification'>,
  Permission[] | undefined
> = Platform.OS === 'ios'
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
      // Request both: Android ignores a request for the precise location alone, and lets the user grant only
      // the approximate one.
      location: [ANDROID.ACCESS_FINE_LOCATION, ANDROID.ACCESS_COARSE_LOCATION],
    };

/** Explanation that Android shows if the user has denied the permission before. */
const storageRationale = {
  title: '应用请求您的存储权限',
  message: '应用请求您的存储权限，以便保存照片到您的相册中',
  buttonPositive: '确定',
};

/**
 * Combines the states of several system permissions: "granted" if at least one is granted, `open` if the user
 * can still be asked for one, and "blocked" otherwise.
 */
function stateOf(statuses: PermissionStatus[], open: PermissionState): PermissionState {
  if (statuses.some((status) => status === 'granted' || status === 'limited')) return 'granted';
  return statuses.includes('denied') ? open : 'blocked';
}

export const permissions: Permissions = {
  async check(kind) {
    if (kind === 'notification') return stateOf([(await checkNotifications()).status], 'undetermined');
    const names = systemPermissions[kind];
    return names ? stateOf(Object.values(await checkMultiple(names)), 'undetermined') : 'granted';
  },
  async request(kind) {
    if (kind === 'notification') {
      return stateOf([(await requestNotifications(['alert', 'sound', 'badge'])).status], 'denied');
    }
    const names = systemPermissions[kind];
    if (!names) return 'granted';
    if (kind === 'storage') return stateOf([await request(names[0]!, storageRationale)], 'denied');
    return stateOf(Object.values(await requestMultiple(names)), 'denied');
  },
  openSettings: () => openSettings(),
};
