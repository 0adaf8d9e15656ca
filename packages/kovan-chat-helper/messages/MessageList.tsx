import { Box, Button } from 'kovan-component/Box';
import { Center, Positioned } from 'kovan-component/layout';
import { LongList, type LongListHandle } from 'kovan-component/list/LongList';
import { useStickToEnd } from 'kovan-component/list/useStickToEnd';
import { Spinner } from 'kovan-component/Spinner';
import { Text } from 'kovan-component/text';
import { Icons } from 'kovan-icon/Icons';
import { createStyle } from 'kovan-style/style';
import { observer } from 'mobx-react-lite';
import { useEffect, useRef, useState } from 'react';
import type { ChatRoom } from '../ChatRoom';
import type { ImMessage } from '../types';
import { MessageRow, needsTime } from './MessageRow';

const styles = createStyle({
  news: { left: 0, right: 0, bottom: 12 },
  pill: { paddingHorizontal: 28, gap: 12 },
});

interface MessageListProps {
  room: ChatRoom;
  onMention: (name: string) => void;
  /** Called when the user touches the messages, for example to close the panels of the input. */
  onTouch: () => void;
}

/** A room's messages, with the newest at the bottom. */
export const MessageList = observer(({ room, onMention, onTouch }: MessageListProps) => {
  const list = useRef<LongListHandle<ImMessage>>(null);
  const { messages, isLoadingEarlier } = room;
  const last = messages.at(-1);
  /**
   * `localId` of the newest message at the time the user scrolled up from the bottom. Unset while they are at
   * the bottom.
   */
  const [lastSeenId, setLastSeenId] = useState<string>();
  const end = useStickToEnd(list, (isAway) => setLastSeenId(isAway ? last?.localId : undefined));
  // `localId` of the last message if the user has sent it, or if it is a reminder, which has no `id`.
  const sentId = last?.from === room.userId || last?.id === '' ? last.localId : undefined;
  // Scrolls to such a message, however far up the user had scrolled.
  useEffect(() => {
    if (sentId) list.current?.scrollToEnd({ animated: true });
  }, [sentId]);

  // Listen for mouse events too: a mouse or touchpad triggers no touch events.
  const touched = { onTouchStart: onTouch, onMouseDown: onTouch };
  return (
    <Box flex {...touched}>
      <LongList
        key={room.talk?.resetCount}
        ref={list}
        fromEnd
        {...end}
        data={messages}
        extraData={room}
        keyExtractor={({ localId }) => localId}
        getItemType={({ msgType }) => msgType}
        onStartReached={room.loadEarlier}
        onStartReachedThreshold={0.7}
        // Keep the height constant, even without the spinner: on phones, the messages jump when something
        // above them appears or disappears.
        ListHeaderComponent={<Center height={88}>{isLoadingEarlier && <Spinner size={40} />}</Center>}
        renderItem={({ item, index }) => (
          <MessageRow
            message={item}
            room={room}
            showsTime={needsTime(item, messages[index - 1])}
            onMention={onMention}
          />
        )}
      />
      {lastSeenId !== undefined && lastSeenId !== last?.localId && (
        <Positioned centerH pointerEvents="box-none" style={styles.news}>
          <Button row centerV height={88} onPress={() => list.current?.scrollToEnd({ animated: true })}>
            <Box row centerV height={64} borderRadius={32} color="black" style={styles.pill}>
              <Icons name="arrow_down" size={24} color="white" />
              <Text size={28} color="white">
                新消息
              </Text>
            </Box>
          </Button>
        </Positioned>
      )}
    </Box>
  );
});
