/*
 * Answers the requests with which the home screen fills its cards. Its three main requests are
 * tables of parts: `statistics` turns each table into a handler, which reads from `scope` what the
 * app wants and calls only the functions of those parts. The figures come from the other areas or
 * from the small functions here, and most are calculated from the world's orders, so they change
 * when an order does. Some values are fixed, such as the announcement and the cabinet's income.
 */
import { now } from 'kovan-util/clock';
import { toYuan } from 'kovan-util/money';
import { settings } from 'kovan-util/settings';
import { type Call, type Routes, requireFields } from '../../types';
import { blocksOf, statusOf } from '../blocks';
import { clubFigures } from '../club';
import { memberFigures } from '../members';
import { aiEarning, robotIncome } from '../orders/income';
import { matchingOrders } from '../orders/matching';
import { type Period, spanOf, tally } from '../orders/turnover';
import { playerFigures } from '../players';
import { racketFigures } from '../restringing';
import { trainingFigures } from '../training/institutions';
import { isAI, venueOf } from '../venue';
import {
  bills,
  businessTime,
  income,
  settlement,
  situation,
  todayBill,
  todayPlay,
  uncontactedOrders,
} from './figures';

const activeBlocks = (call: Call) => {
  const { id } = venueOf(call);
  return {
    total: blocksOf(call.world).filter((block) => block.stadium_id === id && statusOf(block) === 1).length,
  };
};

/** Returns a title and a line of text for the newest order of each kind that the robot has sold. */
const latestRobotSales = (call: Call) =>
  [
    { title: '空场加时', bill_type: '2', deed: '加时打球' },
    { title: '高低平峰', bill_type: '11,12,13,14,16', deed: '预订了闲时场地' },
    { title: '俱乐部智能组局', bill_type: '3', deed: '报名了活动' },
  ].flatMap(({ title, bill_type, deed }) => {
    // Takes the first match, so this relies on `matchingOrders` returning the newest order first.
    // A kind without orders gives an empty array, which `flatMap` drops, so the list can have
    // fewer than three entries. A cost of 4500 fen reads as 45元.
    const [order] = matchingOrders(call, { bill_type, bill_status: 1 });
    return order ? { title, desc: `球友${order.username[0]}**${deed}，增收${order.cost / 100}元` } : [];
  });

/**
 * Without a period, this counts all sales so far. The fields of `period` are passed on as further
 * filters.
 */
const soldByRobot = (call: Call, period: object = {}) =>
  tally(matchingOrders(call, { bill_type: '3,11,12,13,14,16', bill_status: 1, ...period }), 'cost');

/**
 * An AI venue shows what the robot has sold, any other only its number of players. `type` tells
 * the app which of the two lists it gets. The summary is the same for both and covers all time.
 */
function robot(call: Call) {
  const { fen, count } = soldByRobot(call);
  const players = { title: `场馆已有${playerFigures(call).total}位球友`, desc: '' };
  return {
    ...(isAI(call) ? { type: 2, list: latestRobotSales(call) } : { type: 1, list: [players] }),
    summary: `已累计销售${count}单 ${toYuan(fen)}元`,
  };
}

function robotCounts(call: Call) {
  // The month goes by when an order was created, not by when it is played, so a booking made today
  // for next month counts now.
  const [created_time_start, created_time_end] = spanOf('month');
  return {
    month_count: soldByRobot(call, { created_time_start, created_time_end }).count,
    total_count: soldByRobot(call).count,
  };
}

/**
 * Returns a made-up number of visits to the venue's page: nine for each order, because players look around
 * before they book.
 */
const visits = (call: Call, [created_time_start, created_time_end]: Partial<Period> = []) =>
  9 * matchingOrders(call, { created_time_start, created_time_end }).length;

/**
 * The date moves along with the clock, so the material is two days old whenever the app asks.
 * `format` leaves the digits of the time as they are, because they aren't tokens.
 */
const publicity = () => ({
  has_new_material: now().subtract(2, 'day').format('YYYY-MM-DD 10:00:00'),
  has_new_poster: '',
});

/**
 * `scope` is what the app asks for and `name` the field in the reply: in the first table, `bill`
 * returns `today_bill`. Names have to differ within a table, because `Object.fromEntries` keeps
 * only the last of two equal ones.
 */
type StatisticsPart = [scope: string, name: string, make: (call: Call) => unknown];

/**
 * Returns a handler that replies with the requested parts. `scope` lists their names, or is "-" followed by
 * the one name to leave out.
 */
const statistics = (parts: StatisticsPart[]) => (call: Call) => {
  requireFields(call.params, 'stadium_id', 'date_start', 'date_end', 'scope');
  const scope = String(call.params.scope);
  // "bill,play" selects these two parts, and "-ai" all but `ai`. The form with "-" takes a single
  // name: "-ai,play" equals no part's name, so nothing would be left out. Names that aren't in the
  // table are ignored.
  const isRequested = (name: string) =>
    scope[0] === '-' ? `-${name}` !== scope : scope.split(',').includes(name);
  // `make` runs only for the requested parts, so a part that refuses the call doesn't disturb
  // requests without it. If a requested one refuses, the whole reply fails.
  return Object.fromEntries(
    parts.filter(([name]) => isRequested(name)).map(([, name, make]) => [name, make(call)]),
  );
};

