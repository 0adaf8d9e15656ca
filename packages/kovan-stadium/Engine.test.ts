import { rootStore } from 'kovan-state/rootStore';
import { setClock, today } from 'kovan-util/clock';
import { signInAs, useSandbox } from '../../sandbox/testing';
import { KovanMorning, Stadium, stadium_api } from './engines';
import { STATE_FAILED, STATE_SUCCEED } from './slot';

const sandbox = useSandbox();
const dayPath = 'stadium-ground/daily-free-b';
const groundPath = 'stadium-ground/list-for-time-block-b';
const monday = '2024-05-13';
const tuesday = '2024-05-14';

beforeEach(() => {
  setClock('2024-05-12 14:10:20');
  signInAs(sandbox());
});

const open = (day = monday, venue = 101) =>
  new Stadium()
    .setStadiumId(venue)
    .setStartTimeAndEndTime({ startTime: `${day} 18:00:00`, endTime: `${day} 20:00:00` });

const load = (engine: Stadium, withLoading = false) =>
  engine.fetchCanUseHoursWithGrouds(withLoading, undefined, {
    afterFetchCanUseHoursCallback: () => engine.repairStartTimeAndEndTimeWithData(engine.src_data),
  });

const daysShown = (engine: Stadium) => [
  ...new Set(engine.src_data.slice(0, -1).map(({ date_time }) => date_time.slice(0, 10))),
];

test('loads the day, adjusts the chosen period to it and loads the courts for that period', async () => {
  const engine = open(monday, 102);
  engine.setStartTime(`${monday} 21:00:00`).setEndTime(`${monday} 23:00:00`);
  const onCourtsLoaded = jest.fn();
  engine.setCanBookingGroundsCallback(onCourtsLoaded);
  await load(engine);

  expect(engine).toMatchObject({ hour_state: STATE_SUCCEED, ground_state: STATE_SUCCEED });
  expect(sandbox().sent(dayPath)[0]!.params).toMatchObject({
    stadium_id: '102',
    date: monday,
    price_type: '0',
  });
  expect(sandbox().sent(groundPath)[0]!.params).toMatchObject({
    stadium_id: '102',
    date: `${monday} 00:00:00`,
    price_type: '0',
    pre_hours: '0',
    start_time: `${monday} 21:00:00`,
    end_time: `${monday} 22:00:00`,
    hour_start: '21',
    hour_last: '1',
  });
  expect(onCourtsLoaded).toHaveBeenCalledWith(engine.can_booking_grounds);
  expect(engine.getGroundPrice(10201)).toBe(5000);
});

test('tapping another day loads it at once, and the response for the first day is ignored', async () => {
  const engine = open();
  const release = sandbox().holdReplies(dayPath);
  const first = load(engine, true);
  engine.setDateWithRepair(tuesday);
  const second = load(engine, true);
  release();
  await expect(first).rejects.toMatchObject({ stale: true });
  await second;
  expect(daysShown(engine)).toEqual([tuesday]);
  expect(engine).toMatchObject({
    date: tuesday,
    start_time: `${tuesday} 18:00:00`,
    hour_state: STATE_SUCCEED,
  });
  expect(sandbox().sent(groundPath)).toHaveLength(1);
});

test('a second tap on the same day is refused while it loads', async () => {
  const engine = open();
  const running = load(engine, true);
  await expect(load(engine, true)).rejects.toMatchObject({ busy: true });
  await running;
  expect(sandbox().sent(dayPath)).toHaveLength(1);
});

test('ignores a response if the venue of the engine or of the app has changed meanwhile', async () => {
  const engine = open();
  await load(engine);
  const before = engine.can_booking_grounds;

  const release = sandbox().holdReplies(groundPath);
  const loads = [engine.setEndTime(`${monday} 21:00:00`).fetchCanBookingGrounds()];
  engine.setStadiumId(102);
  loads.push(engine.fetchCanBookingGrounds());
  rootStore.stadium = { info: { id: 102 } } as any;
  release();
  for (const one of loads) await expect(one).rejects.toMatchObject({ stale: true });
  expect(engine.can_booking_grounds).toBe(before);
  rootStore.removeStore('stadium');
});

