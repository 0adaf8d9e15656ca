import { OutlineButton } from 'kovan-component/ActionButton';
import { Row } from 'kovan-component/layout';
import { Text } from 'kovan-component/text';
import { Icons } from 'kovan-icon/Icons';
import { Intro } from 'kovan-intro-logic/Intro';
import { styles } from 'kovan-style/style';
import { type Entry, openEntry } from '@/components/entry';

const entry: Entry = { to: 'StadiumInfoSettingPreviewNew' };

/** Header button that opens the venue's page as players see it. */
export default () => (
  <Intro
    group="StadiumManagePage"
    step={0}
    label="场馆首页预览"
    content="资料填好后，在这里看看球友眼中的场馆"
    style={styles.mr16}
  >
    <OutlineButton small width={224} height={56} borderRadius={28} onPress={() => openEntry(entry)}>
      <Row centerV>
        <Text size={26} color="white" style={styles.mr4}>
          场馆首页预览
        </Text>
        <Icons name="arrow_right" size={24} color="white" />
      </Row>
    </OutlineButton>
  </Intro>
);
