import { useLayoutEffect, useReducer, useRef } from 'react';
import type { TextInput, TextInputChangeEvent, TextInputSelectionChangeEvent } from 'react-native';
import { caretOf, setCaret } from './caret';

const isSeparator = (letter: string) => /[\s-]/.test(letter);
const withoutSeparators = (text: string) => text.replace(/[\s-]/g, '');

/** Returns the cursor position in `shown` that corresponds to `caret` in `typed`. */
function mapCaret(shown: string, typed: string, caret: number): number {
  if (caret >= typed.length) return shown.length;
  const before = withoutSeparators(typed.slice(0, caret));
  const isKept = withoutSeparators(shown).startsWith(before);
  // If `shown` lacks a character typed before the cursor, count from the end: the characters after the cursor
  // are all there.
  let left = isKept
    ? before.length
    : withoutSeparators(shown).length - withoutSeparators(typed.slice(caret)).length;
  let index = 0;
  for (; left > 0 && index < shown.length; index++) if (!isSeparator(shown[index])) left--;
  return index;
}

/**
 * Keeps the text of an input as the user typed it, until the parent passes another `given`. Preserves the
 * cursor position when the text is reformatted.
 */
export function useTypedText(given: string, format?: (text: string) => string) {
  const input = useRef<TextInput>(null);
  const [, rerender] = useReducer((count: number) => count + 1, 0);
  // A ref, not React state: the parent may already render with its new value while a state update made here
  // at the same time is still pending.
  const memory = useRef({ given, text: given, caret: 0, mustMoveCaret: false }).current;

  const show = (text: string) => {
    if (text === memory.text) return;
    memory.caret = mapCaret(text, memory.text, memory.caret);
    memory.text = text;
    memory.mustMoveCaret = true;
  };
  if (given !== memory.given) {
    memory.given = given;
    show(given);
  }

  useLayoutEffect(() => {
    if (!memory.mustMoveCaret) return;
    memory.mustMoveCaret = false;
    if (input.current?.isFocused()) setCaret(input.current, memory.caret);
  });

  return {
    input,
    text: memory.text,
    /** Stores the typed text. Returns the text to show, which `format` may have changed. */
    type(event: TextInputChangeEvent): string {
      const typed = event.nativeEvent.text;
      const caret = caretOf(event) ?? typed.length;
      const isForwardDelete = caret === memory.caret && typed.length < memory.text.length;
      memory.text = typed;
      memory.caret = caret;
      if (format) show(format(typed));
      // After a forward delete, move the cursor past separators: `format` puts a deleted separator straight
      // back, so the next press of the Delete key would only delete it again.
      while (isForwardDelete && isSeparator(memory.text.charAt(memory.caret))) memory.caret++;
      rerender();
      return memory.text;
    },
    clear() {
      show('');
      rerender();
    },
    select({ nativeEvent }: TextInputSelectionChangeEvent) {
      memory.caret = nativeEvent.selection.end;
    },
  };
}
