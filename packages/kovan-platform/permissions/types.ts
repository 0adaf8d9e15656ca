export type PermissionKind =
  'camera' | 'microphone' | 'photo' | 'storage' | 'contact' | 'location' | 'notification';

/**
 * "undetermined": the user can be asked. "denied": the user has refused, but can be asked again. "blocked":
 * only the system settings can change it.
 */
export type PermissionState = 'granted' | 'denied' | 'blocked' | 'undetermined';

export interface Permissions {
  check(kind: PermissionKind): Promise<PermissionState>;
  request(kind: PermissionKind): Promise<PermissionState>;
  openSettings(): Promise<void>;
}
