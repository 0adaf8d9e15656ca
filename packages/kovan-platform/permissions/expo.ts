import * as Audio from 'expo-audio';
import { Camera } from 'expo-camera';
import * as Contacts from 'expo-contacts';
import * as Album from 'expo-media-library';
import { Linking } from 'react-native';
import type { PermissionKind, PermissionState, Permissions } from './types';

interface PermissionResponse {
  granted: boolean;
  canAskAgain: boolean;
  status: string;
}

const alwaysGranted: PermissionResponse = { granted: true, canAskAgain: true, status: 'granted' };

const systemPermissions: Partial<
  Record<PermissionKind, { get(): Promise<PermissionResponse>; request(): Promise<PermissionResponse> }>
> = {
  camera: { get: Camera.getCameraPermissionsAsync, request: Camera.requestCameraPermissionsAsync },
  microphone: { get: Audio.getRecordingPermissionsAsync, request: Audio.requestRecordingPermissionsAsync },
  contact: { get: Contacts.getPermissionsAsync, request: Contacts.requestPermissionsAsync },
  storage: {
    get: () => Album.getPermissionsAsync(true),
    request: () => Album.requestPermissionsAsync(true),
  },
};

const stateOf = ({ granted, canAskAgain, status }: PermissionResponse): PermissionState => {
  if (granted) return 'granted';
  if (!canAskAgain) return 'blocked';
  return status === 'denied' ? 'denied' : 'undetermined';
};

/**
 * Permissions for an app built without `react-native-permissions`. Any permission that isn't in
 * `systemPermissions` is reported as granted: "photo" needs none, and the features that need "location" or
 * "notification" are simulated.
 */
export const permissions: Permissions = {
  check: async (kind) => stateOf((await systemPermissions[kind]?.get()) ?? alwaysGranted),
  request: async (kind) => stateOf((await systemPermissions[kind]?.request()) ?? alwaysGranted),
  openSettings: () => Linking.openSettings(),
};
