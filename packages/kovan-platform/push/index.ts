import { Platform } from 'react-native';
import { androidPush } from './android';
import { iosPush } from './ios';

export type * from './types';

export const push = Platform.OS === 'ios' ? iosPush : androidPush;
