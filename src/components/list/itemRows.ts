export { BaseItem, CustomItem, Item, ItemProfile, ItemPure, ItemRadio as Radio } from 'kovan-component/item';
