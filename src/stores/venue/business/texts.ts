import { formatNumber } from 'kovan-util/number';
import type { BusinessInfo, GroundEntry } from './types';

const fromMonday = [1, 2, 3, 4, 5, 6, 0];
const twoDigits = (part: number) => formatNumber(Number(part) || 0);
const namesOf = (grounds: GroundEntry[]) => grounds.map(({ name }) => name).join('、');

export function getWeekText(weeks?: number[]): string {
  if (!weeks?.length) return '请选择星期';
  const days = fromMonday.filter((day) => weeks.map(Number).includes(day));
  return `星期${days.map((day) => '日一二三四五六'[day]).join('、')}`;
}

export const isDurationEmpty = (from: number, to: number) => !Number(from) && !Number(to);

export function getDurationText(from: number, to: number, minuteFrom = 0, minuteTo = 0): string {
  if (isDurationEmpty(from, to) && isDurationEmpty(minuteFrom, minuteTo)) return '请选择时段';
  return `${twoDigits(from)}:${twoDigits(minuteFrom)}-${twoDigits(to)}:${twoDigits(minuteTo)}`;
}

export const getGroundsText = (grounds: GroundEntry[]) =>
  grounds.length ? namesOf(grounds) : '默认：1号片场、2号片场…';

export function getPriceGroundText(ids: number[] | undefined, { grounds, ground_count }: BusinessInfo) {
  if (!ids?.length) return '请选择片场';
  if (ids.length === Number(ground_count)) return '全部';
  return namesOf(grounds.filter(({ id }) => ids.map(Number).includes(Number(id))));
}
