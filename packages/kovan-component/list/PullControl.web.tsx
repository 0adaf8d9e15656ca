import { createStyle } from 'kovan-style/style';
import { cloneElement, type ReactElement, type ReactNode, useEffect, useRef, useState } from 'react';
import { ActivityIndicator, type RefreshControlProps, View, type ViewStyle } from 'react-native';
import { watchPull } from './watchPull';

const styles = createStyle({
  place: { position: 'sticky' as ViewStyle['position'], top: 0, height: 0, zIndex: 1, alignItems: 'center' },
  disc: {
    width: 80,
    height: 80,
    marginTop: -50,
    borderRadius: 40,
    backgroundColor: '#ffffff',
    alignItems: 'center',
    justifyContent: 'center',
    boxShadow: '0 1px 4px rgba(0, 0, 0, 0.3)',
  },
});

/** Browsers know no pull to refresh inside a page: a disc follows finger or mouse, which drag down at the top. */
export function PullControl({
  refreshing,
  onRefresh,
  progressViewOffset = 0,
  ...given
}: RefreshControlProps) {
  // The scroll view hands itself over as the child of its control.
  const scrollView = given.children as ReactElement<{ children: ReactNode }>;
  const place = useRef<View>(null);
  const reload = useRef(onRefresh);
  reload.current = onRefresh;
  const [pull, setPull] = useState(0);

  useEffect(() => {
    const box = (place.current as unknown as HTMLElement).parentElement!;
    // The browser itself must not reload the page.
    box.style.overscrollBehaviorY = 'contain';
    return watchPull(box, { onPull: setPull, onRelease: () => reload.current?.() });
  }, []);

  const down = refreshing ? 1 : pull;
  const moved: ViewStyle = {
    opacity: Math.min(1, down),
    transform: [{ translateY: progressViewOffset + down * 70 }, { rotate: `${down * 270}deg` }],
    transitionProperty: 'transform, opacity',
    transitionDuration: pull ? '0s' : '0.2s',
  } as ViewStyle;
  return cloneElement(
    scrollView,
    undefined,
    <View ref={place} pointerEvents="none" style={styles.place}>
      <View style={[styles.disc, moved]} aria-hidden={!down}>
        <ActivityIndicator
          aria-label="加载中..."
          size="small"
          color="#ffbc00"
          animating={refreshing}
          hidesWhenStopped={false}
        />
      </View>
    </View>,
    scrollView.props.children,
  );
}
