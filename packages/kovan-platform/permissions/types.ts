export type PermissionKind =
  'camera' | 'microphone' | 'photo' | 'storage' | 'contact' | 'location' | 'notification';

/** "denied": refused this time, may be asked again. "blocked": only the system settings help. */
export type PermissionState = 'granted' | 'denied' | 'blocked' | 'undetermined';

export interface Permissions {
  check(kind: PermissionKind): Promise<PermissionState>;
  request(kind: PermissionKind): Promise<PermissionState>;
  openSettings(): Promise<void>;
}
