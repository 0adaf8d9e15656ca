import type { TextInput, TextInputChangeEvent } from 'react-native';

const node = (target: unknown) => target as HTMLInputElement;

export const caretOf = ({ target }: TextInputChangeEvent): number | undefined =>
  node(target).selectionEnd ?? undefined;

/** Browsers keep the cursor of some kinds of input, such as addresses, to themselves. */
export function setCaret(input: TextInput, place: number) {
  if (node(input).selectionEnd !== null) node(input).setSelectionRange(place, place);
}
