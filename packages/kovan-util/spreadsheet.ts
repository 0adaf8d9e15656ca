import type { CellObject } from '@e965/xlsx';
import { unreachableFailure } from './apiResult';

export type Cell = string | number;

export interface SheetRow {
  /** 1-based row number, as the spreadsheet shows it. */
  number: number;
  /** The cells, starting at column A. An empty cell is ''. */
  cells: Cell[];
}

/**
 * Returns a cell's value. A formula yields its last result, a date the text that the spreadsheet displays,
 * and an error ''.
 */
function contentOf(cell?: CellObject): Cell {
  if (cell?.v === undefined || cell.t === 'e') return '';
  if (typeof cell.v === 'number') return cell.v;
  return (typeof cell.v === 'string' ? cell.v : (cell.w ?? '')).trim();
}

/**
 * Reads the non-empty rows of a workbook's first sheet (.xls, .xlsx). For any other file, it rejects or
 * returns garbage, so check the content. The parser is large and is loaded on demand.
 */
export async function readSheet(bytes: Uint8Array): Promise<SheetRow[]> {
  const { read } = await import('@e965/xlsx').catch(() => Promise.reject(unreachableFailure()));
  const options = { dense: true, sheets: 0, cellDates: true, dateNF: 'yyyy-mm-dd', cellFormula: false };
  const { Sheets, SheetNames } = read(bytes, { type: 'array', ...options });
  const rows: (CellObject[] | undefined)[] = Sheets[SheetNames[0]]?.['!data'] ?? [];
  // Iterate over the rows that exist, not over the range that the sheet declares: a single formatted column
  // extends that range to a million rows.
  return rows.flatMap((row = [], index) => {
    const cells = Array.from(row, contentOf);
    return cells.some((cell) => cell !== '') ? [{ number: index + 1, cells }] : [];
  });
}
