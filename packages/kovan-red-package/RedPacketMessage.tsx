/*
 * Draws a packet's chat bubble, whose colors, icon and status line follow the shared state of the
 * packet. The message's own data only identifies the packet and supplies its first state; later
 * changes arrive through the store. A tap leads to `showPacket` in the players' app and to the
 * list of receipts elsewhere.
 */
import { isPlayersApp } from 'kovan-chat-helper/side';
import type { MessageRowProps } from 'kovan-chat-helper/types';
import { Box, Button } from 'kovan-component/Box';
import { Text } from 'kovan-component/text';
import { rootStore } from 'kovan-state/rootStore';
import { createStyle } from 'kovan-style/style';
import { mobileFormat, phoneText } from 'kovan-util/phone';
import { observer } from 'mobx-react-lite';
import { RedPacketIcon } from './icons';
import { showPacket } from './OpenRedPacketDialog';
import type { PacketModel } from './PacketModel';
import { showReceipts } from './ReceiveRedPacketDialog';

const styles = createStyle({
  bubble: { width: 484, minHeight: 162, borderRadius: 16, padding: 24, gap: 24 },
  words: { gap: 4 },
  name: { flexShrink: 1 },
});

/**
 * Returns the line below the packet's title: whom the packet is for, or whether it has been received. For a
 * packet for one person, `done` says that this person has received it. It is a text of its own, so that a
 * long name can't push it out of the line.
 */
function statusOf(packet: PacketModel, userId: number, isRight: boolean): [text: string, done?: string] {
  const { special_user_name: name, special_user_mobile: mobile } = packet;
  // Must come before the next check, which also matches this packet but would show the player
  // their own name and number.
  if (packet.isSpecial && packet.isFor(userId))
    return ['馆长发了一个指定人红包给你', packet.isReceived ? '已领取' : ''];
  if (packet.isSpecial)
    return [
      `${name}（${isRight ? phoneText(mobile) : mobileFormat(mobile)}）`,
      packet.isAllReceived ? '已领取' : '',
    ];
  // A packet that isn't from the system and isn't opened yet ends up with an empty text, for which
  // the bubble leaves out the whole line.
  const giver = packet.isSystem ? '馆长红包 ' : '';
  if (!packet.isOpened) return [giver];
  // Checked before `isAllReceived`, so a player who got the last share reads 已领取 and not 已领完.
  if (packet.isReceived) return [`${giver}已领取`];
  return [`${giver}${packet.isAllReceived || packet.isOverdue ? '已领完' : ''}`];
}

export const RedPacketMessage = observer(({ message, room, isRight }: MessageRowProps) => {
  // Returns the same object for the same packet id, so rendering again or in a second bubble
  // doesn't reset the state.
  const packet = rootStore.redPackets.packet(message.attrs.extra_data);
  // Reading `model` during the render is what makes the observer draw the bubble again after a
  // refresh replaces it.
  const { isOpened, title } = packet.model;
  const userId = Number(room.userId);
  const [status, done] = statusOf(packet.model, userId, isRight);
  const color = isOpened ? 'danger' : 'white';
  return (
    <Button
      row
      centerV
      color={isOpened ? 'dangerSoft' : 'danger'}
      style={styles.bubble}
      onPress={() => (isPlayersApp() ? showPacket(packet, userId) : showReceipts(packet))}
    >
      <RedPacketIcon width={68} isOpened={isOpened} />
      <Box flex style={styles.words}>
        <Text bold size={30} lineHeight={44} color={color} numberOfLines={1}>
          {title}
        </Text>
        {status ? (
          <Box row>
            <Text size={26} lineHeight={38} color={color} numberOfLines={1} style={styles.name}>
              {status}
            </Text>
            <Text size={26} lineHeight={38} color={color}>
              {done}
            </Text>
          </Box>
        ) : null}
      </Box>
    </Button>
  );
});
