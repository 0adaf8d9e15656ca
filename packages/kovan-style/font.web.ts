import { shippedFonts } from 'kovan-platform/fonts';

/** The browser itself fetches a font when a text first needs it, and draws that text again. */
export function shippedFont(family: string, file: unknown, display: FontDisplay = 'swap') {
  shippedFonts.set(family, String(file));
  globalThis.document?.fonts?.add(new FontFace(family, `url(${file})`, { display }));
  return (): string | undefined => family;
}
