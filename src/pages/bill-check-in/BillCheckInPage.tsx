import { TextInput } from 'kovan-component/input';
import { Expanded } from 'kovan-component/layout';
import { SafeView } from 'kovan-component/SafeView';
import { rootStore } from 'kovan-state/rootStore';
import { createStyle } from 'kovan-style/style';
import { handled } from 'kovan-util/failure';
import { observer } from 'mobx-react-lite';
import { ButtonBase } from '@/components/buttons/appButtons';
import { ItemPure } from '@/components/itemRows';
import { PayType } from './payType';

const notPaid = 1;
const cash = 4;

const styles = createStyle({ page: { backgroundColor: '#fff' }, input: { width: 400, textAlign: 'right' } });

/** Completes the order in the cart and places it. */
export default observer(() => {
  const { cart } = rootStore;
  const { name, mobile } = cart.data;
  const choosePayType = async () => {
    const code = await PayType.pickerWith(cash);
    cart.setDataAttr('pay_type')(code);
    cart.setDataAttr('pay_status')(code === notPaid ? 0 : 1);
  };
  return (
    <SafeView keyboard style={styles.page}>
      <ItemPure
        full
        divide
        label="联系人"
        value={
          <TextInput
            accessibilityLabel="联系人"
            placeholder="请填写"
            style={styles.input}
            defaultValue={name}
            onChange={cart.setDataAttr('name')}
          />
        }
      />
      <ItemPure
        full
        divide
        label="联系电话"
        value={
          <TextInput
            accessibilityLabel="联系电话"
            placeholder="请填写"
            keyboardType="phone-pad"
            style={styles.input}
            defaultValue={mobile}
            onChange={cart.setDataAttr('mobile')}
          />
        }
      />
      <ItemPure
        full
        divide
        label="支付方式"
        value={cart.pay_type_text}
        onPress={() => handled(choosePayType())}
      />
      <Expanded />
      <ButtonBase onPress={() => handled(cart.tapPay())}>确定下单</ButtonBase>
    </SafeView>
  );
});
