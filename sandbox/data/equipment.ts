import type { CameraInfo, EquipmentMain, EquipmentSub, TimerRecord } from '../../src/stores/equipment/types';
import { perWorld, type World } from '../world';

/**
 * Values of `type` for equipment that is connected to a device, such as the door and the lights, and for
 * entries of the log.
 */
export const equipmentTypes = { gate: 1, courtLight: 2, court: 5, streetLight: 11, broadcast: 99 };

interface Seed extends EquipmentSub {
  assist_status: number;
  /** True if the equipment has no power: every command to it fails. */
  isOffline?: boolean;
}

const sub = (id: number, stadium_id: number, type: number, name: string, more: Partial<Seed> = {}): Seed => ({
  id,
  stadium_id,
  type,
  name,
  description: '',
  status: 0,
  ground_id: 0,
  bill_id: 0,
  assist_status: 0,
  ...more,
});

function subsOf(world: World, venue: number): Seed[] {
  const courts = world.grounds.filter(({ stadium_id }) => stadium_id === venue);
  const first = venue * 100;
  return [
    sub(first + 1, venue, equipmentTypes.gate, '智能门', { status: 1, status_keep: 0 }),
    ...courts.map(({ id, name }, index) =>
      sub(first + 11 + index, venue, equipmentTypes.courtLight, `${name}灯`, {
        ground_id: id,
        status: Number(index < 3),
        // The last court's light also lights the hall.
        assist_status: Number(index === courts.length - 1),
      }),
    ),
    ...['入口路灯', '走廊路灯', '停车场路灯', '后门路灯'].map((name, index) =>
      sub(first + 61 + index, venue, equipmentTypes.streetLight, name, {
        status: Number(index === 0),
        description: ['', '更衣室外面', '', ''][index],
        isOffline: index === 3,
      }),
    ),
  ];
}

const mainsOf = (world: World, venue: number): EquipmentMain[] =>
  world.grounds
    .filter(({ stadium_id }) => stadium_id === venue)
    .map(({ id }, index) => ({
      id: venue * 100 + 81 + index,
      stadium_id: venue,
      type: 6,
      stadium_ground_id: id,
      status: Number(index < 3),
    }));

const timer = (id: number, sub_id: number, more: Partial<TimerRecord>) => ({
  id,
  equipment_sub_id: sub_id,
  week_days: 127,
  status: 1,
  time_type: 2,
  open_time_clock: 0,
  open_time_min: 0,
  close_time_clock: 6,
  close_time_min: 0,
  ...more,
});

const camera = (id: number, name: string, position: string, more: Partial<CameraInfo> = {}): CameraInfo => ({
  id,
  name,
  position,
  remark: '',
  channel_no: id - 900,
  note: '',
  equipment_main_code: `录像机(F${10_000 + Math.floor(id / 3)})`,
  thumbnail: `/2026/cameras/${id}.jpg`,
  ...more,
});

/** The equipment of the AI venue. */
export const equipmentOf = perWorld((world) => ({
  subs: subsOf(world, 101),
  mains: mainsOf(world, 101),
  cameras: [
    camera(901, '大厅全景', 'full_view'),
    camera(902, '大门口', 'entrance', { remark: '正门' }),
    camera(903, '1号片场', 'ground'),
    camera(904, '前台对讲', 'desk', { note: 'speaker' }),
  ],
  timers: [
    timer(1, 10_120, { time_type: 1, open_time_clock: 8, close_time_clock: 22 }),
    timer(2, 10_161, {}),
  ],
  period: undefined as undefined | { start_hour: string; end_hour: string; period: string },
  /** Whether something keeps the door from closing. */
  alarm: false,
  /** When the opened door closes by itself, in milliseconds since the epoch. */
  closesAt: 0,
}));
