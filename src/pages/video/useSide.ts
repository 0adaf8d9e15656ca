import { useFocusEffect } from '@react-navigation/native';
import { device } from 'kovan-platform/device';
import { orientation } from 'kovan-platform/orientation';
import { useCallback, useEffect, useSyncExternalStore } from 'react';

/** Whether the app lies on its side. It stands up again as soon as this screen is left, whichever way. */
export function useSide() {
  const isOnSide = useSyncExternalStore(orientation.onChange, orientation.isOnSide);
  useFocusEffect(useCallback(() => () => void orientation.turn(false), []));
  useEffect(() => {
    if (!isOnSide) return;
    device.setStatusBar({ hidden: true });
    return () => device.setStatusBar({ hidden: false });
  }, [isOnSide]);
  return isOnSide;
}
