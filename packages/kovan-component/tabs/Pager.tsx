import { Children, type ReactNode, useEffect, useRef } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import PagerView from 'react-native-pager-view';

export interface PagerProps {
  index: number;
  /** A swipe came to rest on that page. */
  onIndex: (index: number) => void;
  /** Where the pages stand between two of them, for what moves with them. */
  onMove: (place: number) => void;
  /** No swipe turns the page. */
  locked?: boolean;
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
}

const filling = { flex: 1 };

/** Pages side by side, turned by a swipe. */
export function Pager({ index, onIndex, onMove, locked, style, children }: PagerProps) {
  const pager = useRef<PagerView>(null);
  const first = useRef(index).current;
  useEffect(() => pager.current?.setPage(index), [index]);
  return (
    <PagerView
      ref={pager}
      initialPage={first}
      scrollEnabled={!locked}
      onPageSelected={({ nativeEvent }) => onIndex(nativeEvent.position)}
      onPageScroll={({ nativeEvent: { position, offset } }) => onMove(position + offset)}
      style={[filling, style]}
    >
      {Children.map(children, (page) => (
        <View style={filling} collapsable={false}>
          {page}
        </View>
      ))}
    </PagerView>
  );
}
