import { Dimensions } from 'react-native';

/**
 * Maximum width of the app. In a larger window, it is a column in the centre: everything scales with the
 * width, so a wider app would only look bigger.
 */
const columnWidth = 480;

/** Returns the size of the part of the window that the app uses. */
export const screenSize = (): { width: number; height: number } => {
  const { width, height } = Dimensions.get('window');
  return { width: Math.min(width, columnWidth), height };
};

/**
 * Returns the app's width in a window of the given size. The app is no wider than the window is high, except
 * in a very low window, as on a phone in landscape: the limit is then 360, the width of a small phone.
 */
export const appWidthIn = ({ width, height }: { width: number; height: number }) =>
  Math.trunc(Math.min(width, columnWidth, Math.max(height, 360)));
