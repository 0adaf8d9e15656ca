/** A camera, as the SDK identifies it. */
export interface ViewCamera {
  device_id: string;
  channel_no: number;
  isEntrance: boolean;
}

export interface Access {
  appKey: string;
  appSecret: string;
  /** Resolves to a fresh token, or to '' if there is none. */
  token: () => Promise<string>;
}

export interface ViewOptions {
  /** The camera name to show in the view. */
  name: string;
  /** Lets the manager talk through the camera instead of only watching. */
  speaks: boolean;
  /** Shows the door's warnings. */
  warns: boolean;
  /** Above 0 if the door is being kept open, 0 if it isn't, and `undefined` if there is no door. */
  keepsOpen?: number;
  /** Lets the manager set the hours during which the door stays open by itself. */
  setsPeriod: boolean;
}

/**
 * State of the door's four buttons. Each string is empty if there is no such button. Otherwise it contains,
 * separated by commas: the button's code, a disabled flag, the seconds left and, for some buttons, the
 * countdown to show.
 */
export type DoorTexts = [open: string, keepOpen: string, alarm: string, period: string];

/** Callbacks for what the manager does in the view, and for what the view itself reports. */
export interface ViewEvents {
  openDoor: () => void;
  /** "1" keeps the door open; any other value lets it close again. */
  keepOpenDoor: (value: string) => void;
  closeAlarm: () => void;
  /** The view needs the current state of the door's buttons. */
  askDoor: () => void;
  rename: (name: string) => void;
  /**
   * A new snapshot from a camera was saved at `path` (without `file://`). Without `camera`, it is from the
   * camera being shown.
   */
  cover: (path: string, camera?: Pick<ViewCamera, 'device_id' | 'channel_no'>) => void;
  /**
   * The manager wants to change the hours during which the door stays open. The app treats "0" and "1" alike,
   * and ignores other values. It opens a page for this, so the view has to close: on Android the app closes
   * it, on iOS the view does so by itself.
   */
  setPeriod: (value: string) => void;
  /** The manager deletes the hours during which the door stays open. Values other than "1" are ignored. */
  endPeriod: (value: string) => void;
  closed: () => void;
}

/**
 * The full-screen view of the venue's cameras, with buttons for the door. It covers the app and its toasts.
 */
export interface CameraView {
  /** Initialises the SDK and passes it the venue's cameras. */
  prepare(access: Access, cameras: ViewCamera[]): Promise<void>;
  open(camera: ViewCamera, options: ViewOptions, cameras: ViewCamera[]): void;
  close(): void;
  setDoor(texts: DoorTexts): void;
  /**
   * Shows the hours during which the door stays open by itself. `isDefault` means that the venue hasn't set
   * any.
   */
  setPeriod(start: string, end: string, isDefault: boolean): void;
  /** Requests new snapshots from the cameras. They arrive as `cover` events. */
  askCovers(cameras: ViewCamera[]): void;
  listen(events: ViewEvents): void;
  /**
   * Shows a message above the view. Temporary messages (`isTemporary`) are skipped on iOS, where the user
   * would have to close them.
   */
  tell(text: string, isTemporary?: boolean): void;
}
