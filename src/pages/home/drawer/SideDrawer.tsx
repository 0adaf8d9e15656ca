import { covered, useHeldFocus } from 'kovan-component/focus';
import { durations, glide, leaving, lessMotion } from 'kovan-component/motion';
import { raiseShield } from 'kovan-component/overlay';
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
  /** What slides in. It is there only while it shows. */
  drawer: ReactNode;
  /** The screen beneath. */
  children: ReactNode;
}

const width = getSize(638);

const styles = createStyle({
  dim: { backgroundColor: 'rgba(0, 0, 0, 0.6)' },
  panel: { position: 'absolute', top: 0, bottom: 0, width: 638, backgroundColor: '#fff' },
  // The cards beneath begin where it ends.
  edge: { position: 'absolute', top: 200, bottom: 0, width: 24 },
});

/** Browsers would take a sideways drag for a scroll. */
const dragged = { touchAction: 'pan-y' } as ViewStyle;

/** Takes the keys from the screen beneath, and gives them back when it goes. */
function Layer(props: ViewProps) {
  const view = useRef<View>(null);
  useHeldFocus(view);
  return <View ref={view} role="navigation" aria-label="侧边栏" accessibilityViewIsModal {...props} />;
}

/** Slides a panel over the screen: by its owner, by a drag from the edge, and back by a drag or a tap beside it. */
export function SideDrawer({ isOpen, onOpen, onClose, side = 'left', drawer, children }: SideDrawerProps) {
  const [open] = useState(() => new Animated.Value(isOpen ? 1 : 0));
  const [isShown, setShown] = useState(isOpen);
  const sign = side === 'left' ? 1 : -1;

  const settle = (to: boolean) => {
    if (to) setShown(true);
    glide(open, to ? 1 : 0, to ? durations.sheet : leaving(durations.sheet)).start(({ finished }) => {
      if (finished && !to) setShown(false);
    });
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
        const opens = isOpen ? moved > -0.3 : moved > 0.3;
        if (opens === isOpen) settle(isOpen);
        else opens ? onOpen() : onClose();
      },
      onPanResponderTerminate: () => latest.current.settle(latest.current.isOpen),
    }),
  );

  function close() {
    raiseShield();
    onClose();
    return true;
  }

  const place = open.interpolate({ inputRange: [0, 1], outputRange: [-sign * width, 0] });
  const entering = lessMotion() ? { opacity: open } : { transform: [{ translateX: place }] };
  return (
    <View style={styles.flex}>
      <View style={styles.flex} {...covered(isOpen)}>
        {children}
      </View>
      <View {...pan.panHandlers} style={[styles.edge, dragged, { [side]: 0 }]} />
      {isOpen && <BackButton onBack={close} />}
      {(isOpen || isShown) && (
        <Layer {...pan.panHandlers} style={[StyleSheet.absoluteFill, dragged]}>
          <Animated.View style={[StyleSheet.absoluteFill, { opacity: open }]}>
            <Pressable
              style={[StyleSheet.absoluteFill, styles.dim]}
              accessibilityRole="button"
              accessibilityLabel="关闭菜单"
              onPress={close}
            />
          </Animated.View>
          <Animated.View style={[styles.panel, { [side]: 0 }, entering]}>{drawer}</Animated.View>
        </Layer>
      )}
    </View>
  );
}
