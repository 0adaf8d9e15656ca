import { now } from 'kovan-util/clock';
import { stamp } from '../replies';
import { perWorld } from '../world';
import { players } from './regulars';

/**
 * A player whom a venue knows. `play_count`, `bill_count` and `latest_bill_time` cover only the time before
 * the sandbox's orders.
 */
export interface PlayerSeed {
  id: number;
  stadium_id: number;
  username: string;
  /** The name from the import. */
  name: string;
  /** The name that the venue has given the player. */
  remark_name: string;
  mobile: string;
  created_time: string;
  play_count: number;
  bill_count: number;
  latest_bill_time: string;
}

const surnames = [...'陈林黄何郭罗梁宋唐许韩冯邓曹彭曾肖田董袁'];
const givenNames =
  '晓岚 志强 雨桐 浩然 静怡 子轩 佳琪 文博 思远 嘉欣 天佑 雅婷 俊杰 梦洁 一鸣 欣怡 宇航 诗涵 建平 海燕 小龙 美玲 国栋'.split(
    ' ',
  );

/** Returns an invented name, always the same for the same index. */
export const nameAt = (at: number) => surnames[at % 20]! + givenNames[(at * 3 + Math.floor(at / 20)) % 23];

const day = (age: number) => stamp(now().startOf('day').subtract(age, 'day').add(10, 'hour'));

export const newPlayer = (stadium_id: number, more: Pick<PlayerSeed, 'id'> & Partial<PlayerSeed>) => ({
  stadium_id,
  username: '',
  name: '',
  remark_name: '',
  mobile: '',
  created_time: stamp(),
  play_count: 0,
  bill_count: 0,
  latest_bill_time: '',
  ...more,
});

/** The regular players, once for each venue that has orders. */
const venueRegulars = [101, 102, 103, 104, 106].flatMap((stadium_id) =>
  players.map(({ id, username, mobile }) => ({ stadium_id, id, username, mobile })),
);

/**
 * More players of the AI venue: with its regulars and members, it has 862. The first two are also among the
 * phone book's sample contacts.
 */
const otherPlayers = Array.from({ length: 853 }, (_, at) => {
  const username = nameAt(at);
  const bill_count = (at * 7) % 12;
  return {
    id: 30_001 + at,
    stadium_id: 101,
    username,
    bill_count,
    play_count: Math.floor(bill_count * 0.8),
    remark_name: at % 9 ? '' : `${username[0]}教练`,
    mobile: at < 2 ? `1370002100${at + 1}` : String(13920000000 + at * 137),
    age: Math.floor(at / 2),
  };
});

export const playersOf = perWorld((): PlayerSeed[] => [
  ...venueRegulars.map(({ stadium_id, ...more }) =>
    newPlayer(stadium_id, { ...more, created_time: day((more.id % 6) * 20) }),
  ),
  ...otherPlayers.map(({ stadium_id, age, ...more }) =>
    newPlayer(stadium_id, {
      ...more,
      created_time: day(age),
      latest_bill_time: more.bill_count ? day(150 + age) : '',
    }),
  ),
]);
