import { setClock } from 'kovan-util/clock';
import type { GroundCostRow } from '@/stores/orders/detailTypes';
import { durationOf, memberPriceOf, renderHourBetween } from './groundCosts';
import { parseTextRuns } from './rows/runs';
import { buttonRowsOf, highlightedActionOf } from './sections';

afterEach(() => setClock());

it.each([
  ['a@b.cn', 'a@b.cn'],
  ['合计@元;12-#E94621', '合计|12 #E94621|元'],
  ['2*3=@;6-red', '2*3=|6 red'],
  ['a@b@c;1;2;3;4', 'a|1|b|2|c|3'],
  ['a@b@c;1', 'a|1|b|c'],
  ['优惠@元;-12.50-#E94621', '优惠|-12.50 #E94621|元'],
  ['@;-¥84.00-#E94621', '-¥84.00 #E94621'],
  ['@;¥-84', '¥-84'],
  ['a@b;-#E94621', 'a|b'],
])('splits %s into runs of text', (value, shown) => {
  expect(
    parseTextRuns(value)
      .map(({ text, color }) => (color ? `${text} ${color}` : text))
      .join('|'),
  ).toBe(shown);
});

it('creates no empty rows of buttons, and no buttons with unknown keys', () => {
  const keys = ['-', '_start', 'start', '-', '-', 'cancel', 'toString', '', 'offline', '-'];
  const rows = buttonRowsOf([{}, ...keys.map((key) => ({ click: { key } }))]);
  expect(rows.map((row) => row.map(({ key }) => key))).toEqual([['start'], ['cancel', 'offline']]);
});

it.each([
  ['the button that marks an order as paid', ['offline', 'start'], 'offline'],
  ['the button that closes the courts', ['start', 'close', 'cancel'], 'close'],
  ['the button that opens the courts', ['start', 'talk'], 'start'],
  ['no button that is still disabled', ['-start', 'cancel'], undefined],
])('highlights %s', (_, keys, step) => {
  const items = keys.map((key) => ({ click: { key: key.replace('-', ''), disable: key.startsWith('-') } }));
  expect(highlightedActionOf(buttonRowsOf(items))).toBe(step);
});

const period = (from: string, to: string): GroundCostRow => ({
  valid_time_start: `2026-05-13 ${from}:00`,
  valid_time_end: `2026-05-13 ${to}:00`,
});

it.each([
  ['2026-05-13T09:00', '10:00-12:00'],
  ['2026-05-13T10:17', '10:17-12:00'],
  ['2026-05-13T12:00', '10:00-12:00'],
  ['2026-05-14T15:37', '10:00-12:00'],
])('at %s the period 10:00-12:00 is shown as %s', (time, text) => {
  setClock(time);
  expect(renderHourBetween(period('10:00', '12:00'))).toBe(text);
});

it('counts the time of courts booked in parallel only once, and leaves out gaps', () => {
  const rows = [
    period('14:00', '14:30'),
    period('10:00', '11:00'),
    period('10:00', '11:00'),
    period('10:30', '12:00'),
  ];
  expect(durationOf(rows)).toBe('2.5小时');
});

it('accepts 0 as a member price, but neither -1 nor a missing price', () => {
  const prices = [0, -1, undefined].map((discount_price) =>
    memberPriceOf({ ...period('10:00', '11:00'), discount_price }),
  );
  expect(prices).toEqual([0, undefined, undefined]);
});
