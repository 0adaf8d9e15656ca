export type PermissionKind =
  'camera' | 'microphone' | 'photo' | 'storage' | 'contact' | 'location' | 'notification';

/** "denied": the user can be asked again. "blocked": only the system settings can change it. */
export type PermissionState = 'granted' | 'denied' | 'blocked' | 'undetermined';

export interface Permissions {
  check(kind: PermissionKind): Promise<PermissionState>;
  request(kind: PermissionKind): Promise<PermissionState>;
  openSettings(): Promise<void>;
}
