import { Box } from 'kovan-component/Box';
import { Text } from 'kovan-component/text';
import { styles } from 'kovan-style/style';
import { toYuanWithFen } from 'kovan-util/money';
import { observer } from 'mobx-react-lite';
import { Figure, Price } from '@/components/Amount';
import { PersonCard, PersonNote } from '@/components/people/PersonCard';
import type { VenueMember } from '@/stores/members/memberService';
import { MemberName } from '../MemberName';

interface VipMemberItemProps {
  item: VenueMember;
  onPress?: (item: VenueMember) => unknown;
  /** Whether the member is ticked. If given, the row is a checkbox. */
  isChecked?: (item: VenueMember) => boolean;
}

export const VipMemberItem = observer(({ item, onPress, isChecked }: VipMemberItemProps) => (
  <PersonCard
    isMember
    person={item}
    name={<MemberName member={item} style={styles.flex} />}
    isChecked={isChecked?.(item)}
    onPress={onPress && (() => onPress(item))}
  >
    <Box height={2} color="underline" />
    <Box row centerV>
      <Box flex>
        <PersonNote text={`累计购买: ¥${toYuanWithFen(item.all_cost)}`} />
        <PersonNote text={`本月消费: ¥${toYuanWithFen(item.monthly_cost)}`} />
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
  </PersonCard>
));
