import { BottomBar } from 'kovan-component/BottomBar';
import { ItemPure } from 'kovan-component/item';
import { ItemInput, type ItemInputProps } from 'kovan-component/itemInput';
import { Column } from 'kovan-component/layout';
import { SafeView } from 'kovan-component/SafeView';
import { rootStore } from 'kovan-state/rootStore';
import { createStyle } from 'kovan-style/style';
import { handled } from 'kovan-util/failure';
import { toYuanWithFen } from 'kovan-util/money';
import { uncutMobile } from 'kovan-util/phone';
import { firstFailure } from 'kovan-util/validate';
import { observer } from 'mobx-react-lite';
import { useRef } from 'react';
import type { TextInput } from 'react-native';
import { checkoutRules, groundRule } from '@/stores/booking/cartOrder';
import { PayType } from './payType';

const notPaid = 1;
const cash = 4;

const styles = createStyle({ input: { textAlign: 'right' } });

const Typed = (props: ItemInputProps) => (
  <ItemInput labelColor="black" labelFontSize={32} placeholder="请填写" style={styles.input} {...props} />
);

/** Completes the order in the cart and places it. */
export default observer(() => {
  const { cart, nav } = rootStore;
  const { name, mobile, pay_type, pay_status } = cart.data;
  const mobileField = useRef<TextInput>(null);
  const choosePayType = async () => {
    const code = await PayType.pickerWith(cash);
    cart.setDataAttr('pay_type')(code);
    cart.setDataAttr('pay_status')(code === notPaid ? 0 : 1);
  };
  /** On another screen, which places the order itself. One that lies beneath has lost its cart to the last order. */
  const chooseGrounds = () => {
    nav.goBack(nav.containRouter('HandBooking') ? 'HandBooking' : 'BillCheckIn');
    nav.push('HandBooking');
  };
  const order = {
    ...cart.data,
    ground_ids: cart.selectedGroundIds,
    // The screen of the grounds has set one that doesn't show here.
    pay_status: pay_type > 0 ? pay_status : -1,
    // The amount has no row here: what was received is the fee, or nothing.
    realfee: pay_status === 0 ? 0 : cart.totalFee,
  };
  const missing = firstFailure(order, [groundRule, ...checkoutRules(cart.totalFee)]);
  const place = () => {
    // The screen of the grounds may have left a card and another amount there.
    cart.setDataAttr('card_id')(0);
    cart.setDataAttr('realfee')(toYuanWithFen(order.realfee));
    return cart.tapPay();
  };
  const leadToMissing = () => {
    if (missing?.field === 'mobile') return mobileField.current?.focus();
    if (missing?.field === 'ground_ids') return nav.guard('HandBooking', undefined, chooseGrounds);
    handled(choosePayType());
  };
  const bar = (
    <BottomBar
      text="确定下单"
      missing={missing?.message}
      onMissing={leadToMissing}
      busy={cart.loading('pay')}
      onPress={() => handled(place())}
    />
  );
  return (
    <SafeView keyboard style={styles.bgBack} bottomBar={bar}>
      <Column color="white">
        <Typed label="联系人" defaultValue={name} onChange={cart.setDataAttr('name')} />
        <Typed
          label="联系电话"
          keyboardType="phone-pad"
          format={uncutMobile}
          defaultValue={mobile}
          setRef={mobileField}
          onChange={cart.setDataAttr('mobile')}
        />
        <ItemPure full label="支付方式" value={cart.pay_type_text} onPress={() => handled(choosePayType())} />
      </Column>
    </SafeView>
  );
});
