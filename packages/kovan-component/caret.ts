import type { TextInput, TextInputChangeEvent } from 'react-native';

/** Where the cursor stands after a change. */
export const caretOf = ({ nativeEvent }: TextInputChangeEvent): number | undefined =>
  (nativeEvent as { selection?: { end: number } }).selection?.end;

export const setCaret = (input: TextInput, place: number) => input.setSelection(place, place);
