import { execFileSync } from 'node:child_process';
import { dayjs } from './clock';

/**
 * Evaluates an expression in another time zone. This takes a new process, because a process keeps the zone in
 * which it started.
 */
function evaluateIn(zone: string, expression: string) {
  const script = `const { dayjs, now, setClock, today } = require('kovan-util/clock');
    setClock(() => Date.parse('2026-05-13T23:17:00+08:00'));
    console.log(JSON.stringify(${expression}))`;
  const printed = execFileSync(process.execPath, ['--import', 'tsx', '-e', script], {
    env: { ...process.env, TZ: zone },
  });
  return JSON.parse(String(printed));
}

test.each(['Asia/Bangkok', 'Asia/Tokyo', 'America/New_York'])(
  'in %s the app uses the time of the venue',
  (zone) => {
    const seen = evaluateIn(
      zone,
      `{
      now: now().format('YYYY-MM-DD HH:mm'),
      today: today(),
      left: dayjs('2026-05-14 00:00:00').diff(now(), 'minute'),
      day: now().startOf('day').format(),
      month: now().endOf('month').add(1, 'day').format('M-D'),
      moments: [now().valueOf(), Date.parse('2026-05-13T23:17:00+08:00'), '2026-05-13T15:17:00Z']
        .map((moment) => dayjs(moment).format('HH:mm')),
      sent: now().toISOString(),
      seconds: now().unix(),
    }`,
    );
    expect(seen).toEqual({
      now: '2026-05-13 23:17',
      today: '2026-05-13',
      left: 43,
      day: '2026-05-13T00:00:00+08:00',
      month: '6-1',
      moments: ['23:17', '23:17', '23:17'],
      sent: '2026-05-13T15:17:00.000Z',
      seconds: Date.parse('2026-05-13T23:17:00+08:00') / 1000,
    });
  },
);

test('the hour that daylight saving skips on the phone still exists at the venue', () => {
  const hours = `['2026-03-29 02:30', '2026-03-29 03:30'].map((time) => dayjs(time).format('HH:mm'))`;
  expect(evaluateIn('Europe/Berlin', hours)).toEqual(['02:30', '03:30']);
});

test.each([
  ['2026.05.13 08:52:10', '2026-05-13 08:52'],
  ['2026-05-13T10:11:12+0800', '2026-05-13 10:11'],
  ['1988-07-01T00:00:00+09:00', '1988-07-01 00:00'],
  ['2026-05-13T02:11:12.000Z', '2026-05-13 10:11'],
  ['2026-05-13T02:11:12+00:00', '2026-05-13 10:11'],
  ['Wed, 13 May 2026 02:11:12 GMT', '2026-05-13 10:11'],
  ['2026-05', '2026-05-01 00:00'],
  ['', 'Invalid Date'],
  [null, 'Invalid Date'],
])('the text %s means %s at the venue', (text, time) =>
  expect(dayjs(text).format('YYYY-MM-DD HH:mm')).toBe(time),
);
