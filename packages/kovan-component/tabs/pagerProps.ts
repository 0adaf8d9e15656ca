import type { ReactNode } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';

export interface PagerProps {
  index: number;
  /** Called when the user has turned to another page. */
  onIndexChange: (index: number) => void;
  /** Called with the scroll position in pages: 0.5 is halfway between the first two. */
  onMove?: (position: number) => void;
  /** Disables swiping. */
  locked?: boolean;
  /** If false, a new `index` shows its page without an animation. */
  animated?: boolean;
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
}
