import type { ToolbarAction } from 'kovan-chat-helper/input/ActionPanel';
import { rootStore } from 'kovan-state/rootStore';
import { trackScreen } from 'kovan-state/scope';
import { toastInfo } from 'kovan-state/toast';
import { dayjs, now } from 'kovan-util/clock';
import type { RedPacketRoom } from '../redPackets/PacketForm';
import type { OrderRoom } from './OrderRoom';

async function open(room: OrderRoom) {
  const { valid_time_end } = room.groupInfo;
  if (valid_time_end && dayjs(valid_time_end).isBefore(now())) return toastInfo('订单已结束，无法在发红包');
  if (room.isMangerForbidden) return toastInfo('您已被球友屏蔽');
  const isHere = trackScreen();
  try {
    const members = room.members ?? (await room.fetchCurrentPlayers());
    const { stadium_id } = room.groupInfo;
    const params: RedPacketRoom = { stadium_id, group_id: room.orderId, member_count: members.length };
    if (isHere()) rootStore.nav.open('CreateRedPacketPage', params);
  } catch {
    if (isHere()) toastInfo('网络异常，请重试');
  }
}

/** Returns the toolbar action that creates a red packet for the players in the chat room. */
export const packetAction = (room: OrderRoom): ToolbarAction => ({
  label: '馆长红包',
  icon: 'gift',
  onPress: () => open(room),
});
