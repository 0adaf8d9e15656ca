/*
 * Runs the activities of a club: creating them together with a ground order, listing them, and
 * letting players join, leave or cancel. An activity's status is never stored but worked out by
 * statusOf from its times, its players and its order, and the handlers decide by that what is
 * still allowed. Reads go through activitiesOf, which first cancels what has missed its deadline,
 * so even a plain listing can change the data. Creation has two paths: directly, or as a callback
 * handed to the payment order.
 */
import { dayjs } from 'kovan-util/clock';
import { ACTIVITY_STATUS } from '../../../src/stores/club/kinds';
import { type ActivitySeed, allActivities, cancel } from '../../data/activities';
import { type ClubSeed, personOf } from '../../data/clubs';
import type { GroundSeed } from '../../data/grounds';
import { newOrder, ordersOf } from '../../data/orders';
import { playerIdOf } from '../../data/rooms';
import { pageOf, stamp } from '../../replies';
import { type Call, type Routes, refuse, requireFields } from '../../types';
import type { World } from '../../world';
import { offerOf } from '../booking';
import { wechatOrder } from '../payments';
import { invite } from './announce';
import { clubOf, note } from './context';

const { CREATED, LAUNCH_SUCCESS, CANCELED, FULLED_MEMBER, PLAYING, LAUNCH_ENDED, CREATE_ORDER } =
  ACTIVITY_STATUS;

export const challengeType = 2;
export const organiserPays = 3;

/**
 * The order of the checks matters: cancellation beats the times, and the times beat the player
 * counts. Before the start, with a minimum of 4 and a maximum of 10, 3 players give CREATED, 4
 * give CREATE_ORDER or, without an order, LAUNCH_SUCCESS, and 10 give FULLED_MEMBER. Times are
 * compared as strings, so they must share the format of stamp, and that format must sort by time.
 */
export function statusOf(activity: ActivitySeed) {
  const { isCancelled, starttime, endtime, users, max_number, success_min_number, order } = activity;
  if (isCancelled) return CANCELED;
  if (endtime <= stamp()) return LAUNCH_ENDED;
  if (starttime <= stamp()) return PLAYING;
  if (users.length >= max_number) return FULLED_MEMBER;
  if (users.length < success_min_number) return CREATED;
  return order ? CREATE_ORDER : LAUNCH_SUCCESS;
}

/** Whether players can still join the activity, and its organiser can still cancel it. */
export const isOpen = (activity: ActivitySeed) =>
  [CREATED, LAUNCH_SUCCESS, CREATE_ORDER].includes(statusOf(activity));

/** Returns a club's activities. Cancels those that have found too few players by their deadline. */
export function activitiesOf(world: World, { id }: ClubSeed): ActivitySeed[] {
  const own = allActivities(world).filter(({ club_id }) => club_id === id);
  // CREATED means that the minimum hasn't been reached, so an activity with enough players
  // outlives its deadline. Cancelled ones stay in the returned list.
  for (const activity of own)
    if (statusOf(activity) === CREATED && activity.success_deadline <= stamp()) cancel(activity);
  return own;
}

export const isIn = (users: { user_id: number }[], id: number) => users.some(({ user_id }) => user_id === id);
const publicPerson = ({ user_id, username }: ActivitySeed['organiser']) => ({
  user_id,
  username,
  avatar: '',
});
export const nameOf = ({ activity_type }: ActivitySeed) =>
  activity_type === challengeType ? '挑战' : '约球';

/**
 * Builds the activity as the user `me` sees it. The cancellation flag and seenBy are taken out of
 * the public fields, and people are cut down to publicPerson so that their mobile numbers don't
 * leave with them.
 */
export function recordOf(activity: ActivitySeed, me: number) {
  const {
    organiser,
    users,
    rounds,
    order,
    isCancelled: _,
    seenBy: __,
    activity_sub_type,
    ...publicFields
  } = activity;
  // Sorts a copy, so users keep their own order in the record. Players without an entry in rounds
  // count as 0: with 3 rounds for player 7 and 5 for player 9, 9 comes first. The ranking stays
  // empty until some rounds are recorded.
  const ranked = users.toSorted((one, other) => (rounds[other.user_id] ?? 0) - (rounds[one.user_id] ?? 0));
  return {
    ...publicFields,
    activity_sub_type,
    play_type: activity_sub_type,
    status: statusOf(activity),
    user_id: organiser.user_id,
    user_name: organiser.username,
    users: users.map(publicPerson),
    users_has_joined: isIn(users, me) ? 1 : 0,
    activity_rank: Object.keys(rounds).length
      ? ranked.map((one) => ({ ...publicPerson(one), rounds: rounds[one.user_id] ?? 0 }))
      : [],
    bill: order && {
      bill_id: order.id,
      fee: order.cost,
      starttime: order.valid_time_start,
      endtime: order.valid_time_end,
    },
  };
}

export function activityOf(call: Call): ActivitySeed {
  requireFields(call.params, 'activity_id');
  const id = Number(call.params.activity_id);
  // Searching the club's own list means that an activity of another club is refused, and that an
  // overdue one is already cancelled when the caller gets it.
  return activitiesOf(call.world, clubOf(call)).find((one) => one.id === id) ?? refuse('活动不存在');
}

