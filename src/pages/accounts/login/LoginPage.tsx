import { Column, Row } from 'kovan-component/layout';
import { SafeView } from 'kovan-component/SafeView';
import { Text } from 'kovan-component/text';
import { Icons } from 'kovan-icon/Icons';
import type { Navigator } from 'kovan-state/navigator';
import { rootStore } from 'kovan-state/rootStore';
import { styles } from 'kovan-style/style';
import { observer } from 'mobx-react-lite';
import { HiddenEnvSwitch } from '@/components/hidden/HiddenEnvSwitch';
import { AgreementLinks } from './AgreementLinks';
import { Background } from './Background';
import { LoginForm } from './LoginForm';
import { OtherWays } from './OtherWays';

const Agreement = observer(({ navigation }: { navigation: Navigator }) => {
  const { data, toggleAgree } = rootStore.auth;
  return (
    <Row center wrap style={styles.ptb32}>
      <Row
        centerV
        accessibilityRole="checkbox"
        aria-checked={data.agree}
        accessibilityLabel="已阅读并同意平台协议"
        hitSlop={12}
        onPress={toggleAgree}
      >
        <Icons
          name={data.agree ? 'checkbox_checked' : 'checkbox_empty'}
          size={32}
          color={data.agree ? 'brand' : 'hint'}
        />
        <Text size={24} color="white" style={styles.ml12}>
          已阅读并同意
        </Text>
      </Row>
      <AgreementLinks navigation={navigation} />
    </Row>
  );
});

const clear = { backgroundColor: 'transparent' };

export default function LoginPage({ navigation }: { navigation: Navigator }) {
  return (
    <Column flex color="black">
      <Background />
      <SafeView keyboard exit barStyle="light-content" defaultStyle={clear} style={clear}>
        <Column flex style={styles.plr16}>
          <Column style={[styles.mlr16, styles.ptb100]}>
            <Text size={80} bold color="white">
              欢迎来到
            </Text>
            <Text size={52} bold color="white" style={styles.mt16}>
              场馆经营AI机器人「馆长端」
            </Text>
          </Column>
          <LoginForm />
          <Column flex style={styles.pt64} />
          <OtherWays />
          <Agreement navigation={navigation} />
        </Column>
      </SafeView>
      <HiddenEnvSwitch />
    </Column>
  );
}
