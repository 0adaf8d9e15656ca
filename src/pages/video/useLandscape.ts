import { useFocusEffect } from '@react-navigation/native';
import { device } from 'kovan-platform/device';
import { orientation } from 'kovan-platform/orientation';
import { useCallback, useEffect, useSyncExternalStore } from 'react';

/**
 * Returns whether the app is in landscape mode. Turns the app back to portrait when the manager leaves this
 * screen in any way.
 */
export function useLandscape() {
  const isLandscape = useSyncExternalStore(orientation.onChange, orientation.isLandscape);
  useFocusEffect(useCallback(() => () => void orientation.turn(false), []));
  useEffect(() => {
    if (!isLandscape) return;
    device.setStatusBar({ hidden: true });
    return () => device.setStatusBar({ hidden: false });
  }, [isLandscape]);
  return isLandscape;
}
