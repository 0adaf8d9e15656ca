import { Children, useEffect, useRef } from 'react';
import { ScrollView, View, type ViewStyle } from 'react-native';
import { covered } from '../focus';
import type { PagerProps } from './pagerProps';

const snapping = { scrollSnapType: 'x mandatory' } as ViewStyle;
const page = { width: '100%', scrollSnapAlign: 'start', scrollSnapStop: 'always' } as ViewStyle;
const whole = { width: '100%' } as const;
const takeovers = ['touchmove', 'wheel', 'keydown'];

/** Browsers stop a scroll box at its pages by themselves. */
export function Pager({ index, onIndex, onMove, locked, animated = true, style, children }: PagerProps) {
  const box = useRef<ScrollView>(null);
  const rest = useRef<ReturnType<typeof setTimeout>>(undefined);
  const node = (): HTMLElement => box.current!.getScrollableNode();
  /** Asked of the box itself, for its events come late. One that is hidden has no width, and keeps its page. */
  const place = () => {
    const { scrollLeft, clientWidth } = node();
    return clientWidth ? scrollLeft / clientWidth : index;
  };
  /** On its way to `index`, until it rests there or the person takes over. */
  const isTurning = useRef(false);
  const isThere = () => Math.abs(place() - index) < 0.01;
  const show = (animated: boolean) => {
    clearTimeout(rest.current);
    // What is still on its way may only pass that page.
    isTurning.current ||= !isThere();
    box.current?.scrollTo({ x: index * node().clientWidth, animated });
  };

  /** The person has turned to the page that he sees. */
  const follow = () => {
    const page = Math.round(place());
    if (page === index) return;
    const { activeElement } = document;
    // What has the focus is about to be hidden: without the box, the next arrow key would turn nothing.
    if (node().contains(activeElement) && !activeElement!.matches('input, textarea'))
      node().focus({ preventScroll: true });
    onIndex(page);
  };

  useEffect(() => show(animated), [index]);
  useEffect(() => {
    const view = node();
    const takeOver = () => {
      isTurning.current = false;
    };
    for (const event of takeovers) view.addEventListener(event, takeOver, { capture: true, passive: true });
    return () => {
      clearTimeout(rest.current);
      for (const event of takeovers) view.removeEventListener(event, takeOver, { capture: true });
    };
  }, []);
  useEffect(() => {
    // Whoever presses something goes by that page also before it rests.
    const press = () => {
      if (!isTurning.current) follow();
    };
    document.addEventListener('pointerdown', press, true);
    return () => document.removeEventListener('pointerdown', press, true);
  });
  return (
    <ScrollView
      ref={box}
      horizontal
      // The arrow keys turn the pages.
      tabIndex={locked ? undefined : 0}
      scrollEnabled={!locked}
      showsHorizontalScrollIndicator={false}
      scrollEventThrottle={16}
      onLayout={() => show(false)}
      onScroll={() => {
        // It comes late, also when the page has been left.
        if (!box.current) return;
        onMove?.(place());
        clearTimeout(rest.current);
        // A busy browser pauses on its way, and a field that takes the focus stops it: no choice of the page there.
        rest.current = setTimeout(() => {
          if (isTurning.current && !isThere()) return show(animated);
          isTurning.current = false;
          follow();
        }, 120);
      }}
      style={[snapping, style]}
      contentContainerStyle={whole}
    >
      {Children.map(children, (child, at) => (
        <View style={page} {...covered(at !== index)}>
          {child}
        </View>
      ))}
    </ScrollView>
  );
}
