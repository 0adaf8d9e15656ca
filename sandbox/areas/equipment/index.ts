import { now } from 'kovan-util/clock';
import type { EquipmentMain } from '../../../src/stores/equipment/types';
import { equipmentOf, equipmentTypes } from '../../data/equipment';
import { type Call, type Routes, refuse, requireFields } from '../../types';
import { playingOn } from '../orders/matching';
import { venueOf, venueWithPermission } from '../venue';
import { logOperation } from './log';

const ofVenue = <Row extends { stadium_id: number }>(call: Call, rows: Row[]) => {
  const { id } = venueOf(call);
  return rows.filter(({ stadium_id }) => stadium_id === id);
};

const subsOf = (call: Call) => ofVenue(call, equipmentOf(call.world).subs);

const gateOf = (call: Call) => {
  const gate = subsOf(call).find(({ type }) => type === equipmentTypes.gate) ?? refuse('场馆没有智能门');
  const { closesAt } = equipmentOf(call.world);
  if (!gate.status && closesAt <= now().valueOf()) Object.assign(gate, { status: 1, status_keep: 0 });
  return gate;
};

export function lightOf(call: Call, id: unknown) {
  const light = equipmentOf(call.world).subs.find((one) => one.id === Number(id)) ?? refuse('设备不存在');
  venueOf({ ...call, params: { stadium_id: light.stadium_id } });
  return light;
}

/**
 * Switches the device that opens a court, and logs that. Used for a single court and for the courts of an
 * order.
 */
export function switchCourt(call: Call, court: EquipmentMain, status: number) {
  court.status = status;
  const [ground_id, extra] = [court.stadium_ground_id, { name: '开闭场设备' }];
  logOperation(call, { type: equipmentTypes.court, opt_type: status, ground_id, e_type: 1, extra });
}

function cameraOf(call: Call) {
  requireFields(call.params, 'id');
  venueOf(call);
  const { cameras } = equipmentOf(call.world);
  return cameras.find(({ id }) => id === Number(call.params.id)) ?? refuse('摄像头不存在');
}

const checkDoorPermission = (call: Call) => void venueWithPermission(call, 'stadium-ai-door');

function commandGate(opt_desc: string, opt_type: number, change: (call: Call) => object) {
  return (call: Call) => {
    venueWithPermission(call, 'stadium-ai-door');
    Object.assign(gateOf(call), change(call));
    logOperation(call, { type: equipmentTypes.gate, opt_type, opt_desc });
  };
}

/** Returns the door's buttons for the camera view. */
function buttonsOf(call: Call) {
  const gate = gateOf(call);
  const { alarm, closesAt } = equipmentOf(call.world);
  const secondsLeft = gate.status ? 0 : Math.max(0, Math.ceil((closesAt - now().valueOf()) / 1000));
  const isKeptOpen = Number(Number(gate.status_keep) > 0);
  return [
    { code: 'open', disable: isKeptOpen, due_date: 0 },
    { code: 'keep_open', disable: 0, due_date: isKeptOpen ? secondsLeft : 0 },
    ...(alarm ? [{ code: 'alarm', disable: 0, due_date: 0 }] : []),
    { code: 'keep_open_period', disable: 0, due_date: 0 },
  ];
}

const closeGateIn = (call: Call, seconds: number) => {
  equipmentOf(call.world).closesAt = now().valueOf() + seconds * 1000;
};

