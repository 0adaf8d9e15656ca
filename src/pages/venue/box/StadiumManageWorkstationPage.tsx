/*
 * Shows the venue's deposit for the AI box: the amount, the agreement, and a bar whose button
 * follows `Deposit.stage`. The page, `Bar` and `DepositConsent` observe the same `Deposit`, so
 * ticking the agreement or a finished payment updates them without callbacks. `BoxPage` opens and
 * closes that instance, and shows none of this content until the record has loaded.
 */
import { BottomBar } from 'kovan-component/BottomBar';
import { Row } from 'kovan-component/layout';
import { Text } from 'kovan-component/text';
import { currentScope } from 'kovan-state/scope';
import { markHandled } from 'kovan-util/failure';
import { toYuan } from 'kovan-util/money';
import { observer } from 'mobx-react-lite';
import { useMemo } from 'react';
import { Figure } from '@/components/Amount';
import { AgreeRow } from '@/components/agreement/AgreeRow';
import { openEntry } from '@/components/entry';
import { AgreementLink, openAgreement } from './AgreementLink';
import { BoxPage } from './BoxPage';
import { Deposit } from './Deposit';

interface Props {
  deposit: Deposit;
}

/**
 * Takes a function instead of a promise, so that no request starts before `openEntry` calls `act`.
 */
const blockOnDemo = (act: () => Promise<unknown>) => () =>
  openEntry({ notOnDemo: true, act: () => markHandled(act()) });

const Bar = observer(({ deposit }: Props) => {
  // Used with and without consent: if `agree` is false, `Deposit.pay` rejects with the request to
  // accept the agreement and orders nothing.
  const pay = blockOnDemo(() => deposit.pay());
  switch (deposit.stage) {
    case 'unpaid':
      return (
        <BottomBar
          text={`确定支付${toYuan(deposit.fee)}元押金`}
          missing={!deposit.agree && '请先同意协议'}
          busy={deposit.isPaying}
          onMissing={pay}
          onPress={pay}
        />
      );
    case 'paid':
      return (
        <BottomBar
          text="申请退还押金"
          // Blocks the refund until the servers have the payment's record: the request needs its id.
          missing={!deposit.id && !deposit.isLoading && '到账确认中，点此刷新'}
          onMissing={deposit.load}
          busy={deposit.isLoading || deposit.isRequestingRefund}
          onPress={blockOnDemo(() => deposit.requestRefund())}
        />
      );
    case 'refunding':
      return <BottomBar text="退还押金受理中" disabled />;
    case 'refunded':
      return <BottomBar text="押金已退还" disabled />;
  }
});

const DepositConsent = observer(({ deposit }: Props) => (
  <AgreeRow
    lead="支付即同意"
    title="可退押金协议"
    checked={deposit.agree}
    onCheck={() => {
      deposit.agree = !deposit.agree;
    }}
    onRead={() => openAgreement('deposit')}
  />
));

export default observer(() => {
  const { venue } = currentScope();
  // A venue switch needs a new instance, because the id is fixed in the constructor. `BoxPage`
  // then closes the old one and loads the new one, and the consent starts unticked again.
  const deposit = useMemo(() => new Deposit(venue), [venue]);
  // `isPaid` is still true after a refund, so the amount then appears together with “（已退还）” and
  // the consent row doesn't return.
  const { isPaid, stage, fee } = deposit;
  return (
    <BoxPage payment={deposit} heading="AI体育盒子图片：" bottomBar={<Bar deposit={deposit} />}>
      <Row centerV height={106}>
        <Text bold size={32} color="black">
          当前押金（元）：
        </Text>
        {isPaid && <Figure value={toYuan(fee)} size={88} room={4.5} />}
        {(!isPaid || stage === 'refunded') && (
          <Text size={32} color="text2">
            {isPaid ? '（已退还）' : '未支付'}
          </Text>
        )}
      </Row>
      {isPaid ? <AgreementLink type="deposit" prefix="查看" /> : <DepositConsent deposit={deposit} />}
    </BoxPage>
  );
});
