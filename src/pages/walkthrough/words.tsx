import { Joint } from 'kovan-component/Line';
import { Center, Column, Row } from 'kovan-component/layout';
import { Text, type TextProps } from 'kovan-component/text';
import { colors } from 'kovan-style/colors';
import { createStyle } from 'kovan-style/style';
import type { ReactNode } from 'react';
import type { TextStyle } from 'react-native';

const styles = createStyle({
  point: { alignItems: 'stretch', gap: 24 },
});

/** No single character on a last line, where the platform can see to it. */
const rounded = { textWrap: 'pretty' } as TextStyle;

/** A paragraph of what the robot says. */
export const Say = ({ size = 32, ...props }: TextProps) => (
  <Text color="black" style={rounded} {...props} size={size} lineHeight={size + 18} />
);

/** What it stresses within a paragraph. */
export const Stressed = (props: TextProps) => <Text bold underline color="black" {...props} />;

interface PointProps {
  mark: string;
  /** Nothing follows that it would be joined to. */
  isLast?: boolean;
  children: ReactNode;
}

/** One of several points, under its mark. */
export const Point = ({ mark, isLast, children }: PointProps) => (
  <Row style={styles.point}>
    <Column centerH width={44}>
      <Center width={44} height={44} borderRadius={22} color="black">
        <Text bold size={26} color="white">
          {mark}
        </Text>
      </Center>
      {!isLast && <Joint dashed color={colors.hint} />}
    </Column>
    <Text size={30} lineHeight={44} color="text2" style={[styles.flex, !isLast && styles.mb32, rounded]}>
      {children}
    </Text>
  </Row>
);
