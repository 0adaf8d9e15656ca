import type { StyleSheet } from 'react-native';
import { atoms } from './atoms';
import { getSizeWithDesignSize } from './units';

export { rgba } from './rgba';
export {
  getSize,
  getSizeWithDesignSize,
  getSizeWithDesignSizes,
  screenHeight,
  screenWidth,
  setBaseSize,
} from './units';
export { atoms as defaultStyle, atoms as prepareStyles, atoms as styles };

const scaled = new Set(
  `borderBottomLeftRadius borderBottomRightRadius borderBottomWidth borderRadius borderRightWidth
  borderTopLeftRadius borderTopRightRadius borderTopWidth shadowRadius elevation letterSpacing lineHeight
  width height textShadowRadius borderWidth borderLeftWidth bottom left margin marginBottom marginHorizontal
  marginLeft marginRight marginTop marginVertical maxHeight maxWidth minHeight minWidth padding paddingBottom
  paddingHorizontal paddingLeft paddingRight paddingTop paddingVertical right top flexBasis translateX
  translateY gap rowGap columnGap`.split(/\s+/),
);

type Convert = (value: number) => number;

function convertSizes(value: unknown, key: string, size: Convert, fontSize: Convert): unknown {
  if (Array.isArray(value)) return value.map((item) => convertSizes(item, '', size, fontSize));
  if (value && typeof value === 'object')
    return Object.fromEntries(
      Object.entries(value).map(([name, item]) => [name, convertSizes(item, name, size, fontSize)]),
    );
  if (typeof value !== 'number') return value;
  if (key === 'fontSize') return fontSize(value);
  return scaled.has(key) ? size(value) : value;
}

type Atoms = typeof atoms;

/**
 * Creates a style sheet from sizes in design units. The sheet also has all classes of `atoms`. Call this when
 * a module loads, not during render.
 */
export function createStyle<T extends StyleSheet.NamedStyles<T> | StyleSheet.NamedStyles<any>>(
  sheet: T & StyleSheet.NamedStyles<any>,
  size: Convert = getSizeWithDesignSize,
  fontSize: Convert = getSizeWithDesignSize,
): Omit<Atoms, keyof T> & T {
  // The sheet inherits the classes: copying some 800 of them into every sheet would slow down the start.
  return Object.assign(Object.create(atoms), convertSizes(sheet, '', size, fontSize));
}
