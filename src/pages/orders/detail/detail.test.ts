import { setClock } from 'kovan-util/clock';
import type { GroundCostRow } from '@/stores/orders/detailTypes';
import { durationOf, memberPriceOf, renderHourBetween } from './groundCosts';
import { runsOf } from './rows/runs';
import { buttonRowsOf, nextStepOf } from './sections';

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
])('reads the runs of %s', (value, shown) => {
  expect(
    runsOf(value)
      .map(({ text, color }) => (color ? `${text} ${color}` : text))
      .join('|'),
  ).toBe(shown);
});

it('makes no empty row of buttons, and no button of an unknown key', () => {
  const keys = ['-', '_start', 'start', '-', '-', 'cancel', 'toString', '', 'offline', '-'];
  const rows = buttonRowsOf([{}, ...keys.map((key) => ({ click: { key } }))]);
  expect(rows.map((row) => row.map(({ key }) => key))).toEqual([['start'], ['cancel', 'offline']]);
});

it.each([
  ['collecting the money', ['offline', 'start'], 'offline'],
  ['ending what runs', ['start', 'close', 'cancel'], 'close'],
  ['beginning', ['start', 'talk'], 'start'],
  ['nothing that is too early', ['-start', 'cancel'], undefined],
])('makes %s stand out', (_, keys, step) => {
  const items = keys.map((key) => ({ click: { key: key.replace('-', ''), disable: key.startsWith('-') } }));
  expect(nextStepOf(buttonRowsOf(items))).toBe(step);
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
])('at %s a period reads %s', (time, text) => {
  setClock(time);
  expect(renderHourBetween(period('10:00', '12:00'))).toBe(text);
});

it('counts grounds side by side once, and no gap', () => {
  const rows = [
    period('14:00', '14:30'),
    period('10:00', '11:00'),
    period('10:00', '11:00'),
    period('10:30', '12:00'),
  ];
  expect(durationOf(rows)).toBe('2.5小时');
});

it('takes 0 for a member price, but neither -1 nor a missing one', () => {
  const prices = [0, -1, undefined].map((discount_price) =>
    memberPriceOf({ ...period('10:00', '11:00'), discount_price }),
  );
  expect(prices).toEqual([0, undefined, undefined]);
});
