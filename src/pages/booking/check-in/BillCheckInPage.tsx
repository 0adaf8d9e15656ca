import { TextInput, type TextInputProps } from 'kovan-component/input';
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

const Typed = ({ label, ...input }: TextInputProps & { label: string }) => (
  <ItemPure
    full
    divide
    label={label}
    value={<TextInput accessibilityLabel={label} placeholder="请填写" style={styles.input} {...input} />}
  />
);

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
      <Typed label="联系人" defaultValue={name} onChange={cart.setDataAttr('name')} />
      <Typed
        label="联系电话"
        keyboardType="phone-pad"
        defaultValue={mobile}
        onChange={cart.setDataAttr('mobile')}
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
