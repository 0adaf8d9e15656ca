import type { ButtonProps } from 'kovan-component/Box';
import { Column, Row } from 'kovan-component/layout';
import { Text } from 'kovan-component/text';
import { Icons } from 'kovan-icon/Icons';
import { styles } from 'kovan-style/style';

interface VipCardProps extends Pick<ButtonProps, 'width' | 'borderRadius' | 'color' | 'style'> {
  /** Whether to show a note that the venue can sell membership cards once it is online. */
  tip?: boolean;
  onPress?: () => unknown;
}

/** A row that leads to the venue's membership cards. The whole row can be tapped. */
export const VipCard = ({
  tip = true,
  onPress = () => {},
  width = 686,
  borderRadius = 24,
  color = 'white',
  style,
}: VipCardProps) => (
  <Row
    width={width}
    borderRadius={borderRadius}
    color={color}
    centerV
    padding={32}
    onPress={onPress}
    style={style}
  >
    <Column flex>
      <Row centerV>
        <Icons name="vip_card" size={40} color="brandText" />
        <Text size={32} bold color="black" style={styles.ml16}>
          场馆会员卡
        </Text>
      </Row>
      {tip && (
        <Text size={24} color="text2" style={styles.mt8}>
          您可以在上线后开启会员卡功能
        </Text>
      )}
    </Column>
    <Row centerV>
      <Text size={28} color="text2" style={styles.mr8}>
        购买
      </Text>
      <Icons name="arrow_right" size={24} color="hint" />
    </Row>
  </Row>
);
