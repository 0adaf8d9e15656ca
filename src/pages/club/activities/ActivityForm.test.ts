import { rootStore } from 'kovan-state/rootStore';
import { setClock } from 'kovan-util/clock';
import { eventBus } from 'kovan-util/eventBus';
import { ignoreFailure } from 'kovan-util/failure';
import { assembleStores } from '@/app/stores';
import { clubEvents } from '@/stores/club/events';
import { timers } from '@/stores/core/timers';
import { allActivities } from '../../../../sandbox/data/activities';
import {
  currentToast,
  settled,
  showScreens,
  signInAs,
  useSandbox,
  waitUntil,
} from '../../../../sandbox/testing';
import { ActivityForm } from './ActivityForm';

const sandbox = useSandbox();
assembleStores();
const { alert, alertRepeat, cart, club, ground, payDialog, stadium, bookingDateStadium: dates } = rootStore;
const add = 'activity/add';

let form: ActivityForm;
const leave = jest.fn();

beforeEach(async () => {
  setClock('2026-05-13 10:20:00');
  signInAs(sandbox());
  stadium.setInfo({ id: 101, alias_id: 101 });
  club.choose(9101);
  jest.spyOn(timers, 'pause').mockImplementation(settled);
  leave.mockClear();
  form = new ActivityForm(1);
  await form.open();
});
afterEach(() => {
  form.close();
  stadium.setInfo({});
  jest.restoreAllMocks();
});

const slot = (hourMin: string) => form.courts.time.view.src_data.find((one) => one.hourMin === hourMin)!;
const newestActivity = () => allActivities(sandbox().world).at(-1)!;

/** Adds the first free court and fills in the rest of the form. Returns the court. */
function fill(change: Partial<typeof form.data> = {}) {
  const [first] = ground.enableGroundList;
  form.courts.addGround(first!);
  Object.assign(form.data, {
    activity_sub_type: 2,
    max_number: '6',
    success_min_number: '4',
    agrees: true,
    success_deadline: '2026-05-13 10:50',
    pay_rule: 1,
    content: '自带球',
    ...change,
  });
  return first!;
}

test('suggests hours that leave players time to join, and creates one activity on a double tap', async () => {
  expect(form.courts.time.view).toMatchObject({
    start_time: '2026-05-13 19:00:00',
    end_time: '2026-05-13 20:00:00',
  });
  expect(sandbox().sent('stadium-ground/list-for-time-block-b').at(-1)!.params).toMatchObject({
    pre_hours: '480',
  });
  const court = fill();
  const before = allActivities(sandbox().world).length;
  await Promise.allSettled([form.submit(leave), form.submit(leave)]);
  const added = allActivities(sandbox().world).length - before;
  expect([currentToast(), leave.mock.calls.length, added]).toEqual(['活动创建成功', 1, 1]);
  expect(sandbox().sent(add)[0]!.params).toMatchObject({
    club_id: '9101',
    stadium_id: '101',
    date: '2026-05-13',
    ground_ids: String(court.id),
    starttime: '2026-05-13 19:00:00',
    endtime: '2026-05-13 20:00:00',
    activity_type: '1',
    max_number: '6',
    success_min_number: '4',
    success_deadline: '2026-05-13 10:50',
    pay_rule: '1',
    prize_rule: '0',
    is_join: '0',
    content: '自带球',
    activity_sub_type: '2',
  });
});

test('an activity that its organiser pays for has to be paid first; another try pays for it instead of adding a second one', async () => {
  fill({ pay_rule: 3 });
  await form.submit(leave);
  expect([payDialog.visible, payDialog.fee]).toEqual([true, 9800]);
  payDialog.hide();
  await form.submit(leave);
  expect([payDialog.visible, sandbox().sent(add).length, leave.mock.calls.length]).toEqual([true, 1, 0]);
  payDialog.done();
  await waitUntil(() => leave.mock.calls.length);
  expect(newestActivity()).toMatchObject({ pay_rule: 3, max_number: 6 });
});

test('too low a balance leads to a top-up, and the form stays open', async () => {
  sandbox().world.users[0]!.balance = 0;
  fill();
  await form.submit(leave);
  await waitUntil(() => alertRepeat.config.state);
  expect(alertRepeat.config.confirmText).toBe('去充值');
  expect([leave.mock.calls.length, form.data.max_number]).toEqual([0, '6']);
  await alertRepeat.hide();
});

