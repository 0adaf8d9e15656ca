import { type ReactNode, useEffect, useRef, useState } from 'react';
import {
  Animated,
  type LayoutRectangle,
  PanResponder,
  type PanResponderCallbacks,
  View,
  type ViewStyle,
} from 'react-native';
import { useNativeDriver } from '../nativeDriver';

interface Place {
  scale: number;
  x: number;
  y: number;
}

const whole: Place = { scale: 1, x: 0, y: 0 };
const largest = 5;
const tapped = 2.5;
const doubleTapTime = 250;

const between = (least: number, value: number, most: number) => Math.min(most, Math.max(least, value));

/** The picture's edges never come inside those of the screen. */
function within({ scale, x, y }: Place, { width, height }: LayoutRectangle): Place {
  const size = between(1, scale, largest);
  const [right, bottom] = [((size - 1) * width) / 2, ((size - 1) * height) / 2];
  return { scale: size, x: between(-right, x, right), y: between(-bottom, y, bottom) };
}

interface Touch {
  pageX: number;
  pageY: number;
}

const apart = ([one, other]: Touch[]) => Math.hypot(one.pageX - other.pageX, one.pageY - other.pageY);

/** Two fingers or a double tap enlarge, one finger moves what is enlarged. */
function createZoom(onTap: () => void, onZoom: (isLarge: boolean) => void) {
  const shown = { scale: new Animated.Value(1), x: new Animated.Value(0), y: new Animated.Value(0) };
  let box: LayoutRectangle = { x: 0, y: 0, width: 0, height: 0 };
  let place = whole;
  let start = whole;
  let distance = 0;
  let firstTap: ReturnType<typeof setTimeout> | undefined;

  function move(next: Place, duration = 0) {
    const wasLarge = place.scale > 1;
    place = within(next, box);
    for (const key of ['scale', 'x', 'y'] as const) {
      if (duration) Animated.timing(shown[key], { toValue: place[key], duration, useNativeDriver }).start();
      else shown[key].setValue(place[key]);
    }
    if (place.scale > 1 !== wasLarge) onZoom(!wasLarge);
  }

  function tap() {
    if (!firstTap) {
      firstTap = setTimeout(() => {
        firstTap = undefined;
        onTap();
      }, doubleTapTime);
      return;
    }
    clearTimeout(firstTap);
    firstTap = undefined;
    move(place.scale > 1 ? whole : { ...whole, scale: tapped }, 200);
  }

  const release: PanResponderCallbacks['onPanResponderRelease'] = (_, { dx, dy }) => {
    if (!distance && Math.hypot(dx, dy) < 8) tap();
  };

  /** One finger on a picture of normal size taps, or turns the page: Android's pager must not be held back from it. */
  const finger = PanResponder.create({
    onStartShouldSetPanResponder: () => true,
    onShouldBlockNativeResponder: () => false,
    onPanResponderGrant: () => {
      distance = 0;
    },
    onPanResponderRelease: release,
  });

  const isOurs: PanResponderCallbacks['onStartShouldSetPanResponderCapture'] = (_, { numberActiveTouches }) =>
    numberActiveTouches > 1 || place.scale > 1;
  const { panHandlers } = PanResponder.create({
    onStartShouldSetPanResponderCapture: isOurs,
    onMoveShouldSetPanResponderCapture: isOurs,
    onPanResponderTerminationRequest: () => !distance && place.scale === 1,
    onPanResponderGrant: () => {
      start = place;
      distance = 0;
    },
    onPanResponderMove: ({ nativeEvent }, { dx, dy }) => {
      const touches = nativeEvent.touches as unknown as Touch[];
      if (touches.length > 1) {
        distance ||= apart(touches);
        move({ ...place, scale: (start.scale * apart(touches)) / distance });
      } else if (!distance && place.scale > 1) move({ ...place, x: start.x + dx, y: start.y + dy });
    },
    onPanResponderRelease: release,
  });

  return {
    panHandlers,
    tapHandlers: finger.panHandlers,
    transform: [{ translateX: shown.x }, { translateY: shown.y }, { scale: shown.scale }],
    setBox: (layout: LayoutRectangle) => {
      box = layout;
    },
    forget: () => clearTimeout(firstTap),
  };
}

interface ZoomableProps {
  onTap: () => void;
  onZoom: (isLarge: boolean) => void;
  children: ReactNode;
}

const filling = { flex: 1 };

/** Leaves two fingers to us: a browser would enlarge the whole page. */
const touch = { flex: 1, touchAction: 'pan-x' } as ViewStyle;

export function Zoomable({ onTap, onZoom, children }: ZoomableProps) {
  const latest = useRef({ onTap, onZoom });
  useEffect(() => {
    latest.current = { onTap, onZoom };
  });
  const [zoom] = useState(() =>
    createZoom(
      () => latest.current.onTap(),
      (isLarge) => latest.current.onZoom(isLarge),
    ),
  );
  useEffect(() => zoom.forget, [zoom]);
  return (
    <Animated.View
      {...zoom.panHandlers}
      onLayout={({ nativeEvent }) => zoom.setBox(nativeEvent.layout)}
      style={[touch, { transform: zoom.transform }]}
    >
      {/* Else the pager around it takes the focus at a mouse's press, and the press with it. */}
      <View {...zoom.tapHandlers} tabIndex={-1} style={filling}>
        {children}
      </View>
    </Animated.View>
  );
}
