import { OutlineButton } from 'kovan-component/ActionButton';
import { Row } from 'kovan-component/layout';
import { Text } from 'kovan-component/text';
import { Icons } from 'kovan-icon/Icons';
import { styles } from 'kovan-style/style';
import { type Entry, enter, lookOf } from '@/components/entry';

const entry: Entry = { to: 'StadiumInfoSettingPreviewNew' };

/** To the venue's page as players see it. */
export default () => (
  <OutlineButton
    small
    width={224}
    height={56}
    borderRadius={28}
    style={styles.mr16}
    onPress={() => enter(entry)}
  >
    <Row centerV>
      <Text size={26} color="white" style={styles.mr4}>
        场馆首页预览
      </Text>
      <Icons name="arrow_right" size={24} color="white" style={lookOf(entry)} />
    </Row>
  </OutlineButton>
);
