import type { Color } from 'kovan-style/colors';
import type { ReactNode, Ref } from 'react';
import { Pressable, type PressableProps, View, type ViewProps } from 'react-native';
import { forReaders } from './focus';
import type { Gradient } from './gradient';
import { Ground } from './ground';
import { isButton, type PressProps, press } from './press';
import { boxRules } from './rules';
import { shape } from './shape';

/** A number of design units, or a text that is used as it is ("50%"). */
export type Size = number | `${number}%` | 'auto';

/** Where children stand, and how large the box is. Sizes are design units. */
export interface Placing {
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

export interface BoxProps extends Placing, Omit<ViewProps, 'children'> {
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

/** Asks for the property, not for its value: a colour that comes and goes must not make the children anew. */
const contentOf = (props: BoxProps) =>
  'color' in props && props.children ? <Ground color={props.color}>{props.children}</Ground> : props.children;

/** A box that never reacts to taps. */
export const Box = ({ innerRef, ...props }: ButtonProps) => (
  <View ref={innerRef} {...shape(boxRules, props)}>
    {contentOf(props)}
  </View>
);

/** The one touchable of the kit. It keeps its full opacity while pressed. */
export const Button = ({ innerRef, ...props }: ButtonProps) => (
  <Pressable
    ref={innerRef}
    accessibilityRole="button"
    {...forReaders(shape<PressableProps>(boxRules, props))}
    onPress={() => press(props)}
  >
    {contentOf(props)}
  </Pressable>
);

/** For what is pressed around buttons: were it one itself, a reader would find none in it. */
export const aroundButtons = { accessible: false, accessibilityRole: 'none', focusable: false } as const;

/** Pressable as soon as there is something to press for. */
export const Container = (props: ButtonProps) =>
  isButton(props) ? <Button {...props} /> : <Box {...props} />;
