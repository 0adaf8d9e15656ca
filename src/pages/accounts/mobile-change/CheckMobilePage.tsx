import { ItemInput } from 'kovan-component/itemInput';
import { rootStore } from 'kovan-state/rootStore';
import { observer } from 'mobx-react-lite';
import { Group } from '@/components/form/FormPage';
import { codeInputProps } from '@/components/form/mobileInputProps';
import { useForm } from '@/components/form/useForm';
import { AccountSms } from '@/pages/accounts/AccountSms';
import { StepPage } from './StepPage';

const rules = [{ field: 'old_mobile_sms_code', test: 'required', message: '请输入验证码' }] as const;

/** Verifies the user with a code sent to the old phone number. */
export default observer(() => {
  const { updateMobile } = rootStore;
  const { old_mobile } = updateMobile.data;
  const form = useForm(updateMobile, { rules, send: updateMobile.verifyBindOldMobile });
  return (
    <StepPage methodRoute="UpdateMobileCheckType" form={form}>
      <Group title={`请输入${old_mobile}收到的短信验证码`}>
        <ItemInput
          {...form.field('old_mobile_sms_code')}
          {...codeInputProps}
          suffix={<AccountSms mobile={old_mobile} />}
        />
      </Group>
    </StepPage>
  );
});
