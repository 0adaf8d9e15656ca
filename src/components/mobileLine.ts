import type { ItemInputProps } from 'kovan-component/itemInput';
import { mobileFilter } from 'kovan-util/phone';

/** For the `ItemInput` of the manager's number: it only shows it. Staff have none, and type theirs. */
export const mobileLine = (known?: string): ItemInputProps =>
  known
    ? { editable: false, color: 'text2', defaultValue: mobileFilter(known) }
    : { keyboardType: 'phone-pad', format: mobileFilter };
