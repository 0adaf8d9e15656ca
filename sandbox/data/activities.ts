import { type Dayjs, dayjs, now } from 'kovan-util/clock';
import { stamp } from '../replies';
import { part, type World } from '../world';
import { type ClubSeed, clubsOf, type Person } from './clubs';
import { type OrderSeed, ordersOf } from './orders';

/** A game (1) or a challenge (2) of a club. */
export interface ActivitySeed {
  id: number;
  club_id: number;
  activity_type: number;
  activity_sub_type: number;
  pay_rule: number;
  prize_rule: number;
  starter: Person;
  /** Who plays, in the order in which they have joined. */
  users: Person[];
  max_number: number;
  success_min_number: number;
  success_deadline: string;
  starttime: string;
  endtime: string;
  created_time: string;
  ground_names: string;
  content: string;
  isCancelled: boolean;
  /** What each says to have won, by the person's id. */
  rounds: Record<number, number>;
  /** Whoever knows already how it went. */
  seenBy: number[];
  /** That of its grounds. */
  order?: OrderSeed;
}

export const totalRounds = 5;

const hoursAhead = 8;

const timesOf = (from: Dayjs, to: Dayjs) => ({
  starttime: stamp(from),
  endtime: stamp(to),
  success_deadline: stamp(from.subtract(hoursAhead, 'hour')),
});

/** Every other activity is a challenge. */
function kindOf(index: number) {
  const isChallenge = index % 2 === 1;
  return {
    activity_type: isChallenge ? 2 : 1,
    activity_sub_type: (isChallenge ? 3 : 1) + (Math.floor(index / 2) % 2),
    pay_rule: 1 + (index % 3),
    prize_rule: isChallenge ? 1 + (Math.floor(index / 2) % 2) : 0,
  };
}

/** So many people of the club beside whoever has started it, others for each activity. */
const playersOf = ({ members }: ClubSeed, starter: Person, index: number, count: number) =>
  Array.from(
    { length: count },
    (_, at) => members[1 + ((index * 5 + at * 3) % (members.length - 1))]!,
  ).filter((one, at, all) => one.user_id !== starter.user_id && all.indexOf(one) === at);

const results = (people: Person[], index: number) =>
  Object.fromEntries(people.map(({ user_id }, at) => [user_id, [2, 1, 1, 1, 0][(at + index) % 5]!]));

/**
 * Every order of a club at the AI venue has an activity. Of those to come, the first is full, the second waits for
 * players, the third is the manager's own and nobody has joined yet, the others are launched.
 */
function ofOrders(world: World): ActivitySeed[] {
  const [own, evening] = clubsOf(world) as [ClubSeed, ClubSeed];
  const manager = own.members[0]!;
  const orders = ordersOf(world)
    .filter(({ stadium_id, settle_type }) => stadium_id === own.stadium_id && settle_type === 7)
    .sort((one, other) => one.valid_time_start.localeCompare(other.valid_time_start));
  const firstAhead = orders.findIndex(({ valid_time_end }) => valid_time_end > stamp());
  return orders.map((order, index) => {
    const club = index % 4 === 3 ? evening : own;
    const ahead = index - firstAhead;
    const isManagers = ahead === 2;
    const booker = club.members.find(({ user_id }) => user_id === order.user_id) ?? club.members[1]!;
    const starter = isManagers ? manager : booker;
    // The last ones that are over the manager has played too.
    const others = [...(ahead < 0 && ahead >= -6 ? [manager] : []), ...playersOf(club, starter, index, 6)];
    const max_number = 4;
    const users = [starter, ...others].slice(0, [4, 2, 1][ahead] ?? 3);
    const kind = kindOf(index);
    const isPlayed = ahead < 0 && kind.activity_type === 2;
    const isCancelled = order.bill_status === 3;
    // Of the latest ones the manager hasn't heard yet, and he owes his score.
    const isKnown = ahead < -2 && !isCancelled;
    const reporters = users.filter(({ user_id }) => isKnown || user_id !== manager.user_id);
    return {
      id: 70_000 + order.id,
      club_id: club.id,
      ...kind,
      starter,
      users,
      max_number,
      ...timesOf(dayjs(order.valid_time_start), dayjs(order.valid_time_end)),
      success_min_number: 3,
      created_time: order.created_time,
      ground_names: order.ground_names.join('、'),
      content: index % 3 ? '' : '自带球，打完一起去吃夜宵~',
      isCancelled,
      rounds: isPlayed ? results(reporters, index) : {},
      seenBy: isKnown ? [manager.user_id] : [],
      order,
    };
  });
}

/** Somebody always plays at present. The grounds of that game were never booked through the platform. */
function running(world: World): ActivitySeed {
  const [own] = clubsOf(world) as [ClubSeed];
  const from = now().startOf('hour');
  const users = own.members.slice(4, 8);
  return {
    id: 70_000,
    club_id: own.id,
    ...kindOf(0),
    starter: users[0]!,
    users,
    max_number: 6,
    ...timesOf(from, from.add(2, 'hour')),
    success_min_number: 4,
    created_time: stamp(from.subtract(1, 'day')),
    ground_names: '8号片场',
    content: '',
    isCancelled: false,
    rounds: {},
    seenBy: [],
  };
}

/** The oldest first. */
export const allActivities = part((world) => [...ofOrders(world), running(world)]);

/** Frees its grounds. */
export function cancel(activity: ActivitySeed) {
  activity.isCancelled = true;
  if (activity.order) activity.order.bill_status = 3;
}
