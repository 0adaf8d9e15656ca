import { pickerWithCustom } from 'kovan-state/picker/pickers';

/** Labels by number of months. 0 means unlimited. */
const months = Array.from({ length: 25 }, (_, count) => (count ? `${count}个月` : '长期有效'));

type MonthCount = number | '';

const monthLabel = (count: MonthCount): string | undefined => (count === '' ? undefined : months[count]);

/** Labels and picker for a card's validity period, in months from the date of purchase. */
export const MonthValid = {
  getMonthText: (count: MonthCount, fallback = '') => monthLabel(count) ?? fallback,
  /** Resolves to the number of months, or `undefined` if the picker was cancelled. */
  pickerWith: (count: MonthCount) =>
    pickerWithCustom(monthLabel(count) ? Number(count) : 0, months, '购卡之日起有效期'),
};
