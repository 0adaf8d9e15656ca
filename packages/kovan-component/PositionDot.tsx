import type { Color } from 'kovan-style/colors';
import { getSize } from 'kovan-style/style';
import { Positioned } from './layout';
import { Text } from './text';

interface PositionDotProps {
  count?: number;
  /** If false, shows a dot even without a `count`. */
  number?: boolean;
  color?: Color;
  tcolor?: Color;
  size?: number;
  family?: string;
  width?: number;
  height?: number;
  top?: number;
  right?: number;
}

/** A count in the top right corner of its parent. */
export function PositionDot(props: PositionDotProps) {
  const {
    count,
    number = true,
    color = number ? 'danger' : 'badge',
    tcolor = 'white',
    size = 20,
    family,
  } = props;
  const { width = 24, height = 24, top = 18, right = 18 } = props;
  if (number && !count) return null;
  return (
    <Positioned
      center
      color={color}
      width={width}
      height={width || height}
      borderRadius={Math.trunc(width / 2)}
      style={{ top: getSize(top), right: getSize(right) }}
    >
      <Text size={size} color={tcolor} family={family}>
        {count}
      </Text>
    </Positioned>
  );
}
