export type Unsubscribe = () => void;

/** What the servers want to know of the device; an empty text where the system doesn't tell. */
export interface DeviceInfo {
  deviceID: string;
  deviceUniqueID: string;
  deviceBrand: string;
  deviceModel: string;
  systemName: string;
  sysVersion: string;
  appVersion: string;
}

export type BarStyle = 'light-content' | 'dark-content';

export interface StatusBarLook {
  barStyle?: BarStyle;
  backgroundColor?: string;
  hidden?: boolean;
}

export interface Device {
  os: 'android' | 'ios' | 'web';
  info(): Promise<DeviceInfo>;
  /** An empty text where the system doesn't tell. */
  clientIp(): Promise<string>;
  /** Android only puts the app away, and it goes on as it was. On iOS nothing happens. */
  exitApp(): void;
  /** "release" or the name of another build. */
  buildType(): Promise<string>;
  onForeground(run: () => void): Unsubscribe;
  /** The system may end the app from now on without a further word. */
  onBackground(run: () => void): Unsubscribe;
  /** The last one asked first; a handler that answers yes has dealt with the press. */
  onBack(handle: () => boolean): Unsubscribe;
  hideSplash(): Promise<void>;
  setStatusBar(look: StatusBarLook): void;
}
