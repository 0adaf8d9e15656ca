import { Box, Button, type ButtonProps } from 'kovan-component/Box';
import { inertIf, useFocusTrap } from 'kovan-component/focus';
import { blockTaps, Overlay } from 'kovan-component/overlay';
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
  /** Name of the chosen option, or of the filter while nothing is chosen. */
  text: string;
  isOpen: boolean;
  /** Whether an option other than the default is chosen. */
  isSet: boolean;
}

/** A tab that opens a panel in the `DropdownArea` below it. */
export function DropdownTab({ text, isOpen, isSet, style, ...button }: DropdownTabProps) {
  const isHighlighted = isOpen || isSet;
  const color = isHighlighted ? 'brand' : 'text2Dark';
  return (
    <Button row center height={88} aria-expanded={isOpen} {...button} style={[styles.tab, style]}>
      <Text size={28} bold={isHighlighted && 500} color={color} numberOfLines={1} style={styles.text}>
        {text}
      </Text>
      <Icons name={isOpen ? 'arrow_up' : 'arrow_down'} size={24} color={color} />
    </Button>
  );
}

interface PanelProps {
  label: string;
  onClose: () => void;
  /** Keeps the panel open when the user taps outside it. */
  staysOpen?: boolean;
  children: ReactNode;
}

/**
 * A white panel at the top of its parent, with the rest dimmed. It is part of the screen, not a layer above
 * it, so that the user can still tap the `DropdownTab`s.
 */
function Panel({ label, onClose, staysOpen, children }: PanelProps) {
  const { backdropStyle } = usePopupMotion('fade');
  const panel = useRef<View>(null);
  useFocusTrap(panel, label);
  useLayoutEffect(() => () => blockTaps(), []);
  const onBack = () => {
    onClose();
    return true;
  };
  return (
    <Animated.View style={[StyleSheet.absoluteFill, backdropStyle]}>
      {/* An empty overlay, which only makes the back key close the panel. If a picker is open above the
          panel, the key closes the picker first. */}
      <Overlay onBack={onBack}>{null}</Overlay>
      <Pressable
        style={[StyleSheet.absoluteFill, styles.dimmed]}
        accessible={false}
        tabIndex={-1}
        onPress={staysOpen ? undefined : onClose}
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
  /** Content of the open panel, shown over the children. Empty if no panel is open. */
  panel: ReactNode;
}

export const DropdownArea = ({ panel, children, ...props }: DropdownAreaProps) => (
  <Box flex>
    <Box flex {...inertIf(Boolean(panel))}>
      {children}
    </Box>
    {panel ? <Panel {...props}>{panel}</Panel> : null}
  </Box>
);
