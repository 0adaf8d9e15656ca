import type { Renderers } from 'kovan-chat-helper/types';
import { RED_PACKET_MESSAGE } from './PacketModel';
import { RedPacketMessage } from './RedPacketMessage';
import { RedPacketMessageTip } from './RedPacketMessageTip';

/** Renderers for messages about red packets, which each chat room adds to its other renderers. */
export const redPacketRenderers = {
  side: { [`${RED_PACKET_MESSAGE}.info`]: (row) => <RedPacketMessage {...row} /> },
  center: { [`${RED_PACKET_MESSAGE}.tip`]: (row) => <RedPacketMessageTip {...row} /> },
} satisfies Renderers;
