import { Box, Button } from 'kovan-component/Box';
import { IconButton } from 'kovan-component/IconButton';
import { Card } from 'kovan-component/layout';
import { Text } from 'kovan-component/text';
import { Icons } from 'kovan-icon/Icons';
import { rootStore } from 'kovan-state/rootStore';
import { createStyle } from 'kovan-style/style';
import { phoneText } from 'kovan-util/phone';
import { Figure } from '@/components/Amount';
import { avatarOf, lastBookingOf } from '@/components/people/personText';
import { VipAvatar } from '@/components/people/VipAvatar';
import type { VenueMember } from '@/stores/members/memberService';
import { MemberName } from '../MemberName';

const styles = createStyle({
  person: { paddingLeft: 48, paddingRight: 24, paddingTop: 32, gap: 24 },
  phone: { alignSelf: 'flex-start', gap: 8 },
});

const Count = ({ label, value }: { label: string; value?: string | number }) => (
  <Box flex centerH>
    <Figure value={value} size={40} room={10} />
    <Text size={28} color="text2">
      {label}
    </Text>
  </Box>
);

interface PersonHeadProps {
  /** The person to show. Counts such as `play_count` are missing until they are loaded. */
  person: VenueMember;
  isMember: boolean;
  /** Accessibility label of the edit button. */
  edit: string;
  onEdit: () => unknown;
}

/** Shows who a person is and how often they play. */
export function PersonHead({ person, isMember, edit, onEdit }: PersonHeadProps) {
  const { user_id, mobile, latest_bill_time } = person;
  return (
    <>
      <Box row centerV style={styles.person}>
        <VipAvatar uri={avatarOf(person)} vip={isMember} size={100} imageSize={92} left={0} />
        <Box flex style={styles.pt20}>
          <MemberName member={person} size={36} />
          <Button
            row
            centerV
            height={88}
            accessibilityLabel={`拨打 ${phoneText(mobile)}`}
            style={styles.phone}
            onPress={() => rootStore.stadiumCUser.dialPhone(user_id, mobile)}
          >
            <Icons name="phone" size={32} color="brand" />
            <Text size={30} color="text2Dark">
              {phoneText(mobile)}
            </Text>
          </Button>
        </Box>
        <IconButton name="edit" color="brand" accessibilityLabel={edit} onPress={onEdit} />
      </Box>
      <Card row color="white" style={styles.ptb24}>
        <Count label="最近订场" value={latest_bill_time === undefined ? undefined : lastBookingOf(person)} />
        <Count label="打球次数" value={person.play_count} />
        <Count label="订场次数" value={person.bill_count} />
      </Card>
    </>
  );
}
