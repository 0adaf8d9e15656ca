import type { TextInput, TextInputChangeEvent } from 'react-native';

const node = (target: unknown) => target as HTMLInputElement;

export const caretOf = ({ target }: TextInputChangeEvent): number | undefined =>
  node(target).selectionEnd ?? undefined;

/** Browsers keep the cursor of some kinds of input, such as addresses, to themselves. */
export function setCaret(input: TextInput, place: number) {
  if (node(input).selectionEnd !== null) node(input).setSelectionRange(place, place);
}

export const tapSetsCaret = {
  /** Chrome would only show its handles at the first tap, so nothing is marked any more when it comes. */
  onMouseDown({ currentTarget: input, button }: { currentTarget: HTMLInputElement; button: number }) {
    // The menu of a right click copies what is marked.
    if (button) return;
    const { value, selectionStart, selectionEnd } = input;
    const isMarked = value !== '' && selectionStart === 0 && selectionEnd === value.length;
    if (isMarked && input === document.activeElement) input.setSelectionRange(value.length, value.length);
  },
};
