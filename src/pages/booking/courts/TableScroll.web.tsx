import { type UIEvent, useImperativeHandle, useRef } from 'react';
import { View, type ViewStyle } from 'react-native';
import type { TableScrollProps } from './table';

const sticky = 'sticky' as ViewStyle['position'];
const area: object = { flex: 1, overflow: 'auto', overscrollBehavior: 'contain' };
const table: ViewStyle = { alignSelf: 'flex-start', minWidth: '100%' };
const headRow: ViewStyle = { flexDirection: 'row', position: sticky, top: 0, zIndex: 2 };
const bodyRow: ViewStyle = { flexDirection: 'row' };
const side: ViewStyle = { position: sticky, left: 0, zIndex: 1 };

/**
 * Scrolls a large table while its header and side column stay in view.
 *
 * In browsers, a single element scrolls in both directions, including with the keyboard. Sticky positioning
 * keeps the header and the side column in place.
 */
export function TableScroll({ ref, label, onMove, onLayout, ...parts }: TableScrollProps) {
  const element = useRef<View & HTMLElement>(null);
  useImperativeHandle(ref, () => ({
    scrollTo: (left) => element.current?.scrollTo({ left, behavior: 'smooth' }),
  }));
  const events = {
    onLayout,
    onScroll: ({ currentTarget }: UIEvent<HTMLElement>) =>
      onMove({ x: currentTarget.scrollLeft, y: currentTarget.scrollTop }),
  };
  return (
    <View ref={element} role="region" aria-label={label} tabIndex={0} style={area} {...events}>
      <View style={table}>
        <View style={headRow}>
          <View style={side}>{parts.corner}</View>
          {parts.head}
        </View>
        <View style={bodyRow}>
          <View style={side}>{parts.side}</View>
          {parts.children}
        </View>
      </View>
    </View>
  );
}
