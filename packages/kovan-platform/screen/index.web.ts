import { Dimensions } from 'react-native';

/** Wider than any phone, the app would be nothing but huge: in a large window it is a column in the middle. */
export const columnWidth = 480;

/** What the app has of the window. */
export const screenSize = (): { width: number; height: number } => {
  const { width, height } = Dimensions.get('window');
  return { width: Math.min(width, columnWidth), height };
};
