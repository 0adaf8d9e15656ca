/** A camera as the servers list it, and what its picture is kept under. */
export interface CameraInfo {
  id: number;
  name: string;
  /** What the manager calls it. */
  remark?: string;
  /** "full_view", "entrance" or another place. */
  position: string;
  /** Names the device between its brackets. */
  equipment_main_code?: string;
  channel_no: number;
  thumbnail?: string;
  /** "speaker" marks the one through which the hall is spoken to. */
  note?: string;
}

export interface Camera extends CameraInfo {
  device_id: string;
  /** A fresh picture on the device, with the time at which it came: the next one has the same path. */
  local_path: string;
}

export interface GateButton {
  code: 'open' | 'keep_open' | 'alarm' | 'keep_open_period';
  disable: number | boolean;
  /** Seconds until it can be used again, 0 when nothing runs. */
  due_date: number;
}

export interface GateButtonStatus {
  /** When to ask again, in seconds of the epoch. */
  refresh_date?: number;
  buttons?: GateButton[];
}

/** When the gate stands open by itself. */
export interface DoorOpenSetting {
  /** "HH:mm" */
  start_hour?: string;
  end_hour?: string;
  /** 1 while the venue has no period of its own. */
  is_default?: number;
  /** Weekdays from "0", the Sunday, joined by commas. */
  period?: string;
}

export interface EquipmentRecord {
  id: number;
  stadium_id: number;
  type: number;
  /** Above 0 is on; of a gate, 0 is open and 1 closed. */
  status: number;
}

/** A device of its own, such as what opens a court. */
export interface EquipmentMain extends EquipmentRecord {
  stadium_ground_id: number;
}

/** What hangs on a device: the gate, or a light. */
export interface EquipmentSub extends EquipmentRecord {
  ground_id?: number;
  name: string;
  /** The manager's remark. */
  description?: string;
  /** Of a gate: above 0 while it is kept open. */
  status_keep?: number;
  /** Above 0 while an order runs on its court. */
  bill_id?: number;
}

export interface EquipmentRow {
  equipment_sub: EquipmentSub;
  /** 1: this court light also lights the hall. */
  assist_status?: number;
}

/** The weekdays and times of a light's timer. */
export interface TimerTimes {
  /** One bit a weekday, from 1 for the Sunday to 64 for the Saturday. */
  week_days?: number;
  open_time_clock: number;
  open_time_min: number;
  close_time_clock: number;
  close_time_min: number;
}

export interface TimerRecord extends TimerTimes {
  id: number;
  /** 1 while it acts. */
  status: number;
  /** 1 switches a court light on and off; 2 keeps a street light off. */
  time_type: number;
}

/** Somebody, or a timer, has done something with the equipment. */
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
