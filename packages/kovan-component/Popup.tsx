import { holdsBack } from 'kovan-state/toast';
import { type ReactNode, useLayoutEffect, useRef } from 'react';
import { Animated, Pressable, StyleSheet, View } from 'react-native';
import { useHeldFocus } from './focus';
import { Ground } from './ground';
import { useKeyboardCover } from './keyboardCover';
import { leaving } from './motion';
import { Overlay, raiseShield } from './overlay';
import { type PopupMotion, usePopupMotion } from './popupMotion';
import { SecondTap } from './SecondTap';

export interface PopupProps {
  visible?: boolean;
  /** Names the dialog for screen readers. */
  label?: string;
  /** Dims the screen behind. */
  hasOverlay?: boolean;
  overlayOpacity?: number;
  dialogAnimation?: PopupMotion | (string & {});
  /** The back key cancels. */
  backWithCancel?: boolean;
  onCancel?: () => unknown;
  /** Answers whether the back press ends here; without it, it does. */
  onHardwareBackPress?: () => boolean | undefined;
  /** Cancels it when something leads to another screen; without it, what the back key does. */
  onLeave?: () => unknown;
  /** A tap beside the content. */
  onOutside?: () => void;
  /** A popup opens over all others. One that has a rank stays under those of a higher rank. */
  rank?: number;
  children?: ReactNode;
}

const fill = StyleSheet.absoluteFill;
const centered = { flex: 1, justifyContent: 'center', alignItems: 'center' } as const;

/** What every dialog stands on: a dimmed screen, the content above it, the back key. It never closes itself. */
export function Popup({ visible, rank, onLeave, ...props }: PopupProps) {
  if (!visible) return null;
  const cancel = () => {
    if (props.backWithCancel !== false) props.onCancel?.();
    return props.onHardwareBackPress?.() ?? true;
  };
  // While what was confirmed in it is under way, its buttons take no tap either.
  const onBack = () => holdsBack() || cancel();
  return (
    <Overlay isModal rank={rank} onBack={onBack} onLeave={onLeave ?? cancel}>
      <Shown {...props} />
    </Overlay>
  );
}

function Shown({
  label,
  hasOverlay = true,
  overlayOpacity = 0.56,
  dialogAnimation,
  onOutside,
  children,
}: PopupProps) {
  const { open, duration, dimmed, moved } = usePopupMotion(dialogAnimation);
  const dialog = useRef<View>(null);
  useHeldFocus(dialog);
  const keyboard = useKeyboardCover(() => dialog.current);
  const backgroundColor = `rgba(0,0,0,${hasOverlay ? overlayOpacity : 0})`;
  useLayoutEffect(
    () => () => raiseShield({ backgroundColor, duration: leaving(duration) }),
    [backgroundColor, duration],
  );
  return (
    <View
      ref={dialog}
      style={fill}
      role="dialog"
      aria-label={label || '提示'}
      aria-modal
      accessibilityViewIsModal
      onFocus={keyboard.takeOver}
    >
      <Animated.View style={[fill, dimmed]}>
        <Pressable style={[fill, { backgroundColor }]} accessible={false} tabIndex={-1} onPress={onOutside} />
      </Animated.View>
      <Animated.View style={[fill, moved]} pointerEvents="box-none">
        <View style={[centered, { paddingBottom: keyboard.covers }]} pointerEvents="box-none">
          <Ground color="white">{children}</Ground>
        </View>
      </Animated.View>
      {!open && <SecondTap />}
    </View>
  );
}
