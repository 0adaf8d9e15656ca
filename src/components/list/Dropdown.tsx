import { Box, Button, type ButtonProps } from 'kovan-component/Box';
import { covered, useHeldFocus } from 'kovan-component/focus';
import { Overlay, raiseShield } from 'kovan-component/overlay';
import { usePopupMotion } from 'kovan-component/popupMotion';
import { Text } from 'kovan-component/text';
import { Icons } from 'kovan-icon/Icons';
import { createStyle } from 'kovan-style/style';
import { type ReactNode, useLayoutEffect, useRef } from 'react';
import { Animated, Pressable, ScrollView, StyleSheet, type View } from 'react-native';

const styles = createStyle({
  tab: { gap: 4 },
  text: { flexShrink: 1 },
  dimmed: { backgroundColor: 'rgba(0,0,0,0.56)' },
  panel: { maxHeight: '90%', borderBottomLeftRadius: 32, borderBottomRightRadius: 32 },
});

interface DropdownTabProps extends ButtonProps {
  /** What was chosen, or what there is to choose. */
  text: string;
  isOpen: boolean;
  /** Something other than the usual was chosen. */
  isSet: boolean;
}

/** Stands over a `DropdownArea` and opens a panel in it. */
export function DropdownTab({ text, isOpen, isSet, style, ...button }: DropdownTabProps) {
  const isOn = isOpen || isSet;
  const color = isOn ? 'brand' : 'text2Dark';
  return (
    <Button row center height={88} aria-expanded={isOpen} {...button} style={[styles.tab, style]}>
      <Text size={28} bold={isOn && 500} color={color} numberOfLines={1} style={styles.text}>
        {text}
      </Text>
      <Icons name={isOpen ? 'arrow_up' : 'arrow_down'} size={24} color={color} />
    </Button>
  );
}

interface PanelProps {
  label: string;
  onClose: () => void;
  /** A tap beside the panel does nothing. */
  stays?: boolean;
  children: ReactNode;
}

/** A white panel at the top of its parent, with the rest dimmed. It lies in the screen, so its tabs stay in use. */
function Panel({ label, onClose, stays, children }: PanelProps) {
  const { dimmed } = usePopupMotion('fade');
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

interface DropdownAreaProps extends PanelProps {
  /** The choices of the open tab, which hang over the children. */
  panel: ReactNode;
}

export const DropdownArea = ({ panel, children, ...props }: DropdownAreaProps) => (
  <Box flex>
    <Box flex {...covered(Boolean(panel))}>
      {children}
    </Box>
    {panel ? <Panel {...props}>{panel}</Panel> : null}
  </Box>
);
