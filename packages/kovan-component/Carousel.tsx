import { getSize, screenWidth } from 'kovan-style/style';
import { Children, type ReactNode, type Ref, useEffect, useImperativeHandle, useRef, useState } from 'react';
import { ScrollView, type StyleProp, View, type ViewProps, type ViewStyle } from 'react-native';

export interface CarouselHandle {
  next(): void;
  prev(): void;
  toPage(page: number): void;
}

export interface CarouselProps extends ViewProps {
  children?: ReactNode;
  pageWidth?: number;
  /** Visible width of a neighbouring page. */
  sneak?: number;
  /**
   * Aligns the pages at this distance from the left edge instead of centring them. The last page fills the
   * width.
   */
  edge?: number;
  /**
   * Fraction of a page that a drag must exceed to turn the page. By default the scroll view decides, at about
   * half a page.
   */
  swipeThreshold?: number;
  currentPage?: number;
  /** Number of pages. Defaults to the number of children. */
  totalPage?: number;
  /** How long to show each page while `loop` is on, in milliseconds. */
  duration?: number;
  /** Whether the pages turn automatically. */
  loop?: boolean;
  pageStyle?: StyleProp<ViewStyle>;
  containerStyle?: StyleProp<ViewStyle>;
  onPageChange?: (page: number) => void;
  ref?: Ref<CarouselHandle>;
}

/** Makes browsers snap to a page when scrolling. Phones use `snapToInterval` instead. */
const snapping = (side: number) => ({ scrollSnapType: 'x mandatory', scrollPaddingLeft: side }) as ViewStyle;
const stop = { scrollSnapAlign: 'start' } as ViewStyle;

/** Pages side by side, with the current one centred or aligned to the left edge. */
export function Carousel({
  children,
  pageWidth = 686,
  sneak = 16,
  edge,
  swipeThreshold,
  currentPage = 0,
  totalPage,
  duration = 3000,
  loop,
  pageStyle,
  containerStyle,
  onPageChange,
  ref,
  ...box
}: CarouselProps) {
  const pages = Children.toArray(children);
  const count = totalPage ?? pages.length;
  const [width, setWidth] = useState(screenWidth);
  const scrollView = useRef<ScrollView>(null);
  const page = useRef(currentPage);
  const settleTimer = useRef<ReturnType<typeof setTimeout>>(undefined);

  const scaledWidth = getSize(pageWidth);
  const isCentred = edge === undefined;
  const sidePadding = isCentred ? Math.max(0, (width - scaledWidth) / 2) : getSize(edge);
  const gap = Math.max(0, width - sidePadding - scaledWidth - getSize(sneak));
  const widthOf = (index: number) => (isCentred || index < count - 1 ? scaledWidth : width - 2 * sidePadding);
  const step = scaledWidth + gap;

  const show = (next: number, animated = true) => {
    if (next !== page.current) onPageChange?.(next);
    page.current = next;
    scrollView.current?.scrollTo({ x: next * step, animated });
  };
  const handle: CarouselHandle = {
    next: () => show(page.current + 1 >= count ? 0 : page.current + 1),
    prev: () => show(page.current < 1 ? count - 1 : page.current - 1),
    toPage: show,
  };
  useImperativeHandle(ref, () => handle);

  const latest = useRef(handle);
  useEffect(() => {
    latest.current = handle;
  });
  useEffect(() => latest.current.toPage(currentPage), [currentPage]);
  useEffect(() => {
    if (!loop) return;
    const timer = setInterval(() => latest.current.next(), duration);
    return () => clearInterval(timer);
  }, [loop, duration]);
  useEffect(() => () => clearTimeout(settleTimer.current), []);

  const settle = (x: number) => {
    const reached = Math.round(x / step);
    if (reached === page.current) return;
    page.current = reached;
    onPageChange?.(reached);
  };
  const drag = useRef({ from: currentPage, x: 0 }).current;
  const release = () => {
    const fraction = drag.x / step - drag.from;
    if (swipeThreshold === undefined || Math.abs(fraction) < 0.01) return;
    const pageDelta = Math.abs(fraction) > swipeThreshold ? Math.sign(fraction) : 0;
    show(Math.min(Math.max(drag.from + pageDelta, 0), count - 1));
  };
  return (
    <View {...box} onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}>
      <ScrollView
        ref={scrollView}
        horizontal
        // Focusable, so that the arrow keys turn the pages even if these contain no buttons.
        tabIndex={0}
        showsHorizontalScrollIndicator={false}
        snapToInterval={step}
        decelerationRate="fast"
        disableIntervalMomentum
        scrollEventThrottle={16}
        onLayout={() => show(page.current, false)}
        onScroll={({ nativeEvent }) => {
          const { x } = nativeEvent.contentOffset;
          drag.x = x;
          clearTimeout(settleTimer.current);
          settleTimer.current = setTimeout(() => settle(x), 120);
        }}
        onTouchStart={() => {
          drag.from = page.current;
        }}
        // Phones report the end of a drag, browsers only the end of a touch, so both are handled.
        onScrollEndDrag={release}
        onTouchEnd={release}
        style={snapping(sidePadding)}
        contentContainerStyle={[{ paddingHorizontal: sidePadding, gap }, containerStyle]}
      >
        {pages.map((child, index) => (
          <View key={index} style={[stop, { width: widthOf(index) }, pageStyle]}>
            {child}
          </View>
        ))}
      </ScrollView>
    </View>
  );
}

/** A `Carousel` that controls its page itself: `currentPage` is ignored. */
export const PagedCarousel = ({ currentPage: _, ...props }: CarouselProps) => <Carousel {...props} />;
