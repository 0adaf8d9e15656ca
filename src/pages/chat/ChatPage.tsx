import { InputToolbar, type InputToolbarHandle } from 'kovan-chat-helper/input/InputToolbar';
import { MessageList } from 'kovan-chat-helper/messages/MessageList';
import { Box } from 'kovan-component/Box';
import { SafeView } from 'kovan-component/SafeView';
import { Loading } from 'kovan-component/states';
import { Text } from 'kovan-component/text';
import type { ScreenProps } from 'kovan-state/navigator';
import { getParams } from 'kovan-state/params';
import { colors } from 'kovan-style/colors';
import { createStyle } from 'kovan-style/style';
import { observer } from 'mobx-react-lite';
import { useRef, useState } from 'react';
import { closeScreen } from '@/components/screen/closeScreen';
import { useChatRoom } from '@/components/screen/useChatRoom';
import { ChatTitleBar } from './ChatTitleBar';
import { OrderRoom } from './OrderRoom';
import { packetAction } from './packetAction';

export interface ChatParams {
  chatParams?: { orderId?: string; enableInvite?: boolean };
  /** Called when the room closes, so that the screen that opened it can reload. */
  refresh?: () => void;
}

const styles = createStyle({ ground: { backgroundColor: colors.bg } });

const OrderChat = observer((screen: ScreenProps<'Chat'>) => {
  const { navigation } = screen;
  const { chatParams = {}, refresh } = getParams(screen);
  const [room] = useState(() => new OrderRoom(String(chatParams.orderId ?? '')));
  const input = useRef<InputToolbarHandle>(null);
  useChatRoom(room, { onClose: refresh, onFailure: () => closeScreen(navigation) });

  return (
    <SafeView
      style={styles.ground}
      bottomBar={
        <InputToolbar
          ref={input}
          room={room}
          navigation={navigation}
          isMuted={room.isMangerForbidden}
          actions={[packetAction(room)]}
        />
      }
    >
      <ChatTitleBar room={room} enableInvite={chatParams.enableInvite} />
      <Box flex>
        {room.hidesMessages ? (
          <Box flex center>
            <Text size={28} color="text2">
              您已被球友屏蔽，暂时看不到聊天内容
            </Text>
          </Box>
        ) : room.isJoined || room.messages.length > 0 ? (
          <MessageList
            room={room}
            onMention={(name) => input.current?.mention(name)}
            onTouch={() => input.current?.dismiss()}
          />
        ) : (
          <Loading />
        )}
      </Box>
    </SafeView>
  );
});

/** The chat with the players of an order. Its state is reset if it is opened for another order. */
export default function ChatPage(screen: ScreenProps<'Chat'>) {
  const { chatParams } = getParams(screen);
  return <OrderChat key={chatParams?.orderId} {...screen} />;
}
