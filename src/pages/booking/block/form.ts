import { dayjs, now } from 'kovan-util/clock';
import { filter, isMobile, mobileFilter } from 'kovan-util/phone';
import type { Rule } from 'kovan-util/validate';
import type { BlockBookingRecord, BlockTimes } from '@/stores/booking/blockService';
import { type BlockCustomer, item } from '@/stores/venue/blockCustomer';

const periodFields = ['grounds', 'weeks', 'hour_from', 'hour_end', 'date_from', 'date_end'] as const;

export type BlockPeriod = Pick<BlockCustomer, (typeof periodFields)[number]>;

export interface BlockForm extends BlockPeriod {
  customer: string;
  /** As displayed, with spaces: "138 1234 5678". */
  mobile: string;
  remark: string;
  is_exclude: number;
}

const dayOf = (time: string) => (time ? dayjs(time).format('YYYY-MM-DD') : '');

/**
 * Returns the date that the picker for the last day suggests: four weeks after `from` or after today, so that
 * each weekday occurs a few times.
 */
export const suggestedEnd = (from: string) =>
  (from ? dayjs(from) : now()).add(4, 'week').format('YYYY-MM-DD');

export function formOf(block?: BlockBookingRecord): BlockForm {
  if (!block) return { ...item, customer: '', remark: '', is_exclude: 0 };
  const [hour_from = '', hour_end = ''] = (block.clock_desc ?? '').split('-');
  return {
    customer: block.customer ?? '',
    mobile: mobileFilter(block.mobile),
    remark: block.remark ?? '',
    is_exclude: Number(block.is_exclude) > 0 ? 1 : 0,
    grounds: (block.block_ground_list ?? []).map(Number),
    weeks: (block.block_week_list ?? []).map(Number),
    hour_from,
    hour_end,
    date_from: dayOf(block.effect_time_start),
    date_end: dayOf(block.effect_time_end),
  };
}

export const requiredRules: Rule<BlockForm>[] = [
  { field: 'grounds', test: 'required', message: '请选择“片场”' },
  { field: 'weeks', test: 'required', message: '请选择“星期”' },
  { field: 'hour_from', test: 'required', message: '请选择“时段”' },
  { field: 'date_from', test: 'required', message: '请选择“开始日期”' },
  { field: 'date_end', test: 'required', message: '请选择“结束日期”' },
];

export const periodRules: Rule<BlockForm>[] = [
  ...requiredRules,
  {
    field: 'date_from',
    test: (from, { date_end }) => from <= date_end,
    message: '“开始日期”不能大于结束日期',
  },
];

export const blockRules: Rule<BlockForm>[] = [
  { field: 'mobile', test: (mobile) => !mobile || isMobile(mobile), message: '请确认“手机号”填写是否正确' },
  {
    field: 'grounds',
    test: (_, form) => periodFields.some((name) => form[name].length),
    message: '请选择”片场“',
  },
  ...periodRules,
];

export function timesOf({ hour_from, hour_end, date_from, date_end }: BlockPeriod): BlockTimes {
  const [block_clock_start, block_clock_start_min = 0] = hour_from.split(':').map(Number);
  const [block_clock_end, block_clock_end_min = 0] = hour_end.split(':').map(Number);
  return {
    block_clock_start,
    block_clock_start_min,
    block_clock_end,
    block_clock_end_min,
    effect_time_start: `${date_from} 00:00:00`,
    effect_time_end: `${date_end} 00:00:00`,
  };
}

/** Converts the form's values to the fields of a request. */
export const fieldsOf = (form: BlockForm) => ({
  customer: form.customer,
  mobile: filter(form.mobile),
  remark: form.remark,
  weeks: form.weeks.join(),
  grounds: form.grounds.join(),
  is_exclude: form.is_exclude,
  ...timesOf(form),
});

type BlockFields = ReturnType<typeof fieldsOf> & { card_id: number };

/**
 * Splits a block into the parts that are merged separately when two people edit it. Courts and times are a
 * single part, because merging two people's changes to them would produce a block that neither of them chose.
 */
export function editsOf({ customer, mobile, remark, is_exclude, card_id, ...period }: BlockFields) {
  const [grounds, weeks] = [period.grounds, period.weeks].map((list) => list.split(',').sort());
  return {
    customer,
    mobile,
    remark,
    is_exclude,
    card_id,
    period: JSON.stringify({ ...period, grounds, weeks }),
  };
}

/** Whether two forms are for the same customer, courts and times. */
export const isSameBlock = (one: BlockForm, other: BlockForm) => {
  const textOf = (form: BlockForm) => {
    const { customer, grounds, weeks } = form;
    return JSON.stringify([customer, timesOf(form), [...grounds].sort(), [...weeks].sort()]);
  };
  return textOf(one) === textOf(other);
};
