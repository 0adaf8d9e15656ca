/*
 * Draws the two pictures used for packets: the packet itself, closed or open, and a small badge
 * with its type. Both are hidden from screen readers, so the text beside them must carry the
 * meaning.
 */
import { Box } from 'kovan-component/Box';
import { Text } from 'kovan-component/text';
import { getSize } from 'kovan-style/style';
import { Image } from 'react-native';
import { RED_PACKET_TYPE_PIN } from './PacketModel';

/**
 * The order matters: `Number(isOpened)` is the index, 0 for closed and 1 for open.
 */
const pictures = [require('./pictures/packet.webp'), require('./pictures/packet-open.webp')];

export const RedPacketIcon = ({ width = 20, isOpened = false }: { width?: number; isOpened?: boolean }) => (
  <Image
    aria-hidden
    source={pictures[Number(isOpened)]}
    resizeMode="contain"
    style={{ width: getSize(width), height: getSize((width * 80) / 68) }}
  />
);

/** Icon that shows a packet's type: 拼 for random shares, 指 for one person. */
export const RedPacketTypeIcon = ({ type = RED_PACKET_TYPE_PIN, size = 34 }) => (
  <Box aria-hidden center width={size} height={size} color="dangerSoft" borderRadius={size / 4}>
    <Text size={size * 0.65} lineHeight={size} color="danger">
      {type === RED_PACKET_TYPE_PIN ? '拼' : '指'}
    </Text>
  </Box>
);
