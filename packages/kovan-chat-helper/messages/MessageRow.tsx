import { Box } from 'kovan-component/Box';
import { Contained } from 'kovan-component/Contained';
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

const Spoken: Renderer = (row) => (
  <Box borderRadius={16} color={row.isRight ? 'chosen' : 'white'}>
    <VoiceMessage {...row} />
  </Box>
);

const plain: Record<string, Renderer> = {
  text: TextMessage,
  image: PictureMessage,
  voice: Spoken,
  video: VideoMessage,
};

/** Milliseconds between two messages that stand under one time. */
const sameTime = 42_000;

export const hasTime = (message: ImMessage, previous?: ImMessage) =>
  !previous || message.createdAt - previous.createdAt >= sameTime;

const own = createStyle({
  row: { paddingHorizontal: 16, paddingBottom: 24, gap: 8 },
  /** As much as the picture on the other side takes. */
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

/** What is on its way, or never arrived. */
const State = ({ status }: Pick<ImMessage, 'status'>) =>
  status === 'send' ? (
    <Spinner size={32} />
  ) : (
    <Text size={26} color="danger">
      发送失败
    </Text>
  );

/** It is known once the sender's profile is. */
const Name = observer(({ message, room }: Pick<MessageRowProps, 'message' | 'room'>) => (
  <Text size={24} lineHeight={34} color="text2" numberOfLines={1}>
    {senderOf(message, room).name}
  </Text>
));

function Said({ message, room, onMention }: Omit<MessageRowProps, 'showsTime'>) {
  const side = sideOf(message, room.userId);
  const isRight = side === 'right';
  const View = plain[message.msgType ?? ''] ?? room.rendererOf(message, side);
  const avatar = <MessageAvatar message={message} room={room} onMention={onMention} />;
  return (
    <Row right={isRight} top style={[own.row, isRight ? own.right : own.left]}>
      {!isRight && avatar}
      <Box right={isRight} style={own.bubble}>
        {room.hasNames && !isRight && <Name message={message} room={room} />}
        {View && <View message={message} room={room} isRight={isRight} />}
        {message.status && <State status={message.status} />}
      </Box>
      {isRight && avatar}
    </Row>
  );
}

/** Any client can write into a room, and what it wrote stays there. */
const unreadable = (
  <Center style={own.notice}>
    <Text size={24} color="text2">
      此消息无法显示
    </Text>
  </Center>
);

const Time = observer(({ at }: { at: number }) => (
  <Center style={own.time}>
    <Text size={24} color="text2">
      {showTime(at)}
    </Text>
  </Center>
));

/** One message of a chat, in the middle when the platform tells it. */
export const MessageRow = memo(({ showsTime, ...row }: MessageRowProps) => {
  const { message, room } = row;
  const Notice = room.rendererOf(message, 'center');
  return (
    <Box>
      {showsTime && <Time at={message.createdAt} />}
      <Contained key={message.localId} instead={unreadable}>
        {Notice ? (
          <Center style={own.notice}>
            <Notice message={message} room={room} isRight={false} />
          </Center>
        ) : (
          <Said {...row} />
        )}
      </Contained>
    </Box>
  );
});
