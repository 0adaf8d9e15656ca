import { screenScale } from 'kovan-style/units';
import { useEffect, useState } from 'react';
import { Keyboard, type NativeMethods } from 'react-native';

export const noKeyboard = { top: Number.POSITIVE_INFINITY, covers: 0 };

/** Where a phone's keyboard begins in the window, and how much of a view it covers. A browser has none to tell of. */
export function useKeyboardCover(viewOf: () => Pick<NativeMethods, 'measureInWindow'> | null | undefined) {
  const [keyboard, setKeyboard] = useState(noKeyboard);
  const [view] = useState(() => viewOf);
  useEffect(() => {
    const shown = Keyboard.addListener('keyboardDidShow', ({ endCoordinates: { screenY: top } }) => {
      // Where the system has made the window smaller, nothing is covered.
      view()?.measureInWindow((_x, y, _width, height) => {
        setKeyboard({ top, covers: Math.max(0, y + height - top) / screenScale });
      });
    });
    const hidden = Keyboard.addListener('keyboardDidHide', () => setKeyboard(noKeyboard));
    return () => {
      shown.remove();
      hidden.remove();
    };
  }, [view]);
  return keyboard;
}
