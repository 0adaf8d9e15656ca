import { now } from 'kovan-util/clock';
import type { Person } from '../../data/clubs';
import { pageOf } from '../../replies';
import { type Call, type Routes, refuse, requireFields } from '../../types';
import { activitiesOf } from './activities';
import { clubOf } from './context';

const pointsPerRound = 10;

/** Returns the start of the current month, quarter or year. */
function startOf({ rank_type }: Call['params']) {
  const month = now().startOf('month');
  if (rank_type === 'month') return month;
  if (rank_type === 'quarter') return month.subtract(month.month() % 3, 'month');
  return rank_type === 'year' ? now().startOf('year') : refuse('参数错误：rank_type');
}

const periodOf = (call: Call) => `${call.params.rank_type}.${startOf(call.params).format('YYYY-MM')}`;

/** Returns the ranking. Each round won counts, and counts double for the player who started the challenge. */
function ranks(call: Call) {
  const from = startOf(call.params).format('YYYY-MM-DD');
  const scores = new Map<number, Person & { score: number }>();
  for (const { organiser, users, rounds, endtime } of activitiesOf(call.world, clubOf(call))) {
    if (endtime < from) continue;
    for (const person of users) {
      const points =
        (rounds[person.user_id] ?? 0) * pointsPerRound * (person.user_id === organiser.user_id ? 2 : 1);
      if (points)
        scores.set(person.user_id, { ...person, score: points + (scores.get(person.user_id)?.score ?? 0) });
    }
  }
  const rows = [...scores.values()].sort((one, other) => other.score - one.score);
  return {
    data: pageOf(rows, call.params, 40).map(({ user_id, username, sex, score }) => ({
      user_id,
      username,
      sex,
      score,
      avatar: '',
    })),
  };
}

function savePrizes(call: Call) {
  requireFields(call.params, 'rank_type', 'item_name', 'item_price');
  const { prizes } = clubOf(call);
  const { item_name, item_price } = call.params;
  if (prizes[periodOf(call)]) refuse('奖品已设置，不可再修改');
  if (item_name.length !== item_price.length || item_name.some((name: string) => !name))
    refuse('奖品名称不能为空');
  prizes[periodOf(call)] = item_name.map((name: string, at: number) => ({
    item_name: name,
    item_price: item_price[at],
  }));
}

export const clubRanking: Routes = {
  'GET club/rank': ranks,
  'GET club/prize': (call) => ({ items: clubOf(call).prizes[periodOf(call)] ?? [] }),
  'POST club/prize-setting': savePrizes,
};
