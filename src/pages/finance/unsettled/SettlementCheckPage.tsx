import { BottomBar } from 'kovan-component/BottomBar';
import { CustomItem } from 'kovan-component/item';
import { Skeleton } from 'kovan-component/Skeleton';
import { Text } from 'kovan-component/text';
import { rootStore } from 'kovan-state/rootStore';
import { styles } from 'kovan-style/style';
import { observer } from 'mobx-react-lite';
import type { ReactNode } from 'react';
import { Amount } from '@/components/Amount';
import { enter } from '@/components/entry';
import { CardPage, Group } from '@/components/FormPage';
import { FailureOf } from '../overview/PulledPage';
import { dotted } from '../overview/summary';
import { useFigures, useLoad } from './useLoad';

const Line = (line: { label: string; value: ReactNode }) => <CustomItem divide showNext={false} {...line} />;

/** The last look at days, amount and payee. */
export default observer(function SettlementCheckPage() {
  const { unSettlement, stadiumManagerBank } = rootStore;
  const { from, to, earning, missing } = unSettlement;
  const { card_name, bank_name, card_no } = stadiumManagerBank.info;
  const figures = useFigures();
  const payee = useLoad(unSettlement.hasPayee);
  const hasPayeeAnswer = payee.data !== undefined;
  const isKnown = hasPayeeAnswer && earning !== undefined;
  const ofPayee = (text?: string) => (hasPayeeAnswer ? text : <Skeleton width={200} height={32} />);
  return (
    <CardPage
      bottomBar={
        <BottomBar
          text="确认结算"
          disabled={!isKnown}
          missing={isKnown && missing}
          onMissing={() => Number(earning) > 0 && enter({ to: 'SettlementBank' })}
          busy={unSettlement.loading('submit')}
          onPress={unSettlement.submit}
        />
      }
    >
      <FailureOf answers={[figures, payee]} />
      <Group>
        <Line label="转出时间" value={`${dotted(from)}-${dotted(to)}`} />
        <Line label="入账金额" value={<Amount fen={earning} size={64} room={10} color="black" />} />
        <Line label="收款人" value={ofPayee(card_name)} />
        <Line label="收款银行" value={ofPayee(bank_name)} />
        <Line label="收款帐号" value={ofPayee(card_no)} />
      </Group>
      <Text size={28} lineHeight={42} color="text2Dark" style={styles.plr32}>
        申请结算后，预计3～5个工作日内到账
      </Text>
    </CardPage>
  );
});
