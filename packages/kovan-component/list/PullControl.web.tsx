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

/**
 * Pull-to-refresh for browsers, which don't support it in scroll views. A disc follows the finger or mouse.
 */
export function PullControl({
  refreshing,
  onRefresh,
  progressViewOffset = 0,
  ...props
}: RefreshControlProps) {
  // A scroll view passes itself as the child of its refresh control.
  const scrollView = props.children as ReactElement<{ children: ReactNode }>;
  const place = useRef<View>(null);
  const reload = useRef(onRefresh);
  reload.current = onRefresh;
  const [pull, setPull] = useState(0);

  useEffect(() => {
    const box = (place.current as unknown as HTMLElement).parentElement!;
    // Keeps the browser's own pull gesture from reloading the page.
    box.style.overscrollBehaviorY = 'contain';
    return watchPull(box, { onPull: setPull, onRelease: () => reload.current?.() });
  }, []);

  const down = refreshing ? 1 : pull;
  const animatedStyle: ViewStyle = {
    opacity: Math.min(1, down),
    transform: [{ translateY: progressViewOffset + down * 70 }, { rotate: `${down * 270}deg` }],
    transitionProperty: 'transform, opacity',
    transitionDuration: pull ? '0s' : '0.2s',
  } as ViewStyle;
  return cloneElement(
    scrollView,
    undefined,
    <View ref={place} pointerEvents="none" style={styles.place}>
      <View style={[styles.disc, animatedStyle]} aria-hidden={!down}>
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
