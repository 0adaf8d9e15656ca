import { itemRows } from 'kovan-component/itemRows';
import { AppIcon } from './icon/AppIcon';

export const { BaseItem, Item, ItemPure, CustomItem, ItemProfile, Radio } = itemRows(AppIcon);
