import { get, post } from 'kovan-util/service';
import { venueParams } from '../venueParams';
import type {
  CameraInfo,
  DoorOpenSetting,
  EquipmentMain,
  EquipmentOptRecord,
  EquipmentRow,
  GateButtonStatus,
  TimerRecord,
} from './types';

const retryParams = { retryTime: 3 };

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
  getAccessToken: get('access-token-record/get-access-token', (appKey = '') => ({ appKey })).returns<{
    access_token?: string;
  } | null>(),

  // Cameras
  getSupervisorCameras: get('equipment-camera/list-for-manager', (stadium_id?: number) => ({
    ...venueParams(stadium_id),
    ...retryParams,
  })).returns<CameraInfo[] | null>(),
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

  // Lists of the equipment and of the log entries about it
  getStadiumMainEquipmentList: get('stadium-equipment-main/list', (stadium_id?: number) => ({
    ...venueParams(stadium_id),
    ...retryParams,
  })).returns<EquipmentMain[] | null>(),
  getStadiumSubEquipmentList: get('stadium-equipment-sub/list', (stadium_id?: number, type = 0) => ({
    ...venueParams(stadium_id),
    type,
    ...retryParams,
  })).returns<EquipmentRow[] | null>(),
  getEquipmentCtrolRecordList: get(
    'equipment-opt-record/list',
    ({ stadium_id = 0, page = 1, pageSize = 12, type = 0, search_value = '' }) => ({
      stadium_id,
      page,
      page_size: pageSize,
      type,
      search_value,
      ...retryParams,
    }),
  ).returns<{ data?: EquipmentOptRecord[] } | EquipmentOptRecord[] | null>(),

  // Courts and lights
  /**
   * Opens or closes a court. `_kind` is ignored: it only keeps the signature the same as that of
   * `postStadiumGroundLightControl`.
   */
  postStadiumGroundUpDownControl: post(
    'local/up-down-ctl',
    (stadium_id?: number, ground_id = 0, _kind?: unknown, ctrl_type = 1) => ({
      ...venueParams(stadium_id),
      ground_id,
      ctrl_type,
      ...retryParams,
    }),
  ),
  /** Switches a court's equipment of one type, such as its light, on or off. */
  postStadiumGroundLightControl: post(
    'local/sub-ctl',
    (stadium_id?: number, ground_id = 0, sub_type = 0, ctrl_type = 1) => ({
      ...venueParams(stadium_id),
      ground_id,
      sub_type,
      ctrl_type,
    }),
  ),
  getCanControlGrounds: get('stadium-setting/can-ctrl-open-close-ground', (stadium_id = 0) => ({
    ...retryParams,
    stadium_id,
  })).returns<unknown>(),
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

  // The door
  postStadiumGateOpen: post('local/gate-open', venueParams),
  postStadiumGateClose: post('local/gate-close', venueParams),
  postStadiumGateKeepOpen: post('local/gate-keep-open', venueParams),
  postCloseAlarm: post('local/close-alarm', venueParams),
  getStadiumGateStatus: get('local/get-gate-status', (stadium_id?: number) => ({
    ...venueParams(stadium_id),
    ...retryParams,
  })).returns<GateButtonStatus | null>(),
  getStadiumSettingGateCanControl: get('stadium-setting/can-gate-ctrl', (stadium_id = 0) => ({
    stadium_id,
    ...retryParams,
  })).returns<number | string | null>(),
  getDoorOpenSetting: get('local/gate-keep-open-period', { stadium_id: 0 }).returns<DoorOpenSetting | null>(),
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
    ...retryParams,
  })).returns<TimerRecord[] | null>(),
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
