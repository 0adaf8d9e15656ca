import { styles } from 'kovan-style/style';
import { Platform } from 'react-native';
import { Button } from '../Box';
import { SizedBox } from '../layout';
import { Text } from '../text';

export interface Tab {
  label: string;
  /** A figure below the label, in yuan. */
  value?: string | number;
  /** How many orders make up the figure. */
  count?: string | number;
  count_unit?: string;
}

const figures = 'DINCondensed-Bold';

/** Before a unit: on phones a text within a text has no padding. */
const gap = Platform.OS === 'web' ? '' : ' ';

interface TabFaceProps {
  tab: Tab;
  isShown: boolean;
  width: number;
  height: number;
  labelSize: number;
  onPress: () => void;
}

/** Large amounts are written smaller, so that they can be read whole. */
function scaleOf(width: number, { value, count, count_unit = '' }: Tab) {
  const amount = 14 * String(value).length + 32;
  const orders = count === undefined ? 0 : 11 * String(count || 0).length + 24 * count_unit.length + 16;
  return Math.min(1, (width - 20) / (amount + orders));
}

export function TabFace({ tab, isShown, width, height, labelSize, onPress }: TabFaceProps) {
  const { label, value, count, count_unit } = tab;
  const color = isShown ? 'black' : 'text2';
  const scale = scaleOf(width, tab);
  const unit = { size: 24 * scale, color, style: styles.pl8 };
  return (
    <Button
      center
      accessibilityRole="tab"
      aria-selected={isShown}
      width={width}
      height={height}
      borderRadius={10}
      style={styles.m4}
      onPress={onPress}
    >
      <Text size={labelSize} bold={isShown} color={color} numberOfLines={1}>
        {label}
      </Text>
      {value !== undefined && value !== null && value !== '' && (
        <>
          <SizedBox height={12} />
          <Text size={36 * scale} color={color} valign="center" numberOfLines={1} adjustsFontSizeToFit>
            <Text family={figures}>{value}</Text>
            <Text {...unit}>{gap}元</Text>
            {count !== undefined && (
              <Text size={28 * scale} color={color}>
                {' '}
                <Text family={figures}>{count || 0}</Text>
                <Text {...unit}>
                  {gap}
                  {count_unit}
                </Text>
              </Text>
            )}
          </Text>
        </>
      )}
    </Button>
  );
}
