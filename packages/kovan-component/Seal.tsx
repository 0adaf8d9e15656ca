import type { Color } from 'kovan-style/colors';
import { styles } from 'kovan-style/style';
import { Center } from './layout';
import { Text } from './text';

interface SealProps {
  outerWidth?: number;
  outerColor?: Color;
  innerWidth?: number;
  innerColor?: Color;
  text?: string;
  textColor?: Color;
  textSize?: number;
}

/** A round stamp with a short text, such as 已拒绝 or 示例, on top of a card. */
export const Seal = ({
  outerWidth = 130,
  outerColor = '#A4B1F9',
  innerWidth = 110,
  innerColor = '#D7DCFB',
  text = '已拒绝',
  textColor = '#A6B3F9',
  textSize = 30,
}: SealProps) => (
  <Center
    width={outerWidth}
    height={outerWidth}
    borderRadius={outerWidth / 2}
    bcolor={outerColor}
    style={styles.bw4}
  >
    <Center
      width={innerWidth}
      height={innerWidth}
      borderRadius={innerWidth / 2}
      bcolor={innerColor}
      style={styles.bw1}
    >
      <Text size={textSize} color={textColor} style={{ transform: [{ rotate: '-45deg' }] }}>
        {text}
      </Text>
    </Center>
  </Center>
);
