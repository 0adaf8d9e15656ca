import { months as monthNames } from './date';

export const weekList = [
  { label: '周一', value: 1 },
  { label: '周二', value: 2 },
  { label: '周三', value: 3 },
  { label: '周四', value: 4 },
  { label: '周五', value: 5 },
  { label: '周六', value: 6 },
  { label: '周日', value: 0 },
];

export const months = monthNames.map((label, index) => ({ label, value: index + 1 }));

type NumberLike = number | string | null | undefined;
type Days = readonly NumberLike[] | null | undefined;

export const isSelectWeek = (value: unknown, list: readonly unknown[] = []): boolean => list.includes(value);

export const getMonthText = (month: NumberLike): string => (month && monthNames[Number(month) - 1]) || '';

export function getWeekText(value: NumberLike, prefix = '', suffix = ''): string {
  const day = weekList.find((entry) => entry.value === Number(value));
  return day ? prefix + day.label + suffix : '';
}

/** Sunday is both 0 and 7, because some servers number it 7. */
const dayNames = ['日', '一', '二', '三', '四', '五', '六', '日'];
const dayName = (value: NumberLike) => dayNames[Number(value || (value === 0 ? 0 : NaN))] ?? '';

export const getWeekStrArr = (list: Days): string[] =>
  (list ?? []).map((value) => dayName(value) && `周${dayName(value)}`);

/** Returns the day names in order, Sunday last. */
export const getWeekDayStrArr = (list: Days): string[] =>
  [...(list ?? [])].sort((one, other) => (Number(one) || 7) - (Number(other) || 7)).map(dayName);
