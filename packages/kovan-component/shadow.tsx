import { getSize } from 'kovan-style/style';
import type { ReactNode } from 'react';
import { processColor, type StyleProp, View, type ViewStyle } from 'react-native';
import type { ButtonProps } from './Box';
import { Container } from './layout';

interface BoxShadowProps {
  width: number;
  height: number;
  color?: string;
  /** Distance over which the shadow fades out around the box. */
  border?: number;
  radius?: number;
  opacity?: number;
  x?: number;
  y?: number;
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
}

/** Removes the colour's transparency: `opacity` alone sets how strong the shadow is. */
function opaque(color: string) {
  const argb = Number(processColor(color));
  return `rgb(${(argb >> 16) & 255}, ${(argb >> 8) & 255}, ${argb & 255})`;
}

/** A soft shadow behind its children, the same on every platform. All sizes are screen units. */
export function BoxShadow(props: BoxShadowProps) {
  const { width, height, color = '#000', border = 0, radius = 0, opacity = 1, x = 0, y = 0 } = props;
  const backgroundColor = opaque(color);
  const shadow: ViewStyle = {
    position: 'absolute',
    pointerEvents: 'none',
    left: x,
    top: y,
    width,
    height,
    opacity,
    backgroundColor,
    borderRadius: radius,
    // Solid at the edge of the box, gone at a distance of `border`.
    boxShadow: `0 0 ${border / 2}px ${border / 2}px ${backgroundColor}`,
  };
  return (
    <View style={[{ width, height }, props.style]}>
      <View style={shadow} />
      {props.children}
    </View>
  );
}

export interface ShadowViewProps extends ButtonProps {
  width: number;
  height: number;
  shadowColor?: string;
  shadowOpacity?: number;
  shadowRadius?: number;
  shadowOffsetWidth?: number;
  shadowOffsetHeight?: number;
}

export function ShadowView({
  shadowColor = 'rgba(0,0,0,0.2)',
  shadowOpacity = 0.2,
  shadowRadius = 14,
  shadowOffsetWidth = 0,
  shadowOffsetHeight = 0,
  ...box
}: ShadowViewProps) {
  return (
    <BoxShadow
      width={getSize(box.width)}
      height={getSize(box.height)}
      radius={getSize(box.borderRadius ?? 0)}
      border={1.15 * getSize(shadowRadius)}
      color={shadowColor}
      opacity={shadowOpacity / 2}
      x={getSize(shadowOffsetWidth)}
      y={getSize(shadowOffsetHeight)}
    >
      <Container {...box} />
    </BoxShadow>
  );
}

/** A box with the platform's own shadow. It is white if it has an `elevation`. */
export const Shadow = ({ elevation = 0, style, ...props }: ButtonProps & { elevation?: number }) => {
  const raised: ViewStyle = elevation
    ? {
        elevation,
        backgroundColor: '#fff',
        shadowOpacity: 0.0015 * elevation + 0.18,
        shadowRadius: 0.54 * elevation,
        shadowOffset: { width: 0, height: 0.6 * elevation },
      }
    : {};
  return <Container {...props} style={[raised, style]} />;
};
