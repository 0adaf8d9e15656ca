import { type Color, colorOf } from 'kovan-style/colors';
import { createContext, type ReactNode, use } from 'react';
import { processColor } from 'react-native';

const OnDark = createContext(true);

/** Whether the nearest screen, dialog or box with an opaque `color` is dark. */
export const useOnDark = () => use(OnDark);

const darkness = new Map<Color | undefined, boolean | undefined>();

/** Answers nothing for a colour that lets the ground beneath it shine through. */
export function isDark(color?: Color) {
  if (!darkness.has(color)) {
    const argb = Number(color && processColor(colorOf(color)));
    const brightness = 0.3 * ((argb >> 16) & 255) + 0.59 * ((argb >> 8) & 255) + 0.11 * (argb & 255);
    darkness.set(color, argb >>> 24 < 200 ? undefined : brightness < 128);
  }
  return darkness.get(color);
}

/** Tells its children what they stand on, where that is painted by a style or a picture. */
export function Ground({ color, children }: { color?: Color; children?: ReactNode }) {
  const outer = useOnDark();
  return <OnDark value={isDark(color) ?? outer}>{children}</OnDark>;
}

const onBoth = {
  text: ['black', 'white'],
  text2: ['text2', 'text2Dark'],
  brandText: ['brandText', 'brand'],
  danger: ['danger', 'dangerDark'],
  success: ['success', 'successDark'],
  info: ['info', 'infoDark'],
  surface: ['white', 'surfaceDark'],
  line: ['underline', 'lineDark'],
  pressed: ['quietSoft', 'lineDark'],
  disabled: ['btnDisabled', 'disabledDark'],
  disabledText: ['label', 'hint'],
  skeleton: ['btnDisabled', 'lineDark'],
  chosen: ['chosen', 'chosenDark'],
  quietSoft: ['quietSoft', 'raisedDark'],
  dangerSoft: ['dangerSoft', 'dangerSoftDark'],
  successSoft: ['successSoft', 'successSoftDark'],
  infoSoft: ['infoSoft', 'infoSoftDark'],
};

export type Ink = Record<keyof typeof onBoth, string>;

const [light, dark] = [0, 1].map(
  (side) =>
    Object.fromEntries(Object.entries(onBoth).map(([role, both]) => [role, colorOf(both[side])])) as Ink,
);

/**
 * The colours for what is drawn on both grounds, or on a `fill` of its own. A screen knows its ground and names
 * its colours itself.
 */
export function useInk(fill?: Color) {
  const outer = useOnDark();
  return (isDark(fill) ?? outer) ? dark : light;
}

const roles: [keyof Ink, RegExp][] = [
  ['brandText', /^#(ffbc00|ff8700|a85400)$/],
  ['text2', /^#(999|999999|757575|666|666666|ccc|cccccc|dcdcdc)$|^rgba\(220, ?220, ?220/],
  ['danger', /^#(e94621|c8300f|ff0000|f00)$|^red$/],
];

/** A text colour that a caller has named: yellow, orange, red and the greys in the shade that reads on this ground. */
export function readable(color: Color, ink: Ink) {
  const value = colorOf(color).toLowerCase();
  const role = roles.find(([, shades]) => shades.test(value))?.[0];
  return role ? ink[role] : color;
}
