import { Box } from 'kovan-component/Box';
import { ErrorBoundary } from 'kovan-component/ErrorBoundary';
import { Center, Row } from 'kovan-component/layout';
import { Spinner } from 'kovan-component/Spinner';
import { Text } from 'kovan-component/text';
import { createStyle } from 'kovan-style/style';
import { observer } from 'mobx-react-lite';
import { memo } from 'react';
import type { ChatRoom } from '../ChatRoom';
import { sideOf } from '../message';
import type { ImMessage, Renderer } from '../types';
import { MessageAvatar } from './MessageAvatar';
import { PictureMessage } from './PictureMessage';
import { senderOf } from './sender';
import { showTime } from './showTime';
import { TextMessage } from './TextMessage';
import { VideoMessage } from './VideoMessage';
import { VoiceMessage } from './VoiceMessage';

const VoiceBubble: Renderer = (row) => (
  <Box borderRadius={16} color={row.isRight ? 'chosen' : 'white'}>
    <VoiceMessage {...row} />
  </Box>
);

const plainRenderers: Record<string, Renderer> = {
  text: TextMessage,
  image: PictureMessage,
  voice: VoiceBubble,
  video: VideoMessage,
};

/** Minimum gap between two messages, in milliseconds, for the second one to show when it was sent. */
const timeGap = 42_000;

export const needsTime = (message: ImMessage, previous?: ImMessage) =>
  !previous || message.createdAt - previous.createdAt >= timeGap;

const styles = createStyle({
  row: { paddingHorizontal: 16, paddingBottom: 24, gap: 8 },
  /** Reserves the width of an avatar on the opposite side. */
  right: { paddingLeft: 112 },
  left: { paddingRight: 112 },
  bubble: { flexShrink: 1, paddingTop: 8, gap: 8 },
  time: { paddingTop: 8, paddingBottom: 24 },
  notice: { paddingHorizontal: 32, paddingBottom: 24 },
});

interface MessageRowProps {
  message: ImMessage;
  room: ChatRoom;
  showsTime: boolean;
  onMention: (name: string) => void;
}

/** Shows that a message is being sent, or that it couldn't be sent. */
const SendStatus = ({ status }: Pick<ImMessage, 'status'>) =>
  status === 'send' ? (
    <Spinner size={32} />
  ) : (
    <Text size={26} color="danger">
      发送失败
    </Text>
  );

/** The sender's name, shown once their profile has loaded. */
const Name = observer(({ message, room }: Pick<MessageRowProps, 'message' | 'room'>) => (
  <Text size={24} lineHeight={34} color="text2" numberOfLines={1}>
    {senderOf(message, room).name}
  </Text>
));

function BubbleRow({ message, room, onMention }: Omit<MessageRowProps, 'showsTime'>) {
  const side = sideOf(message, room.userId);
  const isRight = side === 'right';
  const View = plainRenderers[message.msgType ?? ''] ?? room.rendererOf(message, side);
  const avatar = <MessageAvatar message={message} room={room} onMention={onMention} />;
  return (
    <Row right={isRight} top style={[styles.row, isRight ? styles.right : styles.left]}>
      {!isRight && avatar}
      <Box right={isRight} style={styles.bubble}>
        {room.showsSenderNames && !isRight && <Name message={message} room={room} />}
        {View && <View message={message} room={room} isRight={isRight} />}
        {message.status && <SendStatus status={message.status} />}
      </Box>
      {isRight && avatar}
    </Row>
  );
}

/**
 * Shown in place of a message that can't be rendered: any client can write into a room, so a message may
 * contain anything.
 */
const unreadable = (
  <Center style={styles.notice}>
    <Text size={24} color="text2">
      此消息无法显示
    </Text>
  </Center>
);

const Time = observer(({ at }: { at: number }) => (
  <Center style={styles.time}>
    <Text size={24} color="text2">
      {showTime(at)}
    </Text>
  </Center>
));

/** One chat message. Notices from the platform are centred. */
export const MessageRow = memo(({ showsTime, ...row }: MessageRowProps) => {
  const { message, room } = row;
  const Notice = room.rendererOf(message, 'center');
  return (
    <Box>
      {showsTime && <Time at={message.createdAt} />}
      <ErrorBoundary key={message.localId} fallback={unreadable}>
        {Notice ? (
          <Center style={styles.notice}>
            <Notice message={message} room={room} isRight={false} />
          </Center>
        ) : (
          <BubbleRow {...row} />
        )}
      </ErrorBoundary>
    </Box>
  );
});
