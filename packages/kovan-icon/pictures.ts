import type { ArtName } from './Art';
import type { GlyphName } from './Icons';

/** A glyph and its colour. */
type Drawn = `${GlyphName} ${string}`;

/** A text, a smaller glyph or a drawing on a filled, rounded box. */
export interface Tag {
  text?: string;
  glyph?: Drawn;
  art?: ArtName;
  color?: string;
  fill?: string;
  border?: string;
  radius?: number;
}

export type Picture = Drawn | Tag;

/** The fill is the drawing's own ground, for a box that isn't round. */
export const emptyAvatar: Tag = { art: 'person', fill: '#FFE7A3', radius: 999 };
