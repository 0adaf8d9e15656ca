import { lazyImport } from './lazyImport';

/**
 * Loads the emoji table on demand. Import `./emoji` only here: the bundler moves a module that several
 * screens import into the code that loads before the home screen.
 */
export const { load: loadEmoji, ifLoaded: emojiIfLoaded } = lazyImport(() => import('./emoji'));

/**
 * Replaces the short codes in a received message with emoji, once the emoji table has loaded. Loads the table
 * only if there are any short codes.
 */
export const withEmoji = (text: string): string =>
  /:[\w+-]+:/.test(text) ? (emojiIfLoaded()?.parse(text) ?? text) : text;
