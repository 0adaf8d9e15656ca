import { BrandButton } from 'kovan-component/button';
import { Card, Column } from 'kovan-component/layout';
import { SafeView } from 'kovan-component/SafeView';
import { Text } from 'kovan-component/text';
import { rootStore } from 'kovan-state/rootStore';
import { toastInfo } from 'kovan-state/toast';
import { styles } from 'kovan-style/style';
import { mobileFilter } from 'kovan-util/phone';
import { firstFailure } from 'kovan-util/validate';
import { useState } from 'react';
import { Keyboard } from 'react-native';
import { Sms } from '@/components/Sms';
import { dark } from './dark';
import { Field } from './Field';

/** A WeChat identity that has no account yet gets the one of this mobile number. */
export default function WechatBindPage() {
  const [mobile, setMobile] = useState('');
  const [sms_code, setCode] = useState('');

  const canSend = () => {
    const failed = firstFailure({ mobile }, [
      { field: 'mobile', test: 'required', message: '请输入“手机号”' },
      { field: 'mobile', test: 'mobile', message: '“手机号”格式不正确' },
    ]);
    if (failed) toastInfo(failed.message);
    return !failed;
  };
  const bind = () => {
    Keyboard.dismiss();
    rootStore.auth.wechatBind({ mobile, sms_code });
  };

  return (
    <SafeView keyboard {...dark}>
      <Column flex style={styles.plr16}>
        <Text size={52} bold color="white" style={[styles.mlr16, styles.mt100, styles.mb64]}>
          绑定手机号
        </Text>
        <Card color="rgba(255,255,255,0.1)" style={[styles.plr32, styles.ptb16]}>
          <Field
            placeholder="请输入手机号码"
            keyboardType="phone-pad"
            format={mobileFilter}
            defaultValue={mobile}
            onChange={setMobile}
          />
          <Field
            placeholder="请输入验证码"
            keyboardType="number-pad"
            defaultValue={sms_code}
            onChange={setCode}
            suffix={
              <Sms
                namespace="loginWechat"
                text="获取验证码"
                width={136}
                height={96}
                beforeSend={canSend}
                params={{ mobile, sms_code }}
              />
            }
          />
        </Card>
        <BrandButton style={styles.mt48} onPress={bind}>
          登录
        </BrandButton>
        <Column flex />
        <Text size={24} color="white50" align="center" style={styles.mb48}>
          依《网络安全法》要求，帐号需绑定手机号
        </Text>
      </Column>
    </SafeView>
  );
}
