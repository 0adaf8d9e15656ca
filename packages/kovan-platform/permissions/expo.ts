import * as Audio from 'expo-audio';
import { Camera } from 'expo-camera';
import * as Contacts from 'expo-contacts';
import * as Album from 'expo-media-library';
import { Linking } from 'react-native';
import type { PermissionKind, PermissionState, Permissions } from './types';

interface Reply {
  granted: boolean;
  canAskAgain: boolean;
  status: string;
}

const free: Reply = { granted: true, canAskAgain: true, status: 'granted' };

const asked: Partial<Record<PermissionKind, { get(): Promise<Reply>; request(): Promise<Reply> }>> = {
  camera: { get: Camera.getCameraPermissionsAsync, request: Camera.requestCameraPermissionsAsync },
  microphone: { get: Audio.getRecordingPermissionsAsync, request: Audio.requestRecordingPermissionsAsync },
  contact: { get: Contacts.getPermissionsAsync, request: Contacts.requestPermissionsAsync },
  storage: {
    get: () => Album.getPermissionsAsync(true),
    request: () => Album.requestPermissionsAsync(true),
  },
};

const stateOf = ({ granted, canAskAgain, status }: Reply): PermissionState => {
  if (granted) return 'granted';
  if (!canAskAgain) return 'blocked';
  return status === 'denied' ? 'denied' : 'undetermined';
};

/** For an app that was built without the module which asks for all of them in one way. The rest is simulated. */
export const permissions: Permissions = {
  check: async (kind) => stateOf((await asked[kind]?.get()) ?? free),
  request: async (kind) => stateOf((await asked[kind]?.request()) ?? free),
  openSettings: () => Linking.openSettings(),
};
