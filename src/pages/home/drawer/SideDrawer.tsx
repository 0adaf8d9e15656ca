import { inertIf, useFocusTrap } from 'kovan-component/focus';
import { animateTo, durations, exitDuration, prefersReducedMotion } from 'kovan-component/motion';
import { blockTaps } from 'kovan-component/overlay';
import { BackButton } from 'kovan-component/screenEffects';
import { createStyle, getSize } from 'kovan-style/style';
import { screenScale } from 'kovan-style/units';
import { type ReactNode, useEffect, useRef, useState } from 'react';
import {
  Animated,
  PanResponder,
  Pressable,
  StyleSheet,
  View,
  type ViewProps,
  type ViewStyle,
} from 'react-native';

export interface SideDrawerProps {
  isOpen: boolean;
  onOpen: () => void;
  onClose: () => void;
  side?: 'left' | 'right';
  /** Content of the panel. Mounted only while the panel is visible. */
  drawer: ReactNode;
  /** The screen beneath the panel. */
  children: ReactNode;
}

const width = getSize(638);

const styles = createStyle({
  dim: { backgroundColor: 'rgba(0, 0, 0, 0.6)' },
  panel: { position: 'absolute', top: 0, bottom: 0, width: 638, backgroundColor: '#fff' },
  // The area from which the drawer can be dragged open. It is narrow, so that it hardly covers the cards
  // beneath.
  edge: { position: 'absolute', top: 200, bottom: 0, width: 24 },
});

/** Leaves horizontal drags to the drawer. Browsers would otherwise use them for scrolling. */
const horizontalDrag = { touchAction: 'pan-y' } as ViewStyle;

/**
 * Keeps the keyboard focus inside the drawer while it is open. Afterwards, the focus returns to the screen
 * beneath.
 */
function DrawerLayer(props: ViewProps) {
  const view = useRef<View>(null);
  const label = '侧边栏';
  useFocusTrap(view, label);
  return <View ref={view} role="navigation" aria-label={label} accessibilityViewIsModal {...props} />;
}

/** A panel that slides over the screen. Opens on a drag from the edge, closes on a drag or a tap outside. */
export function SideDrawer({ isOpen, onOpen, onClose, side = 'left', drawer, children }: SideDrawerProps) {
  const [open] = useState(() => new Animated.Value(isOpen ? 1 : 0));
  const [isShown, setShown] = useState(isOpen);
  const sign = side === 'left' ? 1 : -1;

  const settle = (to: boolean) => {
    if (to) setShown(true);
    animateTo(open, to ? 1 : 0, to ? durations.sheet : exitDuration(durations.sheet)).start(
      ({ finished }) => {
        if (finished && !to) setShown(false);
      },
    );
  };
  const latest = useRef({ isOpen, onOpen, onClose, settle });
  latest.current = { isOpen, onOpen, onClose, settle };

  useEffect(() => latest.current.settle(isOpen), [isOpen]);

  const [pan] = useState(() =>
    PanResponder.create({
      onMoveShouldSetPanResponder: (_, { dx, dy }) => Math.abs(dx) > 8 && Math.abs(dx) > 2 * Math.abs(dy),
      onPanResponderGrant: () => setShown(true),
      onPanResponderMove: (_, { dx }) => {
        const from = latest.current.isOpen ? 1 : 0;
        open.setValue(Math.min(1, Math.max(0, from + (sign * dx) / screenScale / width)));
      },
      onPanResponderRelease: (_, { dx, vx }) => {
        const { isOpen, onOpen, onClose, settle } = latest.current;
        const moved = (sign * dx) / screenScale / width + 0.5 * sign * vx;
        const shouldOpen = isOpen ? moved > -0.3 : moved > 0.3;
        if (shouldOpen === isOpen) settle(isOpen);
        else shouldOpen ? onOpen() : onClose();
      },
      onPanResponderTerminate: () => latest.current.settle(latest.current.isOpen),
    }),
  );

  function close() {
    blockTaps();
    onClose();
    return true;
  }

  const offsetX = open.interpolate({ inputRange: [0, 1], outputRange: [-sign * width, 0] });
  const slideStyle = prefersReducedMotion() ? { opacity: open } : { transform: [{ translateX: offsetX }] };
  return (
    <View style={styles.flex}>
      <View style={styles.flex} {...inertIf(isOpen)}>
        {children}
      </View>
      <View {...pan.panHandlers} style={[styles.edge, horizontalDrag, { [side]: 0 }]} />
      {isOpen && <BackButton onBack={close} />}
      {(isOpen || isShown) && (
        <DrawerLayer {...pan.panHandlers} style={[StyleSheet.absoluteFill, horizontalDrag]}>
          <Animated.View style={[StyleSheet.absoluteFill, { opacity: open }]}>
            <Pressable
              style={[StyleSheet.absoluteFill, styles.dim]}
              accessibilityRole="button"
              accessibilityLabel="关闭菜单"
              onPress={close}
            />
          </Animated.View>
          <Animated.View style={[styles.panel, { [side]: 0 }, slideStyle]}>{drawer}</Animated.View>
        </DrawerLayer>
      )}
    </View>
  );
}
