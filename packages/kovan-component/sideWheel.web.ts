import type { ScrollView } from 'react-native';

function handleWheel(event: WheelEvent) {
  const strip = event.currentTarget as HTMLElement;
  const { scrollLeft } = strip;
  if (event.deltaX || event.ctrlKey) return;
  strip.scrollLeft += event.deltaY;
  if (strip.scrollLeft !== scrollLeft) event.preventDefault();
}

/**
 * Makes the mouse wheel scroll a strip sideways. Once the strip is at its end, the wheel scrolls the page.
 */
export const scrollSidewaysByWheel = (strip: ScrollView | null) =>
  (strip?.getScrollableNode() as HTMLElement | undefined)?.addEventListener('wheel', handleWheel, {
    passive: false,
  });
