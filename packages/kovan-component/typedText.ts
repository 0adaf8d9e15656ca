import { useLayoutEffect, useReducer, useRef } from 'react';
import type { TextInput, TextInputChangeEvent, TextInputSelectionChangeEvent } from 'react-native';
import { caretOf, setCaret } from './caret';

const isSeparator = (letter: string) => /[\s-]/.test(letter);
const letters = (text: string) => text.replace(/[\s-]/g, '');

/** Where the cursor belongs when `typed`, in which it stood at `caret`, is shown as `shown`. */
function caretIn(shown: string, typed: string, caret: number): number {
  if (caret >= typed.length) return shown.length;
  const before = letters(typed.slice(0, caret));
  const isKept = letters(shown).startsWith(before);
  // Where a letter before the cursor was refused, those behind it tell the place.
  let left = isKept ? before.length : letters(shown).length - letters(typed.slice(caret)).length;
  let place = 0;
  for (; left > 0 && place < shown.length; place++) if (!isSeparator(shown[place])) left--;
  return place;
}

/**
 * The text of an input: what was typed, until its owner gives another `defaultValue`. Both ways the cursor stays
 * with the letters between which it stood.
 */
export function useTypedText(given: string, format?: (text: string) => string) {
  const input = useRef<TextInput>(null);
  const [, draw] = useReducer((count: number) => count + 1, 0);
  // Not a state: the owner may draw before a state that was set together with its own arrives.
  const memory = useRef({ given, text: given, caret: 0, isMoved: false }).current;

  const show = (text: string) => {
    if (text === memory.text) return;
    memory.caret = caretIn(text, memory.text, memory.caret);
    memory.text = text;
    memory.isMoved = true;
  };
  if (given !== memory.given) {
    memory.given = given;
    show(given);
  }

  useLayoutEffect(() => {
    if (!memory.isMoved) return;
    memory.isMoved = false;
    if (input.current?.isFocused()) setCaret(input.current, memory.caret);
  });

  return {
    input,
    text: memory.text,
    /** Takes over what was typed and answers it as it is shown. */
    type(event: TextInputChangeEvent): string {
      const typed = event.nativeEvent.text;
      const caret = caretOf(event) ?? typed.length;
      const isForwardDelete = caret === memory.caret && typed.length < memory.text.length;
      memory.text = typed;
      memory.caret = caret;
      if (format) show(format(typed));
      // A separator that comes back at once must not stop the key.
      while (isForwardDelete && isSeparator(memory.text.charAt(memory.caret))) memory.caret++;
      draw();
      return memory.text;
    },
    clear() {
      show('');
      draw();
    },
    select({ nativeEvent }: TextInputSelectionChangeEvent) {
      memory.caret = nativeEvent.selection.end;
    },
  };
}
