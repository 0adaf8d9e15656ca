import type { Color } from 'kovan-style/colors';
import type { ReactNode, Ref } from 'react';
import { Pressable, type PressableProps, View, type ViewProps } from 'react-native';
import { accessibleButtonProps } from './focus';
import type { Gradient } from './gradient';
import { Backdrop } from './palette';
import { isButton, type PressProps, press } from './press';
import { boxRules } from './rules';
import { styledProps } from './styledProps';

/** A number of design units (the screen is 750 wide), or a string that is used as is ("50%"). */
export type Size = number | `${number}%` | 'auto';

/** Size and layout of a box. Sizes are in design units. */
export interface BoxLayoutProps {
  row?: boolean;
  left?: boolean;
  right?: boolean;
  top?: boolean;
  bottom?: boolean;
  spread?: boolean;
  center?: boolean;
  centerH?: boolean;
  centerV?: boolean;
  wrap?: boolean | 'wrap' | 'nowrap' | 'wrap-reverse';
  display?: boolean | 'flex' | 'none';
  flex?: boolean | number;
  full?: boolean;
  borderRadius?: number;
  width?: Size;
  height?: Size;
  padding?: Size;
  margin?: Size;
  color?: Color;
  overflow?: 'visible' | 'hidden' | 'scroll';
}

export interface BoxProps extends BoxLayoutProps, Omit<ViewProps, 'children'> {
  children?: ReactNode;
  bcolor?: Color;
  blcolor?: Color;
  brcolor?: Color;
  bbcolor?: Color;
  gradient?: Gradient;
  innerRef?: Ref<View>;
  ref?: Ref<View>;
}

export interface ButtonProps
  extends BoxProps,
    PressProps,
    Pick<PressableProps, 'disabled' | 'delayLongPress' | 'onLongPress' | 'onPressIn' | 'onPressOut'> {}

/**
 * Returns the children, inside a `Backdrop` if there is a `color` prop, even an undefined one. Otherwise,
 * setting and clearing the colour would add and remove the `Backdrop`, which remounts the children.
 */
const contentOf = (props: BoxProps) =>
  'color' in props && props.children ? (
    <Backdrop color={props.color}>{props.children}</Backdrop>
  ) : (
    props.children
  );

/** A box that never reacts to taps. */
export const Box = ({ innerRef, ...props }: ButtonProps) => (
  <View ref={innerRef} {...styledProps(boxRules, props)}>
    {contentOf(props)}
  </View>
);

/** The base of everything that can be tapped. It stays fully opaque while pressed. */
export const Button = ({ innerRef, ...props }: ButtonProps) => (
  <Pressable
    ref={innerRef}
    accessibilityRole="button"
    {...accessibleButtonProps(styledProps<PressableProps>(boxRules, props))}
    onPress={() => press(props)}
  >
    {contentOf(props)}
  </Pressable>
);

/**
 * Props for a pressable that contains buttons. If it were a button itself, screen readers wouldn't find the
 * buttons inside.
 */
export const aroundButtons = { accessible: false, accessibilityRole: 'none', focusable: false } as const;

/** A `Button` if it has an `onPress` or a route to open, otherwise a `Box`. */
export const Container = (props: ButtonProps) =>
  isButton(props) ? <Button {...props} /> : <Box {...props} />;
