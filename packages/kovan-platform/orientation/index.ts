import { isLandscape, onChange, setLandscape } from './side';
import type { Orientation } from './types';

export type * from './types';

export const orientation: Orientation = {
  isLandscape,
  onChange,
  async turn(toLandscape) {
    setLandscape(toLandscape);
    const { lockAsync, OrientationLock } = await import('expo-screen-orientation');
    await lockAsync(toLandscape ? OrientationLock.LANDSCAPE : OrientationLock.PORTRAIT_UP).catch(() => {});
  },
};
