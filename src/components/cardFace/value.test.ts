/*
 * Checks the wording of a card's value by joining the phrases' texts and ignoring their styles.
 * The helper fixes the money at 88000 fen, so wherever the balance appears it reads ¥880.00.
 */
import { valuePhrases } from './value';
import type { PlayerCard } from './wording';

const valueText = (item: PlayerCard, isClientB = false) =>
  valuePhrases({ item, money: 88000, discount: item.discount_rate, isClientB })
    .map(([text]) => text)
    .join(' ');

// Some rows hold strings such as '2' and '70', which must give the same kind of text as numbers.
// Rows without `discount_rate` rely on the default of 100.
test.each([
  [{}, '余额 ¥880.00'],
  [{ card_type: 1, usable_count: 3, reduce_money: 500 }, '余额 ¥880.00 + 立减5元 x 3次'],
  [{ card_type: 2, discount_rate: 85 }, '订场 8.5 折'],
  [{ card_type: '2', discount_rate: '70', usable_count: '2' }, '订场 7 折 x 2次'],
  [{ card_type: 2, discount_rate: 100 }, '订场不打折'],
  [{ card_type: 2, discount_rate: 0 }, '订场免费'],
  [{ card_type: 3, discount_rate: 80 }, '余额 ¥880.00 + 订场 8 折'],
  [
    { card_type: 4, limit_mode: '0', limit_order: 1, limit_type: 0 },
    '订场免费 (限每天使用1次，仅用于小时场)',
  ],
  [{ card_type: 4, limit_mode: 9, limit_order: 20, limit_type: 1 }, '订场免费 (共可使用20次，仅用于人次场)'],
  [{ card_type: 5, usable_count: 3 }, '余额 ¥880.00 + 优惠卡'],
])('the card %j is described as %s', (fields: object, expected) => expect(valueText(fields)).toBe(expected));

// Without the flag, `card_type` 2 would return its discount before the money is added.
test('a discount card shows its balance if forceShowMoney is set', () => {
  const texts = valuePhrases({ item: { card_type: 2 }, money: 88000, discount: 85, forceShowMoney: true });
  expect(texts.map(([text]) => text).join(' ')).toBe('余额 ¥880.00 + 订场 8.5 折');
});

// The venue's view adds the half that is otherwise left out, and a rate of 0 reads 订场0折 instead of
// 订场免费.
test.each([
  [{ card_type: 1, discount_rate: 100 }, '余额 ¥880.00 + 订场不打折'],
  [{ card_type: 2, discount_rate: 0 }, '余额 ¥880.00 + 订场0折'],
])('with isClientB, the card %j is described as %s', (fields, expected) =>
  expect(valueText(fields, true)).toBe(expected),
);
