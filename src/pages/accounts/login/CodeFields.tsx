import { ItemInput } from 'kovan-component/itemInput';
import { rootStore } from 'kovan-state/rootStore';
import { observer } from 'mobx-react-lite';
import { Group } from '@/components/form/FormPage';
import { codeInputProps } from '@/components/form/mobileInputProps';
import type { useForm } from '@/components/form/useForm';
import { AccountSms } from '@/pages/accounts/AccountSms';

interface CodeFieldsProps {
  form: ReturnType<typeof useForm<typeof rootStore.auth.data>>;
  /** Placeholder of the phone number field. */
  placeholder: string;
  /** Text after the seconds until another code can be sent. */
  unit?: string;
}

/**
 * Fields for a phone number and an SMS code, for `BindMobilePage` and `ForgetPasswordPage`. They share their
 * data with the form on the sign-in screen, `rootStore.auth`.
 */
export const CodeFields = observer(({ form, placeholder, unit }: CodeFieldsProps) => (
  <Group>
    <ItemInput {...form.field('mobile', 'smsCode')} placeholder={placeholder} keyboardType="phone-pad" />
    <ItemInput
      {...form.field('smsCode')}
      {...codeInputProps}
      suffix={<AccountSms mobile={rootStore.auth.data.mobile} unit={unit} />}
    />
  </Group>
));
