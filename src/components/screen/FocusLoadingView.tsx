import { useFocusEffect } from '@react-navigation/native';
import { type ReactNode, useCallback, useState } from 'react';
import { LoadingCover } from './LoadingCover';

/** Makes its content when the screen is looked at for the first time, and keeps it from then on. */
export function FocusLoadingView({ children }: { children: ReactNode }) {
  const [isSeen, setSeen] = useState(false);
  useFocusEffect(useCallback(() => setSeen(true), []));
  return isSeen ? children : <LoadingCover />;
}
