import { setClock } from 'kovan-util/clock';
import { firstFailure } from 'kovan-util/validate';
import { actionsOf } from './actions';
import { activityRules, blankActivity, deadlineFault } from './form';
import { headingsOf } from './list';

beforeEach(() => setClock('2026-05-13 10:20:00'));
afterEach(() => setClock());

const filled = {
  ...blankActivity(2),
  activity_sub_type: 3,
  max_number: '8',
  success_min_number: '4',
  agrees: true,
  success_deadline: '2026-05-13 11:00',
  pay_rule: 1,
  prize_rule: 2,
  content: '球'.repeat(80),
};

test.each([
  [{}, undefined],
  [{ activity_sub_type: 0, max_number: '' }, '请选择打球类型'],
  [{ max_number: '', pay_rule: 0 }, '请选择打球总人数'],
  [{ success_min_number: '' }, '请选择活动发起成功的最少人数'],
  [{ success_deadline: '' }, '请选择活动截止时间'],
  [{ agrees: false }, '请阅读并同意活动规则'],
  [{ pay_rule: 0, prize_rule: 0 }, '请选择订场费用分摊规则'],
  [{ prize_rule: 0 }, '请选择挑战奖品'],
  [{ prize_rule: 0, activity_type: 1 }, undefined],
  [{ content: '球'.repeat(81) }, '备注大于80个字'],
])('a form with %j: %s', (change, message) => {
  expect(firstFailure({ ...filled, ...change }, activityRules)?.message).toBe(message);
});

test.each([
  ['2026-05-13 11:00', ''],
  ['2026-05-13 11:01', '活动报名结束时间必须早于开场时间480分钟'],
  ['2026-05-13 10:19', '活动报名结束时间必须大于当前时间'],
])('the deadline %s for joining is checked: %s', (deadline, fault) => {
  expect(deadlineFault(deadline, '2026-05-13 19:00:00', 480)).toBe(fault);
});

const canOnlyCancel = { canCancel: true, canExit: false, canJoin: false, mustAgree: false };
const noActions = { ...canOnlyCancel, canCancel: false };

test.each([
  ['the organiser who plays', 1, 1, true, canOnlyCancel],
  ['the organiser who does not play', '7', '0', true, { ...canOnlyCancel, canJoin: true }],
  ['a player who has joined', 2, 1, false, { ...noActions, canExit: true }],
  ['anybody else', 2, 0, false, { ...noActions, canJoin: true, mustAgree: true }],
  ['the organiser of a full activity', 4, 0, true, noActions],
  ['a player who has joined an activity that is over', 6, 1, false, noActions],
])('what %s can do in an activity', (_, status, users_has_joined, isOwn, actions) => {
  expect(actionsOf({ id: 1, status, users_has_joined }, isOwn)).toEqual(actions);
});

test('each day has one heading, and past activities follow one divider', () => {
  const hours = (day: string, from: number) => ({
    id: from,
    starttime: `2026-${day} ${from}:00:00`,
    endtime: `2026-${day} ${from + 1}:00:00`,
  });
  const rows = [hours('05-13', 10), hours('05-13', 19), hours('06-02', 19), { id: 5 }, hours('05-13', 12)];
  const past = [{ ...hours('05-13', 10), endtime: '2026-05-13 10:20:00' }, hours('03-05', 20)];
  const heads = headingsOf([...rows, ...past]).map(({ isPast, day }) => `${isPast ? '—' : ''}${day}`);
  expect(heads).toEqual(['今天', '', '6月2日', '', '', '—', '3月5日']);
});
