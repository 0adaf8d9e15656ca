import type { CellObject } from '@e965/xlsx';
import { unreachable } from './apiResult';

export type Cell = string | number;

export interface SheetRow {
  /** As the spreadsheet shows it: from 1. */
  number: number;
  /** From column A on; an empty cell is an empty text. */
  cells: Cell[];
}

/** A formula counts with its last result, a date as it is shown, an error as nothing. */
function contentOf(cell?: CellObject): Cell {
  if (cell?.v === undefined || cell.t === 'e') return '';
  if (typeof cell.v === 'number') return cell.v;
  return (typeof cell.v === 'string' ? cell.v : (cell.w ?? '')).trim();
}

/**
 * The rows of a workbook's first sheet (.xls, .xlsx) that hold anything. Rubbish fails or reads as some rows of
 * text: check what they say. The reader is large, and loads only now.
 */
export async function readSheet(bytes: Uint8Array): Promise<SheetRow[]> {
  const { read } = await import('@e965/xlsx').catch(() => Promise.reject(unreachable()));
  const options = { dense: true, sheets: 0, cellDates: true, dateNF: 'yyyy-mm-dd', cellFormula: false };
  const { Sheets, SheetNames } = read(bytes, { type: 'array', ...options });
  const rows: (CellObject[] | undefined)[] = Sheets[SheetNames[0]]?.['!data'] ?? [];
  // Not by the range that the sheet claims: one formatted column makes that a million rows.
  return rows.flatMap((row = [], index) => {
    const cells = Array.from(row, contentOf);
    return cells.some((cell) => cell !== '') ? [{ number: index + 1, cells }] : [];
  });
}
