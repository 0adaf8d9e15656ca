import { Card, Row } from 'kovan-component/layout';
import { Text } from 'kovan-component/text';
import type { ScreenProps } from 'kovan-state/navigator';
import { getParam } from 'kovan-state/params';
import { createStyle } from 'kovan-style/style';
import { toYuanWithFen } from 'kovan-util/money';
import { Price } from '@/components/Amount';
import { CardPage } from '@/components/form/FormPage';
import type { CardUsageRow } from '@/stores/orders/detailTypes';
import { Divider } from './rows/parts';

const styles = createStyle({
  card: { padding: 28, gap: 16 },
  name: { flex: 1, marginRight: 16 },
});

const storedValueCard = 1;

const Deduction = ({ name, fen }: { name: string; fen?: number }) => (
  <Row>
    <Text size={28} color="text2" style={styles.name}>
      {name}
    </Text>
    <Text size={28} color="text2">{`-¥${toYuanWithFen(fen)}`}</Text>
  </Row>
);

function cardStateText({ recharge_rule_info, balance, status }: CardUsageRow) {
  const money =
    Number(recharge_rule_info?.card_type) === storedValueCard ? `余额¥${toYuanWithFen(balance)}  ` : '';
  return `当前会员卡状态：${money}${Number(status) === 1 ? '生效中' : '已失效'}`;
}

/** Shows how much each membership card paid towards an order. */
export default function BalanceUsageDetailPage(screen: ScreenProps<'BalanceUsageDetail'>) {
  return (
    <CardPage>
      {getParam(screen, 'list', []).map((card, index) => (
        <Card key={index} color="white" style={styles.card}>
          <Row centerV>
            <Text bold size={32} color="black" style={styles.name}>
              {card.card_code ? `NO.${card.card_code}` : ''}
            </Text>
            <Price size={48} color="brandText" fen={card.total_cost ?? 0} />
          </Row>
          <Divider marginBottom={0} />
          <Deduction name="会员卡余额" fen={card.cost} />
          {card.discount_name ? <Deduction name={card.discount_name} fen={card.discount_cost} /> : null}
          <Text size={28} color="text2">
            {cardStateText(card)}
          </Text>
        </Card>
      ))}
    </CardPage>
  );
}
