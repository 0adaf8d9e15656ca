import { ItemInput } from 'kovan-component/itemInput';
import { FormBase } from 'kovan-state/FormBase';
import { rootStore } from 'kovan-state/rootStore';
import { filter, mobileFilter } from 'kovan-util/phone';
import type { Rule } from 'kovan-util/validate';
import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { FormPage } from '@/components/form/FormPage';
import { mobileInputProps } from '@/components/form/mobileInputProps';
import { Sms } from '@/components/form/Sms';
import { useForm } from '@/components/form/useForm';
import { SignInCard, signInInputProps } from './SignInCard';

const rules: Rule<{ mobile: string; code: string }>[] = [
  { field: 'mobile', test: 'required', message: '请输入“手机号码”' },
  { field: 'mobile', test: 'mobile', message: '请输入正确的“手机号”' },
  { field: 'code', test: 'required', message: '请输入“邀请码”' },
  { field: 'code', test: (text) => /^\d{4}$/.test(text), message: '请输入正确的“邀请码”' },
];

/** Signs in to the demo venue with an invitation code. */
export default observer(() => {
  const { applyLogin, stadiumManager } = rootStore;
  const [store] = useState(
    () => new FormBase({ mobile: mobileFilter(stadiumManager.info.mobile), code: '' }),
  );
  const { mobile, code } = store.data;
  const send = () => {
    Object.assign(applyLogin.data, { mobile: filter(mobile), code });
    return applyLogin.submit();
  };
  const form = useForm(store, { rules, send });
  return (
    <FormPage form={form} button="登录">
      <SignInCard>
        <ItemInput
          {...form.field('mobile', 'code')}
          {...signInInputProps}
          {...mobileInputProps(stadiumManager.info.mobile)}
          accessibilityLabel="手机号码"
          placeholder="输入手机号码"
        />
        <ItemInput
          {...form.field('code')}
          {...signInInputProps}
          placeholder="请输入邀请码"
          keyboardType="number-pad"
          suffix={<Sms namespace="LoginApply" sendApi={applyLogin.requestCode} />}
        />
      </SignInCard>
    </FormPage>
  );
});
