import type { ScrollView } from 'react-native';

function turn(event: WheelEvent) {
  const strip = event.currentTarget as HTMLElement;
  const { scrollLeft } = strip;
  if (event.deltaX || event.ctrlKey) return;
  strip.scrollLeft += event.deltaY;
  if (strip.scrollLeft !== scrollLeft) event.preventDefault();
}

/** A mouse's wheel only turns up and down: over a strip it moves the strip, and past its end the page. */
export const turnBySideWheel = (strip: ScrollView | null) =>
  (strip?.getScrollableNode() as HTMLElement | undefined)?.addEventListener('wheel', turn, {
    passive: false,
  });
