import { readSheet } from 'kovan-util/spreadsheet';
import { memberTemplate, workbook } from '../../../sandbox/files/memberTemplate';
import { getFileError, parseMemberSheet, sheetHeader } from './memberSheet';

const read = async (rows: unknown[][], type?: 'xls' | 'xlsx', header: unknown[] = sheetHeader) =>
  parseMemberSheet(await readSheet(await workbook([[], header, ...rows], type)), 101);

test.each([
  [{ name: '会员.xls', type: 'application/vnd.ms-excel' }, undefined],
  [{ name: '会员.XLSX', type: 'application/kset' }, undefined],
  [{ name: '会员.xlsx', type: '' }, undefined],
  [{ name: '会员.pdf' }, '请选择Excel文件'],
  [{ name: '会员.xls.pdf', type: 'application/pdf' }, '请选择Excel文件'],
  [{ name: '会员.xlsx', size: 6_000_000 }, '文件不能超过5MB'],
])('the file %j gives the error %s', (file, text) =>
  expect(getFileError({ uri: 'blob:1', ...file })).toBe(text),
);

it('reads the template as it is served', async () => {
  const bytes = new Uint8Array(await (await memberTemplate()).arrayBuffer());
  const { members, errors } = parseMemberSheet(await readSheet(bytes), 101);
  expect(errors).toEqual([]);
  expect(members.map(({ mobile }) => mobile)).toEqual(['13700030001', '13700030002', '137 0003 0003']);
  expect(members[0]).toEqual({
    stadium_id: 101,
    id: 0,
    vip_name: '周敏',
    name: '周敏',
    user_type: 1,
    order_type: 0,
    mobile: '13700030001',
    description: '周二晚常客',
    has_vip_card: 0,
  });
});

test.each(['xls', 'xlsx'] as const)(
  'reads 2,000 rows of an .%s with gaps, formulas and dates',
  async (type) => {
    const rows = Array.from({ length: 2000 }, (_, at) => [
      [`会员${at}`, 13700000000 + at],
      ...(at % 7 ? [] : [[], [' ', '']]),
    ]).flat();
    const formulas = [
      { t: 's', v: '王五', f: '"王"&"五"' },
      { t: 'n', v: 13800000002, f: '13800000001+1', z: '0.00E+00' },
      { t: 'n', v: 46155, z: 'm/d/yy' },
    ];
    const { members, errors } = await read(
      [...rows, formulas, [7, '13800000003', { t: 'e', v: 0x2a }]],
      type,
    );
    expect([members.length, errors]).toEqual([2002, []]);
    expect(members.slice(-2)).toMatchObject([
      { name: '王五', mobile: '13800000002', description: '2026-05-13' },
      { name: '7', description: '' },
    ]);
  },
);

const validRow = ['张三', '13700000001'];

test.each([
  [[['', '', '只有备注']], ['Excel 第3行 会员名称不能为空', 'Excel 第3行 手机号不能为空']],
  [[[], ['Tom', '+1 415 555 2671']], ['Excel 第4行 手机号格式不正确']],
  [[['Ann', '+852 9123 4567']], ['Excel 第3行 手机号格式不正确']],
  [[['李四', { t: 'n', v: 46155, z: 'yyyy-mm-dd' }]], ['Excel 第3行 手机号格式不正确']],
  [[[{ t: 'e', v: 0x2a }, 13700000001]], ['Excel 第3行 会员名称不能为空']],
  [
    [validRow, [], validRow, [], ['张三', '137-0000-0001']],
    ['Excel 第3、5行手机号重复', 'Excel 第3、5、7行手机号重复'],
  ],
])('rejects the rows %j', async (rows, errors) => expect((await read(rows)).errors).toEqual(errors));

it('counts all faulty rows, but describes only the first ones', async () => {
  const { errors, faultyRows } = await read(Array(2000).fill(validRow));
  expect([errors.length, faultyRows]).toEqual([100, 1999]);
});

test.each([[[...sheetHeader, '余额']], [['姓名', '手机', '备注']], [[]]])(
  'a sheet with the header %j gives no members',
  async (header) => expect((await read([validRow], 'xlsx', header)).members).toEqual([]),
);

it('finds no members in damaged files and other formats', async () => {
  const whole = await workbook([[], sheetHeader, validRow]);
  const noise = Uint8Array.from({ length: 5000 }, (_, at) => (at * 7919) % 251);
  for (const bytes of [new Uint8Array(), noise, whole.slice(0, 900), new TextEncoder().encode('%PDF-1.4')]) {
    const rows = await readSheet(bytes).catch(() => []);
    expect(parseMemberSheet(rows, 101).members).toEqual([]);
  }
});
