import { getSize } from 'kovan-style/style';

/** In screen units, like all sizes in this file. */
export const cellWidth = getSize(100);
export const cellHeight = getSize(88);
export const headHeight = getSize(100);
export const sideWidth = getSize(115);
/** Thickness of the lines between the cells. */
export const lineWidth = getSize(2);
/**
 * Left edge of the first column: half a cell, so that each column begins right below the centre of its start
 * time in the header.
 */
export const inset = cellWidth / 2;

/** Returns the left edge of a column, in the grid and in its header. */
export const leftOf = (column: number) => inset + column * cellWidth;
