import { Box } from 'kovan-component/Box';
import { Status } from 'kovan-component/Status';
import { Text } from 'kovan-component/text';
import { createStyle } from 'kovan-style/style';
import { observer } from 'mobx-react-lite';
import { PersonCard } from '@/components/people/PersonCard';
import { memberType } from '@/stores/members/memberService';
import type { VenuePlayer } from '@/stores/people/playerTypes';
import { PlayerName } from './PlayerName';

interface PlayerListItemProps {
  item: VenuePlayer;
  /** Whether the player is the signed-in manager. */
  isMaster?: boolean;
  /** Returns whether the player is selected. If given, the row is a checkbox. */
  isChecked?: (item: VenuePlayer) => boolean;
  onPress: (item: VenuePlayer) => unknown;
}

const styles = createStyle({ me: { gap: 16 } });

const me = (
  <Box flex row centerV style={styles.me}>
    <Status kind="now">馆长</Status>
    <Text bold size={32} color="black">
      我
    </Text>
  </Box>
);

export const PlayerListItem = observer(({ item, isMaster, isChecked, onPress }: PlayerListItemProps) => (
  <PersonCard
    person={item}
    isMember={item.user_type === memberType}
    name={isMaster ? me : <PlayerName player={item} style={styles.flex} />}
    noBookingText="-"
    isChecked={isChecked?.(item)}
    onPress={() => onPress(item)}
  />
));
