import { noticeOf } from './dialogTexts';
import { activityStatusText, activityTimeInfo, conditionText, nameOf, payRuleText, timeOf } from './texts';

test.each([
  ['2020-01-18 18:00:00', '2020-01-19 00:00:00', '2020年01月18日 周六 18:00-24:00(6h)'],
  ['2020-01-18 19:00:00', '2020-01-18 21:30:00', '2020年01月18日 周六 19:00-21:30(2h)'],
  [undefined, undefined, ''],
  ['0000-00-00 00:00:00', '0000-00-00 00:00:00', ''],
])('from %s to %s', (start, end, text) => {
  expect(activityTimeInfo(start, end)).toBe(text);
});

test('an activity without an order has the times that it was made for', () => {
  const own = { id: 1, starttime: '2020-01-18 18:00:00', endtime: '2020-01-18 20:00:00' };
  const bill = { starttime: '2020-01-18 19:00:00', endtime: '2020-01-18 20:00:00' };
  expect([own, { ...own, bill: null }, { ...own, bill: {} }, { ...own, bill }].map(timeOf)).toEqual([
    ...Array(3).fill('2020年01月18日 周六 18:00-20:00(2h)'),
    '2020年01月18日 周六 19:00-20:00(1h)',
  ]);
});

test('the state of an activity, and what it still needs', () => {
  const waits = { status: '1', success_deadline: '2020-01-18 10:00:00', success_min_number: 4 };
  expect(activityStatusText(waits)).toBe('创建成功');
  expect(activityStatusText(waits, true)).toBe('2020-01-18 10:00:00前,\n参与人数≥4人活动发起成功');
  expect(conditionText(waits)).toBe('2020年01月18日10:00前，参与人数≥4人活动发起成功');
  expect([
    activityStatusText({ status: '7' }, true),
    activityStatusText({ status: 9 }),
    payRuleText(0),
  ]).toEqual(['发起成功', '', '']);
  expect(conditionText({})).toBe('');
});

test('a name, in whichever field it stands', () => {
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
])('a notice says %s with %s fen', (content, fee, expected) => {
  const { contentText } = noticeOf({ content, fee });
  const drawn = contentText as any;
  if (fee === undefined) expect(drawn).toBe(expected);
  else {
    const [before, amount, after] = drawn.type(drawn.props).props.children;
    expect([before, amount.props.children, after]).toEqual(expected);
  }
});
