import { Dimensions } from 'react-native';

/** Wider than any phone, the app would be nothing but huge: in a large window it is a column in the middle. */
const columnWidth = 480;

/** What the app has of the window. */
export const screenSize = (): { width: number; height: number } => {
  const { width, height } = Dimensions.get('window');
  return { width: Math.min(width, columnWidth), height };
};

/** A low window, as that of a turned phone, doesn't make the column narrower than a small phone. */
export const columnIn = ({ width, height }: { width: number; height: number }) =>
  Math.trunc(Math.min(width, columnWidth, Math.max(height, 360)));
