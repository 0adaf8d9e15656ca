import type { ScreenProps } from 'kovan-state/navigator';
import { getParams } from 'kovan-state/params';
import { rootStore } from 'kovan-state/rootStore';
import { observer } from 'mobx-react-lite';
import { titles } from './lineStyles';
import { helpModes, SettleHelpModal } from './SettleHelpModal';
import { StatementLines } from './StatementLines';
import { StatementPage } from './StatementPage';
import { MonthLine, TotalCard } from './TotalCard';
import { TransferButton } from './TransferButton';

/** An AI venue's monthly statement of what it receives. If `bank` is true, the money goes to a bank card. */
export default observer((screen: ScreenProps<'AccountTobeSettledAI'>) => {
  const { title = '', bank } = getParams(screen);
  const { list, isLoaded, date_from, settle_money } = rootStore.canSettlement;
  return (
    <StatementPage>
      <MonthLine start={date_from} />
      <TotalCard
        heading={bank ? '到账金额' : '本月到账金额'}
        fen={isLoaded ? settle_money : undefined}
        onHelp={() => SettleHelpModal.show(0, helpModes.monthArrival)}
      >
        {title.includes('待结算') && <TransferButton text="银行卡结算转出" />}
      </TotalCard>
      <StatementLines lines={list.data} styleName="month" titleOf={titles.byLabel} />
    </StatementPage>
  );
});
