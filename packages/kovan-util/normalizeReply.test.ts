import { normalizeReply } from './normalizeReply';

test.each([
  [
    'ids, states and flags',
    { id: '7', ground_id: '20001', status: '0', is_main: '1', ordered: '0', price_type: '1' },
  ],
  ['the source of an order, and more flags', { from_source: '6', bill_notice: '0', expand: '0', bold: '0' }],
  [
    'money, counts and times',
    { total_fee: '14080', manual_paid: '-50', total_add: '0', gaodicount: '2', paid_time: '1778637600' },
  ],
  ['values with a date or an id as their key', { '2026-05': '3', '101': ['20001', '20002'] }],
  ['lists of ids', { students: ['3', '4'], tag_ids: ['1'], items: [{ course: { id: '2' } }] }],
])('%s become numbers, even if they are sent as text', (_, sent) => {
  const asNumbers = JSON.parse(JSON.stringify(sent).replace(/"(-?\d+)"(?!:)/g, '$1'));
  expect(normalizeReply(sent)).toEqual(asNumbers);
});

test('texts stay as they are, even if they have only digits', () => {
  const texts = {
    name: '10',
    ground_names: ['1', '2'],
    mobile: '13800000001',
    account: '13800000001',
    card_no: '6222',
    enter_code: '123456',
    device_id: '884',
    session_id: '5',
    title: '2026',
    value: '98',
    money: '12.50',
    id: '00012',
    user_id: '12345678901234567890',
    created_time: '2026-05-13 08:00:00',
  };
  expect(normalizeReply({ ...texts })).toEqual(texts);
});

test.each([
  [{}, []],
  [
    { items: {}, rule: { hours: {} } },
    { items: [], rule: { hours: [] } },
  ],
  [
    { name: null, rule: { hours: null, id: '1' }, nobody: { id: null }, '2026-05': null },
    { rule: { id: 1 }, nobody: {}, '2026-05': null },
  ],
  // Some responses hold two sums or two groups of permissions, which the app finds by their index: the second
  // one must keep its place.
  [
    [null, { id: '1' }],
    [[], { id: 1 }],
  ],
  [
    ['a', null],
    ['a', null],
  ],
  [{ pictures: [null] }, { pictures: [] }],
  ['0', 0],
  ['13800000001', '13800000001'],
  [null, null],
])('a response of %j becomes %j', (sent, read) => expect(normalizeReply(sent)).toEqual(read));
