import { now } from 'kovan-util/clock';
import {
  completeStep,
  type DoorSeed,
  doorOf,
  doorsOf,
  productsOf,
  type RacketSeed,
  racketsOf,
  releaseDoor,
  simulatePlayers,
  stepList,
  steps,
} from '../data/restringing';
import { pageOf, stamp } from '../replies';
import { type Call, type Routes, refuse, requireFields } from '../types';
import { perWorld } from '../world';
import { maskMobile } from './players';
import { venueOf, venueWithPermission } from './venue';

const key = 'wire-bind';
const endedStatus = 10;

const statusOf = ({ times, ended_time }: RacketSeed) =>
  ended_time ? endedStatus : stepList[times.length - 1]![1];

/**
 * For each `bind_status`: the `bill_stage` under which the order is listed, then the status text and its
 * colour as the servers send them.
 */
const statusTexts: Record<number, [stage: number, status_desc: string, status_color: string]> = {
  0: [21, '待存拍', '#999999'],
  2: [21, '待绑线', '#FF8700'],
  3: [22, '绑线中', '#0064BE'],
  4: [23, '待取拍', '#14794A'],
  9: [24, '已完成', '#999999'],
  10: [24, '已结束', '#999999'],
};

function recordOf({ world }: Call, racket: RacketSeed) {
  const { times, ended_time: _, isForgotten: __, player, ...fields } = racket;
  const bind_status = statusOf(racket);
  const [, status_desc, status_color] = statusTexts[bind_status]!;
  return {
    ...fields,
    bind_status,
    status_desc,
    status_color,
    created_time: times[0],
    username: player.username,
    user_avatar: '',
    user_mobile: maskMobile(player.mobile),
    sale_number: doorOf(world, racket)?.name ?? '',
  };
}

function progressOf({ times, ended_time }: RacketSeed) {
  const all = stepList.map(([description], step) => ({
    id: times[step] ? step + 1 : 0,
    created_time: times[step] ?? '',
    status: times[step] ? 1 : 0,
    description,
  }));
  const end = {
    id: stepList.length + 1,
    created_time: ended_time,
    status: 1,
    description: '场馆已强制结束订单',
  };
  return ended_time ? [...all.slice(0, times.length), end] : all;
}

const progressTitles: Record<number, string> = {
  4: '球友取拍后，订单自动完成',
  9: '柜门已释放',
  10: '柜门已释放，请与球友确认后续取拍服务',
};

function racketOf(call: Call, id: unknown) {
  simulatePlayers(call.world);
  const racket = racketsOf(call.world).find((one) => one.id === Number(id)) ?? refuse('订单不存在');
  venueWithPermission({ ...call, params: { stadium_id: racket.stadium_id } }, key);
  return racket;
}

function unlock(door: DoorSeed) {
  if (!door.jams) return;
  door.jams--;
  refuse(`柜门${door.name}未打开，请检查后重试`);
}

/** Returns the restringing orders of the request's venue. */
function venueRackets(call: Call) {
  const { id } = venueOf(call);
  simulatePlayers(call.world);
  return racketsOf(call.world).filter(({ stadium_id }) => stadium_id === id);
}

export function racketPage(call: Call) {
  venueWithPermission(call, key);
  const stages = String(call.params.bill_stage).split(',').map(Number);
  const rows = venueRackets(call).filter((one) => stages.includes(statusTexts[statusOf(one)]![0]));
  return { page_list: pageOf(rows, call.params).map((one) => recordOf(call, one)) };
}

export function racketFigures(call: Call) {
  const { id } = venueOf(call);
  const manualRecords = manualRecordsOf(call.world).filter(({ stadium_id }) => stadium_id === id);
  const ordered = [
    ...venueRackets(call).map(({ times }) => times[0]),
    ...manualRecords.map((one) => one.created_time),
  ];
  const countThis = (unit: 'day' | 'month') => ordered.filter((time) => now().isSame(time, unit)).length;
  return { status: 1, today_count: countThis('day'), month_count: countThis('month') };
}

const productOf = (call: Call) => {
  const product =
    productsOf(call.world).find(({ id }) => id === Number(call.params.id)) ?? refuse('绑线类型不存在');
  venueWithPermission({ ...call, params: { stadium_id: product.stadium_id } }, key);
  return product;
};

function productFields({ params }: Call) {
  requireFields(params, 'name', 'cost', 'days');
  const { name, description = '' } = params;
  const [cost, days] = [Number(params.cost), Number(params.days)];
  if (!Number.isInteger(cost) || cost <= 0) refuse('参数错误：cost');
  return { name, cost, days, description };
}

/** Restringing orders that the manager of the WeChat venue has entered by hand. */
const manualRecordsOf = perWorld((world) =>
  ['刘洋', '陈静', '黄志强', '林小燕', '何伟', '罗丹', '梁勇'].map((username, at) => ({
    id: world.nextId(),
    stadium_id: 104,
    username,
    mobile: `1391002000${at + 1}`,
    wire_name: at % 2 ? '高弹进攻型球线' : '耐打型球线',
    size: String(24 + (at % 4)),
    money: at % 2 ? 6800 : 4550,
    take_time: stamp(
      now()
        .add(1 - at, 'day')
        .hour(18)
        .startOf('hour'),
    ),
    remark: at % 3 ? '无' : '横线高2磅',
    created_time: stamp(now().subtract(at, 'day')),
  })),
);

