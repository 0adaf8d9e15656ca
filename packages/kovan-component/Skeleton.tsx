import { getSize } from 'kovan-style/style';
import type { StyleProp, ViewStyle } from 'react-native';
import { useInk } from './ground';
import { Breathing } from './loops';

interface SkeletonProps {
  width: number | `${number}%`;
  height: number;
  style?: StyleProp<ViewStyle>;
}

/** A grey bar in the place of a figure or a name that is not known yet. */
export function Skeleton({ width, height, style }: SkeletonProps) {
  const bar = {
    width: typeof width === 'number' ? getSize(width) : width,
    height: getSize(height),
    borderRadius: getSize(8),
    backgroundColor: useInk().skeleton,
  };
  return <Breathing aria-busy testID="skeleton" style={[bar, style]} />;
}
