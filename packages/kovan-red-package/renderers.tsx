import type { Renderers } from 'kovan-chat-helper/types';
import { RED_PACKET_MESSAGE } from './PacketModel';
import { RedPacketMessage } from './RedPacketMessage';
import { RedPacketMessageTip } from './RedPacketMessageTip';

/** Draws the messages about red packets. Each room takes them into its own table. */
export const redPacketRenderers = {
  side: { [`${RED_PACKET_MESSAGE}.info`]: (row) => <RedPacketMessage {...row} /> },
  center: { [`${RED_PACKET_MESSAGE}.tip`]: (row) => <RedPacketMessageTip {...row} /> },
} satisfies Renderers;
