/*
 * Handles the requests that list, add, change, switch and delete timers of a venue's lights. List
 * and add start from a light and call `managedLight`; the other routes start from a timer id and
 * reach the same permission check through `timerOf`. The handlers work directly on the `timers`
 * array in the world's equipment data, changing records in place. After a change, `note` logs it
 * under the venue and type of the timer's light.
 */
import type { TimerRecord } from '../../../src/stores/equipment/types';
import { equipmentOf } from '../../data/equipment';
import { type Call, type Routes, refuse, requireFields } from '../../types';
import { venueWithPermission } from '../venue';
import { lightOf } from '.';
import { logOperation } from './log';

/**
 * `equipment_sub_id` is the id of the light. The permission check and the log both find the venue
 * through it.
 */
type Timer = TimerRecord & { equipment_sub_id: number };

/** Values of `opt_type` for changes to a timer, besides 0 for switched off and 1 for switched on. */
const [added, changed, deleted] = [2, 3, 4];

/**
 * Maps the `type` of a light to the permission its timers need, so a light of type 11 is checked
 * against 'stadium-ai-streetlight'.
 */
const permissionByType = { 2: 'stadium-ai-lighting', 11: 'stadium-ai-streetlight' };

/** Returns the light. Refuses the request if the user may not set its timers. */
function managedLight(call: Call, id: unknown) {
  const light = lightOf(call, id);
  const key = permissionByType[light.type as keyof typeof permissionByType];
  // Replaces the request's params, so the permission is checked at the venue that owns the light,
  // whatever `stadium_id` the request carries.
  venueWithPermission({ ...call, params: { stadium_id: light.stadium_id } }, key);
  return light;
}

function timerOf(call: Call) {
  requireFields(call.params, 'id');
  const { timers } = equipmentOf(call.world);
  const timer = timers.find(({ id }) => id === Number(call.params.id)) ?? refuse('定时不存在');
  // Called for its refusal alone; the light it returns isn't needed here.
  managedLight(call, timer.equipment_sub_id);
  return timer;
}

/**
 * `extra` is the timer itself unless the caller passes something else, as the update route does
 * with its old and new versions.
 */
function note(call: Call, timer: Timer, opt_type: number, extra: object = timer) {
  const { type, stadium_id } = lightOf(call, timer.equipment_sub_id);
  logOperation({ ...call, params: { stadium_id } }, { type, event_type: 2, opt_type, extra });
}

/**
 * `timesOf` destructures the values by position, so this order must match the names there.
 */
const times = ['open_time_clock', 'open_time_min', 'close_time_clock', 'close_time_min'];

/** Returns the times in a request. Weekdays are sent as a list and stored as bits. */
function timesOf({ params }: Call) {
  requireFields(params, ...times);
  const days: string[] = Array.isArray(params.week_days) ? params.week_days : refuse('请选择星期');
  const [open_time_clock, open_time_min, close_time_clock, close_time_min] = times.map((name) =>
    Number(params[name]),
  );
  // Compares minutes since midnight: 18:30 to 22:00 is 1110 against 1320 and passes. Equal times
  // are refused, and so is a span that runs past midnight.
  if (open_time_clock * 60 + open_time_min >= close_time_clock * 60 + close_time_min)
    refuse('开始时间必须早于结束时间');
  // Day n sets bit n, so days 1 and 3 give 2 | 8 = 10. A repeated day changes nothing.
  const week_days = days.reduce((bits, day) => bits | (1 << Number(day)), 0);
  return { week_days, open_time_clock, open_time_min, close_time_clock, close_time_min };
}

/** Routes for the timers of the lights. */
export const timers: Routes = {
  'GET equipment-sub-time-ctrl/list': (call) => {
    requireFields(call.params, 'sub_id');
    // Takes the id from the light, not from the request, because the filter below compares
    // strictly.
    const { id } = managedLight(call, call.params.sub_id);
    return equipmentOf(call.world).timers.filter(({ equipment_sub_id }) => equipment_sub_id === id);
  },
  'POST equipment-sub-time-ctrl/add': (call) => {
    const { params, world } = call;
    requireFields(params, 'stadium_id', 'equipment_sub_id', 'status', 'time_type');
    const timer = {
      id: world.nextId(),
      equipment_sub_id: managedLight(call, params.equipment_sub_id).id,
      ...timesOf(call),
      status: Number(params.status),
      time_type: Number(params.time_type),
    };
    // Comes after the permission check and `timesOf`, so a refused request leaves the list as it
    // was.
    equipmentOf(world).timers.push(timer);
    note(call, timer, added);
  },
  'POST equipment-sub-time-ctrl/update': (call) => {
    const timer = timerOf(call);
    // `Object.assign` overwrites the stored timer, so the old values must be copied first or the
    // log would show the new ones twice.
    const old = { ...timer };
    Object.assign(timer, timesOf(call));
    note(call, timer, changed, { new: { ...timer }, old });
  },
  'POST equipment-sub-time-ctrl/update-status': (call) => {
    const timer = timerOf(call);
    requireFields(call.params, 'status');
    timer.status = Number(call.params.status);
    // The status doubles as `opt_type`, since 0 and 1 mean off and on in both.
    note(call, timer, timer.status);
  },
  'POST equipment-sub-time-ctrl/del': (call) => {
    const timer = timerOf(call);
    const { timers } = equipmentOf(call.world);
    // `timerOf` returns the stored object itself, not a copy, which is why `indexOf` finds it.
    timers.splice(timers.indexOf(timer), 1);
    note(call, timer, deleted);
  },
};
