import { arc, pie } from 'd3-shape';
import { type Color, colorOf } from 'kovan-style/colors';
import { getSize } from 'kovan-style/style';
import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import Svg, { Path } from 'react-native-svg';
import { Center } from '../layout';

export interface Slice {
  value: number;
  color: Color;
}

export interface PieChartProps {
  /** Drawn clockwise from the top, in the given order. Values that aren't above 0 are left out. */
  slices: readonly Slice[];
  accessibilityLabel: string;
  /** Diameter in design units. */
  size?: number;
  padAngle?: number;
  /** Shown in the hole; usually the total. */
  children?: ReactNode;
}

const ring = arc();
const radii = { innerRadius: 68, outerRadius: 100 };

/** A ring chart that shows the shares of a whole. */
export function PieChart({
  slices,
  size = 300,
  padAngle = 0.01,
  accessibilityLabel,
  children,
}: PieChartProps) {
  const parts = pie<Slice>()
    .sort(null)
    .padAngle(padAngle)
    .value(({ value }) => value)(slices.filter(({ value }) => value > 0));
  return (
    <Center width={size} height={size} role="img" accessible accessibilityLabel={accessibilityLabel}>
      <Svg width={getSize(size)} height={getSize(size)} viewBox="-100 -100 200 200">
        {parts.map((part) => (
          <Path key={part.index} d={ring({ ...part, ...radii }) ?? ''} fill={colorOf(part.data.color)} />
        ))}
      </Svg>
      <Center style={StyleSheet.absoluteFill}>{children}</Center>
    </Center>
  );
}
