import type { TextInput, TextInputChangeEvent } from 'react-native';

/** Returns the cursor position after a change, if the event includes it. */
export const caretOf = ({ nativeEvent }: TextInputChangeEvent): number | undefined =>
  (nativeEvent as { selection?: { end: number } }).selection?.end;

export const setCaret = (input: TextInput, position: number) => input.setSelection(position, position);

/**
 * Input props that let a tap on selected text place the cursor. Empty, because phones do that by themselves.
 */
export const tapSetsCaret = {};
