import { UserProfileCache } from 'kovan-chat-helper/profiles';
import type { MessageRowProps } from 'kovan-chat-helper/types';
import { Box } from 'kovan-component/Box';
import { useInk } from 'kovan-component/ground';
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

/** Says in a chat that somebody has received a share. */
export const RedPacketMessageTip = observer(({ message, room }: MessageRowProps) => {
  const ink = useInk();
  const told = message.attrs.extra_data?.fromUser?.user_name;
  const name = (typeof told === 'string' && told) || UserProfileCache.find(message.from)?.username || '球友';
  const isOwn = message.from === room.userId;

  useEffect(() => {
    if (room.isNew(message)) rootStore.redPackets.noteReceipt(message);
  }, [room, message]);

  return (
    <Box row centerV color={ink.quietSoft} style={styles.pill}>
      <RedPacketIcon />
      <Text size={26} lineHeight={40} color={ink.text2} style={styles.words}>
        {isOwn ? '你领取了馆长的' : `“${name}”领取了你的`}
        <Text color={ink.danger}>红包</Text>
      </Text>
    </Box>
  );
});
