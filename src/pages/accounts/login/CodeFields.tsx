import { ItemInput } from 'kovan-component/itemInput';
import { rootStore } from 'kovan-state/rootStore';
import { observer } from 'mobx-react-lite';
import { Group } from '@/components/form/FormPage';
import { codeLine } from '@/components/form/mobileLine';
import type { useForm } from '@/components/form/useForm';
import { AccountSms } from '@/pages/accounts/AccountSms';

interface CodeFieldsProps {
  form: ReturnType<typeof useForm<typeof rootStore.auth.data>>;
  /** Of the number. */
  placeholder: string;
  /** Behind the seconds until the next code. */
  unit?: string;
}

/** The number and the code of the sign-in form, for the screens that sign in beside the sign-in screen. */
export const CodeFields = observer(({ form, placeholder, unit }: CodeFieldsProps) => (
  <Group>
    <ItemInput {...form.field('mobile', 'smsCode')} placeholder={placeholder} keyboardType="phone-pad" />
    <ItemInput
      {...form.field('smsCode')}
      {...codeLine}
      suffix={<AccountSms mobile={rootStore.auth.data.mobile} unit={unit} />}
    />
  </Group>
));
