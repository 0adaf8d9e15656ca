import { orderTexts, rechargeText } from './texts';

const booked = '订场订单！周杰（周先生）预订了5月13日 19:00-21:00（2h），微信支付160.50元。';
const complete = { username: '吴敏', date_desc: '5月14日（周四）', channel_name: '支付宝支付', cost: 80 };

test.each([
  [
    'the current wording',
    booked,
    {},
    {
      name: '周杰',
      what: '5月13日 19:00-21:00(2h)',
      payment: '微信支付',
      cost: '160.50元',
      status: '已支付',
    },
  ],
  [
    'no opening words and no name in brackets',
    '周杰预订了明天，余额支付80元。',
    {},
    { name: '周杰', payment: '余额支付' },
  ],
  ['an order on the second line', `您好\n${booked}`, {}, { name: '周杰' }],
  [
    'a line break inside the sentence',
    '周杰预订了明天，\n微信支付80元。',
    {},
    { name: '', what: '', cost: '' },
  ],
  [
    'the previous wording',
    '孙丽预定了5月13日8-10点的1号场，2号场，会员卡支付 120元。',
    {},
    { name: '孙丽', what: '5月13日 08:00-10 (2h) 1号场，2号场', payment: '会员卡支付', cost: '120元' },
  ],
  ['a cancellation', '取消订单！周杰预订了明天，微信支付80元。', {}, { name: '周杰', status: '已取消' }],
  [
    'complete data, which takes precedence over the text',
    `取消订单！${booked}`,
    { ...complete, cost: undefined, ground_name: '1号场、2号场、3号场' },
    { name: '吴敏', what: '5月14日(周四) 1号场 2号场 3号场', cost: '', status: '已取消' },
  ],
  [
    'incomplete data, completed from the text',
    booked,
    { username: '吴敏', cost: 0 },
    { name: '吴敏', cost: '0元', payment: '微信支付' },
  ],
  [
    'two payment channels',
    '',
    { ...complete, channel_name: '微信支付,余额支付' },
    { payment: '微信支付...' },
  ],
  [
    'cash that was paid',
    '',
    { channel_code: 'off_line', paid_time: '2026-05-13 10:00:00' },
    { payment: '已收款/非平台交易', status: '已支付' },
  ],
  ['cash that is still unpaid', '', { channel_code: 'off_line' }, { payment: '未收款', status: '未支付' }],
  ['cash for a cancelled order', '取消订单！', { channel_code: 'off_line' }, { status: '已取消' }],
  [
    'meaningless text and data',
    '你好',
    { username: {}, channel_code: 'constructor' },
    { name: '', payment: '', what: '' },
  ],
  ['a text crafted to make the parser slow', '（）预订了，支付预定了1-2点的'.repeat(5000), {}, { name: '' }],
])('an order notice: %s', (_, content, extra, expected) => {
  expect(orderTexts(content, extra)).toMatchObject(expected);
});

test.each([
  ['充500送50', '10:00 充值500元， 赠送50元'],
  ['充500送50，限3次', '10:00 充值500元， 赠送50元'],
  ['充99.9送20', '10:00 充值99.9元， 赠送20元'],
  ['充500', '10:00 充值 123.45元'],
  [undefined, '10:00 充值 123.45元'],
])('a top-up described as %s', (recharge_desc, text) => {
  expect(rechargeText({ time: '10:00', fee: 12345, recharge_desc })).toBe(text);
});
