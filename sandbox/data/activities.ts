import { type Dayjs, dayjs, now } from 'kovan-util/clock';
import { stamp } from '../replies';
import { perWorld, type World } from '../world';
import { type ClubSeed, clubsOf, type Person } from './clubs';
import { type OrderSeed, ordersOf } from './orders';

/** A club's activity: a game (`activity_type` 1) or a challenge (2). */
export interface ActivitySeed {
  id: number;
  club_id: number;
  activity_type: number;
  activity_sub_type: number;
  pay_rule: number;
  prize_rule: number;
  organiser: Person;
  /** The participants, in the order in which they joined. */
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
  /** Number of rounds that each participant says they have won, by user id. */
  rounds: Record<number, number>;
  /** Ids of the users who have been told how the activity ended. */
  seenBy: number[];
  /** The order for the activity's courts. */
  order?: OrderSeed;
}

export const totalRounds = 5;

const deadlineHours = 8;

const timesOf = (from: Dayjs, to: Dayjs) => ({
  starttime: stamp(from),
  endtime: stamp(to),
  success_deadline: stamp(from.subtract(deadlineHours, 'hour')),
});

/** Returns the type and the rules of an activity. Every other one is a challenge. */
function kindOf(index: number) {
  const isChallenge = index % 2 === 1;
  return {
    activity_type: isChallenge ? 2 : 1,
    activity_sub_type: (isChallenge ? 3 : 1) + (Math.floor(index / 2) % 2),
    pay_rule: 1 + (index % 3),
    prize_rule: isChallenge ? 1 + (Math.floor(index / 2) % 2) : 0,
  };
}

/** Returns up to `count` members of the club who join the organiser. Each activity gets different ones. */
const pickParticipants = ({ members }: ClubSeed, organiser: Person, index: number, count: number) =>
  Array.from(
    { length: count },
    (_, at) => members[1 + ((index * 5 + at * 3) % (members.length - 1))]!,
  ).filter((one, at, all) => one.user_id !== organiser.user_id && all.indexOf(one) === at);

const roundsWon = (people: Person[], index: number) =>
  Object.fromEntries(people.map(({ user_id }, at) => [user_id, [2, 1, 1, 1, 0][(at + index) % 5]!]));

/**
 * Returns an activity for every club order of the AI venue. Of the upcoming ones, the first is full, the
 * second still needs players, the third is the manager's own and nobody else has joined it, and the others
 * have enough players.
 */
function activitiesOfOrders(world: World): ActivitySeed[] {
  const [mainClub, weekendClub] = clubsOf(world) as [ClubSeed, ClubSeed];
  const manager = mainClub.members[0]!;
  const orders = ordersOf(world)
    .filter(({ stadium_id, settle_type }) => stadium_id === mainClub.stadium_id && settle_type === 7)
    .sort((one, other) => one.valid_time_start.localeCompare(other.valid_time_start));
  const firstUpcoming = orders.findIndex(({ valid_time_end }) => valid_time_end > stamp());
  return orders.map((order, index) => {
    const club = index % 4 === 3 ? weekendClub : mainClub;
    const upcomingIndex = index - firstUpcoming;
    const isStartedByManager = upcomingIndex === 2;
    const booker = club.members.find(({ user_id }) => user_id === order.user_id) ?? club.members[1]!;
    const organiser = isStartedByManager ? manager : booker;
    // The manager has also played in the last six activities that are over.
    const others = [
      ...(upcomingIndex < 0 && upcomingIndex >= -6 ? [manager] : []),
      ...pickParticipants(club, organiser, index, 6),
    ];
    const max_number = 4;
    const users = [organiser, ...others].slice(0, [4, 2, 1][upcomingIndex] ?? 3);
    const kind = kindOf(index);
    const isPlayed = upcomingIndex < 0 && kind.activity_type === 2;
    const isCancelled = order.bill_status === 3;
    // The manager hasn't seen yet how the last two activities ended, nor which ones were cancelled, and
    // hasn't reported a score for them.
    const isAcknowledged = upcomingIndex < -2 && !isCancelled;
    const reporters = users.filter(({ user_id }) => isAcknowledged || user_id !== manager.user_id);
    return {
      id: 70_000 + order.id,
      club_id: club.id,
      ...kind,
      organiser,
      users,
      max_number,
      ...timesOf(dayjs(order.valid_time_start), dayjs(order.valid_time_end)),
      success_min_number: 3,
      created_time: order.created_time,
      ground_names: order.ground_names.join('、'),
      content: index % 3 ? '' : '自带球，打完一起去吃夜宵~',
      isCancelled,
      rounds: isPlayed ? roundsWon(reporters, index) : {},
      seenBy: isAcknowledged ? [manager.user_id] : [],
      order,
    };
  });
}

/**
 * Returns a game that is in progress when the sandbox starts. The courts weren't booked through the platform.
 */
function runningGame(world: World): ActivitySeed {
  const [mainClub] = clubsOf(world) as [ClubSeed];
  const from = now().startOf('hour');
  const users = mainClub.members.slice(4, 8);
  return {
    id: 70_000,
    club_id: mainClub.id,
    ...kindOf(0),
    organiser: users[0]!,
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

/** The activities of all clubs: those of orders, oldest first, then the game in progress. */
export const allActivities = perWorld((world) => [...activitiesOfOrders(world), runningGame(world)]);

/** Cancels the activity and its order, which frees the courts. */
export function cancel(activity: ActivitySeed) {
  activity.isCancelled = true;
  if (activity.order) activity.order.bill_status = 3;
}
