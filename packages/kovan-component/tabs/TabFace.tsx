import { styles } from 'kovan-style/style';
import { Platform } from 'react-native';
import { Button } from '../Box';
import { SizedBox } from '../layout';
import { Text } from '../text';

export interface Tab {
  label: string;
  /** An amount below the label, in yuan. */
  value?: string | number;
  /** Number of orders that make up the amount. */
  count?: string | number;
  count_unit?: string;
}

const figures = 'DINCondensed-Bold';

/** Space before a unit. Needed only on phones, where nested text can't have padding. */
const gap = Platform.OS === 'web' ? '' : ' ';

interface TabFaceProps {
  tab: Tab;
  isShown: boolean;
  width: number;
  height: number;
  labelSize: number;
  onPress: () => void;
}

/** Returns a factor of at most 1 that scales the font sizes down, so that a long amount fits into the tab. */
function scaleOf(width: number, { value, count, count_unit = '' }: Tab) {
  const amount = 14 * String(value).length + 32;
  const countWidth = count === undefined ? 0 : 11 * String(count || 0).length + 24 * count_unit.length + 16;
  return Math.min(1, (width - 20) / (amount + countWidth));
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
