import { useFocusEffect } from '@react-navigation/native';
import { type ReactNode, useCallback, useState } from 'react';
import { LoadingCover } from './LoadingCover';

/** Mounts its children when the screen first gets the focus, and keeps them mounted. */
export function FocusLoadingView({ children }: { children: ReactNode }) {
  const [wasFocused, setWasFocused] = useState(false);
  useFocusEffect(useCallback(() => setWasFocused(true), []));
  return wasFocused ? children : <LoadingCover />;
}
