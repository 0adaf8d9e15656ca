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
import { useRoomLife } from '@/components/screen/useRoomLife';
import { ChatTitleBar } from './ChatTitleBar';
import { OrderRoom } from './OrderRoom';
import { packetAction } from './packetAction';

export interface ChatParams {
  chatParams?: { orderId?: string; enableInvite?: boolean };
  /** Whoever has opened the room looks again when it closes. */
  refresh?: () => void;
}

const own = createStyle({ ground: { backgroundColor: colors.bg } });

const OrderChat = observer((screen: ScreenProps<'Chat'>) => {
  const { navigation } = screen;
  const { chatParams = {}, refresh } = getParams(screen);
  const [room] = useState(() => new OrderRoom(String(chatParams.orderId ?? '')));
  const input = useRef<InputToolbarHandle>(null);
  useRoomLife(room, { onClose: refresh, onFailure: () => closeScreen(navigation) });

  return (
    <SafeView
      style={own.ground}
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
        {room.isCovered ? (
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

/** The talk with the players of an order. Opened once more for another one, it begins anew. */
export default function ChatPage(screen: ScreenProps<'Chat'>) {
  const { chatParams } = getParams(screen);
  return <OrderChat key={chatParams?.orderId} {...screen} />;
}