test('a day that fails to load counts as closed, but its courts are still requested', async () => {
  sandbox().reply(dayPath, { code: 500, message: '服务器繁忙' });
  const engine = open();
  await load(engine);
  expect(engine).toMatchObject({ hour_state: STATE_FAILED, ground_state: STATE_SUCCEED });
  expect(engine.src_data).toHaveLength(25);
  expect(engine.business_hours_list).toEqual([]);
  expect(sandbox().sent(groundPath)).toHaveLength(1);
});

test('if the courts fail to load, their last state is kept, but only for the same period', async () => {
  const engine = open();
  await load(engine);
  const ground = engine.getCanBookingGrounds([
    { id: 10101 },
    { id: 10102 },
    { id: 10104 },
    { id: 10105 },
  ])[0]!;
  sandbox().reply(groundPath, new TypeError('offline'));
  await engine.fetchCanBookingGrounds();
  expect(engine.ground_state).toBe(STATE_FAILED);
  expect(engine.canBeOrdered(ground.id)).toBe(true);
  await engine.setEndTime(`${monday} 19:00:00`).fetchCanBookingGrounds();
  expect(engine.canBeOrdered(ground.id)).toBe(false);
  expect(engine.getGroundPrice(ground.id)).toBe('-');
  expect(engine.getTipText()).toBe('暂无可定场地');
});

test('hour and duration follow start and end, however those are set', () => {
  const engine = open();
  expect(engine).toMatchObject({ date: monday, week: 1, hour_start: 18, duration: 2 });
  engine.start_time = `${monday} 19:00:00`;
  expect(engine).toMatchObject({ hour_start: 19, duration: 1 });
  engine.end_time = '2024-05-14T00:00:00';
  expect(engine).toMatchObject({ end_time: `${tuesday} 00:00:00`, duration: 5 });
  engine.setStartTime();
  expect(engine).toMatchObject({ date: monday, hour_start: -1 });
});

test.each([
  ['no start is chosen', '', '', '请选择开始时间', '-'],
  ['no end is chosen', '18:00', '', '请选择结束时间', '-'],
  ['start and end are chosen', '18:00', '20:00', '', 14080],
])('the message and the price if %s', (_, start, end, text, price) => {
  const at = (time: string) => time && `${monday} ${time}:00`;
  const engine = new Stadium().setStartTime(at(start)).setEndTime(at(end));
  const offer = { can_be_ordered: true, real_fee: 14080 };
  engine.setCanBookingGrounds({ 7: { ...offer, price_type: 0 }, 8: { ...offer, price_type: 1 } });
  expect([engine.getToastText(), engine.getTipText(), engine.showToast()]).toEqual([text, text, text !== '']);
  expect(engine.getGroundPrice(7)).toBe(price);
  expect(engine.getCanBookingGrounds([{ id: 7 }, { id: 8 }, { id: 9 }])).toEqual(end ? [{ id: 7 }] : []);
});

/**
 * Returns the slots of a day, each `step` hours long. Those from the hour `from` to the hour `to` are free.
 */
const day = (date: string, from: number, to: number, step = 1) =>
  Array.from({ length: 24 / step }, (_, code) => {
    const hour = code * step;
    const time = `${String(Math.trunc(hour)).padStart(2, '0')}:${hour % 1 ? '30' : '00'}:00`;
    const free = hour >= from && hour < to ? 3 : 0;
    return { date_time: `${date} ${time}`, avaliable: 1, leave_count: free, is_half_time: step < 1 ? 1 : 0 };
  });

test.each([
  ['as long as courts are free', monday, day(monday, 8, 20), '18:00', 2],
  ['at most 4 hours', monday, day(monday, 8, 24), '18:00', 4],
  ['none if the start is taken', monday, day(monday, 8, 18), '18:00', 0],
  ['only whole hours, also from half past', monday, day(monday, 8, 20, 0.5), '17:30', 2],
  ['none if only half an hour is free', monday, day(monday, 8, 20, 0.5), '19:30', 0],
  ['one hour if it starts in the current hour', '2024-05-12', day('2024-05-12', 8, 24), '14:00', 1],
])('longest booking: %s', (_, date, slots, start, hours) => {
  const engine = new Stadium().setCanClearHour(false).setStartTime(`${date} ${start}:00`);
  expect(engine.setBusinessAndCanBookingHours(slots).getMaxDuration()).toBe(hours);
});

