import { now } from 'kovan-util/clock';
import { hub } from '../messaging/hub';
import { stamp } from '../replies';
import type { SandboxUser } from '../types';
import { part, type World } from '../world';
import { playersOf } from './players';
import { playerIdOf } from './rooms';

/** Somebody on the players' side of the platform. */
export interface Person {
  user_id: number;
  username: string;
  mobile: string;
  /** 1 for a man. */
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
  /** Its conversation in the messaging service. */
  session_id: string;
  members: MemberSeed[];
  /** The newest first, as the bulletins. */
  messages: { content: string; created_time: string; isRead: boolean }[];
  bulletins: BulletinSeed[];
  /** By period: "month.2026-05". */
  prizes: Record<string, { item_name: string; item_price: string }[]>;
}

export const personOf = (user: SandboxUser): Person => ({
  user_id: playerIdOf(user.id),
  username: user.username,
  mobile: user.mobile,
  sex: user.sex ?? 1,
});

/** The venue's players as people whom a club can take in. */
export const peopleAt = (world: World, stadium_id: number): Person[] =>
  playersOf(world)
    .filter((one) => one.stadium_id === stadium_id)
    .map(({ id, username, name, mobile }) => ({
      user_id: id,
      username: username || name,
      mobile,
      sex: id % 3 ? 1 : 2,
    }));

export const memberOf = (person: Person): MemberSeed => ({ ...person, is_manager: 0, is_forbid_talk: 0 });

type Texts = Pick<ClubSeed, 'id' | 'stadium_id' | 'club_name' | 'club_description'>;

/** A club with its manager, and the room in which it talks. */
export function newClub(world: World, manager: SandboxUser, texts: Texts, people: Person[] = []): ClubSeed {
  const session_id = `club-${texts.id}`;
  const members = [{ ...memberOf(personOf(manager)), is_manager: 1 as const }, ...people.map(memberOf)];
  hub(world).room(session_id, () => ({
    name: texts.club_name,
    members: members.map(({ user_id }) => String(user_id)),
  }));
  return {
    ...texts,
    is_default: 0,
    is_forbid_talking: 0,
    session_id,
    members,
    messages: [],
    bulletins: [],
    prizes: {},
  };
}

const ago = (hours: number) => now().subtract(hours, 'hour');

const tournament = {
  id: 9301,
  title: '飞羽杯双打赛',
  content: '5月最后一个周六 09:00 开赛，分男双、女双、混双三组。\n报名请在群里接龙，每组限16对。',
  isDeleted: false,
};

/** The AI venue's clubs: its own, which its players were brought into, and two that its manager has made. */
export const clubsOf = part((world): ClubSeed[] => {
  const manager = world.users.find(({ id }) => id === 1)!;
  const people = peopleAt(world, 101);
  const at = { stadium_id: 101 };
  const own = newClub(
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
  const evening = newClub(
    world,
    manager,
    { ...at, id: 9102, club_name: '周末双打营', club_description: '' },
    people.slice(2, 28),
  );
  const morning = newClub(
    world,
    manager,
    { ...at, id: 9103, club_name: '晨练小队', club_description: '每天早上七点，风雨无阻。' },
    people.slice(30, 38),
  );
  evening.members[3]!.is_forbid_talk = 1;
  own.is_default = 1;
  own.messages = [
    { content: '钱多多 发起了约球活动', created_time: stamp(ago(2)), isRead: false },
    { content: '大型活动“飞羽杯双打赛”已发布', created_time: stamp(ago(26)), isRead: true },
    {
      content: `已为俱乐部导入场馆球友${own.members.length}人`,
      created_time: stamp(ago(24 * 40)),
      isRead: true,
    },
  ];
  own.bulletins = [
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
  own.prizes[`month.${now().format('YYYY-MM')}`] = [
    { item_name: '全碳素球拍一支', item_price: '680' },
    { item_name: '羽毛球两筒', item_price: '180' },
    { item_name: '手胶三条', item_price: '' },
  ];
  return [own, evening, Object.assign(morning, { is_forbid_talking: 1 as const })];
});
