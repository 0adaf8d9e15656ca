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

interface ZoomState {
  scale: number;
  x: number;
  y: number;
}

const whole: ZoomState = { scale: 1, x: 0, y: 0 };
const maxScale = 5;
const doubleTapScale = 2.5;
const doubleTapTime = 250;

const between = (least: number, value: number, most: number) => Math.min(most, Math.max(least, value));

/** Limits the scale, and keeps the image's edges from being dragged into the screen. */
function clampZoom({ scale, x, y }: ZoomState, { width, height }: LayoutRectangle): ZoomState {
  const size = between(1, scale, maxScale);
  const [right, bottom] = [((size - 1) * width) / 2, ((size - 1) * height) / 2];
  return { scale: size, x: between(-right, x, right), y: between(-bottom, y, bottom) };
}

interface Touch {
  pageX: number;
  pageY: number;
}

const touchDistance = ([one, other]: Touch[]) => Math.hypot(one.pageX - other.pageX, one.pageY - other.pageY);

/** Creates the gesture handlers. A pinch or a double tap zooms, and dragging moves a zoomed image. */
function createZoom(onTap: () => void, onZoom: (isLarge: boolean) => void) {
  const animatedZoom = { scale: new Animated.Value(1), x: new Animated.Value(0), y: new Animated.Value(0) };
  let box: LayoutRectangle = { x: 0, y: 0, width: 0, height: 0 };
  let currentZoom = whole;
  let start = whole;
  let distance = 0;
  let firstTap: ReturnType<typeof setTimeout> | undefined;

  function move(next: ZoomState, duration = 0) {
    const wasLarge = currentZoom.scale > 1;
    currentZoom = clampZoom(next, box);
    for (const key of ['scale', 'x', 'y'] as const) {
      if (duration)
        Animated.timing(animatedZoom[key], { toValue: currentZoom[key], duration, useNativeDriver }).start();
      else animatedZoom[key].setValue(currentZoom[key]);
    }
    if (currentZoom.scale > 1 !== wasLarge) onZoom(!wasLarge);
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
    move(currentZoom.scale > 1 ? whole : { ...whole, scale: doubleTapScale }, 200);
  }

  const release: PanResponderCallbacks['onPanResponderRelease'] = (_, { dx, dy }) => {
    if (!distance && Math.hypot(dx, dy) < 8) tap();
  };

  /**
   * Handles taps on an image that isn't zoomed. Must not block the native responder: Android's pager would
   * miss the swipe to another image.
   */
  const tapResponder = PanResponder.create({
    onStartShouldSetPanResponder: () => true,
    onShouldBlockNativeResponder: () => false,
    onPanResponderGrant: () => {
      distance = 0;
    },
    onPanResponderRelease: release,
  });

  const shouldCapture: PanResponderCallbacks['onStartShouldSetPanResponderCapture'] = (
    _,
    { numberActiveTouches },
  ) => numberActiveTouches > 1 || currentZoom.scale > 1;
  const { panHandlers } = PanResponder.create({
    onStartShouldSetPanResponderCapture: shouldCapture,
    onMoveShouldSetPanResponderCapture: shouldCapture,
    onPanResponderTerminationRequest: () => !distance && currentZoom.scale === 1,
    onPanResponderGrant: () => {
      start = currentZoom;
      distance = 0;
    },
    onPanResponderMove: ({ nativeEvent }, { dx, dy }) => {
      const touches = nativeEvent.touches as unknown as Touch[];
      if (touches.length > 1) {
        distance ||= touchDistance(touches);
        move({ ...currentZoom, scale: (start.scale * touchDistance(touches)) / distance });
      } else if (!distance && currentZoom.scale > 1)
        move({ ...currentZoom, x: start.x + dx, y: start.y + dy });
    },
    onPanResponderRelease: release,
  });

  return {
    panHandlers,
    tapHandlers: tapResponder.panHandlers,
    transform: [
      { translateX: animatedZoom.x },
      { translateY: animatedZoom.y },
      { scale: animatedZoom.scale },
    ],
    setBox: (layout: LayoutRectangle) => {
      box = layout;
    },
    cancelTap: () => clearTimeout(firstTap),
  };
}

interface ZoomableProps {
  onTap: () => void;
  onZoom: (isLarge: boolean) => void;
  children: ReactNode;
}

const filling = { flex: 1 };

/** Stops browsers from handling pinches themselves: they would zoom the whole page. */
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
  useEffect(() => zoom.cancelTap, [zoom]);
  return (
    <Animated.View
      {...zoom.panHandlers}
      onLayout={({ nativeEvent }) => zoom.setBox(nativeEvent.layout)}
      style={[touch, { transform: zoom.transform }]}
    >
      {/* Without the `tabIndex`, a mouse press would focus the pager around this view, and the tap would
          be lost. */}
      <View {...zoom.tapHandlers} tabIndex={-1} style={filling}>
        {children}
      </View>
    </Animated.View>
  );
}
