import { convertLegacyLine } from '../statement/legacyLines';
import { feesToPay, statesOf } from './states';

test.each([
  [0, 2, 0, '未上传发票 已审核'],
  ['0', '3', '1', '已上传发票 审核失败'],
  [0, 7, 2, '已上传发票 受理中'],
  [undefined, 1, 0, '未上传发票 受理中'],
  [1, 3, 0, '未上传发票 已转出'],
  [3, 2, 0, '未上传发票'],
  [5, 2, 1, '已上传发票'],
])(
  'a record with settle_type %p, audit_status %p and invoice_status %p is marked %s',
  (settle_type, audit_status, invoice_status, marks) => {
    const states = statesOf({ settle_type, audit_status, invoice_status } as never);
    expect(states.map(({ text }) => text).join(' ')).toBe(marks);
  },
);

test.each([
  [500, 2500],
  ['500', 2500],
  [4000, 0],
])('a charge of 3000 with %p returned leaves %p to pay', (fee, owed) => {
  const lines = [
    { name: '分成', code: 'deduct', fee: '3000' },
    { name: '返还', code: 'return', fee },
    { name: '收入', fee: 9000 },
  ];
  expect(feesToPay(lines as never)).toBe(owed);
});

test('a line with the old field names is converted, and one with the current names keeps its values', () => {
  const present = { name: '普通订单', is_expand: 1, click: { param: { settle_type: 1 } } };
  const first = { ...present, name: 'vip_card_sale', label: '售卡', num: 3, expand: false, params: { a: 1 } };
  expect(convertLegacyLine({ name: '收入', num: '0', items: [first, present] })).toMatchObject({
    value_desc: undefined,
    items: [
      {
        name: 'vip_card_sale',
        caption: '售卡',
        value_desc: '（3）',
        is_expand: false,
        click: { param: { a: 1 } },
      },
      { ...present, caption: '普通订单' },
    ],
  });
});
