import { figureRows } from 'kovan-component/figureRows';
import { Item as Row } from './itemRows';

/** The rows of statistics pages: title and value in the font of figures. */
export const { Item, CustomItem } = figureRows(Row, 'DINAlternate-Bold');
