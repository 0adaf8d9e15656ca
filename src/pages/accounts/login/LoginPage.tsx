import { useKeyboardCover } from 'kovan-component/keyboardCover';
import { Column } from 'kovan-component/layout';
import { SafeView } from 'kovan-component/SafeView';
import { Text } from 'kovan-component/text';
import type { Navigator } from 'kovan-state/navigator';
import { createStyle } from 'kovan-style/style';
import { useRef } from 'react';
import { View } from 'react-native';
import { AgreementTick } from './AgreementTick';
import { Background } from './Background';
import { HiddenEnvSwitch } from './HiddenEnvSwitch';
import { LoginForm } from './LoginForm';
import { QuickSignIn } from './QuickSignIn';

const styles = createStyle({
  page: { flexGrow: 1, paddingHorizontal: 16, paddingBottom: 16 },
  // The gaps shrink first, so that the sign-in button stays above the keyboard on a small phone.
  above: { flexGrow: 1, minHeight: 24, maxHeight: 120 },
  below: { flexGrow: 1, minHeight: 32, maxHeight: 88 },
  rest: { flexGrow: 1, minHeight: 16 },
});

/**
 * The agreement checkbox. Stays visible above the keyboard, because signing in requires the user's agreement.
 */
function Agreement({ navigation }: { navigation: Navigator }) {
  const container = useRef<View>(null);
  const { coveredHeight } = useKeyboardCover(() => container.current);
  return (
    <View ref={container} collapsable={false} style={{ paddingBottom: coveredHeight }}>
      <AgreementTick navigation={navigation} />
    </View>
  );
}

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
          <HiddenEnvSwitch />
          <Column style={styles.above} pointerEvents="none" />
          <Column style={styles.mlr16} pointerEvents="none">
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
          <QuickSignIn />
        </Column>
      </SafeView>
    </Column>
  );
}
