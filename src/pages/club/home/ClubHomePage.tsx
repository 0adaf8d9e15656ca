import type { ToolbarAction } from 'kovan-chat-helper/input/ActionPanel';
import { InputToolbar, type InputToolbarHandle } from 'kovan-chat-helper/input/InputToolbar';
import { MessageList } from 'kovan-chat-helper/messages/MessageList';
import { Box } from 'kovan-component/Box';
import { SafeView } from 'kovan-component/SafeView';
import { FailureBar, LoadingOrError } from 'kovan-component/states';
import { Text } from 'kovan-component/text';
import { Intro } from 'kovan-intro-logic/Intro';
import type { Navigator, ScreenProps } from 'kovan-state/navigator';
import { getParams } from 'kovan-state/params';
import { rootStore } from 'kovan-state/rootStore';
import { colors } from 'kovan-style/colors';
import { createStyle } from 'kovan-style/style';
import { ignoreFailure } from 'kovan-util/failure';
import { observer } from 'mobx-react-lite';
import { useRef, useState } from 'react';
import { useChatRoom } from '@/components/screen/useChatRoom';
import { useOnGoBack } from '@/components/screen/useOnGoBack';
import { usernameOf } from '@/stores/club/texts';
import type { ClubPerson } from '@/stores/club/types';
import { ClubBar } from './ClubBar';
import { ClubRoom } from './ClubRoom';
import { ScoreReportDialog } from './ScoreReportDialog';
import { tour } from './tour';

const styles = createStyle({ ground: { backgroundColor: colors.bg } });

const countMentions = (text: string) => text.split('@').length;

const createRedPacket = () => {
  const { id, stadium_id, member_count } = rootStore.club.info;
  rootStore.nav.open('CreateRedPacketPage', { stadium_id, club_id: id, member_count });
};

const packet: ToolbarAction = { label: '馆长红包', icon: 'gift', onPress: createRedPacket };

const Home = observer(({ navigation }: { navigation: Navigator }) => {
  const [room] = useState(() => new ClubRoom());
  const input = useRef<InputToolbarHandle>(null);
  const [cameFromClubList] = useState(() => navigation.getState().routes.at(-2)?.name === 'StadiumClubsPage');
  useChatRoom(room);
  useOnGoBack(navigation, cameFromClubList ? undefined : () => rootStore.club.goStadiumClubsPage());

  /** For each new "@", opens the list of members to mention. */
  function onTyped(text: string, before: string) {
    if (countMentions(text) <= countMentions(before)) return;
    const callback = (member: ClubPerson) => input.current?.insert(usernameOf(member));
    rootStore.nav.navigate('MemberRemindPage', { callback });
  }

  const retry = () => ignoreFailure(room.connect());
  const showsChat = room.isJoined || room.messages.length > 0;
  return (
    <SafeView
      style={styles.ground}
      bottomBar={
        room.isClosed ? (
          <Box color="white">
            <ClubBar />
          </Box>
        ) : (
          <InputToolbar
            ref={input}
            room={room}
            navigation={navigation}
            actions={[packet]}
            above={<ClubBar />}
            wrapRow={(row) => <Intro {...tour.input}>{row}</Intro>}
            onTyped={onTyped}
            onBusy={room.onBusy}
          />
        )
      }
    >
      {room.isClosed ? (
        <Box flex center>
          <Text size={28} color="text2">
            只有馆长可以在俱乐部里聊天
          </Text>
        </Box>
      ) : showsChat ? (
        <>
          <FailureBar text={room.failure?.message} onRetry={retry} />
          <MessageList
            room={room}
            onMention={(name) => input.current?.mention(name)}
            onTouch={() => input.current?.dismiss()}
          />
        </>
      ) : (
        <LoadingOrError failure={room.failure} onRetry={retry} />
      )}
      <ScoreReportDialog />
    </SafeView>
  );
});

/** The home page of the current club: its chat, messages and activities. */
export default function ClubHomePage(screen: ScreenProps<'ChatIndexPage'>) {
  const { chatParams } = getParams(screen);
  return <Home key={chatParams?.sessionId} navigation={screen.navigation} />;
}
