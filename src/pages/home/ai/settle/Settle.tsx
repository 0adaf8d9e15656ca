import { useIsFocused } from '@react-navigation/native';
import { Card } from 'kovan-component/layout';
import { rootStore } from 'kovan-state/rootStore';
import { createStyle } from 'kovan-style/style';
import { observer } from 'mobx-react-lite';
import { openEntry } from '@/components/entry';
import { receiveSetting, settleEntry } from './actions';
import { AIStatement, OrderReceipts, SplitPayment, VenueAccount, VenueIncome } from './layouts';
import { CardHeader, Fields, FullWidthAmount, Link } from './parts';
import { TobeSettleTip } from './TobeSettleTip';

interface SettleProps {
  /** Called instead of opening the settings of the receiving account. */
  goReceiveSetting?: () => unknown;
  /**
   * Only used without `goReceiveSetting`. Called before the card opens the settings of the receiving account.
   * A falsy result keeps them from opening.
   */
  isEnableReceiveSetting?: () => unknown;
}

const styles = createStyle({ card: { minHeight: 356, paddingBottom: 24 } });

const layoutByMethod = new Map([
  [-1, SplitPayment],
  [-2, AIStatement],
  [0, OrderReceipts],
]);

/** Shown until the card's data has loaded. The amount is a grey placeholder, and a tap on it does nothing. */
const SettlementPlaceholder = () => (
  <>
    <CardHeader title="本月结算" />
    <Fields>
      <FullWidthAmount />
    </Fields>
  </>
);

/**
 * A card that shows how much the venue is paid this month. The screen that contains the card has to load its
 * data.
 */
export const Settle = observer(({ goReceiveSetting, isEnableReceiveSetting = () => true }: SettleProps) => {
  const { ai, stadium, homeStadiumManager: tip } = rootStore;
  // Two screens of the stack may contain this card. Only the one on top shows the tip.
  const isOnTop = useIsFocused();
  const figures = ai.getFigure('settlement');
  const method = Number(figures?.method) || 0;
  const Layout = stadium.hasLimitAI(true, 2) ? VenueIncome : (layoutByMethod.get(method) ?? VenueAccount);
  const onSetting = goReceiveSetting ?? (() => isEnableReceiveSetting() && openEntry(receiveSetting));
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
        <SettlementPlaceholder />
      )}
      <TobeSettleTip visible={isOnTop && tip.tobeSettleTipVisible} onPress={tip.hideTobeSettleTip} />
    </Card>
  );
});
