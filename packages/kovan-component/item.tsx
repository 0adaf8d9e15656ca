import { Icon } from 'kovan-icon/Icon';
import { figureRows } from './figureRows';
import { itemRows } from './itemRows';

export const { BaseItem, Item, ItemPure, CustomItem, ItemProfile, Radio: ItemRadio } = itemRows(Icon);

export const { Item: ItemPlus, CustomItem: CustomItemPlus } = figureRows(Item);
