import { FlashList, type FlashListProps, type FlashListRef } from '@shopify/flash-list';
import type { Ref } from 'react';
import { underKeyboard } from './underKeyboard';

export type LongListHandle<Row> = FlashListRef<Row>;

interface LongListProps<Row> extends FlashListProps<Row> {
  /** Rows that come in front keep the others in their place only by their keys. */
  keyExtractor: (row: Row, index: number) => string;
  /** Opens at its last row, and follows new rows while it stands there. */
  fromEnd?: boolean;
  ref?: Ref<LongListHandle<Row>>;
}

const atEnd = { startRenderingFromBottom: true, autoscrollToBottomThreshold: 0.2 };

/**
 * For rows that are there already and among which one jumps (`scrollToIndex`), or that open at their end. It
 * uses a row's view again for another row: what a row remembers belongs in a store.
 */
export const LongList = <Row,>({ fromEnd, ...props }: LongListProps<Row>) => (
  <FlashList
    showsVerticalScrollIndicator={false}
    {...underKeyboard}
    {...(fromEnd && { maintainVisibleContentPosition: atEnd })}
    {...props}
  />
);
