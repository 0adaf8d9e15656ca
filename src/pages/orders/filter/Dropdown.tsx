import { Box } from 'kovan-component/Box';
import { useEntry } from 'kovan-component/entry';
import { useHeldFocus } from 'kovan-component/focus';
import { Overlay, raiseShield } from 'kovan-component/overlay';
import { createStyle } from 'kovan-style/style';
import { type ReactNode, useLayoutEffect, useRef } from 'react';
import { Animated, Pressable, ScrollView, StyleSheet, type View } from 'react-native';

const styles = createStyle({
  dimmed: { backgroundColor: 'rgba(0,0,0,0.56)' },
  panel: { maxHeight: '90%', borderBottomLeftRadius: 32, borderBottomRightRadius: 32 },
});

interface DropdownProps {
  label: string;
  onClose: () => void;
  /** A tap beside the panel does nothing. */
  stays?: boolean;
  children: ReactNode;
}

/** A white panel at the top of its parent, with the rest dimmed. It lies in the screen, so its tabs stay in use. */
export function Dropdown({ label, onClose, stays, children }: DropdownProps) {
  const { dimmed } = useEntry('fade');
  const panel = useRef<View>(null);
  useHeldFocus(panel);
  useLayoutEffect(() => () => raiseShield(), []);
  const onBack = () => {
    onClose();
    return true;
  };
  return (
    <Animated.View style={[StyleSheet.absoluteFill, dimmed]}>
      {/* An empty layer gives it its turn at the back key, after a picker that it opens. */}
      <Overlay onBack={onBack}>{null}</Overlay>
      <Pressable
        style={[StyleSheet.absoluteFill, styles.dimmed]}
        accessible={false}
        tabIndex={-1}
        onPress={stays ? undefined : onClose}
      />
      <Box
        innerRef={panel}
        role="dialog"
        aria-label={label}
        color="white"
        overflow="hidden"
        style={styles.panel}
      >
        <ScrollView bounces={false}>{children}</ScrollView>
      </Box>
    </Animated.View>
  );
}
