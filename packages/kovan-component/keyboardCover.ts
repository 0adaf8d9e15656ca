import { screenScale } from 'kovan-style/units';
import { useEffect, useState } from 'react';
import { Keyboard, type KeyboardEvent, type NativeMethods, TextInput } from 'react-native';

export const noKeyboard = {
  top: Number.POSITIVE_INFINITY,
  covers: 0,
  /** Measures again: for a view that has got another size since. */
  look() {},
};

/** An iPhone tells of its keyboard as soon as that begins to move, and again once it stands; Android tells once. */
const shows = ['keyboardWillShow', 'keyboardDidShow'] as const;
const hides = ['keyboardWillHide', 'keyboardDidHide'] as const;

/** Where a phone's keyboard begins in the window, and how much of a view it covers. A browser has none to tell of. */
export function useKeyboardCover(viewOf: () => Pick<NativeMethods, 'measureInWindow'> | null | undefined) {
  const [keyboard, setKeyboard] = useState(noKeyboard);
  const [view] = useState(() => viewOf);
  useEffect(() => {
    let { top } = noKeyboard;
    const look = () => {
      // A size may be told of after the keyboard has gone.
      if (top === noKeyboard.top) return setKeyboard(noKeyboard);
      // Where the system has made the window smaller, nothing is covered.
      view()?.measureInWindow((_x, y, _width, height) => {
        setKeyboard({ top, covers: Math.max(0, y + height - top) / screenScale, look });
      });
    };
    const follow = (edge: number) => {
      top = edge;
      look();
    };
    const show = ({ endCoordinates }: KeyboardEvent) => follow(endCoordinates.screenY);
    const hide = () => follow(noKeyboard.top);
    const listeners = [
      ...shows.map((name) => Keyboard.addListener(name, show)),
      ...hides.map((name) => Keyboard.addListener(name, hide)),
    ];
    // One that a dialog's field has taken over from the page doesn't always tell of itself again.
    const timer = setTimeout(() => {
      const isTyping = Keyboard.isVisible() && TextInput.State.currentlyFocusedInput();
      if (isTyping) follow(Keyboard.metrics()!.screenY);
    }, 300);
    return () => {
      clearTimeout(timer);
      for (const listener of listeners) listener.remove();
    };
  }, [view]);
  return keyboard;
}
