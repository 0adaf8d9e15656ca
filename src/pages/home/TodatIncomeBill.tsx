import { Card, Column, Row, SizedBox } from 'kovan-component/layout';
import { Text } from 'kovan-component/text';
import { rootStore } from 'kovan-state/rootStore';
import { createStyle } from 'kovan-style/style';
import { observer } from 'mobx-react-lite';
import { Amount } from '@/components/Amount';
import { DateHeader } from '@/components/DateHeader';
import { enter } from '@/components/entry';
import { TodayIncomeExplain, TodayReceiveExplain } from './explanations';
import { Explained, figures, Heading, Sum, Tile } from './look';
import { ManualBills } from './ManualBills';

const styles = createStyle({
  card: { paddingHorizontal: 24, paddingTop: 24, paddingBottom: 24 },
  narrow: { paddingRight: 8 },
  sums: { marginTop: 'auto', gap: 24 },
});

const tradeTitle = '交易金额';
const feeNote = '(未扣除微信结算手续费)';

/** An AI venue's orders are explained without the bookings that its staff add. */
function explain() {
  const { stadium } = rootStore;
  const isSure = stadium.isAI(stadium.info, true) && Number(stadium.info.ai_sure_status) === 1;
  (isSure ? TodayReceiveExplain : TodayIncomeExplain).open();
}

/** What the venue received today, and how. */
export const TodatIncomeBill = observer(() => {
  const { home, stadium, ai } = rootStore;
  const { todayIncome: income } = home;
  const { isAi } = ai;
  return (
    <Card color="rgba(255, 255, 255, 0.2)" borderRadius={16} style={styles.card}>
      <Row spread centerV>
        <Explained title="今日收到订单" size={32} color="white" iconColor="white50" onPress={explain} />
        <DateHeader color="white50" size={24} />
      </Row>

      <Row spread style={styles.mt32}>
        <Column>
          <Heading text={isAi ? '微信支付' : '实收金额'} note={isAi ? feeNote : undefined} />
          <SizedBox height={16} />
          <Tile
            width={460}
            height={270}
            onPress={() => enter({ to: 'TodayIncome', params: { title: isAi ? tradeTitle : '' } })}
          >
            <Row spread style={{ alignItems: 'baseline' }}>
              <Amount fen={income.turnover_total} style={{ flexShrink: 1 }} />
              <Text size={32} color="white50">
                <Text size={44} color="white" family={figures}>
                  {income.turnover_count || 0}
                </Text>
                {' 单'}
              </Text>
            </Row>
            <Row spread style={styles.sums}>
              <Sum label="订场订单" money={income.bill_total} count={income.bill_count} />
              <Sum label="会员卡销售" money={income.recharge_total} count={income.recharge_count} />
            </Row>
          </Tile>
        </Column>
        <Column>
          <Heading text="会员卡支付" />
          <SizedBox height={16} />
          <Tile
            width={194}
            height={270}
            style={styles.narrow}
            onPress={() => enter({ to: 'TodayVipCardPayBill' })}
          >
            <Amount
              fen={income.bill_card_total}
              size={44}
              fenSize={44}
              unitSize={22}
              color="white"
              unitColor="white50"
            />
            <Text size={22} color="rgba(255, 255, 255, 0.4)" style={styles.mt24}>
              <Text size={32} color="rgba(255, 255, 255, 0.4)" family={figures}>
                {income.card_bill_count || 0}
              </Text>
              {' 单'}
            </Text>
          </Tile>
        </Column>
      </Row>
      {Number(stadium.info.setting?.is_manual_bill) === 1 && <ManualBills />}
      <TodayIncomeExplain />
      <TodayReceiveExplain />
    </Card>
  );
});
