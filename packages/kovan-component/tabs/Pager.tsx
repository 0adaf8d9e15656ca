import { Children, useEffect, useRef } from 'react';
import { View } from 'react-native';
import PagerView from 'react-native-pager-view';
import { covered } from '../focus';
import type { PagerProps } from './pagerProps';

const filling = { flex: 1 };

/** Pages side by side, turned by a swipe. */
export function Pager({ index, onIndex, onMove, locked, animated = true, style, children }: PagerProps) {
  const pager = useRef<PagerView>(null);
  const first = useRef(index).current;
  /** `sent`: where the app has put it. The phone tells of these too, perhaps once the app is elsewhere again. */
  const place = useRef({ at: index, sent: [index] }).current;
  useEffect(() => {
    if (index === place.at) return;
    place.at = index;
    place.sent.push(index);
    if (animated) return pager.current?.setPage(index);
    pager.current?.setPageWithoutAnimation(index);
    onMove?.(index);
  }, [index, animated]);
  const hear = (position: number) => {
    const known = place.sent.indexOf(position);
    if (known >= 0) return void place.sent.splice(0, known + 1);
    Object.assign(place, { at: position, sent: [] });
    onIndex(position);
  };
  return (
    <PagerView
      ref={pager}
      initialPage={first}
      scrollEnabled={!locked}
      onPageScrollStateChanged={({ nativeEvent }) => {
        if (nativeEvent.pageScrollState === 'dragging') place.sent = [];
      }}
      onPageSelected={({ nativeEvent }) => hear(nativeEvent.position)}
      onPageScroll={({ nativeEvent: { position, offset } }) => onMove?.(position + offset)}
      style={[filling, style]}
    >
      {Children.map(children, (page, at) => (
        <View style={filling} {...covered(at !== index)}>
          {page}
        </View>
      ))}
    </PagerView>
  );
}
