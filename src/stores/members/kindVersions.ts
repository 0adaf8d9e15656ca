import type { FieldNames } from 'kovan-state/catchUp';
import { getWeekDayStrArr } from 'kovan-util/weekUtil';
import { type CardForm, formOf, isDiscountMode, priceText } from './cardForms';
import { fieldsOfKind } from './cardKind';
import { cardRequest } from './cardRequests';

/**
 * A kind as versions of it are compared, with amounts as the servers write them. What only counts together is one
 * thing: a discount is for a type and a mode, a number of bookings for a day or in all, a price for a face value.
 */
export function versionOf(card: CardForm) {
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

type KindVersion = ReturnType<typeof versionOf>;

export const formOfVersion = ({ benefit: [benefit], money: [money], ...form }: KindVersion): CardForm => ({
  ...form,
  ...benefit!,
  ...money!,
});

function benefitLine({ benefit: [benefit] }: KindVersion) {
  const { card_type, discount, discount_mode, discount_desc, ...card } = benefit!;
  const shows = fieldsOfKind(card_type);
  const [mode, unit] = isDiscountMode(discount_mode) ? ['订场折扣', '%'] : ['优惠价', '元'];
  const rows = discount_desc.map((row) => priceText(row, discount_mode)).map((text) => text && text + unit);
  const terms = [
    shows.name,
    shows.discount && `${Number(discount) / 10}折`,
    shows.prices && mode + rows.map((text) => text || '无').join('、'),
    shows.limit &&
      `${card.limit_type ? '人头场' : '小时场'}${card.limit_order}次/${card.limit_mode ? '累计' : '每天'}`,
  ];
  return `类型：${terms.filter(Boolean).join('，')}`;
}

export const moneyLine = ({ face_value, sale_price }: Pick<CardForm, 'face_value' | 'sale_price'>) =>
  `${Number(face_value) ? `面值${face_value}元，` : ''}售价${sale_price}元`;

export const validityLine = ({ valid_month }: Pick<CardForm, 'valid_month'>) =>
  `有效期：${valid_month ? `${valid_month}个月` : '长期有效'}`;

function periodsLine({ disable_time }: KindVersion) {
  const periods = disable_time.map(
    ({ weeks, time_start, time_end }) => `周${getWeekDayStrArr(weeks).join('、')} ${time_start}-${time_end}`,
  );
  return `不可用时段：${periods.join('，') || '无'}`;
}

export const versionNames: FieldNames<KindVersion> = {
  card_name: '会员卡名称',
  money: ({ money: [money] }) => moneyLine(money!),
  benefit: benefitLine,
  valid_month: validityLine,
  allow_other_desc: '允许购买的商品',
  disable_time: periodsLine,
};
