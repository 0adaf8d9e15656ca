import { type Color, colorOf } from 'kovan-style/colors';
import { createContext, type ReactNode, use } from 'react';
import { processColor } from 'react-native';

const DarkBackgroundContext = createContext(true);

/**
 * Whether the component is on a dark background: that of the nearest screen, dialog or box with an opaque
 * `color`.
 */
export const useOnDark = () => use(DarkBackgroundContext);

const darknessCache = new Map<Color | undefined, boolean | undefined>();

/** Whether a colour is dark. `undefined` if it is so transparent that the background shows through. */
export function isDark(color?: Color) {
  if (!darknessCache.has(color)) {
    const argb = Number(color && processColor(colorOf(color)));
    const brightness = 0.3 * ((argb >> 16) & 255) + 0.59 * ((argb >> 8) & 255) + 0.11 * (argb & 255);
    darknessCache.set(color, argb >>> 24 < 200 ? undefined : brightness < 128);
  }
  return darknessCache.get(color);
}

/**
 * Tells its children which background colour they are on, without drawing it. Needed if the colour comes from
 * a style or an image, which isn't detected.
 */
export function Backdrop({ color, children }: { color?: Color; children?: ReactNode }) {
  const outer = useOnDark();
  return <DarkBackgroundContext value={isDark(color) ?? outer}>{children}</DarkBackgroundContext>;
}

const lightAndDark = {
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

export type Palette = Record<keyof typeof lightAndDark, string>;

const [light, dark] = [0, 1].map(
  (side) =>
    Object.fromEntries(
      Object.entries(lightAndDark).map(([role, both]) => [role, colorOf(both[side])]),
    ) as Palette,
);

/**
 * Returns the colours that suit the current background, or the component's own background `fill`. Only for
 * components that are used on both light and dark backgrounds. A screen knows its background, so it names its
 * colours directly.
 */
export function usePalette(fill?: Color) {
  const outer = useOnDark();
  return (isDark(fill) ?? outer) ? dark : light;
}

const roles: [keyof Palette, RegExp][] = [
  ['brandText', /^#(ffbc00|ff8700|a85400)$/],
  ['text2', /^#(999|999999|757575|666|666666|ccc|cccccc|dcdcdc)$|^rgba\(220, ?220, ?220/],
  ['danger', /^#(e94621|c8300f|ff0000|f00)$|^red$/],
];

/**
 * Returns `color` in a shade that is readable on the palette's background. Changes only yellow, orange, red
 * and grey.
 */
export function readableColor(color: Color, palette: Palette) {
  const value = colorOf(color).toLowerCase();
  const role = roles.find(([, shades]) => shades.test(value))?.[0];
  return role ? palette[role] : color;
}
