import type { ReactNode, Ref } from 'react';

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
  onMove: (place: { x?: number; y?: number }) => void;
}
