import { Dimensions } from 'react-native';

/** What the app has of the screen. */
export const screenSize = (): { width: number; height: number } => Dimensions.get('window');
