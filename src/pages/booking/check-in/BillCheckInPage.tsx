import { BottomBar } from 'kovan-component/BottomBar';
import { ItemPure } from 'kovan-component/item';
import { ItemInput, type ItemInputProps } from 'kovan-component/itemInput';
import { Column } from 'kovan-component/layout';
import { SafeView } from 'kovan-component/SafeView';
import { rootStore } from 'kovan-state/rootStore';
import { createStyle } from 'kovan-style/style';
import { markHandled } from 'kovan-util/failure';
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

const InputRow = (props: ItemInputProps) => (
  <ItemInput labelColor="black" labelFontSize={32} placeholder="请填写" style={styles.input} {...props} />
);

/** Page on which the manager completes the order in the cart and places it. */
export default observer(() => {
  const { cart, nav } = rootStore;
  const { name, mobile, pay_type, pay_status } = cart.data;
  const mobileField = useRef<TextInput>(null);
  const choosePayType = async () => {
    const code = await PayType.pickerWith(cash);
    cart.setDataAttr('pay_type')(code);
    cart.setDataAttr('pay_status')(code === notPaid ? 0 : 1);
  };
  /**
   * Replaces this screen with the booking screen, which places the order itself. An older booking screen
   * below is closed too: its cart was cleared after the last order.
   */
  const chooseGrounds = () => {
    nav.goBack(nav.containRouter('HandBooking') ? 'HandBooking' : 'BillCheckIn');
    nav.push('HandBooking');
  };
  const order = {
    ...cart.data,
    ground_ids: cart.selectedGroundIds,
    // Ignore `pay_status` until a payment type is chosen here: the booking screen may have set a status that
    // this page doesn't show.
    pay_status: pay_type > 0 ? pay_status : -1,
    // This page has no row for the amount received, so it is the whole fee, or 0 if the order isn't paid.
    realfee: pay_status === 0 ? 0 : cart.totalFee,
  };
  const missing = firstFailure(order, [groundRule, ...checkoutRules(cart.totalFee)]);
  const placeOrder = () => {
    // Overwrite the card and the amount that the booking screen may have left in the cart.
    cart.setDataAttr('card_id')(0);
    cart.setDataAttr('realfee')(toYuanWithFen(order.realfee));
    return cart.tapPay();
  };
  const focusMissing = () => {
    if (missing?.field === 'mobile') return mobileField.current?.focus();
    if (missing?.field === 'ground_ids') return nav.guard('HandBooking', undefined, chooseGrounds);
    markHandled(choosePayType());
  };
  const bar = (
    <BottomBar
      text="确定下单"
      missing={missing?.message}
      onMissing={focusMissing}
      busy={cart.loading('pay')}
      onPress={() => markHandled(placeOrder())}
    />
  );
  return (
    <SafeView keyboard style={styles.bgBack} bottomBar={bar}>
      <Column color="white">
        <InputRow label="联系人" defaultValue={name} onChange={cart.setDataAttr('name')} />
        <InputRow
          label="联系电话"
          keyboardType="phone-pad"
          format={uncutMobile}
          defaultValue={mobile}
          setRef={mobileField}
          onChange={cart.setDataAttr('mobile')}
        />
        <ItemPure
          full
          label="支付方式"
          value={cart.pay_type_text}
          onPress={() => markHandled(choosePayType())}
        />
      </Column>
    </SafeView>
  );
});
