import { useFocusEffect } from '@react-navigation/native';
import { type BarStyle, device } from 'kovan-platform/device';
import { useCallback, useLayoutEffect, useRef } from 'react';
import { safeViewDefaults } from './safeViewDefaults';

/** Takes the device's back button while this screen shows; a true answer consumes the press. */
export function BackButton({ onBack }: { onBack: () => unknown }) {
  const latest = useRef(onBack);
  // Before it shows: a key that comes right then is meant for what is seen.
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

/** Colours the status bar while this screen shows. */
export function StatusBar({ barStyle, color }: { barStyle: BarStyle; color?: string }) {
  useFocusEffect(
    useCallback(() => {
      paint(barStyle, color);
      return () => paint(safeViewDefaults.barStyle);
    }, [barStyle, color]),
  );
  return null;
}
