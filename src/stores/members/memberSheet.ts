import type { PickedDocument } from 'kovan-platform/documents';
import { isMobile } from 'kovan-util/phone';
import type { Cell, SheetRow } from 'kovan-util/spreadsheet';
import { type ImportRow, memberType } from './memberService';

/**
 * Second row of the spreadsheet template for importing members. The first row may contain anything; the
 * members start in the third.
 */
export const sheetHeader = ['会员备注名', '绑定手机号码', '备注'];

/** Enough for tens of thousands of members. A larger file would freeze a phone. */
const maxMegabytes = 5;

/**
 * Maximum number of error messages. For a repeated mobile number, each message lists all rows with it so far:
 * without a limit, a column of identical numbers would produce endless text.
 */
const maxErrors = 100;

const types = [
  'application/vnd.ms-excel',
  'application/vnd.openxmlformats-officedocument.spreadsheetml.sheet',
  'application/kset',
  // Type that phones report for a file they don't recognise.
  'application/octet-stream',
];

/** Returns the error message if the file's name, type or size isn't allowed. */
export function getFileError({ name, type, size = 0 }: PickedDocument): string | undefined {
  if ((type && !types.includes(type)) || !/\.xls/i.test(name)) return '请选择Excel文件';
  return size > maxMegabytes * 1024 * 1024 ? `文件不能超过${maxMegabytes}MB` : undefined;
}

export interface MemberSheet {
  members: ImportRow[];
  /** Error messages. They contain row numbers but no personal data. */
  errors: string[];
  faultyRows: number;
}

const hasHeader = (rows: SheetRow[]) => {
  const cells = rows.find(({ number }) => number === 2)?.cells ?? [];
  return [...sheetHeader, '', ''].every((title, column) => (cells[column] ?? '') === title);
};

const digitsOf = (cell: Cell) => String(cell).replace(/\D/g, '');

/**
 * Whether the cell contains a mobile number of mainland China. Checking for eleven digits isn't enough: "+1
 * 415 555 2671" has eleven, too.
 */
const isMainland = (cell: Cell) => digitsOf(cell).length === 11 && isMobile(cell);

/**
 * Reads the members from a filled-in template. Rows with errors are reported and left out. If the header
 * differs from `sheetHeader`, the result is empty.
 */
export function parseMemberSheet(rows: SheetRow[], stadium_id: number): MemberSheet {
  const sheet: MemberSheet = { members: [], errors: [], faultyRows: 0 };
  if (!hasHeader(rows)) return sheet;
  const rowsByMobile = new Map<string, number[]>();
  for (const { number, cells } of rows.filter((row) => row.number > 2)) {
    const [name, mobile, description] = [0, 1, 2].map((column) => String(cells[column] ?? ''));
    const key = isMainland(mobile) ? digitsOf(mobile) : mobile;
    const rowsWithMobile = rowsByMobile.get(key) ?? [];
    rowsByMobile.set(key, rowsWithMobile);
    rowsWithMobile.push(number);

    const faults = [
      !name && '会员名称不能为空',
      mobile ? !isMainland(mobile) && '手机号格式不正确' : '手机号不能为空',
    ].filter(Boolean);
    if (!faults.length && rowsWithMobile.length === 1) {
      sheet.members.push({
        stadium_id,
        id: 0,
        vip_name: name,
        name,
        user_type: memberType,
        order_type: 0,
        mobile,
        description,
        has_vip_card: 0,
      });
      continue;
    }
    sheet.faultyRows++;
    if (sheet.errors.length >= maxErrors) continue;
    sheet.errors.push(...faults.map((fault) => `Excel 第${number}行 ${fault}`));
    if (rowsWithMobile.length > 1) sheet.errors.push(`Excel 第${rowsWithMobile.join('、')}行手机号重复`);
  }
  return sheet;
}
