import { Box } from 'kovan-component/Box';
import { Card } from 'kovan-component/layout';
import { Status } from 'kovan-component/Status';
import { Text } from 'kovan-component/text';
import { Radio } from 'kovan-component/toggles';
import { createStyle } from 'kovan-style/style';
import { dayjs, now } from 'kovan-util/clock';
import type { ReactNode } from 'react';
import type { VenueMember } from '@/stores/members/memberService';
import { avatarOf, lastBookingOf } from './personText';
import { VipAvatar } from './VipAvatar';

/** What the lists know of members and players alike. */
type Person = Pick<
  VenueMember,
  'avatar' | 'has_vip_card' | 'created_time' | 'play_count' | 'bill_count' | 'latest_bill_time'
>;

interface PersonCardProps {
  person: Person;
  isMember: boolean;
  /** Takes the room beside the picture. */
  name: ReactNode;
  /** Stands for the day of the last booking where there was none. */
  never?: string;
  /** Given, it is a card to tick. */
  isChecked?: boolean;
  onPress?: () => unknown;
  /** Further lines. */
  children?: ReactNode;
}

const styles = createStyle({
  card: { marginBottom: 16, paddingHorizontal: 32, paddingTop: 32, paddingBottom: 20, gap: 16 },
  head: { gap: 20 },
  counts: { columnGap: 20, justifyContent: 'space-between' },
});

export const PersonNote = ({ text }: { text: string }) => (
  <Text size={26} lineHeight={40} color="text2">
    {text}
  </Text>
);

/** For a month after a member was added, the list reminds of the card. */
const awaitsCard = ({ has_vip_card, created_time }: Person) =>
  !Number(has_vip_card) && dayjs(created_time).add(1, 'month').valueOf() >= now().valueOf();

/** Somebody in a list: who it is, and how often they come. */
export function PersonCard({ person, isMember, name, never, isChecked, onPress, children }: PersonCardProps) {
  const isTicked = isChecked !== undefined;
  return (
    <Card
      color="white"
      style={styles.card}
      onPress={onPress}
      {...(isTicked && { accessibilityRole: 'checkbox', 'aria-checked': isChecked })}
    >
      <Box row centerV style={styles.head}>
        <VipAvatar uri={avatarOf(person)} vip={isMember} />
        {name}
        {isTicked ? (
          <Radio enable={isChecked} />
        ) : (
          isMember && awaitsCard(person) && <Status kind="due">会员卡未设置</Status>
        )}
      </Box>
      <Box row wrap style={styles.counts}>
        <PersonNote text={`打球次数: ${person.play_count ?? 0}`} />
        <PersonNote text={`订场次数: ${person.bill_count ?? 0}`} />
        <PersonNote text={`最近订场: ${lastBookingOf(person, never)}`} />
      </Box>
      {children}
    </Card>
  );
}
