import { MainButton } from 'kovan-component/ActionButton';
import { ItemInput } from 'kovan-component/itemInput';
import { Row } from 'kovan-component/layout';
import { TextButton } from 'kovan-component/TextButton';
import { rootStore } from 'kovan-state/rootStore';
import { toastInfo } from 'kovan-state/toast';
import { styles } from 'kovan-style/style';
import { isMobile } from 'kovan-util/phone';
import { observer } from 'mobx-react-lite';
import { codeInputProps } from '@/components/form/mobileInputProps';
import { Sms } from '@/components/form/Sms';
import { useForm } from '@/components/form/useForm';
import { SignInCard, signInInputProps } from './SignInCard';

export const LoginForm = observer(() => {
  const { auth } = rootStore;
  const { data, is_master, is_sms } = auth;
  const { field, input, submit } = useForm(auth, {
    send: (): unknown => auth.login(input('mobile'), input('smsCode'), input('password')),
  });
  const secret = is_sms ? 'smsCode' : 'password';

  const canSend = () => {
    if (isMobile(data.mobile)) return true;
    toastInfo('“手机号”格式不正确');
    input('mobile').focus();
    return false;
  };

  return (
    <>
      <SignInCard>
        <ItemInput
          {...field('mobile', secret)}
          {...signInInputProps}
          placeholder={is_master ? '请输入手机号码' : '请输入子账号-手机号'}
          keyboardType="phone-pad"
          onChange={auth.setMobileWith(input(secret))}
        />
        {is_sms ? (
          <ItemInput
            key="code"
            {...field('smsCode')}
            {...signInInputProps}
            {...codeInputProps}
            suffix={
              <Sms
                namespace="login"
                text="获取验证码"
                width={136}
                height={96}
                beforeSend={canSend}
                params={{ ...data, password: undefined, ...auth.account }}
              />
            }
          />
        ) : (
          <ItemInput
            key="password"
            {...field('password')}
            {...signInInputProps}
            placeholder="请输入密码"
            secureTextEntry
            autoComplete="current-password"
          />
        )}
      </SignInCard>
      <MainButton
        busy={auth.loading('login')}
        disabled={!auth.can_submit}
        style={[styles.mlr16, styles.mt32]}
        onDisabledPress={submit}
        onPress={submit}
      >
        登录
      </MainButton>
      <Row spread style={styles.plr32}>
        <TextButton color="white80" onPress={auth.toggleIsMaster}>
          {is_master ? '子账号登录' : '主账号登录'}
        </TextButton>
        <TextButton color="white80" onPress={auth.switchMode}>
          {is_sms ? '密码登录' : '短信验证码登录'}
        </TextButton>
      </Row>
    </>
  );
});
