import { styles } from 'kovan-style/style';
import { View, type ViewProps } from 'react-native';
import { Box, type ButtonProps, Container } from './Box';

export { Container };

export const Row = (props: ButtonProps) => <Container row {...props} />;

export const Column = Container;

/** Never pressable. */
export const Flex = (props: ButtonProps) => <Box flex {...props} />;

export const Center = (props: ButtonProps) => <Container center {...props} />;

export interface CardProps extends ButtonProps {
  zeroMargin?: boolean;
}

export const Card = ({ zeroMargin, borderRadius = 16, style, ...props }: CardProps) => (
  <Container {...props} borderRadius={borderRadius} style={[!zeroMargin && styles.mlr16, style]} />
);

/** A spacer, a divider line, or a backdrop that closes on a tap. */
export const SizedBox = Container;

const absolute = { position: 'absolute' } as const;

/** Its place is given by `style`: `left`, `top` and the like place the children. */
export const Positioned = ({ style, ...props }: ButtonProps) => (
  <Container {...props} style={[style, absolute]} />
);
export { Positioned as Absolute };

export const Expanded = () => <Container flex />;

export const Wrap = ({ style, ...props }: ViewProps) => <View {...props} style={[styles.mlr16, style]} />;

/** A circle, when its width and height are the same. */
export const Round = ({ width, ...props }: ButtonProps & { width: number }) => (
  <Container overflow="hidden" {...props} width={width} borderRadius={width / 2} />
);
