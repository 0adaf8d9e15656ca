import { fontUrls } from 'kovan-platform/fonts';

/**
 * Returns a hook that returns the font's family name. The browser itself loads the font when it is first
 * used, and then redraws the affected text.
 */
export function createFontHook(family: string, file: unknown, display: FontDisplay = 'swap') {
  fontUrls.set(family, String(file));
  globalThis.document?.fonts?.add(new FontFace(family, `url(${file})`, { display }));
  return (): string | undefined => family;
}
