import type { ReactNode, Ref } from 'react';
import type { ViewProps } from 'react-native';

export interface TableScroller {
  /** Scrolls horizontally to `x`. */
  scrollTo(x: number): void;
}

/** Props of a large table whose header and side column stay in view while its cells scroll. */
export interface TableScrollProps {
  ref?: Ref<TableScroller>;
  /** The table's name for screen readers. */
  label: string;
  corner: ReactNode;
  head: ReactNode;
  side: ReactNode;
  children: ReactNode;
  onLayout: ViewProps['onLayout'];
  onMove: (offset: { x?: number; y?: number }) => void;
}
