import { rootStore } from 'kovan-state/rootStore';
import { observer } from 'mobx-react-lite';
import { FormPage } from '@/components/form/FormPage';
import { useForm } from '@/components/form/useForm';
import { smsRules } from '@/stores/accounts/auth';
import { CodeFields } from './CodeFields';

/**
 * Links WeChat to the account of a phone number, after a WeChat sign-in that found no account. Shares the
 * number with the sign-in form.
 */
export default observer(() => {
  const { auth } = rootStore;
  const send = () => auth.wechatBind({ mobile: auth.data.mobile, sms_code: auth.data.smsCode });
  const form = useForm<typeof auth.data>(auth, { rules: smsRules, send });
  return (
    <FormPage form={form} button="下一步">
      <CodeFields form={form} placeholder="请输入手机号" />
    </FormPage>
  );
});
