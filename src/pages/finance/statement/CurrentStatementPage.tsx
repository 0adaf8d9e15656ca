import { MainButton } from 'kovan-component/ActionButton';
import { rootStore } from 'kovan-state/rootStore';
import { now } from 'kovan-util/clock';
import { ignoreFailure } from 'kovan-util/failure';
import { observer } from 'mobx-react-lite';
import { settleTypes } from '@/stores/finance/codes';
import { tapToPayment } from './actions';
import { titles } from './lineStyles';
import { helpModes, SettleHelpModal } from './SettleHelpModal';
import { SplitCards } from './SplitCards';
import { StatementLines } from './StatementLines';
import { StatementPage } from './StatementPage';
import { MonthLine, TotalCard } from './TotalCard';
import { TransferButton } from './TransferButton';

/** Button to pay the fees of the statement's month. Disabled until that month is over. */
const PayButton = observer(() => {
  const { unsettle_money, date_from, areFeesPaid, isSubmitting } = rootStore.canSettlement;
  if (areFeesPaid) return <MainButton disabled>已支付</MainButton>;
  const isDue = unsettle_money > 0 && !now().isSame(date_from, 'month');
  return (
    <MainButton disabled={!isDue} busy={isSubmitting} onPress={() => ignoreFailure(tapToPayment())}>
      {isDue ? '支付费用' : '支付费用(次月7日前支付)'}
    </MainButton>
  );
});

/**
 * Statement of a venue with split payments: the venue has already received its share of every payment, and
 * only owes the fees.
 */
const SplitStatement = observer(() => {
  const { list, date_from, unsettle_money, pure_earning } = rootStore.canSettlement;
  return (
    <>
      <MonthLine start={date_from} />
      <SplitCards
        lines={list.data}
        titleOf={titles.byName}
        fees={
          <TotalCard
            heading="场馆需支付金额"
            fen={-unsettle_money}
            onHelp={() => SettleHelpModal.show(0, helpModes.fees)}
          >
            <PayButton />
          </TotalCard>
        }
        paidOut={
          <TotalCard
            heading="已分配到账金额"
            fen={pure_earning}
            onHelp={() => SettleHelpModal.show(0, helpModes.paidOut)}
          />
        }
      />
    </>
  );
});

const TransferStatement = observer(() => {
  const { canSettlement, stadium } = rootStore;
  const { list, isLoaded, settle_money } = canSettlement;
  return (
    <>
      <TotalCard
        heading="结算后可转出金额"
        fen={isLoaded ? settle_money : undefined}
        onHelp={() => SettleHelpModal.show(stadium.wechatStadiumId)}
      >
        <TransferButton text="提交转出" />
      </TotalCard>
      <StatementLines lines={list.data} styleName="transfer" titleOf={titles.byDesc} />
    </>
  );
});

export default observer(() => {
  const { isLoaded, settle_type } = rootStore.canSettlement;
  return (
    <StatementPage>
      {isLoaded && settle_type === settleTypes.split ? <SplitStatement /> : <TransferStatement />}
    </StatementPage>
  );
});
