import { isBackBlocked } from 'kovan-state/toast';
import { type ReactNode, useLayoutEffect, useRef } from 'react';
import { Animated, Pressable, StyleSheet, View } from 'react-native';
import { DoubleTapGuard } from './DoubleTapGuard';
import { useFocusTrap } from './focus';
import { useKeyboardCover } from './keyboardCover';
import { exitDuration } from './motion';
import { blockTaps, Overlay } from './overlay';
import { Backdrop } from './palette';
import { type PopupMotion, usePopupMotion } from './popupMotion';

export interface PopupProps {
  visible?: boolean;
  /** Names the dialog for screen readers. */
  label?: string;
  /** Text that the phone's screen reader says after the name when the dialog opens. */
  message?: string;
  /** Whether to dim the screen behind the popup. Defaults to true. */
  hasOverlay?: boolean;
  overlayOpacity?: number;
  dialogAnimation?: PopupMotion | (string & {});
  /** Whether the back key cancels the popup. Defaults to true. */
  backWithCancel?: boolean;
  onCancel?: () => unknown;
  /** Returns whether the popup has handled the back press. If omitted, the popup always handles it. */
  onHardwareBackPress?: () => boolean | undefined;
  /**
   * Called to cancel the popup when the app moves to another screen. By default, this does the same as the
   * back key.
   */
  onLeave?: () => unknown;
  /** Called on a tap outside the content. */
  onOutside?: () => void;
  /** By default, a popup opens above all others. With a `rank`, it stays below those with a higher rank. */
  rank?: number;
  children?: ReactNode;
}

const fill = StyleSheet.absoluteFill;
const centered = { flex: 1, justifyContent: 'center', alignItems: 'center' } as const;

/**
 * The base of every dialog: dims the screen, shows the content above it and handles the back key. It never
 * closes itself.
 */
export function Popup({ visible, rank, onLeave, ...props }: PopupProps) {
  if (!visible) return null;
  const cancel = () => {
    if (props.backWithCancel !== false) props.onCancel?.();
    return props.onHardwareBackPress?.() ?? true;
  };
  // While a confirmed action is running, the back key does nothing, just like the dialog's buttons.
  const onBack = () => isBackBlocked() || cancel();
  return (
    <Overlay isModal rank={rank} onBack={onBack} onLeave={onLeave ?? cancel}>
      <PopupContent {...props} />
    </Overlay>
  );
}

function PopupContent({
  label: name,
  message,
  hasOverlay = true,
  overlayOpacity = 0.56,
  dialogAnimation,
  onOutside,
  children,
}: PopupProps) {
  const label = name || '提示';
  const { open, duration, backdropStyle, contentStyle } = usePopupMotion(dialogAnimation);
  const dialog = useRef<View>(null);
  useFocusTrap(dialog, [label, message].filter(Boolean).join('，'));
  const keyboard = useKeyboardCover(() => dialog.current);
  const backgroundColor = `rgba(0,0,0,${hasOverlay ? overlayOpacity : 0})`;
  useLayoutEffect(
    () => () => blockTaps({ backgroundColor, duration: exitDuration(duration) }),
    [backgroundColor, duration],
  );
  return (
    <View
      ref={dialog}
      style={fill}
      role="dialog"
      aria-label={label}
      aria-modal
      accessibilityViewIsModal
      onFocus={keyboard.readKeyboard}
    >
      <Animated.View style={[fill, backdropStyle]}>
        <Pressable style={[fill, { backgroundColor }]} accessible={false} tabIndex={-1} onPress={onOutside} />
      </Animated.View>
      <Animated.View style={[fill, contentStyle]} pointerEvents="box-none">
        <View style={[centered, { paddingBottom: keyboard.coveredHeight }]} pointerEvents="box-none">
          <Backdrop color="white">{children}</Backdrop>
        </View>
      </Animated.View>
      {!open && <DoubleTapGuard />}
    </View>
  );
}
