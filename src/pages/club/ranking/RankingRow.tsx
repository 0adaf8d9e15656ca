/*
 * Draws one line of the club ranking as a white card with the rank, picture, name, sex and honour
 * score. It keeps no state and does no sorting: the caller passes the rank in `place`, which must
 * agree with the entry's position in the list.
 */
import { Box } from 'kovan-component/Box';
import { Avatar } from 'kovan-component/image';
import { Card } from 'kovan-component/layout';
import { Text } from 'kovan-component/text';
import { createStyle } from 'kovan-style/style';
import { avatarOf } from '@/components/people/personText';
import { SexIcon } from '@/components/people/SexIcon';
import { nameOf } from '@/stores/club/texts';
import type { RankingEntry } from '@/stores/club/types';
import { RankBadge } from '../RankBadge';

/**
 * `shrinking` lets a long name give up width, so that the single line of text is cut short and the
 * icon after it keeps its place.
 */
const styles = createStyle({
  card: { minHeight: 120, marginBottom: 16, paddingHorizontal: 24, paddingVertical: 16, gap: 20 },
  name: { gap: 8 },
  shrinking: { flexShrink: 1 },
});

/** A player's row in the ranking. `place` is the 1-based rank. */
export function RankingRow({ entry, place }: { entry: RankingEntry; place: number }) {
  // A score of `null` or `undefined` is shown as 0.
  return (
    <Card row centerV color="white" style={styles.card}>
      <RankBadge place={place} />
      <Avatar source={{ uri: avatarOf(entry) }} size={80} />
      <Box flex row centerV style={styles.name}>
        <Text size={32} lineHeight={46} color="black" numberOfLines={1} style={styles.shrinking}>
          {nameOf(entry)}
        </Text>
        <SexIcon sex={entry.sex} />
      </Box>
      <Text bold size={32} color="brandText">
        荣誉值:{entry.score ?? 0}
      </Text>
    </Card>
  );
}
