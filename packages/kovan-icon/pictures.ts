import type { GlyphName } from './Icons';
import type { ArtName } from './Illustration';

/** A glyph and its colour, such as `search white`. */
type ColoredGlyph = `${GlyphName} ${string}`;

/** A filled, rounded box with a word, a small glyph or a drawing in it. */
export interface Tag {
  text?: string;
  glyph?: ColoredGlyph;
  art?: ArtName;
  color?: string;
  fill?: string;
  border?: string;
  radius?: number;
}

export type Picture = ColoredGlyph | Tag;

/**
 * Shown for a user without an avatar. The fill is the background colour of the drawing, so that the corners
 * match if the box isn't round.
 */
export const emptyAvatar: Tag = { art: 'person', fill: '#FFE7A3', radius: 999 };
