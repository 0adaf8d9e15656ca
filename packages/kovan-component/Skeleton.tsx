import { getSize } from 'kovan-style/style';
import type { StyleProp, ViewStyle } from 'react-native';
import { PulsingView } from './loops';
import { usePalette } from './palette';

interface SkeletonProps {
  width: number | `${number}%`;
  height: number;
  style?: StyleProp<ViewStyle>;
}

/** A grey placeholder for a number or a name that is still loading. */
export function Skeleton({ width, height, style }: SkeletonProps) {
  const bar = {
    width: typeof width === 'number' ? getSize(width) : width,
    height: getSize(height),
    borderRadius: getSize(8),
    backgroundColor: usePalette().skeleton,
  };
  return <PulsingView aria-busy testID="skeleton" style={[bar, style]} />;
}
