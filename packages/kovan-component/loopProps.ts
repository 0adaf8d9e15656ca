import type { ViewProps } from 'react-native';

export interface LoopProps extends ViewProps {
  /** Where in its round it begins, from 0 to 1. */
  phase?: number;
}
