import type { TextInputKeyPressEvent } from 'react-native';

/** Enter sends, unless it takes over a word of an input method; together with Shift it begins a new line. */
export const sendKey = (send: () => void) => ({
  onKeyPress(event: TextInputKeyPressEvent) {
    const { key, shiftKey, isComposing, keyCode } = event.nativeEvent as unknown as KeyboardEvent;
    // Safari ends the word before it tells of the key, and says so by this number alone.
    if (key !== 'Enter' || shiftKey || isComposing || keyCode === 229) return;
    event.preventDefault();
    send();
  },
});
