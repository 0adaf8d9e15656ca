/*
 * Draws the notice that somebody has received a share, and has the store reload that packet when
 * the message is new. The reload is what brings the packet's own bubble up to date. Old messages
 * only draw their text.
 */
import { UserProfileCache } from 'kovan-chat-helper/profiles';
import type { MessageRowProps } from 'kovan-chat-helper/types';
import { Box } from 'kovan-component/Box';
import { usePalette } from 'kovan-component/palette';
import { Text } from 'kovan-component/text';
import { rootStore } from 'kovan-state/rootStore';
import { createStyle } from 'kovan-style/style';
import { observer } from 'mobx-react-lite';
import { useEffect } from 'react';
import { RedPacketIcon } from './icons';

const styles = createStyle({
  pill: { minHeight: 48, maxWidth: 622, borderRadius: 24, paddingHorizontal: 24, paddingVertical: 4, gap: 8 },
  words: { flexShrink: 1 },
});

/** A chat notice that a player has received a share of a packet. */
export const RedPacketMessageTip = observer(({ message, room }: MessageRowProps) => {
  const palette = usePalette();
  const userName = message.attrs.extra_data?.fromUser?.user_name;
  // An empty name or one that isn't a string is passed over, then the cached profile is tried,
  // then a general word for a player.
  const name =
    (typeof userName === 'string' && userName) || UserProfileCache.find(message.from)?.username || '球友';
  const isOwn = message.from === room.userId;

  useEffect(() => {
    // The effect may run again when the row is mounted anew. The store remembers each `localId`,
    // so a repeated call does nothing.
    if (room.isNew(message)) rootStore.redPackets.refreshOnReceipt(message);
  }, [room, message]);

  return (
    <Box row centerV color={palette.quietSoft} style={styles.pill}>
      <RedPacketIcon />
      <Text size={26} lineHeight={40} color={palette.text2} style={styles.words}>
        {isOwn ? '你领取了馆长的' : `“${name}”领取了你的`}
        <Text color={palette.danger}>红包</Text>
      </Text>
    </Box>
  );
});
