import { useFocusEffect } from '@react-navigation/native';
import { type BarStyle, device } from 'kovan-platform/device';
import { useCallback, useLayoutEffect, useRef } from 'react';
import { safeViewDefaults } from './safeViewDefaults';

/** Handles the back key while this screen is in front. `onBack` returns true to stop the default action. */
export function BackButton({ onBack }: { onBack: () => unknown }) {
  const latest = useRef(onBack);
  // A layout effect, so that a press right after a render already calls the new callback.
  useLayoutEffect(() => {
    latest.current = onBack;
  });
  useFocusEffect(useCallback(() => device.onBack(() => latest.current() === true), []));
  return null;
}

const backgrounds = { 'dark-content': '#f4f4f4', 'light-content': '#1e1e1e' };

function paint(barStyle: BarStyle, color?: string) {
  device.setStatusBar({ barStyle, backgroundColor: color ?? backgrounds[barStyle] });
}

/** Sets the colours of the status bar while this screen is in front. */
export function StatusBar({ barStyle, color }: { barStyle: BarStyle; color?: string }) {
  useFocusEffect(
    useCallback(() => {
      paint(barStyle, color);
      return () => paint(safeViewDefaults.barStyle);
    }, [barStyle, color]),
  );
  return null;
}
