/** A camera as the servers list it. `thumbnail` is the storage path of its preview image. */
export interface CameraInfo {
  id: number;
  name: string;
  /** The manager's name for the camera. */
  remark?: string;
  /** What the camera shows, such as "full_view" or "entrance". */
  position: string;
  /** Contains the device's id in brackets. */
  equipment_main_code?: string;
  channel_no: number;
  thumbnail?: string;
  /** "speaker" marks the camera that is used for announcements in the hall. */
  note?: string;
}

export interface Camera extends CameraInfo {
  device_id: string;
  /**
   * Path of the camera's latest snapshot on this device, with a timestamp appended. Every new snapshot of the
   * camera has the same path, so the old one would otherwise stay on the screen.
   */
  local_path: string;
}

export interface GateButton {
  code: 'open' | 'keep_open' | 'alarm' | 'keep_open_period';
  disable: number | boolean;
  /** Seconds left on the button's countdown; 0 if none is running. */
  due_date: number;
}

export interface GateButtonStatus {
  /** When to poll again, in Unix seconds. */
  refresh_date?: number;
  buttons?: GateButton[];
}

/** The period in which the door stays open automatically. */
export interface DoorOpenSetting {
  /** "HH:mm" */
  start_hour?: string;
  end_hour?: string;
  /** 1 while the default period applies, because the venue hasn't set one. */
  is_default?: number;
  /** Weekdays from "0" for Sunday, separated by commas. */
  period?: string;
}

export interface EquipmentRecord {
  id: number;
  stadium_id: number;
  type: number;
  /** Above 0 if the equipment is on. For a door, 0 is open and 1 is closed. */
  status: number;
}

/** A device in its own right, such as the one that opens a court. */
export interface EquipmentMain extends EquipmentRecord {
  stadium_ground_id: number;
}

/** Equipment that is connected to a device: the door or a light. */
export interface EquipmentSub extends EquipmentRecord {
  ground_id?: number;
  name: string;
  /** The manager's remark. */
  description?: string;
  /** For a door: above 0 while it is kept open. */
  status_keep?: number;
  /** Above 0 while an order for the light's court is in progress. */
  bill_id?: number;
}

export interface EquipmentRow {
  equipment_sub: EquipmentSub;
  /** 1 if this court light also lights the hall. */
  assist_status?: number;
}

/** The weekdays and times of a light's timer. */
export interface TimerTimes {
  /** One bit for each weekday, from 1 for Sunday to 64 for Saturday. */
  week_days?: number;
  open_time_clock: number;
  open_time_min: number;
  close_time_clock: number;
  close_time_min: number;
}

export interface TimerRecord extends TimerTimes {
  id: number;
  /** 1 while the timer is active. */
  status: number;
  /** 1 switches a court light on and off; 2 keeps a street light off. */
  time_type: number;
}

/** A log entry about what a person or a timer has done with the equipment. */
export interface EquipmentOptRecord {
  id?: number;
  username: string;
  avatar?: string;
  user_mobile: string;
  /** Above 0 for the venue's main account. */
  is_main?: number;
  created_time: string;
  ground_id?: number;
  event_type: number;
  e_type: number;
  opt_type: number;
  opt_reason?: string;
  opt_desc?: string;
  /** Details as JSON. */
  extra?: string | object | null;
}
