import { getStringAsync, setStringAsync } from 'expo-clipboard';
import { PlatformError } from '../error';
import type { Clipboard } from './types';

export type { Clipboard };

export const clipboard: Clipboard = {
  async copy(text) {
    if (!(await setStringAsync(text))) throw new PlatformError('复制失败');
  },
  read: () => getStringAsync(),
};
