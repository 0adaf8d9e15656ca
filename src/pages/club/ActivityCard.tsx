import { Box, Button } from 'kovan-component/Box';
import { balanced } from 'kovan-component/DialogCard';
import { Card } from 'kovan-component/layout';
import { Status } from 'kovan-component/Status';
import { Text } from 'kovan-component/text';
import { rootStore } from 'kovan-state/rootStore';
import { createStyle } from 'kovan-style/style';
import { observer } from 'mobx-react-lite';
import { ScrollView } from 'react-native';
import { ACTIVITY_STATUS } from '@/stores/club/kinds';
import {
  activityPrizeRuleText,
  activityStatusText,
  activityTimeOf,
  activityTypeText,
  conditionText,
  nameOf,
  payRuleText,
  playTypeText,
} from '@/stores/club/texts';
import type { ClubActivity } from '@/stores/club/types';
import { ActivityTags } from './ActivityTags';
import { PersonCell } from './PersonCell';

const maxNameLength = 4;
const endedStatuses = [ACTIVITY_STATUS.CANCELED, ACTIVITY_STATUS.LAUNCH_ENDED];

const styles = createStyle({
  upper: { paddingHorizontal: 24, paddingTop: 24, gap: 16 },
  title: { gap: 12 },
  place: { padding: 20, gap: 4 },
  people: { paddingHorizontal: 24, paddingTop: 20, paddingBottom: 8 },
  strip: { paddingHorizontal: 12, paddingBottom: 20, minWidth: '100%' },
});

/** A summary of a club's game or challenge. A tap opens its page. */
export const ActivityCard = observer(({ activity }: { activity: ClubActivity }) => {
  const { goActivityDetailPage, isMine } = rootStore.club.activityControllerInstance;
  const { id, activity_type, status, user_id, max_number } = activity;
  const users = activity.users ?? [];
  const state = activityStatusText(activity);
  const condition = conditionText(activity);
  const isOver = endedStatuses.includes(Number(status));
  const open = () => goActivityDetailPage(id, activity_type);
  return (
    <Card color="white" overflow="hidden" zeroMargin>
      <Button style={styles.upper} onPress={open}>
        <Box row centerV style={styles.title}>
          {state ? <Status kind={isOver ? 'past' : 'now'}>{state}</Status> : null}
          <Text bold size={32} lineHeight={46} color="black" numberOfLines={1} style={styles.flex}>
            {`${isMine(user_id) ? '您' : nameOf(activity)} 的${activityTypeText(activity_type)}`}
          </Text>
        </Box>
        <ActivityTags
          tags={[
            playTypeText(activity.play_type),
            payRuleText(activity.pay_rule),
            activityPrizeRuleText(activity.prize_rule),
          ]}
        />
        {condition ? (
          <Text size={28} lineHeight={40} color={isOver ? 'text2' : 'brandText'} style={balanced}>
            {condition}
          </Text>
        ) : null}
        <Box color="bg" borderRadius={12} style={styles.place}>
          <Text size={28} lineHeight={42} color="black">
            {activityTimeOf(activity)}
          </Text>
          <Text size={28} lineHeight={42} color="text2">
            {activity.ground_names}
          </Text>
        </Box>
      </Button>
      <Box row spread style={styles.people}>
        <Text size={28} color="text2">
          参与的球友
        </Text>
        <Text size={28} color="text2">
          {users.length}/{max_number ?? 0}
        </Text>
      </Box>
      <ScrollView
        horizontal
        keyboardShouldPersistTaps="handled"
        showsHorizontalScrollIndicator={false}
        contentContainerStyle={styles.strip}
      >
        {users.map((person) => (
          <PersonCell
            key={person.user_id}
            person={person}
            caption={isMine(person.user_id) ? '我' : [...nameOf(person)].slice(0, maxNameLength).join('')}
          />
        ))}
        {!users.length && (
          <Button onPress={open}>
            <PersonCell person={{}} caption="点击参与" />
          </Button>
        )}
      </ScrollView>
    </Card>
  );
});
