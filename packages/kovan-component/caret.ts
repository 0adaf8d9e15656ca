import type { TextInput, TextInputChangeEvent } from 'react-native';

/** Where the cursor stands after a change. */
export const caretOf = ({ nativeEvent }: TextInputChangeEvent): number | undefined =>
  (nativeEvent as { selection?: { end: number } }).selection?.end;

export const setCaret = (input: TextInput, place: number) => input.setSelection(place, place);

/** For the props of an input: a tap on marked text sets the cursor. A phone does so by itself. */
export const tapSetsCaret = {};
