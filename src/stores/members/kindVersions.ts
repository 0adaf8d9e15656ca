import type { FieldLabels } from 'kovan-state/catchUp';
import { getWeekDayStrArr } from 'kovan-util/weekUtil';
import { type CardForm, formOf, isDiscountMode, priceText } from './cardForms';
import { fieldsOfKind } from './cardKind';
import { cardRequest } from './cardRequests';

/**
 * Converts a kind of card to the format in which its versions are compared and merged. Typed amounts are
 * formatted like loaded ones.
 *
 * Fields that only make sense together are in an array, so that they are merged as one value: a discount with
 * the card's type and the discount mode, a number of bookings with its limit per day or in total, and a sale
 * price with its face value.
 */
export function toComparableKind(card: CardForm) {
  const { card_type, discount, discount_mode, discount_desc, limit_order, limit_mode, limit_type, ...more } =
    formOf(cardRequest(card));
  const { face_value, sale_price, ...form } = more;
  const discounts = { discount, discount_mode, discount_desc };
  return {
    ...form,
    sale_count: card.sale_count,
    benefit: [{ card_type, ...discounts, limit_order, limit_mode, limit_type }],
    money: [{ face_value, sale_price }],
  };
}

type ComparableKind = ReturnType<typeof toComparableKind>;

export const fromComparableKind = ({
  benefit: [benefit],
  money: [money],
  ...form
}: ComparableKind): CardForm => ({
  ...form,
  ...benefit!,
  ...money!,
});

function benefitLine({ benefit: [benefit] }: ComparableKind) {
  const { card_type, discount, discount_mode, discount_desc, ...card } = benefit!;
  const kindFields = fieldsOfKind(card_type);
  const [mode, unit] = isDiscountMode(discount_mode) ? ['订场折扣', '%'] : ['优惠价', '元'];
  const rows = discount_desc.map((row) => priceText(row, discount_mode)).map((text) => text && text + unit);
  const terms = [
    kindFields.name,
    kindFields.discount && `${Number(discount) / 10}折`,
    kindFields.prices && mode + rows.map((text) => text || '无').join('、'),
    kindFields.limit &&
      `${card.limit_type ? '人头场' : '小时场'}${card.limit_order}次/${card.limit_mode ? '累计' : '每天'}`,
  ];
  return `类型：${terms.filter(Boolean).join('，')}`;
}

export const moneyLine = ({ face_value, sale_price }: Pick<CardForm, 'face_value' | 'sale_price'>) =>
  `${Number(face_value) ? `面值${face_value}元，` : ''}售价${sale_price}元`;

export const validityLine = ({ valid_month }: Pick<CardForm, 'valid_month'>) =>
  `有效期：${valid_month ? `${valid_month}个月` : '长期有效'}`;

function periodsLine({ disable_time }: ComparableKind) {
  const periods = disable_time.map(
    ({ weeks, time_start, time_end }) => `周${getWeekDayStrArr(weeks).join('、')} ${time_start}-${time_end}`,
  );
  return `不可用时段：${periods.join('，') || '无'}`;
}

export const kindFieldLabels: FieldLabels<ComparableKind> = {
  card_name: '会员卡名称',
  money: ({ money: [money] }) => moneyLine(money!),
  benefit: benefitLine,
  valid_month: validityLine,
  allow_other_desc: '允许购买的商品',
  disable_time: periodsLine,
};
