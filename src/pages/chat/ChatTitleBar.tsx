import { Box } from 'kovan-component/Box';
import { TextButton } from 'kovan-component/TextButton';
import { Text } from 'kovan-component/text';
import { endText } from 'kovan-stadium/time';
import { rootStore } from 'kovan-state/rootStore';
import { styles } from 'kovan-style/style';
import { dayjs } from 'kovan-util/clock';
import { formatWeek } from 'kovan-util/date';
import { observer } from 'mobx-react-lite';
import type { OrderRoom } from './OrderRoom';

/** Returns the time and the courts of the order: "5月13日 周三 19:00-21:00 2号片场". */
function bookingText({ bill }: OrderRoom) {
  if (!bill?.valid_time_start) return '';
  const [start, end] = [dayjs(bill.valid_time_start), dayjs(bill.valid_time_end)];
  const time = `${start.format('M月D日')} ${formatWeek(start)} ${start.format('HH:mm')}-${endText(end)}`;
  return [time, bill.ground_names?.join('、')].filter(Boolean).join(' ');
}

/** The order that the chat is about, the number of players, and a button to add more. */
export const ChatTitleBar = observer(
  ({ room, enableInvite }: { room: OrderRoom; enableInvite?: boolean }) => (
    <Box row centerV spread color="white" style={styles.plr32}>
      <Text size={28} lineHeight={42} color="text2" style={[styles.ptb16, { flexShrink: 1 }]}>
        {[bookingText(room), room.members && `${room.members.length}位球友`].filter(Boolean).join('，')}
      </Text>
      {enableInvite && (
        <TextButton size={28} onPress={() => rootStore.nav.open('InvitePage')}>
          添加球友
        </TextButton>
      )}
    </Box>
  ),
);