export const restringing: Routes = {
  'GET bill/info': (call) => {
    const racket = racketOf(call, call.params.id);
    return {
      ...recordOf(call, racket),
      progress: progressOf(racket),
      progress_title: progressTitles[statusOf(racket)] ?? '',
    };
  },
  'POST local/door-open': (call) => {
    const racket = racketOf(call, call.params.bill_id);
    unlock(doorOf(call.world, racket) ?? refuse('该订单没有柜门'));
    const step = racket.times.length - 1;
    if (step === steps.left || step === steps.taken) completeStep(racket);
  },
  'POST bill/notice-player-for-bind-wire': (call) => {
    const racket = racketOf(call, call.params.id);
    const step = racket.times.length - 1;
    if (step === steps.taken) refuse('请先开门放回球拍');
    if (step !== steps.putBack && step !== steps.notified) refuse('订单状态已变更');
    racket.times[steps.notified] = stamp();
    racket.isForgotten = false;
  },
  'POST bill/end-by-manager': (call) => {
    const racket = racketOf(call, call.params.bill_id);
    if (statusOf(racket) >= 9) refuse('订单已结束');
    racket.ended_time = stamp();
    releaseDoor(call.world, racket);
  },

  'GET equipment-sale-counter/list-door': (call) => {
    const { id } = venueWithPermission(call, key);
    simulatePlayers(call.world);
    const doors = doorsOf(call.world).filter(({ stadium_id }) => stadium_id === id);
    const used = doors.filter(({ bill_id }) => bill_id);
    const unused = doors.filter(({ bill_id }) => !bill_id);
    return {
      all_count: doors.length,
      unused_count: unused.length,
      inused_count: used.length,
      data: pageOf([unused, used][Number(call.params.type)] ?? doors, call.params, 10),
    };
  },
  'GET equipment-sale-counter/open-door': (call) => {
    const door = doorsOf(call.world).find(({ id }) => id === Number(call.params.id)) ?? refuse('柜门不存在');
    venueWithPermission({ ...call, params: { stadium_id: door.stadium_id } }, key);
    unlock(door);
    return `柜门${door.name}已打开`;
  },

  'GET stadium-product/list': (call) => {
    const { id } = venueWithPermission(call, key);
    return pageOf(
      productsOf(call.world).filter(({ stadium_id }) => stadium_id === id),
      call.params,
    );
  },
  'GET stadium-product/info': productOf,
  'POST stadium-product/add': (call) => {
    const { id: stadium_id } = venueWithPermission(call, key);
    const product = { id: call.world.nextId(), stadium_id, type: 0, ...productFields(call) };
    productsOf(call.world).push(product);
    return product;
  },
  'POST stadium-product/edit': (call) => void Object.assign(productOf(call), productFields(call)),
  'POST stadium-product/del': (call) => {
    const all = productsOf(call.world);
    all.splice(all.indexOf(productOf(call)), 1);
  },
  'POST stadium-product/complete': (call) => {
    const { id } = venueWithPermission(call, key);
    const { days, description = '' } = call.params;
    for (const product of productsOf(call.world))
      if (product.stadium_id === id) Object.assign(product, { days: Number(days), description });
  },

  'GET wire-bill/list': (call) => {
    const { id } = venueWithPermission(call, key);
    const rows = manualRecordsOf(call.world).filter(({ stadium_id }) => stadium_id === id);
    return {
      data: pageOf(rows, call.params).map((row) => ({
        ...row,
        user_avatar: '',
        ...(row.take_time > stamp()
          ? { status_desc: '待取拍', status_color: '#14794A' }
          : { status_desc: '已取拍', status_color: '#999999' }),
      })),
    };
  },
  'POST wire-bill/add': (call) => {
    const { world, params } = call;
    requireFields(params, 'wire_name', 'size', 'money', 'take_time', 'username', 'mobile', 'remark');
    const { id: stadium_id } = venueWithPermission(call, key);
    const { wire_name, size, take_time, username, mobile, remark } = params;
    const money = Number(params.money);
    if (!Number.isInteger(money)) refuse('参数错误：money');
    const texts = { wire_name, size, take_time, username, mobile, remark };
    manualRecordsOf(world).unshift({
      id: world.nextId(),
      stadium_id,
      money,
      created_time: stamp(),
      ...texts,
    });
  },
  'POST wire-bill/delete': (call) => {
    const { id } = venueWithPermission(call, key);
    const all = manualRecordsOf(call.world);
    const at = all.findIndex((row) => row.id === Number(call.params.id) && row.stadium_id === id);
    if (at < 0) refuse('订单不存在');
    all.splice(at, 1);
  },
};
