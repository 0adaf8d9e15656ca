import { Dimensions } from 'react-native';

/** What the app has of the screen. */
export const screenSize = (): { width: number; height: number } => Dimensions.get('window');

/** How wide the app stands in a window: one that lies on its side shows it as a column in the middle. */
export const columnIn = ({ width, height }: { width: number; height: number }) =>
  Math.trunc(Math.min(width, height));
