import { Remark } from 'kovan-component/Remark';
import type { ScreenProps } from 'kovan-state/navigator';
import { rootStore } from 'kovan-state/rootStore';
import { styles } from 'kovan-style/style';
import { observer } from 'mobx-react-lite';
import { FormPage } from '@/components/form/FormPage';
import { useForm } from '@/components/form/useForm';
import { smsRules } from '@/stores/accounts/auth';
import { AgreementTick } from './AgreementTick';
import { CodeFields } from './CodeFields';

const advice = '用验证码登录后，可在“设置”中修改密码';

/** Signs in with a code sent to the phone, for users who have forgotten their password. */
export default observer(({ navigation }: ScreenProps) => {
  const { auth } = rootStore;
  const form = useForm<typeof auth.data>(auth, { rules: smsRules, send: auth.loginByCode });
  return (
    <FormPage form={{ ...form, busy: auth.loading('login') }} button="登录">
      <CodeFields form={form} placeholder="请输入手机号码" unit="s后重新获取" />
      <Remark color="text2Dark" style={styles.mlr32}>
        {advice}
      </Remark>
      <AgreementTick navigation={navigation} />
    </FormPage>
  );
});
