import { FlashList, type FlashListProps, type FlashListRef } from '@shopify/flash-list';
import { device } from 'kovan-platform/device';
import type { Ref } from 'react';

export type LongListHandle<Row> = FlashListRef<Row>;

interface LongListProps<Row> extends FlashListProps<Row> {
  /** Rows that come in front keep the others in their place only by their keys. */
  keyExtractor: (row: Row, index: number) => string;
  /** Opens at its last row, and follows new rows while it stands there. */
  fromEnd?: boolean;
  ref?: Ref<LongListHandle<Row>>;
}

/** A browser would take every movement of the list for a drag, and the keyboard from whoever is typing. */
const keyboardDismissMode = device.os === 'web' ? 'none' : 'on-drag';

const atEnd = { startRenderingFromBottom: true, autoscrollToBottomThreshold: 0.2 };

/**
 * For rows that are there already and among which one jumps (`scrollToIndex`), or that open at their end. It
 * uses a row's view again for another row: what a row remembers belongs in a store.
 */
export const LongList = <Row,>({ fromEnd, ...props }: LongListProps<Row>) => (
  <FlashList
    showsVerticalScrollIndicator={false}
    keyboardShouldPersistTaps="handled"
    keyboardDismissMode={keyboardDismissMode}
    {...(fromEnd && { maintainVisibleContentPosition: atEnd })}
    {...props}
  />
);
