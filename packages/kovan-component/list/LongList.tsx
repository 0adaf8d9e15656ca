import { FlashList, type FlashListProps, type FlashListRef } from '@shopify/flash-list';
import type { Ref } from 'react';
import { listKeyboardProps } from './listKeyboardProps';

export type LongListHandle<Row> = FlashListRef<Row>;

interface LongListProps<Row> extends FlashListProps<Row> {
  /** Required: without stable keys, rows added at the top make the list jump. */
  keyExtractor: (row: Row, index: number) => string;
  /** Opens at the last row, and follows new rows while the list is scrolled to its end. */
  fromEnd?: boolean;
  ref?: Ref<LongListHandle<Row>>;
}

const atEnd = { startRenderingFromBottom: true, autoscrollToBottomThreshold: 0.2 };

/**
 * A list for rows that are already loaded. It can scroll to an index or open at its end. While scrolling, it
 * reuses a row's component for other rows, so rows must keep their state in a store, not in `useState`.
 */
export const LongList = <Row,>({ fromEnd, ...props }: LongListProps<Row>) => (
  <FlashList
    showsVerticalScrollIndicator={false}
    {...listKeyboardProps}
    {...(fromEnd && { maintainVisibleContentPosition: atEnd })}
    {...props}
  />
);
