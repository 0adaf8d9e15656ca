import { Row } from 'kovan-component/layout';
import { touch } from 'kovan-component/TextButton';
import { Text } from 'kovan-component/text';
import { Checkbox } from 'kovan-component/toggles';
import type { Navigator } from 'kovan-state/navigator';
import { rootStore } from 'kovan-state/rootStore';
import { styles } from 'kovan-style/style';
import { observer } from 'mobx-react-lite';
import { AgreementLinks } from './AgreementLinks';

export const AgreementTick = observer(({ navigation }: { navigation: Navigator }) => {
  const { data, toggleAgree } = rootStore.auth;
  return (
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
  );
});
