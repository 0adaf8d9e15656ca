import { dayjs } from 'kovan-util/clock';
import { buildDay } from './day';
import { type Chosen, hourStrip, slotFrom } from './hourStrip';

const day = '2024-05-10';
const at = (time: string) => `${day} ${time}:00`;

/** A slot at each time from 08:00 to 23:00; those that are named are taken. */
function strip(step: 0.5 | 1, taken: string[], chosen: Chosen, now = '07:00:00') {
  const reply = Array.from({ length: 15 / step }, (_, index) => {
    const date_time = dayjs(`${day} 08:00`)
      .add(index * step * 60, 'minute')
      .format('YYYY-MM-DD HH:mm:ss');
    const isTaken = taken.includes(date_time.slice(11, 16));
    return { date_time, avaliable: 1, leave_count: isTaken ? 0 : 2, is_half_time: step === 0.5 };
  });
  const time = dayjs(`${day} ${now}`);
  const { slots } = buildDay(reply, { date: day, price_type: 0, now: time });
  const { cells, tap } = hourStrip(slots, chosen, time);
  const find = (hourMin: string) => slots.findIndex((slot) => slot.hourMin === hourMin);
  return {
    look: (hourMin: string) => cells[find(hourMin)]!.look,
    label: (hourMin: string) => cells[find(hourMin)]!.label,
    tap: (hourMin: string) => tap(slots[find(hourMin)]!),
    band: slots.filter((_, index) => cells[index]!.look === 'band').map(({ hourMin }) => hourMin),
  };
}

const evening = { startTime: at('18:00') };

test('without an end the band shows how far a booking can go', () => {
  expect(strip(0.5, ['22:00'], { startTime: at('20:00') }).band).toEqual([
    '20:30',
    '21:00',
    '21:30',
    '22:00',
  ]);
  expect(strip(1, [], { startTime: at('09:00') }).band).toEqual(['10:00', '11:00', '12:00', '13:00']);
  expect(strip(1, [], { ...evening, endTime: at('20:00') }).band).toEqual(['19:00']);
});

test.each([
  ['nothing chosen, a free slot', {}, '18:00', 'start'],
  ['nothing chosen, a taken slot', {}, '22:00', undefined],
  ['an end within reach', evening, '20:00', 'end'],
  ['the taken slot that bounds the reach', evening, '22:00', 'end'],
  ['a free slot beyond it', evening, '22:30', 'start'],
  ['an earlier slot', evening, '17:00', 'start'],
  ['the start again', evening, '18:00', 'start'],
  ['both chosen', { ...evening, endTime: at('20:00') }, '19:00', 'start'],
  ['a start that was taken meanwhile', { startTime: at('22:00') }, '22:30', 'start'],
  ['the end of the day', { startTime: at('22:30') }, '24:00', 'end'],
])('a tap: %s', (_, chosen, slot, expected) => {
  expect(strip(0.5, ['22:00'], chosen).tap(slot)).toBe(expected);
});

test('a start that was taken meanwhile is still shown, without a band', () => {
  const { look, band } = strip(0.5, ['22:00'], { startTime: at('22:00') });
  expect([look('22:00'), band]).toEqual(['start', []]);
});

test.each([
  ['10:17:00', '10:17', 'free', 'start'],
  ['10:54:00', '10:54', 'taken', undefined],
  ['10:56:00', '10:00', 'taken', undefined],
])('the running slot at %s reads %s and is %s', (now, label, look, tap) => {
  const running = strip(1, [], {}, now);
  expect([running.label('10:00'), running.look('10:00'), running.tap('10:00')]).toEqual([label, look, tap]);
});

test('a start within the running slot marks that slot, and keeps its time while the clock goes on', () => {
  const running = strip(1, [], { startTime: at('10:17') }, '10:18:20');
  expect([running.look('10:00'), running.label('10:00')]).toEqual(['start', '10:17']);
  expect(running.tap('11:00')).toBe('end');
});

test.each([
  ['', undefined],
  ['19:00', '19:00'],
  ['19:15', '19:30'],
  ['08:00', '10:00'],
])('a day that is shown from "%s" begins at %s', (hour, shown) => {
  const { slots } = buildDay(
    Array.from({ length: 28 }, (_, index) => ({
      date_time: dayjs(`${day} 08:00`)
        .add(index * 30, 'minute')
        .format('YYYY-MM-DD HH:mm:ss'),
      avaliable: 1,
      leave_count: 2,
    })),
    { date: day, price_type: 0, now: dayjs(`${day} 10:17`) },
  );
  expect(slotFrom(slots, hour, dayjs(`${day} 10:17`))?.hourMin).toBe(shown);
});
