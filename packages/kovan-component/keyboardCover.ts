import { screenScale } from 'kovan-style/units';
import { useEffect, useRef, useState } from 'react';
import { Keyboard, type NativeMethods } from 'react-native';

const noKeyboard = { top: Number.POSITIVE_INFINITY, covers: 0 };

/** An iPhone tells of its keyboard as soon as that begins to move, and again once it stands; Android tells once. */
const shows = ['keyboardWillShow', 'keyboardDidShow'] as const;
const hides = ['keyboardWillHide', 'keyboardDidHide'] as const;

/** Where a phone's keyboard begins in the window, and how much of a view it covers. A browser has none to tell of. */
export function useKeyboardCover(viewOf: () => Pick<NativeMethods, 'measureInWindow'> | null | undefined) {
  const [keyboard, setKeyboard] = useState(noKeyboard);
  const edge = useRef(noKeyboard.top);

  const measure = () => {
    const top = edge.current;
    if (top === noKeyboard.top) return setKeyboard(noKeyboard);
    // Where the system has made the window smaller, nothing is covered.
    viewOf()?.measureInWindow((_x, y, _width, height) => {
      setKeyboard({ top, covers: Math.max(0, y + height - top) / screenScale });
    });
  };
  const follow = (top: number) => {
    edge.current = top;
    measure();
  };
  useEffect(() => {
    const listeners = [
      ...shows.map((name) =>
        Keyboard.addListener(name, ({ endCoordinates }) => follow(endCoordinates.screenY)),
      ),
      ...hides.map((name) => Keyboard.addListener(name, () => follow(noKeyboard.top))),
    ];
    return () => {
      for (const listener of listeners) listener.remove();
    };
  }, []);

  return {
    ...keyboard,
    /** For a view that has got another size since. */
    measure,
    /** For a dialog: a keyboard that its field takes over from the page doesn't always tell of itself again. */
    takeOver() {
      if (Keyboard.isVisible()) follow(Keyboard.metrics()!.screenY);
    },
  };
}
