/*
 * Places two links side by side on the home: a narrow button for the clubs and a wide card for
 * contacting players. The counts come from the `home` store during rendering, so the observer
 * updates them without any request from here. Both links navigate through `openEntry`.
 */
import { Badge } from 'kovan-component/Badge';
import { Center, Row } from 'kovan-component/layout';
import { Text } from 'kovan-component/text';
import { Icons } from 'kovan-icon/Icons';
import { rootStore } from 'kovan-state/rootStore';
import { createStyle, getSize } from 'kovan-style/style';
import { observer } from 'mobx-react-lite';
import { Figure } from '@/components/Amount';
import { type Entry, openEntry } from '@/components/entry';
import { Arrow } from '@/components/list/Arrow';
import { ClubTourStep } from './guide/tour';

/**
 * The negative offsets let the badge stick out beyond the button's top right corner.
 */
const styles = createStyle({
  row: { marginHorizontal: 16, gap: 16 },
  badge: { position: 'absolute', top: getSize(-10), right: getSize(-8) },
});

/**
 * Both entries are constants, because neither depends on the venue or on loaded data.
 */
const clubs: Entry = { notOnDemo: true, to: 'StadiumClubsPage' };
const playerChats: Entry = { path: ['运营功能', '球友互动'], to: 'PlayerGather' };

/**
 * Runs from yellow on the left, behind the count, to white on the right, behind the link's label.
 */
const fade = { colors: ['rgba(255, 223, 147, 1)', '#fff'], horizontal: true };

/** Links to the venue's clubs and to the orders whose players haven't been contacted yet. */
export const ClubRow = observer(() => {
  const { home } = rootStore;
  // `ClubTourStep` wraps the club button alone, so the tour step doesn't include the card beside
  // it. That card has `flex` and takes the width left by the button's 170 and the gap of 16.
  return (
    <Row style={styles.row}>
      <ClubTourStep>
        <Center
          row
          width={170}
          height={112}
          borderRadius={16}
          color="rgba(246, 180, 21, 1)"
          onPress={() => openEntry(clubs)}
        >
          <Icons name="team" size={36} color="black" />
          <Text size={30} bold color="black" style={styles.ml8}>
            俱乐部
          </Text>
          <Badge count={home.clubUnreadCount} style={styles.badge} />
        </Center>
      </ClubTourStep>
      <Row
        centerV
        flex
        height={112}
        borderRadius={16}
        color="white"
        gradient={fade}
        style={styles.plr24}
        onPress={() => openEntry(playerChats)}
      >
        <Text size={28} bold color="black">
          累计
        </Text>
        <Figure value={home.getFigure('unspeakCount')} size={36} room={5} style={styles.mlr8} />
        <Text size={28} bold color="black" style={styles.flex}>
          单没有互动
        </Text>
        <Text size={28} color="text2" style={styles.mr4}>
          球友互动
        </Text>
        <Arrow />
      </Row>
    </Row>
  );
});
