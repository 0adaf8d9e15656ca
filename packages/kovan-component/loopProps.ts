import type { ViewProps } from 'react-native';

export interface LoopProps extends ViewProps {
  /** Where in the loop the animation starts, from 0 to 1. */
  phase?: number;
}
