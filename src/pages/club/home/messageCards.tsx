import { CUSTOM_MESSAGE_TYPES } from 'kovan-chat-helper/kinds';
import { recordsIn, textOf, withoutObjects } from 'kovan-chat-helper/message';
import type { ImMessage, Renderer, Renderers } from 'kovan-chat-helper/types';
import { Box } from 'kovan-component/Box';
import { Card } from 'kovan-component/layout';
import { Text } from 'kovan-component/text';
import { createStyle } from 'kovan-style/style';
import { toJson } from 'kovan-util/tools';
import { nameOf } from '@/stores/club/texts';
import type { ClubActivity, ClubPerson } from '@/stores/club/types';
import { PersonCell } from '../PersonCell';
import { RankBadge } from '../RankBadge';
import { ActivityMessage } from './ActivityMessage';

const { CLUB_INFO, CLUB_INVITE_PLAY_BALL, CLUB_PK } = CUSTOM_MESSAGE_TYPES;
const ACTIVITY_INFO = 'activity_info';
const RANK_INFO = 'rank_info';

const styles = createStyle({
  card: { width: 686 },
  ranking: { paddingVertical: 24, gap: 24 },
  place: { gap: 12 },
});

/**
 * Returns the renderer of a message about members who have joined, left or created the club. `before` and
 * `after` are the words around their names.
 */
const membershipRenderer =
  (before: string, after: string): Renderer =>
  ({ message: { attrs, user } }) => (
    <Text center size={28} lineHeight={42} color="text2">
      {before}
      <Text size={28} color="black">
        {recordsIn<ClubPerson>(attrs.at)
          .map((person) => (Number(person.user_id) === Number(user.id) ? '您' : nameOf(person)))
          .join('、')}
      </Text>
      {after}
    </Text>
  );

const rankedPlayers = ({ customData }: ImMessage): ClubPerson[] => recordsIn(customData?.rank);

const Ranking: Renderer = ({ message }) => (
  <Card zeroMargin color="white" style={[styles.card, styles.ranking]}>
    <Text center bold size={32} lineHeight={46} color="black">
      {textOf(message.customData?.date_describe)}挑战排行榜 获奖公示
    </Text>
    <Box row>
      {rankedPlayers(message).map((person, at) => (
        <Box key={at} flex centerH bottom style={styles.place}>
          {at < 3 && <RankBadge place={at + 1} />}
          <PersonCell person={person} />
        </Box>
      ))}
    </Box>
  </Card>
);

function parseActivity({ customData }: ImMessage): Partial<ClubActivity> {
  const { users, bill, ...fields } = toJson<Partial<ClubActivity>>(customData?.activityInfo);
  return { ...withoutObjects(fields), users: recordsIn(users), bill: withoutObjects(Object(bill)) };
}

/** Whether a message contains nothing to render. */
export function isEmptyMessage(message: ImMessage): boolean {
  const { msgType, customData } = message;
  if (msgType === RANK_INFO) return !rankedPlayers(message).length;
  if (msgType === ACTIVITY_INFO) return !parseActivity(message).id;
  return (msgType === CLUB_INVITE_PLAY_BALL || msgType === CLUB_PK) && !customData?.activityId;
}

const Invitation: Renderer = ({ message: { customData = {} } }) => (
  <Box style={styles.card}>
    <ActivityMessage id={customData.activityId} clubId={customData.clubId} />
  </Box>
);

const Activity: Renderer = ({ message }) => {
  const record = parseActivity(message) as ClubActivity;
  return (
    <Box style={styles.card}>
      <ActivityMessage id={record.id} record={record} />
    </Box>
  );
};

/** The renderers of the messages that the club service writes into a club's chat. */
export const messageCards = {
  [CLUB_INVITE_PLAY_BALL]: Invitation,
  [CLUB_PK]: Invitation,
  [ACTIVITY_INFO]: Activity,
  [`${CLUB_INFO}.join`]: membershipRenderer('欢迎“', '”加入'),
  [`${CLUB_INFO}.create`]: membershipRenderer('“', '”创建了俱乐部'),
  [`${CLUB_INFO}.leave`]: membershipRenderer('“', '”退出了俱乐部'),
  [RANK_INFO]: Ranking,
} satisfies Renderers['center'];
