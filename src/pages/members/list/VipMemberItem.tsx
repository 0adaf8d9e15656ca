import { Box } from 'kovan-component/Box';
import { Card } from 'kovan-component/layout';
import { Status } from 'kovan-component/Status';
import { Text } from 'kovan-component/text';
import { Radio } from 'kovan-component/toggles';
import { createStyle } from 'kovan-style/style';
import { dayjs, now } from 'kovan-util/clock';
import { toYuanWithFen } from 'kovan-util/money';
import { observer } from 'mobx-react-lite';
import { Figure, Price } from '@/components/Amount';
import { VipAvatar } from '@/components/VipAvatar';
import type { VenueMember } from '@/stores/members/memberService';
import { MemberName } from '../MemberName';
import { avatarOf, lastBookingOf } from '../memberText';

interface VipMemberItemProps {
  item: VenueMember;
  onPress?: (item: VenueMember) => unknown;
  /** Makes it a row to tick. */
  isChecked?: (item: VenueMember) => boolean;
}

const styles = createStyle({
  card: { marginBottom: 16, paddingHorizontal: 32, paddingTop: 32, paddingBottom: 20, gap: 16 },
  head: { gap: 20 },
  counts: { columnGap: 20, justifyContent: 'space-between' },
});

const Note = ({ text }: { text: string }) => (
  <Text size={26} lineHeight={40} color="text2">
    {text}
  </Text>
);

/** For a month after a member was added, the list reminds of the card. */
const awaitsCard = ({ has_vip_card, created_time }: VenueMember) =>
  !Number(has_vip_card) &&
  dayjs(created_time ?? null)
    .add(1, 'month')
    .valueOf() >= now().valueOf();

export const VipMemberItem = observer(({ item, onPress, isChecked }: VipMemberItemProps) => (
  <Card
    color="white"
    style={styles.card}
    onPress={onPress && (() => onPress(item))}
    {...(isChecked && { accessibilityRole: 'checkbox', 'aria-checked': isChecked(item) })}
  >
    <Box row centerV style={styles.head}>
      <VipAvatar uri={avatarOf(item)} />
      <MemberName member={item} style={styles.flex} />
      {isChecked ? (
        <Radio enable={isChecked(item)} />
      ) : (
        awaitsCard(item) && <Status kind="due">会员卡未设置</Status>
      )}
    </Box>
    <Box row wrap style={styles.counts}>
      <Note text={`打球次数: ${item.play_count ?? 0}`} />
      <Note text={`订场次数: ${item.bill_count ?? 0}`} />
      <Note text={`最近订场: ${lastBookingOf(item)}`} />
    </Box>
    <Box height={2} color="underline" />
    <Box row centerV>
      <Box flex>
        <Note text={`累计购买: ¥${toYuanWithFen(item.all_cost)}`} />
        <Note text={`本月消费: ¥${toYuanWithFen(item.monthly_cost)}`} />
      </Box>
      <Text size={28} color="text2" style={styles.mr8}>
        {'余额 '}
      </Text>
      {Number(item.has_vip_card) ? (
        <Price size={48} color="brandText" fen={item.balance ?? 0} />
      ) : (
        <Figure value="-" />
      )}
    </Box>
  </Card>
));
