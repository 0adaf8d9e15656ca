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

/** Returns the hourly slots from `from` up to `to`: 18 and 20 give 18:00 and 19:00. */
const hours = (from: number, to: number, more?: Partial<SlotReply>) =>
  Array.from({ length: to - from }, (_, index) => slot(`${String(from + index).padStart(2, '0')}:00`, more));

const build = (reply: SlotReply[], time = `${date} 07:00:00`, price_type = perHour) =>
  buildDay(Object.fromEntries(reply.map((one, code) => [code, one])), { date, price_type, now: dayjs(time) });

const bookableStarts = (reply: SlotReply[], time?: string, price_type?: number) =>
  build(reply, time, price_type)
    .slots.filter((one) => one.tually)
    .map((one) => one.hourMin);

const markedEnds = (reply: SlotReply[], time?: string) =>
  build(reply, time)
    .slots.filter((one) => one.is_end)
    .map((one) => one.hourMin);

test('free slots until midnight end with a closing slot at 24:00', () => {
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

const morning = hours(9, 13);
const halfHours = [slot('10:00'), slot('10:30'), slot('11:00')].map((one) => ({ ...one, is_half_time: 1 }));

test.each([
  ['just before 10:00', morning, '09:59:59', ['10:00', '11:00', '12:00']],
  ['at 10:00', morning, '10:00:00', ['10:00', '11:00', '12:00']],
  ['while the 10:00 slot runs', morning, '10:53:00', ['10:00', '11:00', '12:00']],
  ['shortly before the 10:00 slot ends', morning, '10:53:01', ['11:00', '12:00']],
  ['while the first half hour runs', halfHours, '10:23:00', ['10:00', '10:30', '11:00']],
  ['when the first half hour is nearly over', halfHours, '10:23:01', ['10:30', '11:00']],
  ['when the second half hour is nearly over', halfHours, '10:53:01', ['11:00']],
])('bookable slots: %s', (_, reply, time, expected) => {
  expect(bookableStarts(reply, `${date} ${time}`)).toEqual(expected);
});

test('all slots of an earlier day are past, and none of a later day', () => {
  expect(bookableStarts(morning, '2024-05-11 00:00:00')).toEqual([]);
  expect(bookableStarts(morning, '2024-05-09 23:59:59')).toHaveLength(4);
});

test('slots in any order, as a list or keyed by codes, give the same day', () => {
  const expected = build(morning).slots.map((one) => one.hourMin);
  expect(build([...morning].reverse()).slots.map((one) => one.hourMin)).toEqual(expected);
  const list = buildDay([...morning].reverse(), { date, price_type: perHour, now: dayjs(date) });
  expect(list.slots.map((one) => one.hourMin)).toEqual(expected);
});

test('a slot without a free ground is closed, keeps the values from the server and ends the free slots before it', () => {
  const reply = [...hours(18, 20), slot('20:00', { avaliable: 2, leave_count: 0 }), slot('21:00')];
  const { slots } = build(reply);
  expect(slots[2]).toMatchObject({ avaliable: 0, src_avaliable: 2, tually: false, is_end: true });
  expect(runsOf(slots, 'avaliable')).toMatchObject([
    { from: 18, to: 20, start: `${date} 18:00:00`, end: `${date} 20:00:00` },
    { from: 21, to: 24, end: '2024-05-11 00:00:00' },
  ]);
  expect(markedEnds(reply)).toEqual(['20:00', '24:00']);
});

test('the end of a run of free slots is marked only if one of them has not started yet', () => {
  const reply = [...hours(10, 11), slot('11:00', { leave_count: 0 }), ...hours(12, 13)];
  expect(markedEnds(reply, `${date} 10:20:00`)).toEqual(['24:00']);
});

test.each([
  ['requested by the hour, sold by the hour', perHour, 0, undefined, true],
  ['requested by the hour, sold per person only', perHour, 1, [1], false],
  ['requested by the hour, sold per person, other price types unknown', perHour, 1, undefined, false],
  ['requested by the hour, sold in both ways', perHour, 1, [0, 1], true],
  ['requested per person, sold by the hour only', perPerson, 0, [0], false],
  ['requested per person, sold in both ways', perPerson, 0, [0, 1], true],
  ['requested per person, sold per person', perPerson, 1, [1], true],
])('whether a slot is open: %s', (_, requestedType, price_type, price_types, isOpen) => {
  const reply = [slot('18:00', { price_type, price_types })];
  expect(bookableStarts(reply, undefined, requestedType)).toEqual(isOpen ? ['18:00'] : []);
});

test.each<DayReply | null | undefined>([null, undefined, {}, [], [{ avaliable: 3 } as SlotReply]])(
  'a response without slots (%j) is a closed day',
  (reply) => {
    const { slots, isKnown } = buildDay(reply, { date, price_type: perHour, now: dayjs(date) });
    expect(isKnown).toBe(false);
    expect(slots.some((one) => one.avaliable || one.tually || one.is_end)).toBe(false);
    expect(slots[0]).toMatchObject({ date_time: `${date} 00:00:00`, hour: 0 });
    expect(slots.at(-1)).toMatchObject({ hourMin: '24:00', date_time: '2024-05-11 00:00:00' });
  },
);

test('computed fields override those of the same name in the response', () => {
  const sent = { date_time: '2024-05-13 07:30:00', avaliable: 1, leave_count: 2, hour: 15, tually: true };
  const { slots } = buildDay([sent], {
    date: '2024-05-13',
    price_type: 0,
    now: dayjs('2024-05-13 12:00:00'),
  });
  expect(slots[0]).toMatchObject({ hour: 7.5, tually: false });
});
