import { Box, Button } from 'kovan-component/Box';
import { Center, Positioned } from 'kovan-component/layout';
import { LongList, type LongListHandle } from 'kovan-component/list/LongList';
import { useEnd } from 'kovan-component/list/useEnd';
import { Spinner } from 'kovan-component/Spinner';
import { Text } from 'kovan-component/text';
import { Icons } from 'kovan-icon/Icons';
import { createStyle } from 'kovan-style/style';
import { observer } from 'mobx-react-lite';
import { useEffect, useRef, useState } from 'react';
import type { ChatRoom } from '../ChatRoom';
import type { ImMessage } from '../types';
import { hasTime, MessageRow } from './MessageRow';

const own = createStyle({
  news: { left: 0, right: 0, bottom: 12 },
  pill: { paddingHorizontal: 28, gap: 12 },
});

interface MessageListProps {
  room: ChatRoom;
  onMention: (name: string) => void;
  /** Whoever touches the messages wants the keyboard and the panels out of the way. */
  onTouch: () => void;
}

/** A room's messages; the newest stands at the foot. */
export const MessageList = observer(({ room, onMention, onTouch }: MessageListProps) => {
  const list = useRef<LongListHandle<ImMessage>>(null);
  const { messages, isLoadingEarlier } = room;
  const last = messages.at(-1);
  /** The newest message when the foot of the list was left. */
  const [seen, setSeen] = useState<string>();
  const end = useEnd(list, (isAway) => setSeen(isAway ? last?.localId : undefined));
  // The service may have confirmed it before it is drawn for the first time.
  const sent = last?.from === room.userId || last?.id === '' ? last.localId : undefined;
  // One's own words are always seen, however far back one was reading.
  useEffect(() => {
    if (sent) list.current?.scrollToEnd({ animated: true });
  }, [sent]);

  // A mouse and a touch pad tell of no touches.
  const touched = { onTouchStart: onTouch, onMouseDown: onTouch };
  return (
    <Box flex {...touched}>
      <LongList
        key={room.talk?.turn}
        ref={list}
        fromEnd
        {...end}
        data={messages}
        extraData={room}
        keyExtractor={({ localId }) => localId}
        getItemType={({ msgType }) => msgType}
        onStartReached={room.loadEarlier}
        onStartReachedThreshold={0.7}
        // Always as high: no phone holds the messages in their place while something comes or goes above them.
        ListHeaderComponent={<Center height={88}>{isLoadingEarlier && <Spinner size={40} />}</Center>}
        renderItem={({ item, index }) => (
          <MessageRow
            message={item}
            room={room}
            showsTime={hasTime(item, messages[index - 1])}
            onMention={onMention}
          />
        )}
      />
      {seen !== undefined && seen !== last?.localId && (
        <Positioned centerH pointerEvents="box-none" style={own.news}>
          <Button row centerV height={88} onPress={() => list.current?.scrollToEnd({ animated: true })}>
            <Box row centerV height={64} borderRadius={32} color="black" style={own.pill}>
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
