import { dayjs } from 'kovan-util/clock';
import { buildDay } from './day';
import { runsOf } from './runs';
import { type DayReply, perHour, perPerson, type SlotReply } from './slot';

const date = '2024-05-10';

const slot = (time: string, more: Partial<SlotReply> = {}): SlotReply => ({
  date_time: `${date} ${time}:00`,
  avaliable: 1,
  leave_count: 3,
  price_type: 0,
  ...more,
});

/** "18-20" are the hourly slots 18:00, 19:00. */
const hours = (from: number, to: number, more?: Partial<SlotReply>) =>
  Array.from({ length: to - from }, (_, index) => slot(`${String(from + index).padStart(2, '0')}:00`, more));

const build = (reply: SlotReply[], time = `${date} 07:00:00`, price_type = perHour) =>
  buildDay(Object.fromEntries(reply.map((one, code) => [code, one])), { date, price_type, now: dayjs(time) });

const starts = (reply: SlotReply[], time?: string, price_type?: number) =>
  build(reply, time, price_type)
    .slots.filter((one) => one.tually)
    .map((one) => one.hourMin);

const ends = (reply: SlotReply[], time?: string) =>
  build(reply, time)
    .slots.filter((one) => one.is_end)
    .map((one) => one.hourMin);

test('a run to the end of the day ends at a closing slot', () => {
  const { slots, isKnown } = build(hours(22, 24));
  expect(isKnown).toBe(true);
  expect(slots.map((one) => [one.hourMin, one.hour, one.is_start, one.is_end])).toEqual([
    ['22:00', 22, true, false],
    ['23:00', 23, true, false],
    ['24:00', 24, false, true],
  ]);
  expect(slots[2]!.date_time).toBe('2024-05-11 00:00:00');
  expect(slots[0]!.next).toBe(slots[1]);
  expect(slots[1]!.prev).toBe(slots[0]);
});

const evening = hours(9, 13);
const halves = [slot('10:00'), slot('10:30'), slot('11:00')].map((one) => ({ ...one, is_half_time: 1 }));

test.each([
  ['before the slot starts', evening, '09:59:59', ['10:00', '11:00', '12:00']],
  ['the minute in which it starts', evening, '10:00:00', ['10:00', '11:00', '12:00']],
  ['while it runs', evening, '10:53:00', ['10:00', '11:00', '12:00']],
  ['shortly before it ends', evening, '10:53:01', ['11:00', '12:00']],
  ['the first half hour runs', halves, '10:23:00', ['10:00', '10:30', '11:00']],
  ['the first half hour is nearly over', halves, '10:23:01', ['10:30', '11:00']],
  ['the second half hour is nearly over', halves, '10:53:01', ['11:00']],
])('bookable slots: %s', (_, reply, time, expected) => {
  expect(starts(reply, `${date} ${time}`)).toEqual(expected);
});

test('on an earlier day everything is past, on a later one nothing', () => {
  expect(starts(evening, '2024-05-11 00:00:00')).toEqual([]);
  expect(starts(evening, '2024-05-09 23:59:59')).toHaveLength(4);
});

test('replies in any order, as a list or under codes, give the same day', () => {
  const expected = build(evening).slots.map((one) => one.hourMin);
  expect(build([...evening].reverse()).slots.map((one) => one.hourMin)).toEqual(expected);
  const list = buildDay([...evening].reverse(), { date, price_type: perHour, now: dayjs(date) });
  expect(list.slots.map((one) => one.hourMin)).toEqual(expected);
});

test('a slot without a free ground is closed, keeps what the server said and ends the run before it', () => {
  const reply = [...hours(18, 20), slot('20:00', { avaliable: 2, leave_count: 0 }), slot('21:00')];
  const { slots } = build(reply);
  expect(slots[2]).toMatchObject({ avaliable: 0, src_avaliable: 2, tually: false, is_end: true });
  expect(runsOf(slots, 'avaliable')).toMatchObject([
    { from: 18, to: 20, start: `${date} 18:00:00`, end: `${date} 20:00:00` },
    { from: 21, to: 24, end: '2024-05-11 00:00:00' },
  ]);
  expect(ends(reply)).toEqual(['20:00', '24:00']);
});

test('a run that is already running gets its end mark only from slots that lie ahead', () => {
  const reply = [...hours(10, 11), slot('11:00', { leave_count: 0 }), ...hours(12, 13)];
  expect(ends(reply, `${date} 10:20:00`)).toEqual(['24:00']);
});

test.each([
  ['by the hour, sold by the hour', perHour, 0, undefined, true],
  ['by the hour, sold by the person only', perHour, 1, [1], false],
  ['by the hour, sold by the person, kinds unknown', perHour, 1, undefined, false],
  ['by the hour, both on offer', perHour, 1, [0, 1], true],
  ['by the person, sold by the hour only', perPerson, 0, [0], false],
  ['by the person, both on offer', perPerson, 0, [0, 1], true],
  ['by the person, sold by the person', perPerson, 1, [1], true],
])('price kinds: %s', (_, wanted, price_type, price_types, isOpen) => {
  const reply = [slot('18:00', { price_type, price_types })];
  expect(starts(reply, undefined, wanted)).toEqual(isOpen ? ['18:00'] : []);
});

test.each<DayReply | null | undefined>([null, undefined, {}, [], [{ avaliable: 3 } as SlotReply]])(
  'a reply without slots (%j) is a closed day',
  (reply) => {
    const { slots, isKnown } = buildDay(reply, { date, price_type: perHour, now: dayjs(date) });
    expect(isKnown).toBe(false);
    expect(slots.some((one) => one.avaliable || one.tually || one.is_end)).toBe(false);
    expect(slots[0]).toMatchObject({ date_time: `${date} 00:00:00`, hour: 0 });
    expect(slots.at(-1)).toMatchObject({ hourMin: '24:00', date_time: '2024-05-11 00:00:00' });
  },
);

test('what is worked out wins over fields of the same name in the reply', () => {
  const sent = { date_time: '2024-05-13 07:30:00', avaliable: 1, leave_count: 2, hour: 15, tually: true };
  const { slots } = buildDay([sent], {
    date: '2024-05-13',
    price_type: 0,
    now: dayjs('2024-05-13 12:00:00'),
  });
  expect(slots[0]).toMatchObject({ hour: 7.5, tually: false });
});
