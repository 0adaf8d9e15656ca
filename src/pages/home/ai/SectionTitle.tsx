import { Row, SizedBox } from 'kovan-component/layout';
import { Text } from 'kovan-component/text';
import { Icons } from 'kovan-icon/Icons';
import { styles } from 'kovan-style/style';
import { type Entry, openEntry } from '@/components/entry';

/**
 * Title of a group in a white card. If `info` is set, a tap on the title opens an explanation of the group.
 */
export const SectionTitle = ({ title, info }: { title: string; info?: Entry }) => (
  <Row centerV height={88} onPress={info && (() => openEntry(info))}>
    <SizedBox width={4} height={20} color="brand" />
    <Text bold size={32} color="black" style={styles.mlr12}>
      {title}
    </Text>
    {info && <Icons name="about" size={32} color="text2" />}
  </Row>
);

const Stroke = () => <SizedBox width={40} height={2} color="brand50" />;

/** Heading above each half of the AI tab. */
export const HalfTitle = ({ title }: { title: string }) => (
  <Row center height={104}>
    <Stroke />
    <Text bold role="heading" size={34} color="brand" style={styles.mlr20}>
      {title}
    </Text>
    <Stroke />
  </Row>
);
