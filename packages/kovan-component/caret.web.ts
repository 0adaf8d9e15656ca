import type { TextInput, TextInputChangeEvent } from 'react-native';

const node = (target: unknown) => target as HTMLInputElement;

export const caretOf = ({ target }: TextInputChangeEvent): number | undefined =>
  node(target).selectionEnd ?? undefined;

/** Does nothing in inputs whose cursor a browser doesn't expose, such as those for email addresses. */
export function setCaret(input: TextInput, position: number) {
  if (node(input).selectionEnd !== null) node(input).setSelectionRange(position, position);
}

export const tapSetsCaret = {
  /**
   * Clears the selection before the tap: otherwise, the first tap in Chrome would only show the selection
   * handles.
   */
  onMouseDown({ currentTarget: input, button }: { currentTarget: HTMLInputElement; button: number }) {
    // A right click keeps the selection, because its menu can copy the selected text.
    if (button) return;
    const { value, selectionStart, selectionEnd } = input;
    const isAllSelected = value !== '' && selectionStart === 0 && selectionEnd === value.length;
    if (isAllSelected && input === document.activeElement)
      input.setSelectionRange(value.length, value.length);
  },
};
