import { ItemInput } from 'kovan-component/itemInput';
import { rootStore } from 'kovan-state/rootStore';
import { observer } from 'mobx-react-lite';
import { useEffect } from 'react';
import { FormPage, Group } from '@/components/form/FormPage';
import { codeLine, mobileLine } from '@/components/form/mobileLine';
import { Sms } from '@/components/form/Sms';
import { useForm } from '@/components/form/useForm';
import { newPasswordRules } from '@/stores/accounts/authUpdatePassword';

// Before the two are compared: a repetition that is not typed yet is missing, not wrong.
const rules: typeof newPasswordRules = [
  ...newPasswordRules.slice(0, -1),
  { field: 'confirmNewPassword', test: 'required', message: '请再次输入新密码' },
  ...newPasswordRules.slice(-1),
];

const secret = { secureTextEntry: true, autoComplete: 'new-password' } as const;

/** A new password, proven by a code sent to the account's number. */
export default observer(() => {
  const { authUpdatePassword, stadiumManager } = rootStore;
  const { mobile } = authUpdatePassword;
  // Whoever takes the phone next must not find code and password ready to be sent.
  useEffect(() => authUpdatePassword.reset, []);
  const form = useForm(authUpdatePassword, {
    rules: [...authUpdatePassword.mobileRules, ...rules],
    send: authUpdatePassword.submit,
  });
  return (
    <FormPage form={form} button="确定">
      <Group>
        <ItemInput
          {...form.field('mobile', 'smsCode')}
          {...mobileLine(stadiumManager.info.mobile)}
          accessibilityLabel="手机号码"
          placeholder="请输入手机号码"
        />
        <ItemInput
          {...form.field('smsCode', 'newPassword')}
          {...codeLine}
          suffix={<Sms namespace="updatePassword" text="获取验证码" params={{ mobile }} />}
        />
      </Group>
      <Group>
        <ItemInput
          {...form.field('newPassword', 'confirmNewPassword')}
          {...secret}
          placeholder="设置新密码"
        />
        <ItemInput {...form.field('confirmNewPassword')} {...secret} placeholder="再次输入新密码" />
      </Group>
    </FormPage>
  );
});
