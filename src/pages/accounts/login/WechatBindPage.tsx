import { ItemInput } from 'kovan-component/itemInput';
import { Expanded } from 'kovan-component/layout';
import { Text } from 'kovan-component/text';
import { FormBase } from 'kovan-state/FormBase';
import { rootStore } from 'kovan-state/rootStore';
import { styles } from 'kovan-style/style';
import { mobileFilter } from 'kovan-util/phone';
import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { FormPage } from '@/components/form/FormPage';
import { codeInputProps } from '@/components/form/mobileInputProps';
import { Sms } from '@/components/form/Sms';
import { useForm } from '@/components/form/useForm';
import { smsRules } from '@/stores/accounts/auth';
import { SignInCard, signInInputProps } from './SignInCard';

const mobileRules = [
  { field: 'mobile', test: 'required', message: '请输入“手机号”' },
  { field: 'mobile', test: 'mobile', message: '“手机号”格式不正确' },
] as const;

/** Links a WeChat identity that has no account yet to the account of a phone number. */
export default observer(() => {
  const [store] = useState(() => new FormBase({ mobile: '', smsCode: '' }));
  const credentials = { mobile: store.data.mobile, sms_code: store.data.smsCode };
  const form = useForm(store, { rules: smsRules, send: () => rootStore.auth.wechatBind(credentials) });
  return (
    <FormPage form={form} button="登录">
      <Text role="heading" size={52} bold color="white" style={[styles.mlr32, styles.mt80, styles.mb24]}>
        绑定手机号
      </Text>
      <SignInCard>
        <ItemInput
          {...form.field('mobile', 'smsCode')}
          {...signInInputProps}
          placeholder="请输入手机号码"
          keyboardType="phone-pad"
          format={mobileFilter}
        />
        <ItemInput
          {...form.field('smsCode')}
          {...signInInputProps}
          {...codeInputProps}
          suffix={
            <Sms
              namespace="loginWechat"
              text="获取验证码"
              beforeSend={() => form.check(mobileRules)}
              params={credentials}
            />
          }
        />
      </SignInCard>
      <Expanded />
      <Text center size={26} color="text2Dark">
        依《网络安全法》要求，帐号需绑定手机号
      </Text>
    </FormPage>
  );
});
