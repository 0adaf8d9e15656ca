import { Center, Positioned, Row } from 'kovan-component/layout';
import { Text } from 'kovan-component/text';
import { Icons } from 'kovan-icon/Icons';
import { rootStore } from 'kovan-state/rootStore';
import { createStyle, getSize } from 'kovan-style/style';
import { observer } from 'mobx-react-lite';
import { type Entry, enter } from '@/components/entry';
import { figures } from './look';

const styles = createStyle({
  row: { marginHorizontal: 16, gap: 16 },
  badge: { top: getSize(-10), left: 132 },
});

const clubs: Entry = { notOnDemo: true, to: 'StadiumClubsPage' };
const talks: Entry = { path: ['运营功能', '球友互动'], to: 'PlayerGather' };

const fade = { colors: ['rgba(255, 223, 147, 1)', '#fff'], horizontal: true };

/** The venue's clubs, and orders whose players haven't been talked to. */
export const ClubRow = observer(() => {
  const { clubUnreadCount, unspeakCount } = rootStore.home;
  return (
    <Row style={styles.row}>
      <Center
        row
        width={170}
        height={112}
        borderRadius={16}
        color="rgba(246, 180, 21, 1)"
        onPress={() => enter(clubs)}
      >
        <Icons name="team" size={36} color="black" />
        <Text size={30} bold color="black" style={styles.ml8}>
          俱乐部
        </Text>
      </Center>
      <Row centerV flex height={112} borderRadius={16} gradient={fade} onPress={() => enter(talks)}>
        <Text size={28} bold color="black" style={[styles.flex, styles.ml32]}>
          {'累计 '}
          <Text size={36} family={figures} color="black">
            {unspeakCount}
          </Text>
          {' 单没有互动'}
        </Text>
        <Text size={26} bold color="black">
          球友互动
        </Text>
        <Icons name="next" size={40} color="rgba(33, 33, 33, 0.9)" style={styles.mr16} />
      </Row>
      {clubUnreadCount > 0 && (
        <Positioned center width={54} height={30} borderRadius={15} color="badge" style={styles.badge}>
          <Text size={22} color="white" family={figures}>
            {clubUnreadCount > 99 ? '99+' : clubUnreadCount}
          </Text>
        </Positioned>
      )}
    </Row>
  );
});
