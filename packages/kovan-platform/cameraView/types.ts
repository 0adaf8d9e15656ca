/** A camera as the SDK finds it. */
export interface ViewCamera {
  device_id: string;
  channel_no: number;
  isEntrance: boolean;
}

export interface Access {
  appKey: string;
  appSecret: string;
  /** A fresh token, or the empty text where none is to be had. */
  token: () => Promise<string>;
}

export interface ViewOptions {
  /** What the view calls the camera. */
  name: string;
  /** Talks through the camera instead of only showing its picture. */
  speaks: boolean;
  /** Shows the warnings of the door. */
  warns: boolean;
  /** Above 0 while the gate is kept open; nothing where there is no gate. */
  keepsOpen?: number;
  /** The times at which the gate stands open by itself can be set from the view. */
  setsPeriod: boolean;
}

/** Open, keep open, alarm, period: each empty, or code, disabled flag, seconds left and countdown with commas. */
export type DoorTexts = [open: string, keepOpen: string, alarm: string, period: string];

/** What the person at the view does, and what the view itself reports. */
export interface ViewEvents {
  openDoor: () => void;
  /** "1" keeps the gate open, any other value ends it. */
  keepOpenDoor: (value: string) => void;
  closeAlarm: () => void;
  /** The view wants to know the state of the door's buttons. */
  askDoor: () => void;
  rename: (name: string) => void;
  /** A fresh picture of a camera lies at that path, without a scheme. Without a device, it is the camera on show. */
  cover: (path: string, camera?: Pick<ViewCamera, 'device_id' | 'channel_no'>) => void;
  /** "0" or "1"; anything else does nothing. */
  setPeriod: (value: string) => void;
  /** "1"; anything else does nothing. */
  endPeriod: (value: string) => void;
  /** The view has closed. */
  closed: () => void;
}

/** The full-screen view of the venue's cameras, with the buttons of the door. It covers the app and its toasts. */
export interface CameraView {
  /** Readies the SDK and hands it the venue's cameras. */
  prepare(access: Access, cameras: ViewCamera[]): Promise<void>;
  open(camera: ViewCamera, options: ViewOptions, cameras: ViewCamera[]): void;
  close(): void;
  setDoor(texts: DoorTexts): void;
  /** `isDefault`: the venue has no times of its own. */
  setPeriod(start: string, end: string, isDefault: boolean): void;
  /** Fresh pictures come as `cover` events. */
  askCovers(cameras: ViewCamera[]): void;
  listen(events: ViewEvents): void;
  /** Says something above the view. What holds only until the next text is left out where one has to close it. */
  tell(text: string, isPassing?: boolean): void;
}
