/*
 * Puts the period, the amount and the payee in front of the manager, then submits the settlement.
 * The values come from the `unSettlement` and `stadiumManagerBank` stores, while the two requests
 * tell whether loading is done or has failed. The button stays disabled until both the payee and
 * the amount are known.
 */
import { BottomBar } from 'kovan-component/BottomBar';
import { Text } from 'kovan-component/text';
import { rootStore } from 'kovan-state/rootStore';
import { styles } from 'kovan-style/style';
import { dottedDate } from 'kovan-util/date';
import { ignoreFailure } from 'kovan-util/failure';
import { observer } from 'mobx-react-lite';
import { openEntry } from '@/components/entry';
import { CardPage, Group } from '@/components/form/FormPage';
import { FailedRequestsBar } from '../overview/RefreshablePage';
import { AmountRow, ValueRow } from '../rows';
import { useLoad, useMonthFigures } from './useLoad';

/** Shows the dates, the amount and the payee for a final check before the settlement is requested. */
export default observer(function SettlementCheckPage() {
  const { unSettlement, stadiumManagerBank } = rootStore;
  const { from, to, earning, missing } = unSettlement;
  const { card_name, bank_name, card_no } = stadiumManagerBank.info;
  // Reuses figures that the store already has, whereas the payee below is requested whenever the
  // page opens.
  const figures = useMonthFigures();
  const payee = useLoad(unSettlement.hasPayee);
  // `hasPayee` gives false if there is no card. Comparing with `undefined` counts that as loaded,
  // where a truth test would leave the payee rows loading.
  const isPayeeLoaded = payee.data !== undefined;
  // An `earning` of 0 also counts as loaded.
  const isLoaded = isPayeeLoaded && earning !== undefined;
  // Passes `missing` on only after loading, so that data still on its way isn't reported as
  // lacking. `onMissing` opens the bank form if `earning` is above 0, and does nothing at 0.
  return (
    <CardPage
      bottomBar={
        <BottomBar
          text="确认结算"
          disabled={!isLoaded}
          missing={isLoaded && missing}
          onMissing={() => Number(earning) > 0 && openEntry({ to: 'SettlementBank' })}
          busy={unSettlement.loading('submit')}
          onPress={() => ignoreFailure(unSettlement.submit())}
        />
      }
    >
      <FailedRequestsBar requests={[figures, payee]} />
      <Group>
        <ValueRow label="转出时间" value={`${dottedDate(from)}-${dottedDate(to)}`} />
        <AmountRow label="入账金额" fen={earning} />
        <ValueRow label="收款人" value={card_name} isLoading={!isPayeeLoaded} />
        <ValueRow label="收款银行" value={bank_name} isLoading={!isPayeeLoaded} />
        <ValueRow label="收款帐号" value={card_no} isLoading={!isPayeeLoaded} />
      </Group>
      <Text size={28} lineHeight={42} color="text2Dark" style={styles.plr32}>
        申请结算后，预计3～5个工作日内到账
      </Text>
    </CardPage>
  );
});
