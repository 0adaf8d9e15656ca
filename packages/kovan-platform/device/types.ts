export type Unsubscribe = () => void;

/** Device details for the servers. A field is '' if the system doesn't provide it. */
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

export interface StatusBarOptions {
  barStyle?: BarStyle;
  backgroundColor?: string;
  hidden?: boolean;
}

export interface Device {
  os: 'android' | 'ios' | 'web';
  info(): Promise<DeviceInfo>;
  /**
   * Resolves to the device's IP address. This is "0.0.0.0" on a phone without Wi-Fi, and always '' in a
   * browser.
   */
  clientIp(): Promise<string>;
  /** On Android the app only moves to the background and keeps its state. On iOS nothing happens. */
  exitApp(): void;
  /** Resolves to the build type, such as "debug" or "release". */
  buildType(): Promise<string>;
  onForeground(run: () => void): Unsubscribe;
  /** Calls `run` when the app moves to the background, where the system may end it without further notice. */
  onBackground(run: () => void): Unsubscribe;
  /**
   * Registers a handler for the back key. The latest handler is called first; returning true stops the
   * earlier ones.
   */
  onBack(handle: () => boolean): Unsubscribe;
  hideSplash(): Promise<void>;
  setStatusBar(look: StatusBarOptions): void;
}
