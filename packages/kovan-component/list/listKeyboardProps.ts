import { device } from 'kovan-platform/device';

/**
 * Props for a scroll view below a search field. Without them, the first tap on a row would only close the
 * keyboard on phones. With them, dragging closes it.
 */
export const listKeyboardProps = {
  keyboardShouldPersistTaps: 'handled',
  // Browsers report any scrolling as a drag, which would close the keyboard while the user is typing.
  keyboardDismissMode: device.os === 'web' ? 'none' : 'on-drag',
} as const;
