import { type Color, colorOf, colors } from 'kovan-style/colors';
import { createStyle, getSize } from 'kovan-style/style';
import { useState } from 'react';
import type { ViewStyle } from 'react-native';
import { Box, Button, type ButtonProps } from './Box';
import { durations, prefersReducedMotion } from './motion';
import { isDark, type Palette, usePalette } from './palette';
import { Spinner } from './Spinner';
import { isText, Text } from './text';

interface ButtonColors {
  fill: Color;
  pressed: Color;
  text: Color;
  border?: Color;
}

const colorsByKind = {
  main: (): ButtonColors => ({ fill: 'brand', pressed: 'brandPressed', text: 'black' }),
  outline: (palette: Palette): ButtonColors => ({
    fill: palette.surface,
    pressed: palette.pressed,
    text: palette.text,
    border: 'hint',
  }),
  danger: (palette: Palette): ButtonColors => ({
    fill: palette.surface,
    pressed: palette.dangerSoft,
    text: palette.danger,
    border: palette.danger,
  }),
  /** The main button of a dialog that confirms a destructive action. */
  final: (): ButtonColors => ({ fill: 'danger', pressed: 'dangerPressed', text: 'white' }),
};

export interface ActionButtonProps extends Omit<ButtonProps, 'height'> {
  kind?: keyof typeof colorsByKind;
  /** A smaller button for a row or a card, with a visible height of 64. */
  small?: boolean;
  /** Visible height. The touch area is at least 88 high. */
  height?: number;
  /** Font size. */
  size?: number;
  textColor?: Color;
  /** Shows a spinner and ignores taps, but keeps the button's colour. */
  busy?: boolean;
  /** Called when the disabled button is tapped, to show the user what is missing. */
  onDisabledPress?: () => unknown;
}

const styles = createStyle({
  touch: { minHeight: 88, minWidth: 88, justifyContent: 'center' },
  face: {
    gap: 16,
    ...({ transitionProperty: 'transform', transitionDuration: `${durations.press}ms` } as ViewStyle),
  },
  pressed: { transform: [{ scale: 0.98 }] },
  text: { flexShrink: 1 },
});

/**
 * Returns black instead of white for text on a light fill such as yellow, where white would be unreadable.
 */
const readableOn = (fill: Color, text: Color) =>
  isDark(fill) === false && colorOf(text) === colors.white ? 'black' : text;

/**
 * The app's standard button. Without a `width`, it fills the width of a column; in a row, it is as wide as
 * its text.
 */
export function ActionButton({
  kind = 'main',
  small,
  height = small ? 64 : 96,
  size = small ? 28 : 36,
  borderRadius = small ? 12 : 16,
  color,
  bcolor,
  textColor,
  busy,
  disabled,
  onDisabledPress,
  children,
  style,
  ...props
}: ActionButtonProps) {
  const palette = usePalette();
  const [isDown, setDown] = useState(false);
  const isOff = disabled && !busy;
  const isPressed = isDown && !disabled && !busy;
  const kindColors = colorsByKind[kind](palette);
  const fill = isOff
    ? palette.disabled
    : color && color !== kindColors.fill
      ? color
      : isPressed
        ? kindColors.pressed
        : kindColors.fill;
  const borderColor = isOff ? undefined : (bcolor ?? kindColors.border);
  const disabledPress = isOff && onDisabledPress;
  // A disabled button that still reacts to taps must be readable.
  const text = disabledPress
    ? palette.text2
    : isOff
      ? palette.disabledText
      : readableOn(fill, textColor ?? kindColors.text);
  return (
    <Button
      onPressIn={() => setDown(true)}
      onPressOut={() => setDown(false)}
      aria-busy={busy}
      {...props}
      // Don't disable a busy button, because it would lose the keyboard focus. Remove its handlers instead.
      {...((busy || disabledPress) && {
        to: undefined,
        action: undefined,
        onPress: disabledPress || undefined,
      })}
      disabled={Boolean(isOff && !disabledPress)}
      style={[styles.touch, { borderRadius: getSize(borderRadius) }, style]}
    >
      <Box
        row
        center
        height={height}
        borderRadius={borderRadius}
        color={fill}
        bcolor={borderColor}
        style={[
          styles.face,
          props.width || props.flex ? styles.plr8 : styles.plr24,
          borderColor !== undefined && styles.bw2,
          isPressed && !prefersReducedMotion() && styles.pressed,
        ]}
      >
        {busy && <Spinner size={size} color={text} />}
        {[children].flat().every(isText) ? (
          <Text
            size={size}
            color={text}
            bold={borderColor || isOff ? 500 : 700}
            numberOfLines={1}
            style={styles.text}
          >
            {children}
          </Text>
        ) : (
          children
        )}
      </Box>
    </Button>
  );
}

/** The page's main button, in solid yellow. Use only one per page. */
export const MainButton = ActionButton;
export const OutlineButton = (props: ActionButtonProps) => <ActionButton kind="outline" {...props} />;
export const DangerButton = (props: ActionButtonProps) => <ActionButton kind="danger" {...props} />;
