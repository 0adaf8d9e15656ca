import { isZero } from 'kovan-util/date';
import { ignoreFailure } from 'kovan-util/failure';
import { formatNumber } from 'kovan-util/number';
import { rootStore } from '../rootStore';
import { columnsOf } from './columns';
import { months, years } from './dates';

const firstYear = 1900;

/**
 * Lets the user pick a year and month, with those of `date` preselected. Resolves to the year and the
 * two-digit month.
 */
export const yearMonthPicker = {
  async pickerWith(
    date?: string | null,
    [first, last]: [first: number, last?: number] = [firstYear],
  ): Promise<[year: string, month: string]> {
    const [year, month] = isZero(date) ? [1990, 9] : date!.split('-').map(Number);
    const wheels = columnsOf([years(first, last), months]);
    const [at, chosen] = await rootStore.picker.open(wheels, [year - first, month - 1], '选择年月');
    return [String(first + at), String(formatNumber(chosen + 1))];
  },
};

export const yearPicker = {
  async pickerWith(year?: number | string | null): Promise<[year: string]> {
    const [at] = await rootStore.picker.open(
      columnsOf([years()]),
      [Number(year || 1990) - firstYear],
      '选择年份',
    );
    return [String(firstYear + at)];
  },
};
export { yearPicker as birthYear };

/**
 * Lets the user pick a start and an end from `titles`. Resolves to their indexes without sorting them: the
 * end may come before the start.
 */
export const monthRangePicker = {
  async pickerWith(titles: readonly string[], start = 0, end = 0): Promise<[start: number, end: number]> {
    const [from, to] = await rootStore.picker.open(columnsOf([titles, titles]), [start, end], '选择起止月份');
    return [from, to];
  },
};

/** Opens a picker with one column. Resolves to the chosen index, or `undefined` if it is cancelled. */
export const pickerWithCustom = (
  selected: number,
  texts: readonly string[],
  title = '请选择',
): Promise<number | undefined> => ignoreFailure(rootStore.picker.pickerList(texts, selected, false, title));

/** Resolves to 1 for "男", 2 for "女". */
export const sexPicker = {
  async pickerWith(sex?: number | string | null): Promise<number> {
    return (
      1 + (await rootStore.picker.pickerList(['男', '女'], Number(sex) === 2 ? 1 : 0, false, '选择性别'))
    );
  },
};
