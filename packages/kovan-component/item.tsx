import { figureRows } from './figureRows';
import { Item } from './itemRows';

export { BaseItem, CustomItem, Item, ItemProfile, ItemPure, ItemRadio } from './itemRows';

export const { Item: ItemPlus, CustomItem: CustomItemPlus } = figureRows(Item);
