import { screenScale } from 'kovan-style/units';
import { useEffect, useRef, useState } from 'react';
import { Keyboard, type NativeMethods } from 'react-native';

const noKeyboard = { top: Number.POSITIVE_INFINITY, coveredHeight: 0 };

/**
 * iPhones send both events: when the keyboard starts to move, and when it has stopped. Android sends only the
 * second one.
 */
const showEvents = ['keyboardWillShow', 'keyboardDidShow'] as const;
const hideEvents = ['keyboardWillHide', 'keyboardDidHide'] as const;

/**
 * Returns the keyboard's upper edge in the window (`top`), and how much of a view the keyboard covers
 * (`coveredHeight`, in screen units). For phones only: browsers don't report a keyboard.
 */
export function useKeyboardCover(viewOf: () => Pick<NativeMethods, 'measureInWindow'> | null | undefined) {
  const [keyboard, setKeyboard] = useState(noKeyboard);
  const keyboardTop = useRef(noKeyboard.top);

  const measure = () => {
    const top = keyboardTop.current;
    if (top === noKeyboard.top) return setKeyboard(noKeyboard);
    // `coveredHeight` is 0 if the system has made the window smaller: the view then ends above the keyboard.
    viewOf()?.measureInWindow((_x, y, _width, height) => {
      setKeyboard({ top, coveredHeight: Math.max(0, y + height - top) / screenScale });
    });
  };
  const update = (top: number) => {
    keyboardTop.current = top;
    measure();
  };
  useEffect(() => {
    const listeners = [
      ...showEvents.map((name) =>
        Keyboard.addListener(name, ({ endCoordinates }) => update(endCoordinates.screenY)),
      ),
      ...hideEvents.map((name) => Keyboard.addListener(name, () => update(noKeyboard.top))),
    ];
    return () => {
      for (const listener of listeners) listener.remove();
    };
  }, []);

  return {
    ...keyboard,
    /** Measures the view again. Call it when the view's size has changed. */
    measure,
    /**
     * Measures a keyboard that is already open. For dialogs: if an input in a dialog gets the focus while the
     * keyboard is open, the system may send no event.
     */
    readKeyboard() {
      if (Keyboard.isVisible()) update(Keyboard.metrics()!.screenY);
    },
  };
}
