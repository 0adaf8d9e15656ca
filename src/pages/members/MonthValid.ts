import { pickerWithCustom } from 'kovan-state/picker/pickers';

/** The position is the number of months. */
const months = Array.from({ length: 25 }, (_, count) => (count ? `${count}个月` : '长期有效'));

type Count = number | '';

const textOf = (count: Count): string | undefined => (count === '' ? undefined : months[count]);

/** How long a card is valid from the day on which it is bought. */
export const MonthValid = {
  getMonthText: (count: Count, fallback = '') => textOf(count) ?? fallback,
  /** Answers nothing when it was cancelled. */
  pickerWith: (count: Count) =>
    pickerWithCustom(textOf(count) ? Number(count) : 0, months, '购卡之日起有效期'),
};
