import { Children, useEffect, useRef } from 'react';
import { ScrollView, View, type ViewStyle } from 'react-native';
import type { PagerProps } from './pagerProps';

const snapping = { scrollSnapType: 'x mandatory' } as ViewStyle;
const page = { width: '100%', scrollSnapAlign: 'start', scrollSnapStop: 'always' } as ViewStyle;
const whole = { width: '100%' } as const;

/** Browsers stop a scroll box at its pages by themselves. */
export function Pager({ index, onIndex, onMove, locked, animated = true, style, children }: PagerProps) {
  const box = useRef<ScrollView>(null);
  const width = useRef(0);
  const rest = useRef<ReturnType<typeof setTimeout>>(undefined);
  const show = (animated: boolean) => box.current?.scrollTo({ x: index * width.current, animated });

  useEffect(() => show(animated), [index]);
  useEffect(() => () => clearTimeout(rest.current), []);
  return (
    <ScrollView
      ref={box}
      horizontal
      // The arrow keys turn the pages.
      tabIndex={locked ? undefined : 0}
      scrollEnabled={!locked}
      showsHorizontalScrollIndicator={false}
      scrollEventThrottle={16}
      onLayout={({ nativeEvent }) => {
        width.current = nativeEvent.layout.width;
        show(false);
      }}
      onScroll={({ nativeEvent }) => {
        if (!width.current) return;
        const place = nativeEvent.contentOffset.x / width.current;
        onMove?.(place);
        clearTimeout(rest.current);
        rest.current = setTimeout(() => onIndex(Math.round(place)), 120);
      }}
      style={[snapping, style]}
      contentContainerStyle={whole}
    >
      {Children.map(children, (child) => (
        <View style={page}>{child}</View>
      ))}
    </ScrollView>
  );
}
