import { yuanToFen } from 'kovan-util/money';
import { isNumber } from 'kovan-util/number';
import type { Rule } from 'kovan-util/validate';
import type { BusinessInfo, PriceItem } from './types';

const hasAny = (list?: unknown[]) => Boolean(list?.length);

export const isCount = (count: unknown) => isNumber(count) && Number(count) > 0;

const hasPeriod = ({ hour_from, hour_to }: PriceItem) => isNumber(hour_from) && Boolean(Number(hour_to));
/** Whether the price is 0 or more, and not too large to be converted to fen. */
const isPrice = ({ price }: PriceItem) => yuanToFen(price) >= 0;

const priceChecks: [passes: (item: PriceItem) => boolean, label: string, prompt?: string][] = [
  [({ weeks }) => hasAny(weeks), '星期信息'],
  [hasPeriod, '时段信息'],
  [({ grounds }) => hasAny(grounds), '片场信息'],
  [({ price }) => Boolean(Number(price)), '价格信息'],
  [isPrice, '价格信息', '请填写正确的'],
];

function priceFault(items: PriceItem[]): string {
  for (const [index, item] of items.entries())
    for (const [passes, label, prompt = '请填写'] of priceChecks)
      if (!passes(item)) return `${prompt}营业信息 > 第${index + 1}项 > ${label}`;
  return '';
}

export const firstFaultyPrice = (items: PriceItem[]) => items.find((item) => priceFault([item]));

/** Whether the price can be sent. Unlike the form's rules, this allows a price of 0. */
export const isPriceSettingValid = (item: PriceItem) =>
  hasAny(item.weeks) && hasPeriod(item) && hasAny(item.grounds) && isPrice(item);

const haveCommonId = (one: number[], other: number[]) =>
  one.some((id) => other.map(Number).includes(Number(id)));
const isPerPerson = ({ price_type }: PriceItem) => Number(price_type) === 1;
/** Returns when a price starts to apply, in minutes since midnight. `endOf` returns when it ends. */
export const startOf = ({ hour_from, min_from = 0 }: PriceItem) => Number(hour_from) * 60 + Number(min_from);
export const endOf = ({ hour_to, min_to = 0 }: PriceItem) => Number(hour_to) * 60 + Number(min_to);

const overlap = (one: PriceItem, other: PriceItem) =>
  isPerPerson(one) === isPerPerson(other) &&
  haveCommonId(one.weeks, other.weeks) &&
  haveCommonId(one.grounds, other.grounds) &&
  startOf(one) < endOf(other) &&
  startOf(other) < endOf(one);

/** Returns every pair of prices for the same court and time. Only one of the two is ever charged. */
export const overlapsOf = (items: PriceItem[]): PriceItem[][] =>
  items.filter(isPriceSettingValid).flatMap((item, at, valid) =>
    valid
      .slice(at + 1)
      .filter((other) => overlap(item, other))
      .map((other) => [item, other]),
  );

export const businessRules: Rule<BusinessInfo>[] = [
  { field: 'has_vip', test: (choice) => Number(choice) !== -1, message: '请填写预存优惠/会员卡' },
  { field: 'ground_count', test: Boolean, message: '请填写片场总数' },
  { field: 'ground_count', test: isCount, message: '请填写正确的片场总数' },
  { field: 'grounds', test: hasAny, message: '请填写片场编号' },
  { field: 'stadium_prices', test: hasAny, message: '请填写营业时间与价格' },
  {
    field: 'stadium_prices',
    test: (items) => !priceFault(items),
    message: ({ stadium_prices }) => priceFault(stadium_prices),
  },
];
