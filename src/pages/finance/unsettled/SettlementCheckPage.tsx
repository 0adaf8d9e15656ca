import { BottomBar } from 'kovan-component/BottomBar';
import { Text } from 'kovan-component/text';
import { rootStore } from 'kovan-state/rootStore';
import { styles } from 'kovan-style/style';
import { dayText } from 'kovan-util/date';
import { quietly } from 'kovan-util/failure';
import { observer } from 'mobx-react-lite';
import { enter } from '@/components/entry';
import { CardPage, Group } from '@/components/form/FormPage';
import { FailureOf } from '../overview/PulledPage';
import { AmountRow, ValueRow } from '../rows';
import { useFigures, useLoad } from './useLoad';

/** The last look at days, amount and payee. */
export default observer(function SettlementCheckPage() {
  const { unSettlement, stadiumManagerBank } = rootStore;
  const { from, to, earning, missing } = unSettlement;
  const { card_name, bank_name, card_no } = stadiumManagerBank.info;
  const figures = useFigures();
  const payee = useLoad(unSettlement.hasPayee);
  const hasPayeeAnswer = payee.data !== undefined;
  const isKnown = hasPayeeAnswer && earning !== undefined;
  return (
    <CardPage
      bottomBar={
        <BottomBar
          text="确认结算"
          disabled={!isKnown}
          missing={isKnown && missing}
          onMissing={() => Number(earning) > 0 && enter({ to: 'SettlementBank' })}
          busy={unSettlement.loading('submit')}
          onPress={() => quietly(unSettlement.submit())}
        />
      }
    >
      <FailureOf answers={[figures, payee]} />
      <Group>
        <ValueRow label="转出时间" value={`${dayText(from)}-${dayText(to)}`} />
        <AmountRow label="入账金额" fen={earning} />
        <ValueRow label="收款人" value={card_name} waits={!hasPayeeAnswer} />
        <ValueRow label="收款银行" value={bank_name} waits={!hasPayeeAnswer} />
        <ValueRow label="收款帐号" value={card_no} waits={!hasPayeeAnswer} />
      </Group>
      <Text size={28} lineHeight={42} color="text2Dark" style={styles.plr32}>
        申请结算后，预计3～5个工作日内到账
      </Text>
    </CardPage>
  );
});
