import { createContext, type RefObject, useContext } from 'react';
import type { NativeMethods } from 'react-native';

export interface KeyboardScroller {
  scrollToTop(): void;
  scrollToEnd(): void;
  /** Scrolls an input into view above the keyboard, with `extraHeight` screen units of space below it. */
  scrollToFocusedInput(input: Pick<NativeMethods, 'measureInWindow'>, extraHeight?: number): void;
}

/** The scroll view around an input. Empty if there is none. */
export const KeyboardScrollContext = createContext<{
  kbScrollViewRef?: RefObject<KeyboardScroller | null>;
}>({});

export const useKeyboardScroll = () => useContext(KeyboardScrollContext);
