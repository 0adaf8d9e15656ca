import { ActionButton } from 'kovan-component/ActionButton';
import { Avatar } from 'kovan-component/image';
import { Center, Column, Row } from 'kovan-component/layout';
import { Text } from 'kovan-component/text';
import type { VenueRecord } from 'kovan-stadium/venue/types';
import { rootStore } from 'kovan-state/rootStore';
import { createStyle } from 'kovan-style/style';
import { mobileFilter } from 'kovan-util/phone';
import { observer } from 'mobx-react-lite';
import { type Entry, openEntry, openEntryAt } from '@/components/entry';
import { drawerVenue } from './venues';

const styles = createStyle({
  header: { paddingHorizontal: 32, paddingTop: 96, paddingBottom: 78, minHeight: 378 },
  expiry: { flexShrink: 1, marginRight: 24 },
});

const renewal: Entry = { to: 'StadiumDevopsOrder' };

/** The signed-in user, and the date until which the venue's maintenance service is paid for. */
export const DrawerStadiumHeader = observer(({ venue }: { venue?: VenueRecord }) => {
  const { user } = rootStore;
  const { expired_devops } = drawerVenue(venue);
  return (
    <Column color="black" style={styles.header}>
      <Row centerV onPress={() => openEntry({ to: 'UserProfile' })}>
        <Center width={120} height={120} borderRadius={60} color="white">
          <Avatar size={116} source={{ uri: user.avatar }} />
        </Center>
        <Column flex style={styles.ml24}>
          <Text size={40} color="white" numberOfLines={1}>
            {user.info.username}
          </Text>
          <Text size={28} color="text2Dark" style={styles.mt8}>
            {mobileFilter(user.info.mobile)}
          </Text>
        </Column>
        <Center width={96} height={52} borderRadius={26} color="raisedDark" style={styles.ml16}>
          <Text size={24} color="white">
            编辑
          </Text>
        </Center>
      </Row>
      {Boolean(expired_devops) && (
        <Row centerV spread style={styles.mt12}>
          <Text size={26} color="white" style={styles.expiry}>
            {expired_devops}
          </Text>
          <ActionButton
            small
            width={96}
            height={52}
            borderRadius={26}
            onPress={() => openEntryAt(venue, renewal)}
          >
            续费
          </ActionButton>
        </Row>
      )}
    </Column>
  );
});
