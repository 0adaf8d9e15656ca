import { isZero } from 'kovan-util/date';
import { quietly } from 'kovan-util/failure';
import { formatNumber } from 'kovan-util/number';
import { rootStore } from '../rootStore';
import { columnsOf } from './columns';
import { months, years } from './dates';

const firstYear = 1900;

/** For a date text; answers the year and the month as two digits. */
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

/** A start and an end among the titles; answers their positions as they were chosen, in whichever order. */
export const monthRangePicker = {
  async pickerWith(titles: readonly string[], start = 0, end = 0): Promise<[start: number, end: number]> {
    const [from, to] = await rootStore.picker.open(columnsOf([titles, titles]), [start, end], '选择起止月份');
    return [from, to];
  },
};

/** One wheel over the texts; answers the chosen position, and nothing when it was cancelled. */
export const pickerWithCustom = (
  selected: number,
  texts: readonly string[],
  title = '请选择',
): Promise<number | undefined> => quietly(rootStore.picker.pickerList(texts, selected, false, title));

/** Answers 1 for "男", 2 for "女". */
export const sexPicker = {
  async pickerWith(sex?: number | string | null): Promise<number> {
    return (
      1 + (await rootStore.picker.pickerList(['男', '女'], Number(sex) === 2 ? 1 : 0, false, '选择性别'))
    );
  },
};
