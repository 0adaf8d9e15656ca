import { Badge } from 'kovan-component/Badge';
import { Box } from 'kovan-component/Box';
import { Card } from 'kovan-component/layout';
import { Spinner } from 'kovan-component/Spinner';
import { Text } from 'kovan-component/text';
import { Icons } from 'kovan-icon/Icons';
import { createStyle } from 'kovan-style/style';
import { observer } from 'mobx-react-lite';
import type { ClubRow } from '@/stores/club/types';
import { activitiesText, lastMessageText } from './texts';

const styles = createStyle({
  card: { marginBottom: 24 },
  body: { paddingHorizontal: 32, paddingTop: 24, paddingBottom: 16 },
  head: { minHeight: 52, gap: 16 },
  open: { minHeight: 44, gap: 12 },
  dot: { width: 12, height: 12, borderRadius: 6 },
  talk: { minHeight: 80, paddingHorizontal: 32, paddingVertical: 16, gap: 16 },
  news: { position: 'absolute', left: 10, top: 10 },
});

interface ClubCardProps {
  club: ClubRow;
  /** Whether the club's home page is loading. */
  isOpening: boolean;
  onPress: () => unknown;
}

export const ClubCard = observer(({ club, isOpening, onPress }: ClubCardProps) => {
  const members = Number(club.member_count) || 0;
  const open = Number(club.total_count) || 0;
  return (
    <Card color="white" overflow="hidden" aria-busy={isOpening} style={styles.card} onPress={onPress}>
      <Box style={styles.body}>
        <Box row centerV style={styles.head}>
          <Text bold size={36} lineHeight={52} color="black" numberOfLines={2} style={styles.flex}>
            {club.club_name}
          </Text>
          {isOpening && <Spinner color="text2" />}
        </Box>
        <Text size={28} lineHeight={44} color="text2">
          {members ? `成员 ${members} 人` : '暂无成员'}
        </Text>
        {/* This row keeps its height even if the club has no open activities, so that all cards look
            alike. */}
        <Box row centerV style={styles.open}>
          {open > 0 && (
            <>
              <Box color="orange" style={styles.dot} />
              <Text bold size={28} color="black" style={styles.flex}>
                {open}场活动报名中
              </Text>
              <Text size={28} color="text2">
                {activitiesText(club)}
              </Text>
            </>
          )}
        </Box>
      </Box>
      <Box row centerV color="bg" style={styles.talk}>
        {Number(club.unread_lean_count) > 0 && <Badge style={styles.news} />}
        <Text size={28} color="text2" numberOfLines={1} style={styles.flex}>
          {lastMessageText(club)}
        </Text>
        {Number(club.is_forbid_talking) === 1 && (
          <Box role="img" aria-label="全员禁言">
            <Icons name="mute" size={32} color="text2" />
          </Box>
        )}
      </Box>
    </Card>
  );
});
