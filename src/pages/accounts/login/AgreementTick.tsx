import { Row } from 'kovan-component/layout';
import { touch } from 'kovan-component/TextButton';
import { Text } from 'kovan-component/text';
import { Checkbox } from 'kovan-component/toggles';
import type { Navigator } from 'kovan-state/navigator';
import { rootStore } from 'kovan-state/rootStore';
import { styles } from 'kovan-style/style';
import { observer } from 'mobx-react-lite';
import { AgreementLinks } from './AgreementLinks';

interface AgreementTickProps {
  navigation: Navigator;
  text?: string;
  /** The form that holds the checkbox's state. Default: the sign-in form. */
  form?: { data: { agree?: boolean }; toggleAgree: () => void };
}

export const AgreementTick = observer((props: AgreementTickProps) => {
  const { navigation, text = '已阅读并同意', form = rootStore.auth } = props;
  return (
    <Row center wrap>
      <Row
        centerV
        accessibilityRole="checkbox"
        aria-checked={form.data.agree}
        accessibilityLabel={`${text}平台协议`}
        style={[touch, styles.pl16]}
        onPress={form.toggleAgree}
      >
        <Checkbox enable={Boolean(form.data.agree)} />
        <Text size={26} color="white" style={styles.ml12}>
          {text}
        </Text>
      </Row>
      <AgreementLinks navigation={navigation} />
    </Row>
  );
});
