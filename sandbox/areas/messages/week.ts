import { dayjs } from 'kovan-util/clock';
import { ordersOf } from '../../data/orders';
import { stamp } from '../../replies';
import type { World } from '../../world';
import { isInPeriod } from '../orders/matching';
import { tally } from '../orders/turnover';
import { countPlayersBefore } from '../players';

/**
 * Returns the number and sum of the orders played in the last full week before `date`, and the number of new
 * players.
 */
export function weekBefore(world: World, venue: number, date: string) {
  const day = dayjs(date).startOf('day');
  const monday = day.subtract((day.day() + 6) % 7, 'day');
  const [from, to] = [stamp(monday.subtract(7, 'day')), stamp(monday)];
  const played = ordersOf(world).filter(
    ({ stadium_id, bill_status, valid_time_start }) =>
      stadium_id === venue && bill_status === 1 && isInPeriod(valid_time_start, from, to),
  );
  return {
    ...tally(played, 'cost'),
    newcomers: countPlayersBefore(world, venue, to) - countPlayersBefore(world, venue, from),
  };
}
