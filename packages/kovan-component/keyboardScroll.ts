import { createContext, type RefObject, useContext } from 'react';
import type { NativeMethods } from 'react-native';

export interface KeyboardScroller {
  scrollToTop(): void;
  scrollToEnd(): void;
  /** Brings an input into sight, above the keyboard, with so much room below it (screen units). */
  scrollToFocusedInput(input: Pick<NativeMethods, 'measureInWindow'>, extraHeight?: number): void;
}

/** The scroll view around an input; without one the field is empty. */
export const KeyboardScrollContext = createContext<{
  kbScrollViewRef?: RefObject<KeyboardScroller | null>;
}>({});

export const useKeyboardScroll = () => useContext(KeyboardScrollContext);
