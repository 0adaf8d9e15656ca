import { createContext, type RefObject, useContext } from 'react';
import type { TextInput } from 'react-native';

export interface KeyboardScroll {
  /** The scroll view of the nearest scrolling screen, which keeps the keyboard off the focused input. */
  kbScrollViewRef?: RefObject<{ scrollToFocusedInput(input: TextInput): void } | null>;
}

export const KeyboardScrollContext = createContext<KeyboardScroll>({});

export const useKeyboardScroll = () => useContext(KeyboardScrollContext);
