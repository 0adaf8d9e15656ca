import { Box } from 'kovan-component/Box';
import { Avatar } from 'kovan-component/image';
import { Card } from 'kovan-component/layout';
import { Text } from 'kovan-component/text';
import { Toggle } from 'kovan-stadium/components/Toggle';
import { rootStore } from 'kovan-state/rootStore';
import { createStyle } from 'kovan-style/style';
import { useState } from 'react';
import { avatarOf } from '@/components/people/personText';
import { nameOf } from '@/stores/club/texts';
import type { ChallengeResult } from '@/stores/club/types';
import { PlaceMark } from '../PlaceMark';

const firstPlaces = 3;

const styles = createStyle({
  card: { paddingHorizontal: 32, paddingVertical: 24, gap: 8 },
  row: { minHeight: 88, gap: 20 },
});

/** Who has won how much of a challenge, the best first. */
export function ResultsCard({ results }: { results: ChallengeResult[] }) {
  const { isMine } = rootStore.club.activityControllerInstance;
  const [showsAll, setShowsAll] = useState(false);
  const own = results.find(({ user_id }) => isMine(user_id))?.rounds ?? 0;
  return (
    <Card color="white" style={styles.card}>
      <Text bold size={36} lineHeight={52} color="black">
        {`本场挑战，您获胜${own}局`}
      </Text>
      <Text size={26} lineHeight={38} color="text2">
        以下排名依据用户上报战绩
      </Text>
      {results.slice(0, showsAll ? undefined : firstPlaces).map((result, at) => (
        <Box key={result.user_id ?? at} row centerV style={styles.row}>
          <PlaceMark place={at + 1} />
          <Avatar source={{ uri: avatarOf(result) }} size={60} />
          <Text size={32} color="black" numberOfLines={1} style={styles.flex}>
            {nameOf(result)}
          </Text>
          <Text bold size={32} color="black">{`获胜${result.rounds ?? 0}局`}</Text>
        </Box>
      ))}
      {results.length > firstPlaces && <Toggle on={showsAll} onPress={() => setShowsAll(!showsAll)} />}
    </Card>
  );
}
