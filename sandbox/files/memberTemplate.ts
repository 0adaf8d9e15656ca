/**
 * Returns a workbook with the rows on its only sheet. A cell is a value, or a cell object of the spreadsheet
 * library.
 */
export async function workbook(rows: unknown[][], bookType: 'xls' | 'xlsx' = 'xlsx', name = '会员') {
  const { utils, write } = await import('@e965/xlsx');
  const book = utils.book_new(utils.aoa_to_sheet(rows), name);
  return new Uint8Array(write(book, { bookType, type: 'array' }));
}

const rows = [
  ['会员导入模版：从第3行起每行一位会员，请替换下面的示例，不要修改第2行'],
  ['会员备注名', '绑定手机号码', '备注'],
  ['周敏', 13700030001, '周二晚常客'],
  ['郑凯', '13700030002'],
  ['钱教练', '137 0003 0003', '青少年班'],
];

/** Returns the template for importing members. It can be imported as it is. */
export const memberTemplate = async () =>
  new Response(await workbook(rows, 'xls'), { headers: { 'Content-Type': 'application/vnd.ms-excel' } });
