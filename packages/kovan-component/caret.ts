import type { TextInput, TextInputChangeEvent } from 'react-native';

/** Where the cursor stands after a change. */
export const caretOf = ({ nativeEvent }: TextInputChangeEvent): number | undefined =>
  (nativeEvent as { selection?: { end: number } }).selection?.end;

export const setCaret = (input: TextInput, place: number) => input.setSelection(place, place);

/** An iPhone selects the text by itself only where a finger or `focus` has led to it, not `autoFocus`. */
export const selectAll = (input: TextInput, text: string) => input.setSelection(0, text.length);
