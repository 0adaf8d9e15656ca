/*
 * Runs a chat room held in component state, joining an InputToolbar to a list of message bubbles.
 * The toolbar gets a Room whose send appends to the sent list, and rendering turns each entry into
 * a voice, text or picture bubble. A row of options toggles the muted and joined flags or drives
 * the toolbar through its ref.
 */
import { InputToolbar, type InputToolbarHandle } from 'kovan-chat-helper/input/InputToolbar';
import { VoiceMessage } from 'kovan-chat-helper/messages/VoiceMessage';
import type { ImMessage, OutgoingMessage, Room } from 'kovan-chat-helper/types';
import { Box } from 'kovan-component/Box';
import { Image } from 'kovan-component/image';
import { Column, Row } from 'kovan-component/layout';
import { Text } from 'kovan-component/text';
import { toastInfo } from 'kovan-state/toast';
import { styles } from 'kovan-style/style';
import { useRef, useState } from 'react';

/**
 * Fills the fields that a complete message needs around partial content. localId comes after the
 * spread, so content cannot replace it.
 */
const messageOf = (content: Partial<ImMessage>, localId: string): ImMessage => ({
  id: '',
  cid: '1',
  createdAt: 0,
  from: '1',
  user: { id: '1' },
  attrs: {},
  ...content,
  localId,
});

const received = messageOf({ voice: { path: '/nothing.m4a', duration: 3 } }, 'received');

/** A chat room without a server: it keeps what is sent, and refuses messages while disconnected. */
export function Chats() {
  const toolbar = useRef<InputToolbarHandle>(null);
  const [sent, setSent] = useState<OutgoingMessage[]>([]);
  const [isMuted, setMuted] = useState(false);
  const [isJoined, setJoined] = useState(true);
  // Built again on each render, so send sees the current isJoined.
  const room: Room = {
    userId: '1',
    isNew: () => true,
    send(message) {
      // The updater form keeps both messages if two are sent before the next render.
      if (isJoined) setSent((all) => [...all, message]);
      else toastInfo('正在连接');
      // The result tells the caller whether the message was taken: false means it was not added to
      // the list.
      return isJoined;
    },
  };
  // The keys double as button labels. The last three use optional chaining because the ref is null
  // until the toolbar mounts.
  const options = {
    屏蔽: () => setMuted(!isMuted),
    断开: () => setJoined(!isJoined),
    提到: () => toolbar.current?.mention('李明'),
    添加: () => toolbar.current?.insert('李明'),
    收起: () => toolbar.current?.dismiss(),
  };
  return (
    <Column height={1100} color="bg" style={{ margin: -12 }}>
      <Row wrap>
        {Object.entries(options).map(([name, onPress]) => (
          <Row key={name} padding={20} onPress={onPress}>
            <Text size={28}>{name}</Text>
          </Row>
        ))}
      </Row>
      <Column flex bottom padding={16} overflow="hidden" style={{ gap: 8 }}>
        <Box color="white" borderRadius={16} style={{ alignSelf: 'flex-start' }}>
          <VoiceMessage message={received} room={room} isRight={false} />
        </Box>
        {sent.map((content, index) => (
          <Box key={index} color="chosen" borderRadius={16} style={{ alignSelf: 'flex-end' }}>
            {'voice' in content ? (
              <VoiceMessage message={messageOf(content, String(index))} room={room} isRight />
            ) : 'text' in content ? (
              <Text size={32} color="black" style={styles.p24}>
                {content.text}
              </Text>
            ) : (
              <Image
                width={160}
                height={160}
                mode="contain"
                source={{ uri: 'image' in content ? content.image.path : content.video.thumb }}
              />
            )}
          </Box>
        ))}
      </Column>
      <InputToolbar
        ref={toolbar}
        room={room}
        navigation={globalThis.__navigation!}
        isMuted={isMuted}
        actions={[{ label: '馆长红包', icon: 'gift', onPress: () => toastInfo('馆长红包') }]}
        onTyped={(text, before) => text.length > before.length && text.endsWith('@') && toastInfo('选择成员')}
      />
    </Column>
  );
}