/** Lists the activities that aren't over, the next one first, then the past ones, the latest first. */
function list(call: Call) {
  const { world, params, user } = call;
  const me = playerIdOf(user.id);
  const kind = Number(params.activity_type) || 0;
  // With a type, the list holds the club's activities of that type. Without one, it holds those
  // that the user organises or takes part in.
  const found = activitiesOf(world, clubOf(call)).filter(({ activity_type, organiser, users }) =>
    kind ? activity_type === kind : isIn([organiser, ...users], me),
  );
  const byStart = (one: ActivitySeed, other: ActivitySeed) => one.starttime.localeCompare(other.starttime);
  const isOver = ({ endtime }: ActivitySeed) => endtime <= stamp();
  const rows = [
    ...found.filter((one) => !isOver(one)).sort(byStart),
    ...found.filter(isOver).sort(byStart).reverse(),
  ];
  return { data: pageOf(rows, params, 10).map((one) => recordOf(one, me)) };
}

function add(call: Call) {
  const { world, user, params } = call;
  const fields = ['date', 'starttime', 'endtime', 'ground_ids', 'max_number', 'success_deadline'];
  requireFields(params, ...fields, 'success_min_number', 'pay_rule', 'activity_sub_type');
  const club = clubOf(call);
  const { starttime, endtime } = params;
  const venue = world.venue(club.stadium_id)!;
  const grounds: GroundSeed[] = String(params.ground_ids)
    .split(',')
    .map((id) => world.grounds.find((one) => one.id === Number(id)) ?? refuse('片场不存在'));
  const offers = grounds.map((ground) => offerOf(world, venue, ground, starttime, endtime));
  // One unavailable ground refuses the whole request, before an order or activity exists.
  if (!offers.every(({ can_be_ordered }) => can_be_ordered)) refuse('所选片场已被预订，请重新选择');
  const fee = offers.reduce((total, { real_fee }) => total + real_fee, 0);
  const organiser = personOf(user);
  const isPaidNow = Number(params.pay_rule) === organiserPays;

  // Kept as a function because the paid path passes it to wechatOrder, while the other path calls
  // it at once. The order comes first since the activity takes its id and ground names from it:
  // order 12 gives activity 70012.
  function create() {
    const order = newOrder(world, {
      grounds,
      settle_type: 7,
      channel_code: isPaidNow ? 'wechat_app' : 'balance',
      created_time: stamp(),
      player: { id: organiser.user_id, username: organiser.username, mobile: organiser.mobile, vip_name: '' },
      valid_time_start: starttime,
      valid_time_end: endtime,
    });
    ordersOf(world).unshift(order);
    // The organiser counts as the first player unless is_join is 2, which starts the activity with
    // no players.
    const activity: ActivitySeed = {
      id: 70_000 + order.id,
      club_id: club.id,
      organiser,
      order,
      starttime,
      endtime,
      activity_type: Number(params.activity_type) || 1,
      activity_sub_type: Number(params.activity_sub_type),
      pay_rule: Number(params.pay_rule),
      prize_rule: Number(params.prize_rule) || 0,
      users: Number(params.is_join) === 2 ? [] : [organiser],
      max_number: Number(params.max_number),
      success_min_number: Number(params.success_min_number),
      success_deadline: stamp(dayjs(params.success_deadline)),
      created_time: stamp(),
      ground_names: order.ground_names.join('、'),
      content: params.content ?? '',
      isCancelled: false,
      rounds: {},
      seenBy: [],
    };
    allActivities(world).push(activity);
    invite(world, club, activity);
    note(club, `${organiser.username} 发起了${nameOf(activity)}活动`);
  }

  // Comes before both paths, so a short balance creates nothing. A balance equal to the fee is
  // enough.
  if (user.balance < fee) return { action: 'recharge', fee };
  if (isPaidNow)
    return {
      action: 'pay',
      params: { ...wechatOrder({ ...call, params: { fee } }, create), real_cost: fee },
    };
  create();
}

function join(call: Call) {
  const activity = activityOf(call);
  const me = personOf(call.user);
  if (isIn(activity.users, me.user_id)) refuse('您已参与该活动');
  // A full activity isn't open either, so this check has to come before isOpen for the player to
  // get the more exact message.
  if (statusOf(activity) === FULLED_MEMBER) refuse('活动已满员');
  if (!isOpen(activity)) refuse('活动已不能参与');
  const fee = activity.order?.cost ?? 0;
  if (call.user.balance < fee) return { action: 'recharge', fee };
  activity.users.push(me);
  note(clubOf(call), `${me.username} 参与了${nameOf(activity)}活动`);
  return '参与成功';
}

function exit(call: Call) {
  const activity = activityOf(call);
  const me = playerIdOf(call.user.id);
  if (!isIn(activity.users, me)) refuse('您没有参与该活动');
  // Leaving is possible only below the minimum number of players. With a minimum of 4, the fourth
  // player's joining closes this way out for everyone.
  if (statusOf(activity) !== CREATED) refuse('活动已发起成功，不可取消');
  activity.users = activity.users.filter(({ user_id }) => user_id !== me);
  return '已取消参与';
}

function cancelOwn(call: Call) {
  const activity = activityOf(call);
  const me = playerIdOf(call.user.id);
  if (activity.organiser.user_id !== me) refuse('只有发起人可以取消活动');
  // The organiser's own place doesn't count, so an activity with just the organiser, or with no
  // players, can still be cancelled.
  if (activity.users.some(({ user_id }) => user_id !== me)) refuse('已有球友报名参与，不可取消活动');
  if (!isOpen(activity)) refuse('活动已不能取消');
  cancel(activity);
  activity.seenBy.push(me);
  note(clubOf(call), `${activity.organiser.username} 取消了${nameOf(activity)}活动`);
}

export const clubActivities: Routes = {
  'GET activity/create-activity-enable': (call) => void clubOf(call),
  'POST activity/add': add,
  'GET activity/list': list,
  'GET activity/detail': (call) => recordOf(activityOf(call), playerIdOf(call.user.id)),
  'POST activity/join': join,
  'POST activity/exit': exit,
  'POST activity/cancel': cancelOwn,
};
