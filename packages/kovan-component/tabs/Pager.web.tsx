import { Children, useEffect, useRef } from 'react';
import { ScrollView, View, type ViewStyle } from 'react-native';
import { inertIf } from '../focus';
import type { PagerProps } from './pagerProps';

const snapping = { scrollSnapType: 'x mandatory' } as ViewStyle;
const page = { width: '100%', scrollSnapAlign: 'start', scrollSnapStop: 'always' } as ViewStyle;
const whole = { width: '100%' } as const;
const userScrollEvents = ['touchmove', 'wheel', 'keydown'];

/** Pages side by side. The browser's scroll snapping stops the scroll view at a page. */
export function Pager({
  index,
  onIndexChange,
  onMove,
  locked,
  animated = true,
  style,
  children,
}: PagerProps) {
  const scrollView = useRef<ScrollView>(null);
  const settleTimer = useRef<ReturnType<typeof setTimeout>>(undefined);
  const node = (): HTMLElement => scrollView.current!.getScrollableNode();
  /**
   * Returns the scroll position, in pages. Read from the element, because scroll events come late. A hidden
   * pager has no width, and stays at `index`.
   */
  const scrollPosition = () => {
    const { scrollLeft, clientWidth } = node();
    return clientWidth ? scrollLeft / clientWidth : index;
  };
  /** True while the pager scrolls to `index` by itself, until it stops there or the user takes over. */
  const isAutoScrolling = useRef(false);
  const isAtTarget = () => Math.abs(scrollPosition() - index) < 0.01;
  const show = (animated: boolean) => {
    clearTimeout(settleTimer.current);
    // Don't clear the flag here: a pager that is at `index` may still be scrolling past it.
    isAutoScrolling.current ||= !isAtTarget();
    scrollView.current?.scrollTo({ x: index * node().clientWidth, animated });
  };

  /** Reports the visible page as the user's choice. */
  const selectVisiblePage = () => {
    const page = Math.round(scrollPosition());
    if (page === index) return;
    const { activeElement } = document;
    // Move the focus to the pager. The element that has it is about to be hidden, and the next arrow key
    // would then do nothing.
    if (node().contains(activeElement) && !activeElement!.matches('input, textarea'))
      node().focus({ preventScroll: true });
    onIndexChange(page);
  };

  useEffect(() => show(animated), [index]);
  useEffect(() => {
    const view = node();
    const handleUserScroll = () => {
      isAutoScrolling.current = false;
    };
    for (const event of userScrollEvents)
      view.addEventListener(event, handleUserScroll, { capture: true, passive: true });
    return () => {
      clearTimeout(settleTimer.current);
      for (const event of userScrollEvents)
        view.removeEventListener(event, handleUserScroll, { capture: true });
    };
  }, []);
  useEffect(() => {
    // Select the visible page before the press is handled: the press refers to this page, even if the pager
    // hasn't stopped yet.
    const press = () => {
      if (!isAutoScrolling.current) selectVisiblePage();
    };
    document.addEventListener('pointerdown', press, true);
    return () => document.removeEventListener('pointerdown', press, true);
  });
  return (
    <ScrollView
      ref={scrollView}
      horizontal
      // Focusable, so that the arrow keys turn the pages.
      tabIndex={locked ? undefined : 0}
      scrollEnabled={!locked}
      showsHorizontalScrollIndicator={false}
      scrollEventThrottle={16}
      onLayout={() => show(false)}
      onScroll={() => {
        // Ignore scroll events that arrive after the pager has been unmounted.
        if (!scrollView.current) return;
        onMove?.(scrollPosition());
        clearTimeout(settleTimer.current);
        // If an automatic scroll has stopped before reaching `index`, continue it: a busy browser pauses on
        // the way, and an input that takes the focus stops the scroll. Otherwise, the visible page is the
        // user's choice.
        settleTimer.current = setTimeout(() => {
          if (isAutoScrolling.current && !isAtTarget()) return show(animated);
          isAutoScrolling.current = false;
          selectVisiblePage();
        }, 120);
      }}
      style={[snapping, style]}
      contentContainerStyle={whole}
    >
      {Children.map(children, (child, at) => (
        <View style={page} {...inertIf(at !== index)}>
          {child}
        </View>
      ))}
    </ScrollView>
  );
}