const announcement = {
  id: 31,
  title: '新版经营报表已上线，点击查看使用说明',
  linkurl: `${settings.website}/report_intro.html`,
  content: '',
};

const tiles = [
  'remote_entry',
  'remote_all',
  'duty_clean',
  'duty_manage',
  'duty_maintenance',
  'guard_broadcast',
  'guard_gate',
  'guard_ground',
  'guard_power_off',
  'guard_authorize',
];
/**
 * Gives every tile the value 1. An AI venue gets this whole object, so a tile added to the list
 * appears at all AI venues.
 */
const aiTiles = Object.fromEntries(tiles.map((tile) => [tile, 1]));

/**
 * Returns the equipment tiles that can be used. At an ordinary venue, this is only 入馆授权 if the features of AI
 * venues are locked, and otherwise none.
 */
function equipmentControl(call: Call) {
  // Comes first, so `is_limit_ai` has no effect at an AI venue. Elsewhere the reply is null, not
  // an empty object, when there is no tile to show.
  if (isAI(call)) return aiTiles;
  return venueOf(call).ext_setting.is_limit_ai ? { guard_authorize: 1 } : null;
}

/**
 * The cabinet's income, in fen. The amounts are fixed: what players take from the cabinet is sold outside the
 * app, so there are no orders to add up.
 */
const cabinet = { day: 1250, month: 21550 };

/**
 * A scope has a meaning only within its own request: `bill` returns today's sums in `main` but
 * numbers of orders in `management`, and `tessaro` returns the robot's card in `business` but only
 * its counts in `management`.
 */
export const home: Routes = {
  'GET stadium-statistics/main': statistics([
    ['bill', 'today_bill', todayBill],
    ['play', 'today_play', todayPlay],
    ['player', 'player_bill', uncontactedOrders],
    ['ai', 'month_ai_earning', aiEarning],
  ]),
  'GET stadium-statistics/business': statistics([
    ['business', 'today_business_time', businessTime],
    ['user', 'stadium_user', playerFigures],
    ['vip', 'stadium_vip', memberFigures],
    ['club', 'stadium_club', clubFigures],
    ['stadium_publicity', 'stadium_publicity', publicity],
    ['tessaro', 'robot_tessaro', robot],
    ['settlement', 'settlement', settlement],
    ['earning', 'month_ai_earning', aiEarning],
  ]),
  'GET stadium-statistics/management': statistics([
    ['bill', 'bill', bills],
    ['block', 'stadium_block', activeBlocks],
    [
      'stadium',
      'stadium',
      (call) => ({
        today_access: visits(call, spanOf('day')),
        summary_access: visits(call),
        announce_no_update_days: venueOf(call).announce_no_update_days ?? 12,
      }),
    ],
    ['ai', 'ai_analysis', () => ({ title: '运营指数', value: '86%' })],
    ['finance', 'finance', income],
    ['train', 'stadium_train', trainingFigures],
    ['member', 'stadium_member', (call) => ({ total: venueOf(call).staff.length - 1 })],
    ['sale', 'stadium_sale', racketFigures],
    ['vip', 'stadium_vip', memberFigures],
    ['user', 'stadium_user', playerFigures],
    ['tessaro', 'management_tessaro', robotCounts],
    ['club', 'stadium_club', clubFigures],
  ]),
  'GET stadium-statistics/summary-count': ({ world, user }) => ({
    stadium_count: world.venues.filter(({ staff }) => staff.some((one) => one.user === user.id)).length,
  }),
  'GET stadium-ground/daily-situation-info': situation,

  'GET user/announcement': () => ({ content: '' }),
  'GET announcement/list': () => [announcement],
  'GET announcement/system-check': () => [],

  'GET stadium/ai-equipment-control': equipmentControl,
  'GET stadium/ai-hours': (call) => (isAI(call) ? 11 : 0),
  'GET earning/ai-service-current-month': (call) => {
    // The robot's income is calculated from orders, while the cabinet adds its fixed 21550 fen, so
    // the total is never just the robot's share.
    const robot = robotIncome(call, 'month');
    return { robot, 'slop-chest': cabinet.month, total: robot + cabinet.month };
  },
  'GET earning/robot-today': (call) => robotIncome(call, 'day'),
  'GET earning/slop-chest-today': () => cabinet.day,
  'GET stadium-slop-chest/stuff': (call) =>
    isAI(call) ? { 共享球拍: 4, 寄存: 9, 套装: 6, 矿泉水: 84, 羽毛球: 15, 绑线: 8 } : null,
};
