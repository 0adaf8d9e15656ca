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
  useEffect(() => {
    if (animated) return pager.current?.setPage(index);
    pager.current?.setPageWithoutAnimation(index);
    onMove?.(index);
  }, [index, animated]);
  return (
    <PagerView
      ref={pager}
      initialPage={first}
      scrollEnabled={!locked}
      onPageSelected={({ nativeEvent }) => onIndex(nativeEvent.position)}
      onPageScroll={({ nativeEvent: { position, offset } }) => onMove?.(position + offset)}
      style={[filling, style]}
    >
      {Children.map(children, (page, at) => (
        <View style={filling} collapsable={false} {...covered(at !== index)}>
          {page}
        </View>
      ))}
    </PagerView>
  );
}
