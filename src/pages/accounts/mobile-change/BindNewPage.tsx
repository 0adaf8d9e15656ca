import { ItemInput } from 'kovan-component/itemInput';
import { rootStore } from 'kovan-state/rootStore';
import type { Rule } from 'kovan-util/validate';
import { observer } from 'mobx-react-lite';
import { useEffect } from 'react';
import { Group } from '@/components/form/FormPage';
import { codeInputProps } from '@/components/form/mobileInputProps';
import { useForm } from '@/components/form/useForm';
import { AccountSms } from '@/pages/accounts/AccountSms';
import { StepPage } from './StepPage';

type Form = typeof rootStore.updateMobile.data;

const mobileRules: Rule<Form>[] = [
  { field: 'new_mobile', test: 'required', message: '请输入新手机号码' },
  { field: 'new_mobile', test: 'mobile', message: '请输入正确的手机号' },
  {
    field: 'new_mobile',
    test: (mobile, { old_mobile }) => mobile !== old_mobile,
    message: '新手机号码不能与旧手机号码一致',
  },
];
const rules: Rule<Form>[] = [
  ...mobileRules,
  { field: 'new_mobile_sms_code', test: 'required', message: '请输入验证码' },
];

/** Asks for the new phone number and the code sent to it. */
export default observer(() => {
  const { sms, updateMobile } = rootStore;
  const form = useForm(updateMobile, { rules, send: updateMobile.updateMobile });
  // Allow sending at once: the resend delay of the old number's code doesn't apply to the new number.
  useEffect(sms.enableSend, []);
  return (
    <StepPage first={false} methodRoute="UpdateMobileCheckType" form={form}>
      <Group title="请输入新手机号码">
        <ItemInput
          {...form.field('new_mobile', 'new_mobile_sms_code')}
          placeholder="输入新手机号码"
          keyboardType="phone-pad"
        />
      </Group>
      <Group title="短信验证码">
        <ItemInput
          {...form.field('new_mobile_sms_code')}
          {...codeInputProps}
          suffix={
            <AccountSms mobile={updateMobile.data.new_mobile} beforeSend={() => form.check(mobileRules)} />
          }
        />
      </Group>
    </StepPage>
  );
});
