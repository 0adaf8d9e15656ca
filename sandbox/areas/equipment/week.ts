/*
 * Makes up a week of equipment operations for venue 101. `pastOperations` takes the lights from
 * the world's equipment data and joins three sources for each day: one special operation, the
 * fixed daily routine and a booking per court light. These are written as short tuples, which it
 * expands into full records with new ids from the world. It then drops what would lie in the
 * future and sorts the rest.
 */
import { now } from 'kovan-util/clock';
import type { EquipmentOptRecord } from '../../../src/stores/equipment/types';
import { equipmentOf, equipmentTypes } from '../../data/equipment';
import { stamp } from '../../replies';
import type { World } from '../../world';

export type LoggedOperation = EquipmentOptRecord & { stadium_id: number; type: number };

/**
 * Short form of an operation. The fields in `more` win over the defaults and over those of the
 * person; its `extra` is still an object here and becomes JSON in `pastOperations`.
 */
type Line = [
  time: string,
  by: Pick<EquipmentOptRecord, 'username' | 'user_mobile' | 'avatar' | 'is_main'>,
  type: number,
  opt_type: number,
  more: Partial<EquipmentOptRecord>,
];

/** Default fields of an operation. */
export const operationDefaults = { ground_id: 0, event_type: 1, e_type: 2, opt_reason: '', opt_desc: '' };

/**
 * The same codes as in the timer routes: 2 to 4 are for changes to a timer.
 */
const [off, on, added, updated, deleted] = [0, 1, 2, 3, 4];

const manager = { username: '王馆长', user_mobile: '13800000001', is_main: 1 };
const clerk = { username: '小陈', user_mobile: '13800000003', avatar: '/2026/user/chen.jpg' };
const timer = { username: '定时任务', user_mobile: '' };

const { gate, court, courtLight, streetLight, broadcast } = equipmentTypes;

/**
 * Times need two digits for the hour, because records are filtered and sorted as text.
 */
const everyDay: Line[] = [
  ['07:58:12', clerk, gate, on, { opt_desc: '开门' }],
  ['08:01:40', clerk, streetLight, off, { extra: { name: '入口路灯' } }],
  ['18:30:00', timer, streetLight, on, { e_type: 5, opt_desc: '定时开灯：入口路灯' }],
  ['21:50:26', clerk, broadcast, on, { e_type: 5, opt_desc: '语音广播：本馆将于10分钟后闭馆' }],
  ['22:06:03', clerk, gate, off, { opt_desc: '关门' }],
];

/**
 * Weekdays are stored as bits, as `timesOf` in the timer routes does: 62 = 2 + 4 + 8 + 16 + 32,
 * which is days 1 to 5.
 */
const evenings = {
  week_days: 62,
  open_time_clock: 18,
  open_time_min: 30,
  close_time_clock: 22,
  close_time_min: 0,
};
/**
 * 127 has bits 0 to 6 set, so this timer runs on all seven days.
 */
const nights = {
  week_days: 127,
  open_time_clock: 0,
  open_time_min: 0,
  close_time_clock: 6,
  close_time_min: 0,
};

/**
 * Gives the fields for a timer that was added or deleted. An update nests the times under `new`
 * instead, so it takes just the `extra` from here.
 */
const timerFields = (equipment_sub_id: number, times = evenings) => ({
  event_type: 2,
  extra: { equipment_sub_id, ...times },
});

const gateFields = (opt_desc: string, opt_reason: string) => ({ opt_desc, opt_reason, extra: { hours: 14 } });

/** Returns one special operation for each day of the past week, today's first. */
const specialOperations = (light: number, lamp: number): Line[] => [
  ['09:05:31', manager, gate, on, gateFields('门禁常开', 'gate-keep-open')],
  ['15:20:08', manager, courtLight, added, timerFields(light)],
  [
    '11:02:55',
    manager,
    streetLight,
    updated,
    { event_type: 2, extra: { new: timerFields(lamp, nights).extra } },
  ],
  ['16:45:17', manager, streetLight, deleted, timerFields(lamp)],
  ['10:10:42', manager, gate, on, gateFields('设置每天08:00-22:00门禁常开', 'gate-keep-open-period')],
  ['10:40:09', manager, gate, off, gateFields('删除门禁常开时段', 'delete-gate-keep-open-period')],
  [
    '14:00:20',
    manager,
    courtLight,
    updated,
    { event_type: 2, opt_desc: '更新片场灯定时', extra: { old: {} } },
  ],
];

/** Returns the operations for a booking of two hours: its court and light are switched on, then off. */
function booking(ground_id: number, name: string, hour: number): Line[] {
  // `hour` isn't padded, so it must have two digits. Hour 10 gives operations from 10:00:04 to
  // 11:59:57.
  const device = { e_type: 1, ground_id, extra: { name: '开闭场设备' } };
  return [
    [`${hour}:00:04`, clerk, court, on, device],
    [`${hour}:00:21`, clerk, courtLight, on, { extra: { name } }],
    [`${hour + 1}:59:48`, clerk, courtLight, off, { extra: { name } }],
    [`${hour + 1}:59:57`, clerk, court, off, device],
  ];
}

/** Returns a week of operations at the AI venue, newest first. */
export function pastOperations(world: World): LoggedOperation[] {
  const { subs } = equipmentOf(world);
  const lights = subs.filter(({ type }) => type === courtLight);
  // The data must hold at least one street light and one court light; otherwise reading the ids
  // below throws.
  const lamp = subs.find(({ type }) => type === streetLight)!;
  const specials = specialOperations(lights[0].id, lamp.id);

  // The position of a special operation is its age in days, so the seven entries make seven days.
  // Lines of today that are later than now are filtered out at the end. That comparison is on text
  // and needs `stamp()` to use the same layout as `created_time`.
  return specials
    .flatMap((special, daysAgo) => {
      const date = now().subtract(daysAgo, 'day').format('YYYY-MM-DD');
      // Spreads the bookings over start hours 10 to 20. The second light (index 1) two days ago
      // starts at 10 + (5 % 11) = 15; the third (index 2) five days ago is back at 10 + (11 % 11)
      // = 10.
      const bookings = lights.flatMap(({ ground_id = 0, name }, index) =>
        booking(ground_id, name, 10 + ((index * 3 + daysAgo) % 11)),
      );
      // Later spreads win: defaults first, then the person, then the line's own fields. Ids are
      // handed out before sorting, so their order doesn't follow the time.
      return [special, ...everyDay, ...bookings].map(([time, by, type, opt_type, { extra, ...more }]) => ({
        id: world.nextId(),
        stadium_id: 101,
        created_time: `${date} ${time}`,
        type,
        opt_type,
        avatar: '',
        is_main: 0,
        ...operationDefaults,
        ...by,
        ...more,
        extra: extra ? JSON.stringify(extra) : '',
      }));
    })
    .filter(({ created_time }) => created_time <= stamp())
    .sort((one, other) => other.created_time.localeCompare(one.created_time));
}
