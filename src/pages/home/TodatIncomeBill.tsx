import { Card, Column, Row } from 'kovan-component/layout';
import { rootStore } from 'kovan-state/rootStore';
import { createStyle } from 'kovan-style/style';
import { observer } from 'mobx-react-lite';
import { Amount, Figure, numbersOf } from '@/components/Amount';
import { type Entry, openEntry } from '@/components/entry';
import { Arrow } from '@/components/list/Arrow';
import { DateHeader } from '@/components/list/DateHeader';
import { TodayIncomeExplain, TodayReceiveExplain } from './explanations';
import { baseline, Heading, Sum, Tile, TitleWithHelp } from './figures';
import { ManualBills } from './ManualBills';

const styles = createStyle({
  narrow: { paddingRight: 8, paddingTop: 54, paddingBottom: 28 },
  received: { paddingTop: 16, paddingBottom: 20 },
  sums: { marginTop: 'auto' },
});

const cardPayments: Entry = { to: 'TodayVipCardPayBill' };
const tradeTitle = '交易金额';
const feeNote = '(未扣除微信结算手续费)';

/**
 * Explains what today's amounts include. For an AI venue, the explanation leaves out bookings added by staff.
 */
function explain() {
  const { stadium } = rootStore;
  const isConfirmedAI = stadium.isAI(stadium.info, true) && Number(stadium.info.ai_sure_status) === 1;
  (isConfirmedAI ? TodayReceiveExplain : TodayIncomeExplain).open();
}

/** The venue's income today, by payment method. */
export const TodatIncomeBill = observer(() => {
  const { home, stadium, ai } = rootStore;
  const income = numbersOf(home.getFigure('todayIncome'));
  const { isAi } = ai;
  const received: Entry = { to: 'TodayIncome', params: { title: isAi ? tradeTitle : '' } };
  return (
    <Card color="surfaceDark" style={[styles.pt8, styles.pb24]}>
      <Row spread centerV style={styles.pr24}>
        <TitleWithHelp title="今日收到订单" onPress={explain} />
        <DateHeader />
      </Row>
      <Row spread style={styles.plr24}>
        <Column width={460} onPress={() => openEntry(received)}>
          <Heading text={isAi ? '微信支付' : '实收金额'} note={isAi ? feeNote : undefined}>
            <Arrow />
          </Heading>
          <Tile height={270} style={[styles.mt8, styles.received]}>
            <Row spread style={baseline}>
              <Amount fen={income('turnover_total')} room={6} />
              <Figure value={income('turnover_count')} size={44} unit="单" room={3} />
            </Row>
            <Row spread style={styles.sums}>
              <Sum label="订场订单" width={208} money={income('bill_total')} count={income('bill_count')} />
              <Sum
                label="会员卡销售"
                width={196}
                money={income('recharge_total')}
                count={income('recharge_count')}
              />
            </Row>
          </Tile>
        </Column>
        <Column width={194} onPress={() => openEntry(cardPayments)}>
          <Heading text="会员卡支付">
            <Arrow />
          </Heading>
          <Tile height={270} spread style={[styles.mt8, styles.narrow]}>
            <Amount fen={income('bill_card_total')} size={48} unitSize={24} color="white" room={5.8} />
            <Figure value={income('card_bill_count')} size={36} unit="单" unitSize={24} />
          </Tile>
        </Column>
      </Row>
      {Number(stadium.info.setting?.is_manual_bill) === 1 && <ManualBills />}
      <TodayIncomeExplain />
      <TodayReceiveExplain />
    </Card>
  );
});
