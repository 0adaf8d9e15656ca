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

/** Fields that members and players have in common in lists. */
type Person = Pick<
  VenueMember,
  'avatar' | 'has_vip_card' | 'created_time' | 'play_count' | 'bill_count' | 'latest_bill_time'
>;

interface PersonCardProps {
  person: Person;
  isMember: boolean;
  /** Shown beside the picture. It should fill the remaining space. */
  name: ReactNode;
  /** Shown instead of the date of the last booking if the person has never booked. */
  noBookingText?: string;
  /** Whether the person is selected. If set, even to false, the card is a checkbox. */
  isChecked?: boolean;
  onPress?: () => unknown;
  /** Further lines below the counts. */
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

/**
 * Whether to remind the manager that the member has no membership card. The reminder is shown only in the
 * first month after the member was added.
 */
const needsCardReminder = ({ has_vip_card, created_time }: Person) =>
  !Number(has_vip_card) && dayjs(created_time).add(1, 'month').valueOf() >= now().valueOf();

/** A member or player in a list: who they are, and how often they come. */
export function PersonCard({
  person,
  isMember,
  name,
  noBookingText,
  isChecked,
  onPress,
  children,
}: PersonCardProps) {
  const isCheckbox = isChecked !== undefined;
  return (
    <Card
      color="white"
      style={styles.card}
      onPress={onPress}
      {...(isCheckbox && { accessibilityRole: 'checkbox', 'aria-checked': isChecked })}
    >
      <Box row centerV style={styles.head}>
        <VipAvatar uri={avatarOf(person)} vip={isMember} />
        {name}
        {isCheckbox ? (
          <Radio enable={isChecked} />
        ) : (
          isMember && needsCardReminder(person) && <Status kind="due">会员卡未设置</Status>
        )}
      </Box>
      <Box row wrap style={styles.counts}>
        <PersonNote text={`打球次数: ${person.play_count ?? 0}`} />
        <PersonNote text={`订场次数: ${person.bill_count ?? 0}`} />
        <PersonNote text={`最近订场: ${lastBookingOf(person, noBookingText)}`} />
      </Box>
      {children}
    </Card>
  );
}