test('an activity that needs a top-up does not count as created, even if another screen was on top', async () => {
  signInAs(sandbox()).balance = 0;
  fill();
  showScreens('form');
  const release = sandbox().holdReplies(add);
  const submitting = ignoreFailure(form.submit(leave));
  await settled();
  showScreens('form', 'message');
  release();
  await submitting;
  showScreens('form');
  ignoreFailure(form.submit(leave));
  await settled();
  expect([sandbox().sent(add).length, alert.config.title]).toEqual([
    2,
    expect.not.stringContaining('已成功'),
  ]);
});

test.each(['recommend', 'pay'])(
  'a response with the action %j but no payment counts as success',
  async (action) => {
    fill();
    sandbox().reply(add, { code: 200, data: { action } });
    await form.submit(leave);
    expect([currentToast(), leave.mock.calls.length]).toEqual(['活动创建成功', 1]);
  },
);

test('names a court that another manager has booked in the meantime', async () => {
  const court = fill();
  sandbox().reply(add, { code: 400, message: '所选片场已被预订，请重新选择' });
  sandbox().reply('stadium-ground/list-for-time-block-b', { code: 200, data: {} });
  await expect(form.submit(leave)).rejects.toThrow('所选片场已被预订');
  await waitUntil(() => form.courts.missing);
  expect([form.courts.missing?.text, leave.mock.calls.length]).toEqual([`${court.name}已被订，请移除`, 0]);
});

test('after a lost response the court does not look taken, and a second activity needs confirmation', async () => {
  fill();
  const onRefresh = jest.fn();
  const stop = eventBus.on(clubEvents.activities, onRefresh);
  sandbox().reply(add, new Error('断网'));
  await expect(form.submit(leave)).rejects.toThrow();
  stop();
  expect([onRefresh.mock.calls.length, form.courts.missing]).toEqual([1, undefined]);
  sandbox().reply(add);
  for (const agrees of [false, true]) {
    const submitting = ignoreFailure(form.submit(leave));
    await waitUntil(() => alert.config.state);
    expect(alert.config.contentText).toContain('我的活动');
    if (agrees) alert.tapConfirm();
    else alert.tapCancel();
    await submitting;
    expect([sandbox().sent(add).length, leave.mock.calls.length]).toEqual(agrees ? [2, 1] : [1, 0]);
  }
});

test('changing the courts or the time clears the player numbers and the deadline', async () => {
  const chosen = () => [form.data.max_number, form.data.success_min_number, form.data.success_deadline];
  const court = fill();
  expect(chosen()).toEqual(['6', '4', '2026-05-13 10:50']);
  cart.removeByGround(court);
  expect([...chosen(), form.data.content]).toEqual(['', '', '', '自带球']);
  fill();
  await form.courts.time.tapDay(dates.dates[2]!);
  expect([...chosen(), form.courts.time.view.start_time]).toEqual(['', '', '', '2026-05-15 19:00:00']);
});

test('a start time that has become too soon is reported, and can no longer be chosen', async () => {
  fill();
  setClock('2026-05-13 11:00:10');
  await form.courts.time.followClock();
  const tooSoonText = '离开场时间＜480分钟，无法预订场地';
  expect([form.courts.missing?.text, slot('19:00').tually, slot('20:00').tually]).toEqual([
    tooSoonText,
    false,
    true,
  ]);
  await form.submit(leave);
  expect([currentToast(), sandbox().sent(add)]).toEqual([tooSoonText, []]);
  await form.courts.time.tapStart(slot('20:00'));
  await form.courts.time.tapEnd(slot('22:00'));
  expect(form.courts.missing?.text).toBe('请选择场地');
  fill();
  await form.submit(leave);
  expect([currentToast(), sandbox().sent(add)]).toEqual(['活动报名结束时间必须大于当前时间', []]);
});

test('in the evening the form starts with tomorrow, and the home screen keeps its day', async () => {
  form.close();
  setClock('2026-05-13 21:10:00');
  form = new ActivityForm(2);
  await form.open();
  expect([dates.dates[0]!.date, dates.start_time]).toEqual(['2026-05-14', '2026-05-14 06:00:00']);
  form.close();
  expect([dates.dates[0]!.date, dates.date.date, dates.start_time]).toEqual(['2026-05-13', '2026-05-13', '']);
});
