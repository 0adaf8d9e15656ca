import { BottomBar } from 'kovan-component/BottomBar';
import { Column, Row } from 'kovan-component/layout';
import { Text } from 'kovan-component/text';
import { currentScope } from 'kovan-state/scope';
import { toYuan } from 'kovan-util/money';
import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { Figure } from '@/components/Amount';
import { stadiumUserService } from '@/stores/accounts/stadiumUserService';
import { paymentService } from '@/stores/payments/paymentService';
import { AgreementLink } from './AgreementLink';
import { BoxPage } from './BoxPage';
import { BoxPayment } from './BoxPayment';

/** Returns the payment for an AI box. The box belongs to the user who buys it, not to a venue. */
const createPurchase = (user: number) =>
  new BoxPayment({
    action: 'applydepositai.submit',
    paymentKey: `box-purchase-${user}`,
    read: stadiumUserService.getStadiumBoxInfo,
    order: (fee) => paymentService.postAiIntelligence({ fee }),
  });

const Purchase = observer(() => {
  const [purchase] = useState(() => createPurchase(currentScope().user));
  const bar = purchase.isPaid ? (
    <BottomBar text="已购买盒子" disabled />
  ) : (
    <BottomBar text="确认购买" busy={purchase.isPaying} onPress={() => purchase.pay()} />
  );
  return (
    <BoxPage payment={purchase} bottomBar={bar}>
      <Column centerH>
        <Row centerV>
          <Text bold size={32} color="black">
            优惠售价：
          </Text>
          <Figure value={toYuan(purchase.fee)} size={88} unit="元" />
        </Row>
        <AgreementLink type="purchase" prefix="查看" />
      </Column>
    </BoxPage>
  );
});

// Remount the page when the venue changes, so that it loads the payment's record again: a venue switch
// discards the pending response.
export default observer(() => <Purchase key={currentScope().venue} />);
