import { useIsFocused } from '@react-navigation/native';
import { Card } from 'kovan-component/layout';
import { rootStore } from 'kovan-state/rootStore';
import { createStyle } from 'kovan-style/style';
import { observer } from 'mobx-react-lite';
import { enter } from '@/components/entry';
import { receiveSetting, settleEntry } from './actions';
import { AIStatement, OrderReceipts, SplitPayment, VenueAccount, VenueIncome } from './layouts';
import { Fields, Head, Link, Whole } from './parts';
import { TobeSettleTip } from './TobeSettleTip';

interface SettleProps {
  /** Takes the place of the card's own way to the receiving account. */
  goReceiveSetting?: () => unknown;
  /** Asked before the card goes there itself. */
  isEnableReceiveSetting?: () => unknown;
}

const styles = createStyle({ card: { minHeight: 356, paddingBottom: 24 } });

const byMethod = new Map([
  [-1, SplitPayment],
  [-2, AIStatement],
  [0, OrderReceipts],
]);

/** Until it is known how the venue is paid, nothing can be said of the amount, and it leads nowhere. */
const Unknown = () => (
  <>
    <Head title="本月结算" />
    <Fields>
      <Whole />
    </Fields>
  </>
);

/** What the venue is paid this month. Whoever shows it loads the figures. */
export const Settle = observer(({ goReceiveSetting, isEnableReceiveSetting = () => true }: SettleProps) => {
  const { ai, stadium, homeStadiumManager: tip } = rootStore;
  // Two screens of the stack may have the card.
  const isOnTop = useIsFocused();
  const figures = ai.known('settlement');
  const method = Number(figures?.method) || 0;
  const Layout = stadium.hasLimitAI(true, 2) ? VenueIncome : (byMethod.get(method) ?? VenueAccount);
  const onSetting = goReceiveSetting ?? (() => isEnableReceiveSetting() && enter(receiveSetting));
  return (
    <Card color="white20" style={styles.card}>
      {figures ? (
        <Layout
          method={method}
          money={Number(figures.money) || 0}
          settledMoney={Number(figures.settled_money) || 0}
          period={figures.title}
          settle={settleEntry(onSetting)}
          setting={
            <Link
              text="收款设置"
              entry={{ to: receiveSetting.to, open: () => onSetting() }}
              isUnset={!Number(figures.setting_status)}
            />
          }
        />
      ) : (
        <Unknown />
      )}
      <TobeSettleTip visible={isOnTop && tip.tobeSettleTipVisible} onPress={tip.hideTobeSettleTip} />
    </Card>
  );
});
