import { Box } from 'kovan-component/Box';
import { Card } from 'kovan-component/layout';
import { Text } from 'kovan-component/text';
import { Icons } from 'kovan-icon/Icons';
import { rootStore } from 'kovan-state/rootStore';
import { createStyle, getSize } from 'kovan-style/style';
import { ACTIVITY_STATUS } from '@/stores/club/kinds';
import {
  activityPrizeRuleText,
  activityStatusText,
  activitySubTypeText,
  activityTimeOf,
  activityTypeText,
  nameOf,
  payRuleText,
} from '@/stores/club/texts';
import type { ClubActivity } from '@/stores/club/types';
import { ActivityTags } from '../ActivityTags';
import { PersonCell } from '../PersonCell';
import { ResultsCard } from './ResultsCard';

const styles = createStyle({
  card: { paddingHorizontal: 32, paddingVertical: 28, gap: 12 },
  // Aligns the first avatar with the title.
  people: { marginHorizontal: getSize(-20), rowGap: 16 },
  status: { paddingHorizontal: 32, paddingVertical: 8 },
});

const Title = ({ text }: { text: string }) => (
  <Text bold size={32} lineHeight={46} color="black" style={styles.flex}>
    {text}
  </Text>
);

const Line = ({ text }: { text?: string }) => (
  <Text size={28} lineHeight={42} color="text2">
    {text}
  </Text>
);

/** The time and the courts of an activity. Once it is over, a tap opens the order for its courts. */
function TimeCard({ activity }: { activity: ClubActivity }) {
  const { status, bill, ground_names } = activity;
  const isOver = Number(status) === ACTIVITY_STATUS.LAUNCH_ENDED;
  const order = isOver && Number(bill?.bill_id) > 0 && bill?.bill_id;
  return (
    <Card
      row
      centerV
      color="white"
      style={styles.card}
      onPress={order ? rootStore.billCustom.billDetail(order) : undefined}
    >
      <Box flex>
        <Title text={activityTimeOf(activity)} />
        <Line text={ground_names} />
      </Box>
      {order && <Icons name="arrow_right" size={28} color="hint" />}
    </Card>
  );
}

/** The details of an activity, one card per topic. */
export function DetailCards({ activity }: { activity: ClubActivity }) {
  const { isMine } = rootStore.club.activityControllerInstance;
  const { activity_type, content, created_time } = activity;
  const [users, activity_rank] = [activity.users ?? [], activity.activity_rank ?? []];
  const state = activityStatusText(activity, true);
  const isOver = Number(activity.status) === ACTIVITY_STATUS.LAUNCH_ENDED;
  const owner = isMine(activity.user_id) ? '您' : nameOf(activity);
  return (
    <>
      {state ? (
        <Text bold role="heading" size={44} lineHeight={60} color="white" style={styles.status}>
          {state}
        </Text>
      ) : null}
      {isOver && Number(activity.users_has_joined) === 1 && activity_rank.length > 0 && (
        <ResultsCard results={activity_rank} />
      )}
      <Card color="white" style={styles.card}>
        <Title text={`${owner && `${owner}的`}${activityTypeText(activity_type)}`} />
        <ActivityTags
          tags={[
            activitySubTypeText(activity.activity_sub_type),
            payRuleText(activity.pay_rule),
            activityPrizeRuleText(activity.prize_rule),
          ]}
        />
        {created_time ? <Line text={`${created_time}发起`} /> : null}
      </Card>
      <TimeCard activity={activity} />
      <Card color="white" style={styles.card}>
        <Box row centerV>
          <Title text="参与的球友" />
          <Line text={`${users.length}/${activity.max_number ?? 0}`} />
        </Box>
        {users.length > 0 && (
          <Box row wrap style={styles.people}>
            {users.map((person) => (
              <PersonCell
                key={person.user_id}
                person={person}
                caption={isMine(person.user_id) ? '我' : nameOf(person)}
              />
            ))}
          </Box>
        )}
      </Card>
      {content ? (
        <Card color="white" style={styles.card}>
          <Title text="活动备注" />
          <Text selectable size={28} lineHeight={44} color="black">
            {content}
          </Text>
        </Card>
      ) : null}
    </>
  );
}
