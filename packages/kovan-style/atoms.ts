import type { FlexStyle, TextStyle } from 'react-native';
import { getSizeWithDesignSize } from './units';

type Digit = '1' | '2' | '3' | '4' | '5' | '6' | '7' | '8' | '9';
type Even = Exclude<`${'' | Digit}${0 | 2 | 4 | 6 | 8}`, '0'> | '100';
type Space = `${'p' | 'm'}${'' | 'l' | 'r' | 'lr' | 'tb' | 't' | 'b'}${Even}`;
type Border = `bw${'' | 't' | 'r' | 'b' | 'l'}${Digit | '10'}`;

/** Style properties that `View`, `Text` and `Image` all accept. */
type BoxStyle = Omit<FlexStyle, 'overflow'> & { borderRadius?: number };
type Measured = Record<Space | Border | `br_${Even}`, BoxStyle>;

const evens = Array.from({ length: 50 }, (_, index) => 2 * (index + 1));
const oneToTen = Array.from({ length: 10 }, (_, index) => index + 1);

/**
 * Returns a family of style classes, one for each size in design units. The family `pl` has `pl20`, for
 * example.
 */
function family(name: string, properties: string[], sizes: number[]) {
  return sizes.map((size) => {
    const value = getSizeWithDesignSize(size);
    return [`${name}${size}`, Object.fromEntries(properties.map((property) => [property, value]))];
  });
}

const sides = {
  '': [''],
  l: ['Left'],
  r: ['Right'],
  lr: ['Left', 'Right'],
  tb: ['Top', 'Bottom'],
  t: ['Top'],
  b: ['Bottom'],
};

const spaces = Object.entries({ p: 'padding', m: 'margin' }).flatMap(([letter, property]) =>
  Object.entries(sides).flatMap(([side, names]) =>
    family(
      letter + side,
      names.map((name) => property + name),
      evens,
    ),
  ),
);

const borders = Object.entries({ '': '', t: 'Top', r: 'Right', b: 'Bottom', l: 'Left' }).flatMap(
  ([side, name]) => family(`bw${side}`, [`border${name}Width`], oneToTen),
);

const measured: Measured = Object.fromEntries([
  ...spaces,
  ...borders,
  ...family('br_', ['borderRadius'], evens),
]);

const background = (backgroundColor: string) => ({ backgroundColor, opacity: 1 });
const textColor = (color: string): TextStyle => ({ color, opacity: 1 });

/**
 * Style classes that screens combine with their own styles. The number in a name such as `pl20` is in design
 * units; `pdef` and `sd` are in screen units.
 */
export const atoms = {
  ...measured,
  pdef: { paddingLeft: 32, paddingRight: 32 },
  bold: { fontWeight: 'bold' } as TextStyle,
  flex: { flex: 1 },
  between: { justifyContent: 'space-between' } as BoxStyle,
  center: { justifyContent: 'center', alignItems: 'center' } as BoxStyle,
  full: { top: 0, right: 0, left: 0, bottom: 0 },
  tl: { textAlign: 'left' } as TextStyle,
  sd: {
    elevation: 4,
    shadowOffset: { width: 2, height: 2 },
    shadowColor: 'rgba(0,0,0, 0.1)',
    shadowOpacity: 1,
    shadowRadius: 2,
  },
  bgBack: background('#F4F4F4'),
  bgwechat: background('#2FB06A'),
  bgbrand: background('#FFBC00'),
  cbrand: textColor('#FFBC00'),
  corange: textColor('#FF8700'),
  cWhite: textColor('#fff'),
};
