import { BrandButton } from 'kovan-component/button';
import { Card, Row } from 'kovan-component/layout';
import { Text } from 'kovan-component/text';
import { rootStore } from 'kovan-state/rootStore';
import { toastInfo } from 'kovan-state/toast';
import { styles } from 'kovan-style/style';
import { isMobile } from 'kovan-util/phone';
import { observer } from 'mobx-react-lite';
import { useRef } from 'react';
import { Keyboard, type TextInput } from 'react-native';
import { Sms } from '@/components/Sms';
import { Field } from './Field';

const Choice = ({ children, onPress }: { children: string; onPress: () => void }) => (
  <Text size={28} color="white80" onPress={onPress} style={styles.ptb24}>
    {children}
  </Text>
);

export const LoginForm = observer(() => {
  const { auth } = rootStore;
  const { data, is_master, is_sms } = auth;
  const mobile = useRef<TextInput>(null);
  const code = useRef<TextInput>(null);
  const password = useRef<TextInput>(null);

  const canSend = () => {
    if (isMobile(data.mobile)) return true;
    toastInfo('“手机号”格式不正确');
    return false;
  };
  const login = () => {
    Keyboard.dismiss();
    auth.login(mobile.current, code.current, password.current);
  };

  return (
    <>
      <Card color="rgba(255,255,255,0.1)" style={[styles.plr32, styles.ptb16]}>
        <Field
          setRef={mobile}
          placeholder={is_master ? '请输入手机号码' : '请输入子账号-手机号'}
          keyboardType="phone-pad"
          defaultValue={data.mobile}
          onChange={(text) => auth.setMobileWith((is_sms ? code : password).current)(text)}
        />
        {is_sms ? (
          <Field
            key="code"
            setRef={code}
            oneTimeCode
            placeholder="请输入验证码"
            keyboardType="number-pad"
            defaultValue={data.smsCode}
            onChange={auth.setAttr('smsCode')}
            suffix={
              <Sms
                namespace="login"
                text="获取验证码"
                width={136}
                height={96}
                beforeSend={canSend}
                onSent={() => code.current?.focus()}
                params={{ ...data, password: undefined, ...auth.account }}
              />
            }
          />
        ) : (
          <Field
            key="password"
            setRef={password}
            placeholder="请输入密码"
            secureTextEntry
            defaultValue={data.password}
            onChange={auth.setAttr('password')}
          />
        )}
      </Card>
      <BrandButton style={styles.mt48} onPress={login}>
        登录
      </BrandButton>
      <Row spread style={[styles.mlr16, styles.plr8]}>
        <Choice onPress={auth.toggleIsMaster}>{is_master ? '子账号登录' : '主账号登录'}</Choice>
        <Choice onPress={auth.switchMode}>{is_sms ? '密码登录' : '短信验证码登录'}</Choice>
      </Row>
    </>
  );
});
