import { Platform } from 'react-native';
import { androidView } from './android';
import { iosView } from './ios';

export type * from './types';

export const cameraView = Platform.OS === 'ios' ? iosView : androidView;
