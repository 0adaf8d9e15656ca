import { Column, Row } from 'kovan-component/layout';
import { Text } from 'kovan-component/text';
import { type GlyphName, Icons } from 'kovan-icon/Icons';
import { rootStore } from 'kovan-state/rootStore';
import { styles } from 'kovan-style/style';
import { observer } from 'mobx-react-lite';
import { Keyboard } from 'react-native';

interface SignInMethodProps {
  icon: GlyphName;
  name: string;
  onPress: () => void;
}

const SignInMethod = ({ icon, name, onPress }: SignInMethodProps) => (
  <Column
    centerH
    accessibilityLabel={`${name}登录`}
    style={styles.mlr40}
    onPress={() => {
      Keyboard.dismiss();
      onPress();
    }}
  >
    <Column center width={88} height={88} borderRadius={44} color="rgba(255,255,255,0.12)">
      <Icons name={icon} size={44} />
    </Column>
    <Text size={26} color="white80" style={styles.mt12}>
      {name}
    </Text>
  </Column>
);

const Line = () => <Column flex height={2} color="lineDark" />;

/** Ways to sign in without typing. */
export const QuickSignIn = observer(() => {
  const { auth, wechat, localMobileLogin } = rootStore;
  return (
    <Column style={styles.mlr16}>
      <Row centerV style={styles.mb24}>
        <Line />
        <Text size={26} color="text2Dark" style={styles.mlr24}>
          一键登录
        </Text>
        <Line />
      </Row>
      <Row centerH>
        {wechat.installed && <SignInMethod icon="wechat" name="微信" onPress={auth.wechatLogin} />}
        <SignInMethod icon="phone" name="手机号" onPress={localMobileLogin.login} />
      </Row>
    </Column>
  );
});
