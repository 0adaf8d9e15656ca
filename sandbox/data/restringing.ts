import { now } from 'kovan-util/clock';
import { stamp } from '../replies';
import { perWorld, type World } from '../world';
import { type Player, players } from './regulars';

/** The steps of a restringing order, each with the `bind_status` that it leads to. */
export const stepList: [description: string, bind_status: number][] = [
  ['球友已下单', 0],
  ['球友已存拍', 2],
  ['场馆已取拍，开始绑线', 3],
  ['绑线完成，球拍已放回柜中', 3],
  ['已通知球友取拍', 4],
  ['球友已取拍', 9],
];

/** Indexes of the steps in `stepList`. */
export const steps = { ordered: 0, left: 1, taken: 2, putBack: 3, notified: 4, collected: 5 };

/** A restringing order, which is always for a single racket. Money is in fen. */
export interface RacketSeed {
  id: number;
  stadium_id: number;
  player: Player;
  product_name: string;
  pulling_force: string;
  cost: number;
  days: number;
  remark: string;
  /** When each step of `stepList` was done. */
  times: string[];
  /** When the venue forcibly ended the order. */
  ended_time?: string;
  /** True if the player doesn't collect the racket until the venue notifies them again. */
  isForgotten?: boolean;
}

export interface DoorSeed {
  id: number;
  stadium_id: number;
  name: string;
  /**
   * Id of the order that uses the door, from when the racket was left until it is collected. 0 if the door is
   * free.
   */
  bill_id: number;
  /** How many more times the door refuses to open. */
  jams: number;
}

const doorsInCabinet = 12;

export const doorsOf = perWorld((world): DoorSeed[] =>
  world.venues.flatMap(({ id: stadium_id }) =>
    Array.from({ length: doorsInCabinet }, (_, at) => ({
      id: stadium_id * 100 + at + 1,
      stadium_id,
      name: String(at + 1).padStart(2, '0'),
      bill_id: 0,
      // The second door opens only on the second try.
      jams: Number(at === 1),
    })),
  ),
);

export const doorOf = (world: World, { id }: RacketSeed) =>
  doorsOf(world).find(({ bill_id }) => bill_id === id);

function takeDoor(world: World, { id, stadium_id }: RacketSeed) {
  const free = doorsOf(world).find((door) => door.stadium_id === stadium_id && !door.bill_id);
  if (free) free.bill_id = id;
}

export function releaseDoor(world: World, racket: RacketSeed) {
  const door = doorOf(world, racket);
  if (door) door.bill_id = 0;
}

/** The venues where players can leave rackets. */
const restringingVenues = [101, 102];

const kinds = [
  { name: '耐打型球线', cost: 4500 },
  { name: '高弹进攻型球线', cost: 6800 },
  { name: '自带球线，仅收手工费', cost: 1550 },
];

const description = '十年绑线经验，电脑拉线，磅数精准。三天内断线，免费重绑一次。';

export const productsOf = perWorld(() =>
  restringingVenues.flatMap((stadium_id) =>
    kinds.map((kind, at) => ({
      id: stadium_id * 10 + at,
      stadium_id,
      type: 0,
      ...kind,
      days: 3,
      description,
    })),
  ),
);

/** The initial orders, newest first: the last step done, the hours since the order, and a remark. */
const seeds: [step: number, hours: number, remark?: string][] = [
  [steps.ordered, 0],
  [steps.left, 3, '横线高2磅，拍框左侧有掉漆，请小心不要再磕到'],
  [steps.left, 5],
  [steps.taken, 22, '球线在拍套里'],
  [steps.notified, 30],
  [steps.collected, 50],
  [steps.collected, 76],
  [steps.collected, 100],
];

function newRacket(world: World, stadium_id: number, at: number): RacketSeed {
  const { name, cost } = kinds[at % kinds.length]!;
  return {
    id: world.nextId(),
    stadium_id,
    player: players[at % players.length]!,
    product_name: name,
    pulling_force: `${24 + (at % 4)}磅`,
    cost,
    days: 3,
    remark: '',
    times: [stamp()],
  };
}

/** All restringing orders, newest first within each venue. */
export const racketsOf = perWorld((world) =>
  restringingVenues.flatMap((stadium_id) =>
    seeds.map(([step, hours, remark = ''], at) => {
      const timeOf = (_: unknown, done: number) => stamp(now().subtract(hours - (done * hours) / 6, 'hour'));
      const racket = newRacket(world, stadium_id, at);
      const times = Array.from({ length: step + 1 }, timeOf);
      Object.assign(racket, { remark, times, isForgotten: step === steps.notified });
      if (step > steps.ordered && step < steps.collected) takeDoor(world, racket);
      return racket;
    }),
  ),
);

export function completeStep(racket: RacketSeed) {
  racket.times.push(stamp());
}

/** Adds an order for which the player has already left the racket. */
export function leaveRacket(world: World, stadium_id: number) {
  const rackets = racketsOf(world);
  const racket = newRacket(world, stadium_id, rackets.length);
  completeStep(racket);
  takeDoor(world, racket);
  rackets.unshift(racket);
  return racket;
}

/**
 * Acts for the players, a minute after the previous step of an order: they leave the racket, or collect it
 * once they are notified.
 */
export function simulatePlayers(world: World) {
  const minuteAgo = stamp(now().subtract(1, 'minute'));
  for (const racket of racketsOf(world)) {
    const { times, ended_time, isForgotten } = racket;
    const step = times.length - 1;
    if (ended_time || isForgotten || times[step]! > minuteAgo) continue;
    if (step === steps.ordered) takeDoor(world, racket);
    else if (step === steps.notified) releaseDoor(world, racket);
    else continue;
    completeStep(racket);
  }
}
