import { ItemInput } from 'kovan-component/itemInput';
import { rootStore } from 'kovan-state/rootStore';
import { observer } from 'mobx-react-lite';
import { useEffect } from 'react';
import { FormPage, Group } from '@/components/form/FormPage';
import { codeInputProps, mobileInputProps } from '@/components/form/mobileInputProps';
import { Sms } from '@/components/form/Sms';
import { useForm } from '@/components/form/useForm';
import { newPasswordRules } from '@/stores/accounts/authUpdatePassword';

// Check that the repeated password isn't empty before comparing the two. Otherwise, an empty field would be
// reported as a mismatch.
const rules: typeof newPasswordRules = [
  ...newPasswordRules.slice(0, -1),
  { field: 'confirmNewPassword', test: 'required', message: '请再次输入新密码' },
  ...newPasswordRules.slice(-1),
];

const secret = { secureTextEntry: true, autoComplete: 'new-password' } as const;

/** Sets a new password, after verification with a code sent to the account's phone number. */
export default observer(() => {
  const { authUpdatePassword, stadiumManager } = rootStore;
  const { mobile } = authUpdatePassword;
  // Clears the code and the password, so that the next user of the phone can't submit them.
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
          {...mobileInputProps(stadiumManager.info.mobile)}
          accessibilityLabel="手机号码"
          placeholder="请输入手机号码"
        />
        <ItemInput
          {...form.field('smsCode', 'newPassword')}
          {...codeInputProps}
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
