import { getSize } from 'kovan-style/style';

/** Of the grid, in screen units. */
export const cellWidth = getSize(100);
export const cellHeight = getSize(88);
export const headHeight = getSize(100);
export const sideWidth = getSize(115);
/** The line between two cells. */
export const rule = getSize(2);
/** A mark of the head stands in the middle of its cell and over the edge of the cells below. */
export const inset = cellWidth / 2;

/** Where a column begins, under the head and in it. */
export const leftOf = (column: number) => inset + column * cellWidth;
