import { columnIn, screenSize } from 'kovan-platform/screen';
import { PixelRatio } from 'react-native';

const start = screenSize();

/** The app is laid out at this width for as long as it runs; its root scales it to the window of the moment. */
export const screenWidth = columnIn(start);

// These two follow the window: read them when they are needed, don't keep them.
export let screenHeight = Math.trunc(start.height);
/** Window points for one screen unit: a finger's way is divided by it. */
export let screenScale = 1;

export function followWindow(scale: number, height: number) {
  screenScale = scale;
  screenHeight = Math.trunc(height);
}

let designWidth = 750;

function convert(value: number) {
  // The largest exact integer stands for the whole height of the screen.
  if (value === Number.MAX_SAFE_INTEGER) return screenHeight;
  if (value > 0 && value < 1) {
    const ratio = PixelRatio.get();
    return ratio === 3 ? 2 / ratio : 1 / ratio;
  }
  const units = (screenWidth * value) / designWidth;
  return units < 1 ? units : Math.round(units * 100) / 100;
}

/** The whole sizes of a design page, converted once: style sheets and classes only look them up. */
const table = new Map(Array.from({ length: 1335 }, (_, value) => [value, convert(value)]));

/** A size on the 750 wide design in screen units. A fraction below 1 is a hairline. */
export const getSize = (value: number) => table.get(value) ?? convert(value);

/** As style sheets read sizes: whole numbers up to 1334 are design units, all else stays as written. */
export const getSizeWithDesignSize = (value: number) => table.get(value) || value;

export const getSizeWithDesignSizes = (): ReadonlyMap<number, number> => table;

/** Counts for sizes outside the table only: fractions, negative ones and those above 1334. */
export function setBaseSize(width: number) {
  designWidth = width;
}
