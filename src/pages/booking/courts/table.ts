import type { ReactNode, Ref } from 'react';
import type { ViewProps } from 'react-native';

export interface TableScroller {
  /** Moves sideways to that place. */
  scrollTo(x: number): void;
}

/** A large table whose head and side stay in view while their cells move under them. */
export interface TableScrollProps {
  ref?: Ref<TableScroller>;
  /** What readers call it. */
  label: string;
  corner: ReactNode;
  head: ReactNode;
  side: ReactNode;
  children: ReactNode;
  onLayout: ViewProps['onLayout'];
  onMove: (place: { x?: number; y?: number }) => void;
}
