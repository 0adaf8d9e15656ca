import { appWidthIn, screenSize } from 'kovan-platform/screen';
import { PixelRatio } from 'react-native';

const start = screenSize();

/**
 * Width of the app's layout. It never changes while the app is running: the root view scales the layout to
 * the current window.
 */
export const screenWidth = appWidthIn(start);

// `screenHeight` and `screenScale` change with the window: read them when they are needed, don't store them.
export let screenHeight = Math.trunc(start.height);
/**
 * The scale at which the app is drawn, in window points per screen unit. Divide the distance of a finger
 * movement by this to get screen units.
 */
export let screenScale = 1;

export function setWindowScale(scale: number, height: number) {
  screenScale = scale;
  screenHeight = Math.trunc(height);
}

let designWidth = 750;

function convert(value: number) {
  // The largest safe integer stands for the full height of the screen.
  if (value === Number.MAX_SAFE_INTEGER) return screenHeight;
  if (value > 0 && value < 1) {
    const ratio = PixelRatio.get();
    return ratio === 3 ? 2 / ratio : 1 / ratio;
  }
  const units = (screenWidth * value) / designWidth;
  return units < 1 ? units : Math.round(units * 100) / 100;
}

/**
 * Maps whole sizes up to 1334 from design units to screen units. They are converted once, so that style
 * sheets and classes only look them up.
 */
const table = new Map(Array.from({ length: 1335 }, (_, value) => [value, convert(value)]));

/** Converts design units (the design is 750 wide) to screen units. A value between 0 and 1 is a hairline. */
export const getSize = (value: number) => table.get(value) ?? convert(value);

/** Converts a size as style sheets do: whole numbers up to 1334 are design units, others stay as they are. */
export const getSizeWithDesignSize = (value: number) => table.get(value) || value;

export const getSizeWithDesignSizes = (): ReadonlyMap<number, number> => table;

/**
 * Sets the width of the design, which is 750 by default. This only affects sizes that aren't in `table`:
 * fractions, negative ones and those above 1334.
 */
export function setBaseSize(width: number) {
  designWidth = width;
}
