import { Children, useEffect, useRef } from 'react';
import { View } from 'react-native';
import PagerView from 'react-native-pager-view';
import { inertIf } from '../focus';
import type { PagerProps } from './pagerProps';

const filling = { flex: 1 };

export function Pager({
  index,
  onIndexChange,
  onMove,
  locked,
  animated = true,
  style,
  children,
}: PagerProps) {
  const pager = useRef<PagerView>(null);
  const first = useRef(index).current;
  /**
   * `requestedPages` are the pages that the app, not the user, has opened. `onPageSelected` is called for
   * those too, possibly after the app has moved on to another page; such calls are ignored.
   */
  const state = useRef({ at: index, requestedPages: [index] }).current;
  useEffect(() => {
    if (index === state.at) return;
    state.at = index;
    state.requestedPages.push(index);
    if (animated) return pager.current?.setPage(index);
    pager.current?.setPageWithoutAnimation(index);
    onMove?.(index);
  }, [index, animated]);
  const handlePageSelected = (position: number) => {
    const requestIndex = state.requestedPages.indexOf(position);
    if (requestIndex >= 0) return void state.requestedPages.splice(0, requestIndex + 1);
    Object.assign(state, { at: position, requestedPages: [] });
    onIndexChange(position);
  };
  return (
    <PagerView
      ref={pager}
      initialPage={first}
      scrollEnabled={!locked}
      onPageScrollStateChanged={({ nativeEvent }) => {
        if (nativeEvent.pageScrollState === 'dragging') state.requestedPages = [];
      }}
      onPageSelected={({ nativeEvent }) => handlePageSelected(nativeEvent.position)}
      onPageScroll={({ nativeEvent: { position, offset } }) => onMove?.(position + offset)}
      style={[filling, style]}
    >
      {Children.map(children, (page, at) => (
        <View style={filling} {...inertIf(at !== index)}>
          {page}
        </View>
      ))}
    </PagerView>
  );
}
