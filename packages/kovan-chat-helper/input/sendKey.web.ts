import type { TextInputKeyPressEvent } from 'react-native';

/**
 * Returns input props that make Enter send the message, unless it confirms a word that is still being
 * composed, as in Chinese. Shift+Enter starts a new line.
 */
export const sendKey = (send: () => void) => ({
  onKeyPress(event: TextInputKeyPressEvent) {
    const { key, shiftKey, isComposing, keyCode } = event.nativeEvent as unknown as KeyboardEvent;
    // In Safari, `isComposing` is already false here. Only key code 229 shows that the key press was part of
    // the composition.
    if (key !== 'Enter' || shiftKey || isComposing || keyCode === 229) return;
    event.preventDefault();
    send();
  },
});
