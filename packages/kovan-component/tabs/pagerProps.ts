import type { ReactNode } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';

export interface PagerProps {
  index: number;
  /** A swipe came to rest on that page. */
  onIndex: (index: number) => void;
  /** Where the pages stand between two of them, for what moves with them. */
  onMove?: (place: number) => void;
  /** No swipe turns the page. */
  locked?: boolean;
  /** No: a new `index` shows its page at once. */
  animated?: boolean;
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
}
