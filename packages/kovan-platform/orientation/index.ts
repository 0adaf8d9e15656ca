import { isOnSide, onChange, setOnSide } from './side';
import type { Orientation } from './types';

export type * from './types';

export const orientation: Orientation = {
  isOnSide,
  onChange,
  async turn(onSide) {
    setOnSide(onSide);
    const { lockAsync, OrientationLock } = await import('expo-screen-orientation');
    await lockAsync(onSide ? OrientationLock.LANDSCAPE : OrientationLock.PORTRAIT_UP).catch(() => {});
  },
};
