import { setClock } from './clock';
import {
  createDays,
  formatTime,
  formatWeek,
  hoursOf,
  isCurrentMonth,
  isUnLimit,
  isZero,
  months,
} from './date';

beforeEach(() => setClock('2026-02-27 17:42:10'));
afterEach(() => setClock());

test.each([
  [undefined, true],
  [0, true],
  ['', true],
  ['0001-01-01T00:00:00Z', true],
  ['0000-00-00 00:00:00', true],
  ['2026-02-27', false],
])('%s counts as a missing date: %s', (value, expected) => {
  expect(isZero(value)).toBe(expected);
});

test.each(['0000-00-00 00:00:00', '0001-01-01 00:00:00', '', undefined, null, '昨天'])(
  'the missing or invalid time %s is formatted as an empty text',
  (time) => {
    expect(formatTime('YYYY.MM.DD', time)).toBe('');
  },
);

test('a date that means "valid forever" is still recognised years later', () => {
  expect(isUnLimit('2076-02-27', 50)).toBe(true);
  expect(isUnLimit('2052-02-27', 50)).toBe(true);
  expect(isUnLimit('2050-02-27', 50)).toBe(false);
  expect(isUnLimit('0001-01-01', 50)).toBe(false);
});

test('weekdays and months have Chinese names, and the current month is recognised', () => {
  expect(formatWeek('2026-03-01')).toBe('周日');
  expect([months[0], months[9], months[11], months.length]).toEqual(['一月', '十月', '十二月', 12]);
  expect([isCurrentMonth('2'), isCurrentMonth(3)]).toEqual([true, false]);
});

test('createDays returns eight days from today, across the end of the month', () => {
  const days = createDays();
  expect(days).toHaveLength(8);
  expect(days[0]).toMatchObject({
    isToday: true,
    week: '五',
    weekAlias: '今日',
    weekFull: '周五',
    hour: 17,
    minute: 42,
  });
  expect(days[2]).toMatchObject({
    isToday: false,
    weekAlias: '周日',
    date: '2026-03-01',
    datetime: '2026-03-01 17:42:10',
    monthDay: '03.01',
    yearMonthDay: '2026.03.01',
    M_D: '03月01日',
  });
});

test('today offers the remaining hours, with the minutes left of the current one', () => {
  const [today, tomorrow] = createDays();
  expect(today?.times.map(({ format, left }) => [format, left])).toEqual([
    ['17:42', 18],
    ['18:00', 60],
    ['19:00', 60],
    ['20:00', 60],
    ['21:00', 60],
    ['22:00', 60],
    ['23:00', 60],
  ]);
  expect(tomorrow?.times).toHaveLength(24);
  expect(tomorrow?.times[17]).toMatchObject({ format: '17:00', left: 60 });
  expect(hoursOf('2026-02-27')).toHaveLength(24);
});
