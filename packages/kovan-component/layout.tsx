import { styles } from 'kovan-style/style';
import { View, type ViewProps } from 'react-native';
import { Box, type ButtonProps, Container } from './Box';

export { Container };

export const Row = (props: ButtonProps) => <Container row {...props} />;

export const Column = Container;

/** A flexible box that never reacts to taps. */
export const Flex = (props: ButtonProps) => <Box flex {...props} />;

export const Center = (props: ButtonProps) => <Container center {...props} />;

export interface CardProps extends ButtonProps {
  zeroMargin?: boolean;
}

export const Card = ({ zeroMargin, borderRadius = 16, style, ...props }: CardProps) => (
  <Container {...props} borderRadius={borderRadius} style={[!zeroMargin && styles.mlr16, style]} />
);

/** Used as a spacer, as a divider line, or as an invisible area to tap. */
export const SizedBox = Container;

const absolute = { position: 'absolute' } as const;

/**
 * An absolutely positioned box. Set its position in `style`: the props `left`, `top` and so on only align the
 * children.
 */
export const Positioned = ({ style, ...props }: ButtonProps) => (
  <Container {...props} style={[style, absolute]} />
);
export { Positioned as Absolute };

export const Expanded = () => <Container flex />;

export const Wrap = ({ style, ...props }: ViewProps) => <View {...props} style={[styles.mlr16, style]} />;

/** A box with round ends: a circle if its width and height are equal. */
export const Round = ({ width, ...props }: ButtonProps & { width: number }) => (
  <Container overflow="hidden" {...props} width={width} borderRadius={width / 2} />
);
