import { Column, Row } from 'kovan-component/layout';
import { Text } from 'kovan-component/text';
import { createStyle } from 'kovan-style/style';
import { toYuanWithFen } from 'kovan-util/money';
import { validityOf } from '@/stores/members/CardChoice';
import type { MemberCard } from '@/stores/members/vipSettingService';

const gold = '#F4D9A4';
const face = { colors: ['#4A4644', '#2B2928'], start: { x: 0, y: 0 }, end: { x: 1, y: 1 } };
const styles = createStyle({ faded: { opacity: 0.6 } });

/** A membership card that somebody holds. */
export const CardFace = ({ card }: { card: MemberCard }) => (
  <Column
    height={220}
    padding={32}
    borderRadius={24}
    gradient={face}
    style={{ justifyContent: 'space-between' }}
  >
    <Text size={28} color={gold} numberOfLines={1}>
      {card.card_name || '会员卡'}
    </Text>
    <Row centerV>
      <Text size={26} color={gold}>
        {'余额 '}
      </Text>
      <Text size={40} bold color={gold}>
        ¥{toYuanWithFen(card.balance)}
      </Text>
    </Row>
    <Text size={22} color={gold} style={styles.faded}>
      有效期：{validityOf(card) || '永久有效'}
    </Text>
  </Column>
);
