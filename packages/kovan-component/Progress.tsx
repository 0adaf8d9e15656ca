import type { Color } from 'kovan-style/colors';
import { getSize } from 'kovan-style/style';
import { Column, Positioned, Row, SizedBox } from './layout';
import { usePalette } from './palette';
import { Text } from './text';

interface ProgressProps {
  progress?: number;
  /** Must be greater than 0. */
  total: number;
  width?: number;
  height?: number;
  bgColor?: Color;
  processColor?: Color;
  size?: number;
  textColor?: Color;
}

/**
 * A progress bar, with the current value below the end of its filled part and the total below its right end.
 */
export function Progress(props: ProgressProps) {
  const palette = usePalette();
  const { progress = 0, total, width = 400, height = 10, size = 24, textColor = palette.brandText } = props;
  const { bgColor = palette.skeleton, processColor = 'brand' } = props;
  const filled = Math.trunc((progress * width) / total);
  const half = Math.trunc(size / 2);
  return (
    <Column width={width}>
      <SizedBox height={size} />
      <Row width={width} height={height} color={bgColor} borderRadius={5} overflow="hidden">
        <SizedBox width={filled} height={height} color={processColor} borderRadius={5} />
      </Row>
      <Row width={width} height={1.5 * size}>
        <Positioned style={{ left: getSize(filled - half) }}>
          <Text size={size} color={textColor}>
            {progress}
          </Text>
        </Positioned>
        <Positioned style={{ right: getSize(-half) }}>
          <Text size={size} color={textColor}>
            {total}
          </Text>
        </Positioned>
      </Row>
    </Column>
  );
}
