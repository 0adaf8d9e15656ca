import { rgba } from './rgba';

const brand = '#FFBC00';
const white = '#ffffff';
const black = '#1e1e1e';
const underline = '#DCDCDC';

export const colors = {
  brand,
  brand50: rgba(brand, 0.5),
  brand20: rgba(brand, 0.2),
  brand08: rgba(brand, 0.08),
  white,
  white20: rgba(white, 0.2),
  white30: rgba(white, 0.3),
  white36: rgba(white, 0.36),
  white50: rgba(white, 0.5),
  white80: rgba(white, 0.8),
  black,
  black20: rgba(black, 0.2),
  black30: rgba(black, 0.3),
  black50: rgba(black, 0.5),
  black80: rgba(black, 0.8),
  btnText: '#3E3A39',
  placeholder: '#999',
  underline,
  underline30: rgba(underline, 0.3),
  btnDisabled: '#E5E5E5',
  cardTitle: '#575757',
  badge: '#E94621',
  bg: '#F4F4F4',
  orange: '#FF8700',
  blue: '#008CFE',
  pink: '#F03B6F',
  label: '#757575',

  /** Text colours for white and `bg` backgrounds. */
  text2: '#666666',
  brandText: '#A85400',
  danger: '#C8300F',
  success: '#14794A',
  info: '#0064BE',
  /** For borders and placeholders, on light and dark backgrounds. */
  hint: '#8A8A8A',
  brandPressed: '#E5A600',
  dangerPressed: '#A8280C',
  chosen: '#FFF3CC',
  dangerSoft: '#FDEBE6',
  successSoft: '#E3F5EB',
  infoSoft: '#E3F0FC',
  quietSoft: '#EDEDED',

  /** Dimmed white and yellow, for home screen tiles of services that the venue hasn't activated. */
  veiled: '#CCCCCC',
  brandVeiled: '#856514',

  /** Separator lines. */
  rule: '#E9E9E9',
  /** Booked cells of the court grid. */
  booked: '#4A4A4A',
  bookedText: '#D2D2D2',

  /** Colours for dark backgrounds. */
  surfaceDark: '#2C2C2C',
  raisedDark: '#3A3A3A',
  lineDark: '#474747',
  text2Dark: '#B4B4B4',
  chosenDark: '#46391A',
  dangerDark: '#FF8A70',
  successDark: '#5CCB8C',
  infoDark: '#6BB6FF',
  disabledDark: '#333333',
  dangerSoftDark: '#4A2A23',
  successSoftDark: '#1F3D2D',
  infoSoftDark: '#20384F',
};

/** A name from `colors`, or any other colour value. */
export type Color = keyof typeof colors | (string & {});

const named: Record<string, string> = colors;

export const colorOf = (color: Color) => (Object.hasOwn(named, color) ? named[color] : color);

/** Adds or replaces named colours until the app restarts. */
export const extend = (more: Record<string, string>) => Object.assign(colors, more);
