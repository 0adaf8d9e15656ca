import type { PickedDocument } from 'kovan-platform/documents';
import { isMobile } from 'kovan-util/phone';
import type { Cell, SheetRow } from 'kovan-util/spreadsheet';
import { type ImportRow, memberType } from './memberService';

/** The second row of the template. The first is free, the members follow. */
export const sheetHeader = ['会员备注名', '绑定手机号码', '备注'];

/** Room for tens of thousands of members. More would stall a phone. */
const maxMegabytes = 5;

/** Enough to go on with. A column of equal numbers would give texts without end. */
const maxErrors = 100;

const types = [
  'application/vnd.ms-excel',
  'application/vnd.openxmlformats-officedocument.spreadsheetml.sheet',
  'application/kset',
  // What a phone says when it doesn't know.
  'application/octet-stream',
];

/** Why this file isn't even opened. */
export function refusalOf({ name, type, size = 0 }: PickedDocument): string | undefined {
  if ((type && !types.includes(type)) || !/\.xls/i.test(name)) return '请选择Excel文件';
  return size > maxMegabytes * 1024 * 1024 ? `文件不能超过${maxMegabytes}MB` : undefined;
}

export interface MemberSheet {
  members: ImportRow[];
  /** They name rows, never people. */
  errors: string[];
  faultyRows: number;
}

const hasHeader = (rows: SheetRow[]) => {
  const cells = rows.find(({ number }) => number === 2)?.cells ?? [];
  return [...sheetHeader, '', ''].every((title, column) => (cells[column] ?? '') === title);
};

const digitsOf = (cell: Cell) => String(cell).replace(/\D/g, '');

/** Eleven digits aren't enough: "+1 415 555 2671" has them too. */
const isMainland = (cell: Cell) => digitsOf(cell).length === 11 && isMobile(cell);

/** The members of a filled-in template. Another kind of sheet has none. */
export function membersOfSheet(rows: SheetRow[], stadium_id: number): MemberSheet {
  const sheet: MemberSheet = { members: [], errors: [], faultyRows: 0 };
  if (!hasHeader(rows)) return sheet;
  const rowsByMobile = new Map<string, number[]>();
  for (const { number, cells } of rows.filter((row) => row.number > 2)) {
    const [name, mobile, description] = [0, 1, 2].map((column) => String(cells[column] ?? ''));
    const key = isMainland(mobile) ? digitsOf(mobile) : mobile;
    const same = rowsByMobile.get(key) ?? [];
    rowsByMobile.set(key, same);
    same.push(number);

    const faults = [
      !name && '会员名称不能为空',
      mobile ? !isMainland(mobile) && '手机号格式不正确' : '手机号不能为空',
    ].filter(Boolean);
    if (!faults.length && same.length === 1) {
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
    if (same.length > 1) sheet.errors.push(`Excel 第${same.join('、')}行手机号重复`);
  }
  return sheet;
}
