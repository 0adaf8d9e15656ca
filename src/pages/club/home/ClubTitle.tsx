import { Box } from 'kovan-component/Box';
import { Text } from 'kovan-component/text';
import { Intro } from 'kovan-intro-logic/Intro';
import { rootStore } from 'kovan-state/rootStore';
import { observer } from 'mobx-react-lite';
import { tour } from './tour';

/** The title in the header: the club, its number of members and its venue. */
export default observer(() => {
  const { club_name, member_count, stadium_name } = rootStore.club.info;
  const count = `(${member_count ?? 0})`;
  // Show no title until the club has loaded.
  if (club_name === undefined) return null;
  return (
    <Intro {...tour.title}>
      <Box centerH role="heading" aria-label={club_name + count}>
        <Box row style={{ maxWidth: '100%' }}>
          <Text bold size={34} lineHeight={46} color="white" numberOfLines={1} style={{ flexShrink: 1 }}>
            {club_name}
          </Text>
          <Text bold size={34} lineHeight={46} color="white">
            {count}
          </Text>
        </Box>
        <Text size={24} lineHeight={34} color="text2Dark" numberOfLines={1}>
          {stadium_name}
        </Text>
      </Box>
    </Intro>
  );
});
