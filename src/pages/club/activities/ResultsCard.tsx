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
import { RankBadge } from '../RankBadge';

const collapsedCount = 3;

const styles = createStyle({
  card: { paddingHorizontal: 32, paddingVertical: 24, gap: 8 },
  row: { minHeight: 88, gap: 20 },
});

/** The players of a challenge and how many rounds each has won. The best player comes first. */
export function ResultsCard({ results }: { results: ChallengeResult[] }) {
  const { isMine } = rootStore.club.activityControllerInstance;
  const [showsAll, setShowsAll] = useState(false);
  const ownRounds = results.find(({ user_id }) => isMine(user_id))?.rounds ?? 0;
  return (
    <Card color="white" style={styles.card}>
      <Text bold size={36} lineHeight={52} color="black">
        {`本场挑战，您获胜${ownRounds}局`}
      </Text>
      <Text size={26} lineHeight={38} color="text2">
        以下排名依据用户上报战绩
      </Text>
      {results.slice(0, showsAll ? undefined : collapsedCount).map((result, at) => (
        <Box key={result.user_id ?? at} row centerV style={styles.row}>
          <RankBadge place={at + 1} />
          <Avatar source={{ uri: avatarOf(result) }} size={60} />
          <Text size={32} color="black" numberOfLines={1} style={styles.flex}>
            {nameOf(result)}
          </Text>
          <Text bold size={32} color="black">{`获胜${result.rounds ?? 0}局`}</Text>
        </Box>
      ))}
      {results.length > collapsedCount && <Toggle on={showsAll} onPress={() => setShowsAll(!showsAll)} />}
    </Card>
  );
}
