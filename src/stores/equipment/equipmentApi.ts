import { get, post } from 'kovan-util/service';
import { ofVenue } from '../ofVenue';
import type {
  CameraInfo,
  DoorOpenSetting,
  EquipmentMain,
  EquipmentOptRecord,
  EquipmentRow,
  GateButtonStatus,
  TimerRecord,
} from './types';

const tried = { retryTime: 3 };

const timerFields = {
  stadium_id: 0,
  equipment_sub_id: 0,
  week_days: [] as number[],
  open_time_clock: 0,
  open_time_min: 0,
  close_time_clock: 0,
  close_time_min: 0,
};

export const equipmentApi = {
  getAccessToken: get('access-token-record/get-access-token', (appKey = '') => ({ appKey })).gives<{
    access_token?: string;
  } | null>(),

  // Cameras
  getSupervisorCameras: get('equipment-camera/list-for-manager', (stadium_id?: number) => ({
    ...ofVenue(stadium_id),
    ...tried,
  })).gives<CameraInfo[] | null>(),
  postSupervisorCameraUpdateName: post('equipment-camera/update-name', { id: 0, name: '', stadium_id: 0 }),
  postSupervisorCameraUpdateDesc: post(
    'equipment-camera/update-desc',
    ({ id, desc, stadium_id = 0 }: { id: number; desc: string; stadium_id?: number }) => ({
      id,
      desc,
      remark: desc,
      stadium_id,
    }),
  ),

  // Lists
  getStadiumMainEquipmentList: get('stadium-equipment-main/list', (stadium_id?: number) => ({
    ...ofVenue(stadium_id),
    ...tried,
  })).gives<EquipmentMain[] | null>(),
  getStadiumSubEquipmentList: get('stadium-equipment-sub/list', (stadium_id?: number, type = 0) => ({
    ...ofVenue(stadium_id),
    type,
    ...tried,
  })).gives<EquipmentRow[] | null>(),
  getEquipmentCtrolRecordList: get(
    'equipment-opt-record/list',
    ({ stadium_id = 0, page = 1, pageSize = 12, type = 0, search_value = '' }) => ({
      stadium_id,
      page,
      page_size: pageSize,
      type,
      search_value,
      ...tried,
    }),
  ).gives<{ data?: EquipmentOptRecord[] } | EquipmentOptRecord[] | null>(),

  // Courts and lights
  /** Takes what its neighbour takes; the kind is always the same. */
  postStadiumGroundUpDownControl: post(
    'local/up-down-ctl',
    (stadium_id?: number, ground_id = 0, _kind?: unknown, ctrl_type = 1) => ({
      ...ofVenue(stadium_id),
      ground_id,
      ctrl_type,
      ...tried,
    }),
  ),
  /** What hangs on the devices of one court, by its kind. */
  postStadiumGroundLightControl: post(
    'local/sub-ctl',
    (stadium_id?: number, ground_id = 0, sub_type = 0, ctrl_type = 1) => ({
      ...ofVenue(stadium_id),
      ground_id,
      sub_type,
      ctrl_type,
    }),
  ),
  getCanControlGrounds: get('stadium-setting/can-ctrl-open-close-ground', (stadium_id = 0) => ({
    ...tried,
    stadium_id,
  })).gives<unknown>(),
  postSubEquipmentControl: post('local/sub-ctl-by-id', (sub_id = 0, on = true) => ({
    sub_id,
    ctrl_type: Number(on),
  })),
  getSubEquipmentOperationCheck: get('stadium-equipment-sub/ground-op-check', {
    stadium_id: 0,
    sub_id: 0,
    op: 0,
  }),
  postUpdateSubEquipmentDesc: post('stadium-equipment-sub/update-desc', (id: number, desc = '') => ({
    id,
    desc,
  })),

  // The gate
  postStadiumGateOpen: post('local/gate-open', ofVenue),
  postStadiumGateClose: post('local/gate-close', ofVenue),
  postStadiumGateKeepOpen: post('local/gate-keep-open', ofVenue),
  postCloseAlarm: post('local/close-alarm', ofVenue),
  getStadiumGateStatus: get('local/get-gate-status', (stadium_id?: number) => ({
    ...ofVenue(stadium_id),
    ...tried,
  })).gives<GateButtonStatus | null>(),
  getStadiumSettingGateCanControl: get('stadium-setting/can-gate-ctrl', (stadium_id = 0) => ({
    stadium_id,
    ...tried,
  })).gives<number | string | null>(),
  getDoorOpenSetting: get('local/gate-keep-open-period', { stadium_id: 0 }).gives<DoorOpenSetting | null>(),
  postSaveDoorOpenSetting: post('local/gate-keep-open-period', {
    stadium_id: 0,
    start_hour: '',
    end_hour: '',
    period: '',
  }),
  postOpenDoorOpenSetting: post('local/open-gate-keep-open-period', { stadium_id: 0 }),
  postCloseDoorOpenSetting: post('local/close-gate-keep-open-period', { stadium_id: 0 }),
  postDeleteDoorOpenSetting: post('local/delete-gate-keep-open-period', { stadium_id: 0 }),

  // Timers of the lights
  getStadiumLightCtrolList: get('equipment-sub-time-ctrl/list', (sub_id = 0) => ({
    sub_id,
    ...tried,
  })).gives<TimerRecord[] | null>(),
  postStadiumLightCtrol: post('stadium-equipment-sub/update-time-ctrl', {
    stadium_id: 0,
    sub_id: 0,
    opt_type: 0,
    esub_time_ctls: '',
  }),
  postStadiumLightCtrolAdd: post('equipment-sub-time-ctrl/add', { ...timerFields, status: 0, time_type: 1 }),
  postStadiumLightCtrolUpdate: post('equipment-sub-time-ctrl/update', { id: 0, ...timerFields }),
  postStadiumLightCtrolUpdateStatus: post('equipment-sub-time-ctrl/update-status', {
    id: 0,
    stadium_id: 0,
    status: 0,
  }),
  postStadiumLightCtrolDelete: post('equipment-sub-time-ctrl/del', (id: number) => ({ id })),
};
