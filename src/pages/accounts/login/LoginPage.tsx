import { useKeyboardCover } from 'kovan-component/keyboardCover';
import { Column, Row } from 'kovan-component/layout';
import { SafeView } from 'kovan-component/SafeView';
import { touch } from 'kovan-component/TextButton';
import { Text } from 'kovan-component/text';
import { Checkbox } from 'kovan-component/toggles';
import type { Navigator } from 'kovan-state/navigator';
import { rootStore } from 'kovan-state/rootStore';
import { createStyle } from 'kovan-style/style';
import { observer } from 'mobx-react-lite';
import { useRef } from 'react';
import { View } from 'react-native';
import { HiddenEnvSwitch } from '@/components/hidden/HiddenEnvSwitch';
import { AgreementLinks } from './AgreementLinks';
import { Background } from './Background';
import { LoginForm } from './LoginForm';
import { OtherWays } from './OtherWays';

const styles = createStyle({
  page: { flexGrow: 1, paddingHorizontal: 16, paddingBottom: 16 },
  // The gaps give way first, so that the button stays above the keyboard of a small phone.
  above: { flexGrow: 1, minHeight: 24, maxHeight: 120 },
  below: { flexGrow: 1, minHeight: 32, maxHeight: 88 },
  rest: { flexGrow: 1, minHeight: 16 },
});

/** Stays at the foot, also above the keyboard: nobody signs in without it. */
const Agreement = observer(({ navigation }: { navigation: Navigator }) => {
  const { data, toggleAgree } = rootStore.auth;
  const place = useRef<View>(null);
  const { covers } = useKeyboardCover(() => place.current);
  return (
    <View ref={place} collapsable={false} style={{ paddingBottom: covers }}>
      <Row center wrap>
        <Row
          centerV
          accessibilityRole="checkbox"
          aria-checked={data.agree}
          accessibilityLabel="已阅读并同意平台协议"
          style={[touch, styles.pl16]}
          onPress={toggleAgree}
        >
          <Checkbox enable={data.agree} />
          <Text size={26} color="white" style={styles.ml12}>
            已阅读并同意
          </Text>
        </Row>
        <AgreementLinks navigation={navigation} />
      </Row>
    </View>
  );
});

const clear = { backgroundColor: 'transparent' };

export default function LoginPage({ navigation }: { navigation: Navigator }) {
  return (
    <Column flex color="black">
      <Background />
      <SafeView
        keyboard
        exit
        barStyle="light-content"
        defaultStyle={clear}
        style={clear}
        bottomBar={<Agreement navigation={navigation} />}
      >
        <Column style={styles.page}>
          <Column style={styles.above} />
          <Column style={styles.mlr16}>
            <Text size={80} lineHeight={96} bold color="white">
              欢迎来到
            </Text>
            <Text size={52} lineHeight={64} bold color="white" style={styles.mt16}>
              场馆经营AI机器人「馆长端」
            </Text>
          </Column>
          <Column style={styles.below} />
          <LoginForm />
          <Column style={styles.rest} />
          <OtherWays />
        </Column>
      </SafeView>
      <HiddenEnvSwitch />
    </Column>
  );
}
