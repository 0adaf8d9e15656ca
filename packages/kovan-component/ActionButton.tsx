import { type Color, colorOf, colors } from 'kovan-style/colors';
import { createStyle, getSize } from 'kovan-style/style';
import { useState } from 'react';
import type { ViewStyle } from 'react-native';
import { Box, Button, type ButtonProps } from './Box';
import { type Ink, isDark, useInk } from './ground';
import { durations, lessMotion } from './motion';
import { Spinner } from './Spinner';
import { isText, Text } from './text';

interface Look {
  fill: Color;
  pressed: Color;
  text: Color;
  edge?: Color;
}

const looks = {
  main: (): Look => ({ fill: 'brand', pressed: 'brandPressed', text: 'black' }),
  outline: (ink: Ink): Look => ({ fill: ink.surface, pressed: ink.pressed, text: ink.text, edge: 'hint' }),
  danger: (ink: Ink): Look => ({
    fill: ink.surface,
    pressed: ink.dangerSoft,
    text: ink.danger,
    edge: ink.danger,
  }),
  /** The last step of what destroys: the main button of its dialog. */
  final: (): Look => ({ fill: 'danger', pressed: 'dangerPressed', text: 'white' }),
};

export interface ActionButtonProps extends Omit<ButtonProps, 'height'> {
  kind?: keyof typeof looks;
  /** Looks 64 high, for a button in a row or a card. */
  small?: boolean;
  /** Of what is seen; taps are taken on 88 at least. */
  height?: number;
  /** Of the text. */
  size?: number;
  textColor?: Color;
  /** Keeps its colour, turns a spinner and takes no tap. */
  busy?: boolean;
  /** A tap while it is disabled: leads to what is missing. */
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

/** White on yellow can't be read, whoever asks for it. */
const textOn = (fill: Color, text: Color) =>
  isDark(fill) === false && colorOf(text) === colors.white ? 'black' : text;

/** The one button that looks like one. Without a `width` it fills a column, and fits its text in a row. */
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
  const ink = useInk();
  const [isDown, setDown] = useState(false);
  const isOff = disabled && !busy;
  const isPressed = isDown && !disabled && !busy;
  const usual = looks[kind](ink);
  const fill = isOff
    ? ink.disabled
    : color && color !== usual.fill
      ? color
      : isPressed
        ? usual.pressed
        : usual.fill;
  const edge = isOff ? undefined : (bcolor ?? usual.edge);
  const leads = isOff && onDisabledPress;
  // One that still takes a tap has to be read.
  const text = leads ? ink.text2 : isOff ? ink.disabledText : textOn(fill, textColor ?? usual.text);
  return (
    <Button
      onPressIn={() => setDown(true)}
      onPressOut={() => setDown(false)}
      aria-busy={busy}
      {...props}
      // Busy is not disabled: a disabled button would lose the keyboard's focus.
      {...((busy || leads) && { to: undefined, action: undefined, onPress: leads || undefined })}
      disabled={Boolean(isOff && !leads)}
      style={[styles.touch, { borderRadius: getSize(borderRadius) }, style]}
    >
      <Box
        row
        center
        height={height}
        borderRadius={borderRadius}
        color={fill}
        bcolor={edge}
        style={[
          styles.face,
          props.width || props.flex ? styles.plr8 : styles.plr24,
          edge !== undefined && styles.bw2,
          isPressed && !lessMotion() && styles.pressed,
        ]}
      >
        {busy && <Spinner size={size} color={text} />}
        {[children].flat().every(isText) ? (
          <Text
            size={size}
            color={text}
            bold={edge || isOff ? 500 : 700}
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

/** Solid yellow: one a page. */
export const MainButton = ActionButton;
export const OutlineButton = (props: ActionButtonProps) => <ActionButton kind="outline" {...props} />;
export const DangerButton = (props: ActionButtonProps) => <ActionButton kind="danger" {...props} />;
