import type { ItemProps } from 'kovan-component/item';
import { CustomItem } from 'kovan-component/item';
import { Icons } from 'kovan-icon/Icons';
import { type Entry, openEntry } from '@/components/entry';

/** A row of a `Group` that opens a screen or runs an action. */
export const EntryRow = ({ entry, ...row }: ItemProps & { entry: Entry }) => (
  <CustomItem
    divide
    next={<Icons name="arrow_right" size={28} color="hint" />}
    {...row}
    onPress={() => openEntry(entry)}
  />
);
