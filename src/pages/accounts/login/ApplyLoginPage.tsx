import { BrandButton } from 'kovan-component/button';
import { Card, Column } from 'kovan-component/layout';
import { SafeView } from 'kovan-component/SafeView';
import { rootStore } from 'kovan-state/rootStore';
import { toastInfo } from 'kovan-state/toast';
import { styles } from 'kovan-style/style';
import { filter, mobileFilter } from 'kovan-util/phone';
import { firstFailure } from 'kovan-util/validate';
import { useState } from 'react';
import { Keyboard } from 'react-native';
import { Sms } from '@/components/Sms';
import { dark } from './dark';
import { Field } from './Field';

/** Enters the demo venue with an invite code. */
export default function ApplyLoginPage() {
  const { applyLogin, stadiumManager } = rootStore;
  const [mobile] = useState(() => mobileFilter(stadiumManager.info.mobile));
  const [code, setCode] = useState('');
  const ready = Boolean(mobile && code);

  const login = () => {
    Keyboard.dismiss();
    const failed = firstFailure({ mobile, code }, [
      { field: 'mobile', test: 'mobile', message: '请输入正确的“手机号”' },
      { field: 'code', test: (text) => /^\d{4}$/.test(text), message: '请输入正确的“邀请码”' },
    ]);
    if (failed) return toastInfo(failed.message);
    Object.assign(applyLogin.data, { mobile: filter(mobile), code });
    applyLogin.submit();
  };

  return (
    <SafeView keyboard {...dark}>
      <Column style={styles.pt16}>
        <Card color="rgba(255,255,255,0.1)" style={[styles.plr32, styles.ptb16]}>
          <Field
            accessibilityLabel="手机号码"
            placeholder="输入手机号码"
            fontSize={28}
            defaultValue={mobile}
            editable={false}
          />
          <Field
            placeholder="请输入邀请码"
            keyboardType="number-pad"
            fontSize={28}
            defaultValue={code}
            onChange={setCode}
            suffix={<Sms namespace="LoginApply" height={96} sendApi={applyLogin.requestCode} />}
          />
        </Card>
        <BrandButton
          color={ready ? 'brand' : 'brand50'}
          disabled={!ready}
          style={styles.mt100}
          onPress={login}
        >
          登录
        </BrandButton>
      </Column>
    </SafeView>
  );
}