test.each([
  [
    'a free hour of tomorrow is kept, even if it is earlier than now',
    monday,
    day(monday, 8, 20),
    '08:00',
    '12:00',
    [8, 4],
  ],
  ['a past hour of today is cleared', '2024-05-12', day('2024-05-12', 8, 20), '13:00', '15:00', [-1, 0]],
  ['a taken hour is cleared', monday, day(monday, 10, 20), '08:00', '10:00', [-1, 0]],
  ['a partly taken period is shortened', monday, day(monday, 8, 20), '19:00', '21:00', [19, 1]],
  ['half an hour has the duration 0', monday, day(monday, 8, 20, 0.5), '19:30', '20:00', [19, 0]],
])('the chosen hour and duration after the day has loaded: %s', (_, date, slots, start, end, expected) => {
  const engine = new Stadium().setStartTime(`${date} ${start}:00`).setEndTime(`${date} ${end}:00`);
  engine.setBusinessAndCanBookingHours(slots);
  expect([engine.hour_start, engine.duration]).toEqual(expected);
});

test('the slots of a court are keyed by hour and half hour', () => {
  const engine = new Stadium();
  const rows = ['07:00', '07:30', '07:45'].map((time) => ({ valid_time_start: `${monday} ${time}:00` }));
  engine.setCanBookingGrounds({ 7: { can_be_ordered: true, real_fee: 1, price_type: 0, list: rows } });
  engine.formatCanBookingGrounds();
  expect(engine.can_booking_grounds[7]!.hours).toEqual({ 7: rows[0], 7.5: rows[2] });
});

test('for bookings per person, the week is loaded first, and then its first open day', async () => {
  const engine = new KovanMorning();
  await engine.fetchCanUseHoursWithGroudsWithWeekdays({
    stadium_id: 101,
    date: '2024-05-12',
    hour: 18,
    beforeFetchCanUseHoursCallback: () => ({ date: engine.getFirstEnableWeek(), hour: 7, duration: 1 }),
  });
  expect(engine.business_weekdays).toMatchObject({ '2024-05-12': false, [monday]: true });
  expect(sandbox().sent('stadium-ground/daily-free-c')[0]!.params).toMatchObject({
    date: monday,
    price_type: '1',
  });
  expect(engine.business_hours_list).toMatchObject([{ from: 8, to: 10 }]);
});

test('loads no day if beforeFetchCanUseHoursCallback returns none', async () => {
  await new KovanMorning().fetchCanUseHoursWithGroudsWithWeekdays({
    stadium_id: 101,
    date: monday,
    beforeFetchCanUseHoursCallback: () => undefined,
  });
  expect(
    sandbox()
      .sent()
      .map(({ path }) => path),
  ).toEqual(['stadium-ground/week-available']);
});

test.each([
  ['23:54:00', '2024-05-12'],
  ['23:54:01', monday],
])('at %s the week begins on %s', async (time, expected) => {
  setClock(`2024-05-12 ${time}`);
  await new KovanMorning().setStadiumId(101).fetchBusinessWeekdays();
  expect(sandbox().sent('stadium-ground/week-available')[0]!.params.date).toBe(expected);
});

test('the week begins with the current day, not with the day on which the engine was created', () => {
  const engine = new Stadium();
  setClock('2024-06-01 00:00:01');
  expect(Object.keys(engine.setBusinessWeekdays())[0]).toBe(today());
});

test('one engine of each kind serves the whole app', () => {
  expect(stadium_api('kovan_morning')).toBe(stadium_api('kovan_morning'));
  expect(stadium_api('kovan_morning')).not.toBe(stadium_api('kovan_stadium'));
  expect([stadium_api(''), stadium_api('other'), stadium_api('toString')]).toEqual([
    undefined,
    undefined,
    undefined,
  ]);
});
