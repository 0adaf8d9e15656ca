import { Connector } from 'kovan-component/Line';
import { Center, Column, Row } from 'kovan-component/layout';
import { Text, type TextProps } from 'kovan-component/text';
import { colors } from 'kovan-style/colors';
import { createStyle } from 'kovan-style/style';
import type { ReactNode } from 'react';
import type { TextStyle } from 'react-native';

const styles = createStyle({
  point: { alignItems: 'stretch', gap: 24 },
});

/** Avoids a single character on the last line, in browsers that support it. */
const prettyWrap = { textWrap: 'pretty' } as TextStyle;

/** A paragraph of the robot's text. */
export const Paragraph = ({ size = 32, ...props }: TextProps) => (
  <Text color="black" style={prettyWrap} {...props} size={size} lineHeight={size + 18} />
);

export const Emphasis = (props: TextProps) => <Text bold underline color="black" {...props} />;

interface PointProps {
  mark: string;
  /** Omits the line to the next point. */
  isLast?: boolean;
  children: ReactNode;
}

/** An item of a list, with its number or letter. */
export const ListPoint = ({ mark, isLast, children }: PointProps) => (
  <Row style={styles.point}>
    <Column centerH width={44}>
      <Center width={44} height={44} borderRadius={22} color="black">
        <Text bold size={26} color="white">
          {mark}
        </Text>
      </Center>
      {!isLast && <Connector dashed color={colors.hint} />}
    </Column>
    <Text size={30} lineHeight={44} color="text2" style={[styles.flex, !isLast && styles.mb32, prettyWrap]}>
      {children}
    </Text>
  </Row>
);
