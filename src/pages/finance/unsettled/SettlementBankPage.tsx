/*
 * Collects the bank card that is to receive settlements. The `bank` store holds the values:
 * `useForm` works on it, checks it against `cardRules` and sends it with `bank.submit`. The bank's
 * name isn't typed but chosen through `pickBank`, and the observer then shows the new name.
 */
import { ItemInput } from 'kovan-component/itemInput';
import { PickerField } from 'kovan-component/PickerRow';
import { rootStore } from 'kovan-state/rootStore';
import { ignoreFailure } from 'kovan-util/failure';
import { observer } from 'mobx-react-lite';
import { useEffect } from 'react';
import { FormPage, Group } from '@/components/form/FormPage';
import { useForm } from '@/components/form/useForm';
import { cardRules } from '@/stores/venue/bank';

const labelWidth = 220;

export default observer(function SettlementBankPage() {
  const { bank } = rootStore;
  const pick = () => ignoreFailure(bank.pickBank());
  // In the `form.field` calls below, a second argument names the field that comes next. The last
  // field has none.
  const form = useForm(bank, { rules: cardRules, send: bank.submit });
  // Shared by both card number inputs, so that they look and type alike. `as const` keeps
  // `keyboardType` a literal type instead of a plain `string`.
  const cardNumber = { width: labelWidth, keyboardType: 'number-pad' } as const;
  // Preloads the list of banks. Ignores a failure: the picker then requests the list again and shows the
  // error.
  useEffect(() => void ignoreFailure(bank.fetchList()), []);
  return (
    <FormPage form={form} button="提交绑定">
      <Group>
        <PickerField
          label="开户银行"
          width={labelWidth}
          placeholder="请选择开户银行"
          value={bank.data.bank_name}
          onPress={pick}
        />
        <ItemInput
          {...form.field('card_no', 'confirm_card_no')}
          {...cardNumber}
          label="银行卡号"
          placeholder="请填写"
        />
        <ItemInput
          {...form.field('confirm_card_no', 'card_name')}
          {...cardNumber}
          label="确认银行卡号"
          placeholder="再次填写确认"
        />
        <ItemInput {...form.field('card_name')} width={labelWidth} label="持卡人姓名" placeholder="请填写" />
      </Group>
    </FormPage>
  );
});
