import { device } from 'kovan-platform/device';

/** For a list under a search field: a phone would take the first tap on a row to close the keyboard; a drag does. */
export const underKeyboard = {
  keyboardShouldPersistTaps: 'handled',
  // A browser would take every movement of the list for a drag, and the keyboard from whoever is typing.
  keyboardDismissMode: device.os === 'web' ? 'none' : 'on-drag',
} as const;
