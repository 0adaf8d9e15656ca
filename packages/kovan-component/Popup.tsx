import { type ReactNode, useEffect } from 'react';
import { Animated, KeyboardAvoidingView, Pressable, StyleSheet, View } from 'react-native';
import { type Entry, useEntry } from './entry';
import { Ground } from './ground';
import { Overlay, raiseShield } from './overlay';

export interface PopupProps {
  visible?: boolean;
  /** Names the dialog for screen readers. */
  label?: string;
  /** Dims the screen behind. */
  hasOverlay?: boolean;
  overlayOpacity?: number;
  dialogAnimation?: Entry | (string & {});
  /** The back key cancels. */
  backWithCancel?: boolean;
  onCancel?: () => unknown;
  /** Answers whether the back press ends here; without it, it does. */
  onHardwareBackPress?: () => boolean | undefined;
  /** A tap beside the content. */
  onOutside?: () => void;
  /** A popup opens over all others. One that has a rank stays under those of a higher rank. */
  rank?: number;
  children?: ReactNode;
}

const fill = StyleSheet.absoluteFill;
const centered = { flex: 1, justifyContent: 'center', alignItems: 'center' } as const;

/** What every dialog stands on: a dimmed screen, the content above it, the back key. It never closes itself. */
export function Popup({ visible, rank, ...props }: PopupProps) {
  if (!visible) return null;
  const onBack = () => {
    if (props.backWithCancel !== false) props.onCancel?.();
    return props.onHardwareBackPress?.() ?? true;
  };
  return (
    <Overlay rank={rank} onBack={onBack}>
      <Shown {...props} />
    </Overlay>
  );
}

function Shown({
  label,
  hasOverlay = true,
  overlayOpacity = 0.5,
  dialogAnimation,
  onOutside,
  children,
}: PopupProps) {
  const { open, dimmed, moved } = useEntry(dialogAnimation);
  useEffect(() => raiseShield, []);
  const backdrop = { backgroundColor: `rgba(0,0,0,${hasOverlay ? overlayOpacity : 0})` };
  return (
    <View style={fill} role="dialog" aria-label={label} aria-modal accessibilityViewIsModal>
      <Animated.View style={[fill, dimmed]}>
        <Pressable style={[fill, backdrop]} accessible={false} focusable={false} onPress={onOutside} />
      </Animated.View>
      <Animated.View style={[fill, moved]} pointerEvents="box-none">
        <KeyboardAvoidingView behavior="padding" style={centered} pointerEvents="box-none">
          <Ground color="white">{children}</Ground>
        </KeyboardAvoidingView>
      </Animated.View>
      {!open && <View style={fill} />}
    </View>
  );
}
