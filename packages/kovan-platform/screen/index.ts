import { Dimensions } from 'react-native';

/** Returns the size of the app's window. */
export const screenSize = (): { width: number; height: number } => Dimensions.get('window');

/** Returns the app's width in a window of the given size. In landscape, the app is a column in the centre. */
export const appWidthIn = ({ width, height }: { width: number; height: number }) =>
  Math.trunc(Math.min(width, height));
