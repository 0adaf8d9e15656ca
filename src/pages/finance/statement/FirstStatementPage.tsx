import { Card } from 'kovan-component/layout';
import { Text } from 'kovan-component/text';
import { rootStore } from 'kovan-state/rootStore';
import { createStyle } from 'kovan-style/style';
import { dayjs } from 'kovan-util/clock';
import { observer } from 'mobx-react-lite';
import { RowAmount } from '@/components/list/TwoLineRow';
import { convertLegacyLine } from './legacyLines';
import { type GetTapHandler, ordersQueryOf } from './lineOrders';
import { SettleHelpModal } from './SettleHelpModal';
import { StatementLines } from './StatementLines';
import { StatementPage } from './StatementPage';
import { TotalCard } from './TotalCard';
import { TransferButton } from './TransferButton';

const styles = createStyle({ waiting: { minHeight: 176, justifyContent: 'center', padding: 28, gap: 12 } });

const getTapHandler: GetTapHandler = (line, level) => {
  const { billCustom, canSettlement } = rootStore;
  const { from_at: from, end_at: to } = canSettlement;
  const params = ordersQueryOf(line);
  if (level !== 'row' && !(level === 'inner' && params)) return undefined;
  return billCustom.toBillListOrRecharge({
    from,
    to,
    params,
    label: line.caption,
    name: line.name,
    settle: true,
  });
};

/** The open statement, which isn't settled yet, in its original layout. Only links still open this page. */
export default observer(() => {
  const { canSettlement, dateStadium, homeStadiumManager } = rootStore;
  const { list, isLoaded, pure_earning } = canSettlement;
  return (
    <StatementPage>
      <Card color="surfaceDark" style={styles.waiting}>
        <Text size={28} lineHeight={40} color="text2Dark">
          截止 {dayjs(dateStadium.today.datetime).format('YYYY.MM.DD HH:mm')}
        </Text>
        <RowAmount label="未入账金额 " fen={homeStadiumManager.waitSettlement} />
      </Card>
      <TotalCard
        heading="实际入账金额"
        fen={isLoaded ? Math.max(0, pure_earning) : undefined}
        onHelp={() => SettleHelpModal.show()}
      >
        <TransferButton text="申请结算" checksAmount={false} />
      </TotalCard>
      <StatementLines
        lines={list.data.map(convertLegacyLine)}
        styleName="income"
        all
        getTapHandler={getTapHandler}
      />
    </StatementPage>
  );
});