export const equipment: Routes = {
  'GET access-token-record/get-access-token': () => ({ access_token: 'sandbox-camera-token' }),
  'GET equipment-camera/list-for-manager': (call) =>
    venueOf(call).id === 101 ? equipmentOf(call.world).cameras : [],
  'POST equipment-camera/update-name': (call) => {
    requireFields(call.params, 'name');
    cameraOf(call).name = call.params.name;
  },
  'POST equipment-camera/update-desc': (call) => {
    requireFields(call.params, 'desc');
    cameraOf(call).remark = call.params.desc;
  },

  'GET stadium-equipment-main/list': (call) => ofVenue(call, equipmentOf(call.world).mains),
  'GET stadium-equipment-sub/list': (call) => {
    if (Number(call.params.type) === equipmentTypes.gate && subsOf(call).length) gateOf(call);
    return subsOf(call)
      .filter(({ type }) => type === Number(call.params.type))
      .map(({ assist_status, isOffline, ...light }) => ({
        equipment_sub: { ...light, bill_id: playingOn(call.world, light.ground_id)?.id ?? 0 },
        assist_status,
      }));
  },
  'POST stadium-equipment-sub/update-time-ctrl': (call) => void lightOf(call, call.params.sub_id),
  'POST stadium-equipment-sub/update-desc': (call) => {
    requireFields(call.params, 'id');
    lightOf(call, call.params.id).description = call.params.desc ?? '';
  },

  'GET stadium-setting/can-ctrl-open-close-ground': (call) => Number(venueOf(call).id === 101),
  'GET stadium-setting/can-gate-ctrl': (call) => Number(venueOf(call).id === 101),
  'POST local/up-down-ctl': (call) => {
    requireFields(call.params, 'ground_id', 'ctrl_type');
    const { ground_id, ctrl_type } = call.params;
    const device = ofVenue(call, equipmentOf(call.world).mains).find(
      ({ stadium_ground_id }) => stadium_ground_id === Number(ground_id),
    );
    switchCourt(call, device ?? refuse('该片场没有开闭场设备'), Number(ctrl_type));
  },
  'POST local/sub-ctl': (call) => {
    requireFields(call.params, 'ground_id', 'sub_type', 'ctrl_type');
    const { ground_id, sub_type, ctrl_type } = call.params;
    const found = subsOf(call).find(
      (one) => one.ground_id === Number(ground_id) && one.type === Number(sub_type),
    );
    (found ?? refuse('该片场没有此设备')).status = Number(ctrl_type);
  },
  'POST local/sub-ctl-by-id': (call) => {
    requireFields(call.params, 'sub_id', 'ctrl_type');
    const light = lightOf(call, call.params.sub_id);
    const { type, name, stadium_id } = light;
    if (light.isOffline) refuse(`${name}已离线，请检查电源`);
    light.status = Number(call.params.ctrl_type);
    logOperation({ ...call, params: { stadium_id } }, { type, opt_type: light.status, extra: { name } });
  },

  'POST local/gate-open': commandGate('开门', 1, (call) => {
    if (gateOf(call).status_keep) refuse('当前处于常开，无需开门');
    closeGateIn(call, 5);
    return { status: 0 };
  }),
  'POST local/gate-keep-open': commandGate('门禁常开', 1, (call) => {
    closeGateIn(call, 600);
    return { status: 0, status_keep: 1 };
  }),
  'POST local/gate-close': commandGate('关门', 0, () => ({ status: 1, status_keep: 0 })),
  'POST local/close-alarm': (call) => {
    // Ignore requests without a venue: they are about the alarm of the restringing cabinet.
    if (!call.params.stadium_id) return;
    venueOf(call);
    equipmentOf(call.world).alarm = false;
  },
  'GET local/get-gate-status': (call) => ({
    buttons: buttonsOf(call),
    refresh_date: Math.floor(now().valueOf() / 1000) + 10,
  }),

  'GET local/gate-keep-open-period': (call) => {
    venueOf(call);
    const { period } = equipmentOf(call.world);
    const defaultPeriod = { start_hour: '08:00', end_hour: '22:00', period: '' };
    return { ...(period ?? defaultPeriod), is_default: Number(!period) };
  },
  'POST local/gate-keep-open-period': (call) => {
    venueWithPermission(call, 'stadium-ai-door');
    requireFields(call.params, 'start_hour', 'end_hour');
    const { start_hour, end_hour, period = '' } = call.params;
    equipmentOf(call.world).period = { start_hour, end_hour, period };
    const opt_desc = `设置${start_hour}-${end_hour}门禁常开`;
    logOperation(call, {
      type: equipmentTypes.gate,
      opt_type: 1,
      opt_reason: 'gate-keep-open-period',
      opt_desc,
    });
  },
  'POST local/open-gate-keep-open-period': checkDoorPermission,
  'POST local/close-gate-keep-open-period': checkDoorPermission,
  'POST local/delete-gate-keep-open-period': (call) => {
    venueWithPermission(call, 'stadium-ai-door');
    equipmentOf(call.world).period = undefined;
    const opt_reason = 'delete-gate-keep-open-period';
    logOperation(call, { type: equipmentTypes.gate, opt_type: 0, opt_reason, opt_desc: '删除门禁常开时段' });
  },
};
