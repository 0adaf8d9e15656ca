import { activityNotice } from './dialogTexts';
import {
  activityStatusText,
  activityTimeInfo,
  activityTimeOf,
  conditionText,
  nameOf,
  payRuleText,
} from './texts';

test.each([
  ['2020-01-18 18:00:00', '2020-01-19 00:00:00', '2020年01月18日 周六 18:00-24:00(6h)'],
  ['2020-01-18 19:00:00', '2020-01-18 21:30:00', '2020年01月18日 周六 19:00-21:30(2h)'],
  [undefined, undefined, ''],
  ['0000-00-00 00:00:00', '0000-00-00 00:00:00', ''],
])('the time of an activity from %s to %s', (start, end, text) => {
  expect(activityTimeInfo(start, end)).toBe(text);
});

test('an activity shows the times of its order, or its own if it has none', () => {
  const activity = { id: 1, starttime: '2020-01-18 18:00:00', endtime: '2020-01-18 20:00:00' };
  const bill = { starttime: '2020-01-18 19:00:00', endtime: '2020-01-18 20:00:00' };
  expect(
    [activity, { ...activity, bill: null }, { ...activity, bill: {} }, { ...activity, bill }].map(
      activityTimeOf,
    ),
  ).toEqual([...Array(3).fill('2020年01月18日 周六 18:00-20:00(2h)'), '2020年01月18日 周六 19:00-20:00(1h)']);
});

test('the status of an activity, and the condition that it still has to meet', () => {
  const pending = { status: '1', success_deadline: '2020-01-18 10:00:00', success_min_number: 4 };
  expect(activityStatusText(pending)).toBe('创建成功');
  expect(activityStatusText(pending, true)).toBe('2020-01-18 10:00:00前,\n参与人数≥4人活动发起成功');
  expect(conditionText(pending)).toBe('2020年01月18日10:00前，参与人数≥4人活动发起成功');
  expect([
    activityStatusText({ status: '7' }, true),
    activityStatusText({ status: 9 }),
    payRuleText(0),
  ]).toEqual(['发起成功', '', '']);
  expect(conditionText({})).toBe('');
});

test('the name of a person, whichever field contains it', () => {
  const people = [
    { name: '', username: '周杰' },
    { name: '周先生', user_name: '周杰' },
    { user_name: '周杰' },
    {},
  ];
  expect(people.map(nameOf)).toEqual(['周杰', '周先生', '周杰', '']);
});

test.each([
  ['支付{{args}}成功', 1250, ['支付', '¥12.50', '成功']],
  ['支付{{args}}成功{{args}}。', '0', ['支付', '¥0.00', '成功']],
  ['已支付', 1, ['已支付', '¥0.01', undefined]],
  ['已取消', undefined, '已取消'],
])('the notice "%s" contains the amount of %s fen', (content, fee, expected) => {
  const { contentText } = activityNotice({ content, fee });
  const rendered = contentText as any;
  if (fee === undefined) expect(rendered).toBe(expected);
  else {
    const [before, amount, after] = rendered.type(rendered.props).props.children;
    expect([before, amount.props.children, after]).toEqual(expected);
  }
});
