import { getSize } from 'kovan-style/style';

/** Of the grid, in screen units. */
export const cellWidth = getSize(100);
export const cellHeight = getSize(80);
export const headHeight = getSize(100);
export const sideWidth = getSize(115);
/** Between two cells. */
export const gap = getSize(4);
/** A mark of the head stands in the middle of its cell and over the edge of the cells below. */
export const inset = cellWidth / 2;
