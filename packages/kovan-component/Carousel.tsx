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
  /** How much of the neighbouring pages shows. */
  sneak?: number;
  /** Lets the pages stand so far from the left edge, not in the middle. The last one fills the width. */
  edge?: number;
  /** The share of a page that a drag must pass to turn it. Without it the scroll view decides, at about a half. */
  swipeThreshold?: number;
  currentPage?: number;
  /** The number of pages. */
  totalPage?: number;
  /** How long a page stays in a loop, in milliseconds. */
  duration?: number;
  /** Turns the pages by itself. */
  loop?: boolean;
  pageStyle?: StyleProp<ViewStyle>;
  containerStyle?: StyleProp<ViewStyle>;
  onPageChange?: (page: number) => void;
  ref?: Ref<CarouselHandle>;
}

/** Browsers stop at the pages by themselves; phones are told the step. */
const snapping = (side: number) => ({ scrollSnapType: 'x mandatory', scrollPaddingLeft: side }) as ViewStyle;
const stop = { scrollSnapAlign: 'start' } as ViewStyle;

/** Pages side by side, one in the middle or at the edge. */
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
  const strip = useRef<ScrollView>(null);
  const page = useRef(currentPage);
  const rest = useRef<ReturnType<typeof setTimeout>>(undefined);

  const own = getSize(pageWidth);
  const isCentred = edge === undefined;
  const side = isCentred ? Math.max(0, (width - own) / 2) : getSize(edge);
  const gap = Math.max(0, width - side - own - getSize(sneak));
  const widthOf = (index: number) => (isCentred || index < count - 1 ? own : width - 2 * side);
  const step = own + gap;

  const show = (next: number, animated = true) => {
    if (next !== page.current) onPageChange?.(next);
    page.current = next;
    strip.current?.scrollTo({ x: next * step, animated });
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
  useEffect(() => () => clearTimeout(rest.current), []);

  const settle = (x: number) => {
    const reached = Math.round(x / step);
    if (reached === page.current) return;
    page.current = reached;
    onPageChange?.(reached);
  };
  const drag = useRef({ from: currentPage, x: 0 }).current;
  const release = () => {
    const share = drag.x / step - drag.from;
    if (swipeThreshold === undefined || Math.abs(share) < 0.01) return;
    const turn = Math.abs(share) > swipeThreshold ? Math.sign(share) : 0;
    show(Math.min(Math.max(drag.from + turn, 0), count - 1));
  };
  return (
    <View {...box} onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}>
      <ScrollView
        ref={strip}
        horizontal
        // The arrow keys turn the pages, also where none has anything to press.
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
          clearTimeout(rest.current);
          rest.current = setTimeout(() => settle(x), 120);
        }}
        onTouchStart={() => {
          drag.from = page.current;
        }}
        // A phone tells the end of a drag, a browser only that of the touch.
        onScrollEndDrag={release}
        onTouchEnd={release}
        style={snapping(side)}
        contentContainerStyle={[{ paddingHorizontal: side, gap }, containerStyle]}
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

/** Keeps its page by itself. */
export const PagedCarousel = ({ currentPage: _, ...props }: CarouselProps) => <Carousel {...props} />;
