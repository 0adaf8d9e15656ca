/*
 * Builds the clubs that players belong to, together with their chat rooms. Users and players are
 * first brought into the common shape of `Person`, then `memberOf` adds a member's flags.
 * `newClub` puts the manager in front of the others and registers a room in the hub under the
 * session id that the club keeps. `clubsOf` does this for three clubs of venue 101 and then fills
 * in messages, bulletins, prizes and bans.
 */
import { now } from 'kovan-util/clock';
import { hub } from '../messaging/hub';
import { stamp } from '../replies';
import type { SandboxUser } from '../types';
import { perWorld, type World } from '../world';
import { playersOf } from './players';
import { playerIdOf } from './rooms';

/** A person on the players' side of the platform. */
export interface Person {
  user_id: number;
  username: string;
  mobile: string;
  /** 1 for a man, 2 for a woman. */
  sex: number;
}

export interface MemberSeed extends Person {
  is_manager: 0 | 1;
  is_forbid_talk: 0 | 1;
}

export interface BulletinSeed {
  id: number;
  title: string;
  content: string;
  endtime: string;
  created_time: string;
  isDeleted: boolean;
}

export interface ClubSeed {
  id: number;
  stadium_id: number;
  club_name: string;
  club_description: string;
  is_default: 0 | 1;
  is_forbid_talking: 0 | 1;
  /** Id of the club's conversation in the messaging service. */
  session_id: string;
  members: MemberSeed[];
  /** Newest first, like `bulletins`. */
  messages: { content: string; created_time: string; isRead: boolean }[];
  bulletins: BulletinSeed[];
  /** By period, such as "month.2026-05". */
  prizes: Record<string, { item_name: string; item_price: string }[]>;
}

/**
 * The id is the user's id on the players' side, from `playerIdOf`, and not `user.id` itself. A
 * user whose sex isn't set counts as a man.
 */
export const personOf = (user: SandboxUser): Person => ({
  user_id: playerIdOf(user.id),
  username: user.username,
  mobile: user.mobile,
  sex: user.sex ?? 1,
});

/** Returns the venue's players as people who can join a club. */
export const peopleAt = (world: World, stadium_id: number): Person[] =>
  playersOf(world)
    .filter((one) => one.stadium_id === stadium_id)
    .map(({ id, username, name, mobile }) => ({
      user_id: id,
      username: username || name,
      mobile,
      sex: id % 3 ? 1 : 2,
    }));

/**
 * Makes a new object, so that a person who is in several clubs can be banned from talking in one
 * of them without affecting the others.
 */
export const memberOf = (person: Person): MemberSeed => ({ ...person, is_manager: 0, is_forbid_talk: 0 });

type ClubFields = Pick<ClubSeed, 'id' | 'stadium_id' | 'club_name' | 'club_description'>;

/** Creates a club with its manager and its chat room. */
export function newClub(
  world: World,
  manager: SandboxUser,
  fields: ClubFields,
  people: Person[] = [],
): ClubSeed {
  const session_id = `club-${fields.id}`;
  // The manager has to come first: the activities take `members[0]` for the manager and pick other
  // participants from index 1 on.
  const members = [{ ...memberOf(personOf(manager)), is_manager: 1 as const }, ...people.map(memberOf)];
  hub(world).room(session_id, () => ({
    name: fields.club_name,
    members: members.map(({ user_id }) => String(user_id)),
  }));
  return {
    ...fields,
    is_default: 0,
    is_forbid_talking: 0,
    session_id,
    members,
    messages: [],
    bulletins: [],
    prizes: {},
  };
}

/**
 * Takes hours, so days are written as `24 * 40`, and returns a clock value that still has to go
 * through `stamp`.
 */
const ago = (hours: number) => now().subtract(hours, 'hour');

/**
 * The dates are left out here because they depend on the current time; `clubsOf` adds them when it
 * builds the bulletins.
 */
const tournament = {
  id: 9301,
  title: '飞羽杯双打赛',
  content: '5月最后一个周六 09:00 开赛，分男双、女双、混双三组。\n报名请在群里接龙，每组限16对。',
  isDeleted: false,
};

/**
 * The AI venue's clubs: its main club, to which the venue's players were added, and two that its manager has
 * created.
 */
export const clubsOf = perWorld((world): ClubSeed[] => {
  // The world must have a user with id 1, who manages all three clubs.
  const manager = world.users.find(({ id }) => id === 1)!;
  const people = peopleAt(world, 101);
  const at = { stadium_id: 101 };
  const mainClub = newClub(
    world,
    manager,
    {
      ...at,
      id: 9101,
      club_name: '飞羽羽毛球俱乐部',
      club_description: '场馆球友的大本营，订场、约球、比赛都在这里。',
    },
    people.slice(0, 179),
  );
  // Overlaps with the main club, as both take their people from the same list: `people[2]` is
  // member 3 there and member 1 here.
  const weekendClub = newClub(
    world,
    manager,
    { ...at, id: 9102, club_name: '周末双打营', club_description: '' },
    people.slice(2, 28),
  );
  const morningClub = newClub(
    world,
    manager,
    { ...at, id: 9103, club_name: '晨练小队', club_description: '每天早上七点，风雨无阻。' },
    people.slice(30, 38),
  );
  // Index 0 is the manager and index 1 is `people[2]`, so the banned member is `people[4]`. The
  // list of people must be long enough to reach that far.
  weekendClub.members[3]!.is_forbid_talk = 1;
  mainClub.is_default = 1;
  // Set after the club exists, because the oldest message quotes its number of members.
  mainClub.messages = [
    { content: '钱多多 发起了约球活动', created_time: stamp(ago(2)), isRead: false },
    { content: '大型活动“飞羽杯双打赛”已发布', created_time: stamp(ago(26)), isRead: true },
    {
      content: `已为俱乐部导入场馆球友${mainClub.members.length}人`,
      created_time: stamp(ago(24 * 40)),
      isRead: true,
    },
  ];
  // One bulletin is still running, until 17 days after the start of today, and the other ended 30
  // days ago, so both states are present.
  mainClub.bulletins = [
    { ...tournament, endtime: stamp(now().startOf('day').add(17, 'day')), created_time: stamp(ago(26)) },
    {
      id: 9300,
      title: '春季会员日',
      content: '当天订场一律八折。',
      isDeleted: false,
      endtime: stamp(ago(24 * 30)),
      created_time: stamp(ago(24 * 45)),
    },
  ];
  // The key is the month in which the clubs are built, in the form "month.2026-05".
  mainClub.prizes[`month.${now().format('YYYY-MM')}`] = [
    { item_name: '全碳素球拍一支', item_price: '680' },
    { item_name: '羽毛球两筒', item_price: '180' },
    { item_name: '手胶三条', item_price: '' },
  ];
  // The order matters: the activities take the first club as the main one and the second as the
  // weekend one. `Object.assign` silences the whole morning club and returns that same object.
  return [mainClub, weekendClub, Object.assign(morningClub, { is_forbid_talking: 1 as const })];
});
