/*
 * Shows red packet dialogs, the add-player prompt and a small stack of chat pages. The packet
 * buttons open a dialog through ask, while FirstPage sits in a PageStack and moves to other pages
 * with navigate. The chat token is set during the first render, and a chat event listener reports
 * added players in a toast.
 */
import { AddPlayerPrompt } from 'kovan-chat-helper/AddPlayerPrompt';
import { chatClient } from 'kovan-chat-helper/api';
import { addChatEvent } from 'kovan-chat-helper/events';
import { EditName } from 'kovan-chat-helper/pages/EditName';
import { NavBar } from 'kovan-chat-helper/pages/NavBar';
import { navigate } from 'kovan-chat-helper/pages/navigate';
import { PageStack } from 'kovan-chat-helper/pages/PageStack';
import { ScrollPage } from 'kovan-chat-helper/pages/ScrollPage';
import { OutlineButton } from 'kovan-component/ActionButton';
import { ask } from 'kovan-component/ask';
import { Box } from 'kovan-component/Box';
import { Text } from 'kovan-component/text';
import { OpenRedPacketDialog } from 'kovan-red-package/OpenRedPacketDialog';
import { rootStore } from 'kovan-state/rootStore';
import { toastInfo } from 'kovan-state/toast';
import { createStyle } from 'kovan-style/style';
import { useEffect, useState } from 'react';

const styles = createStyle({ parts: { gap: 24 }, buttons: { gap: 16 }, page: { padding: 32 } });

/**
 * The user for whom the packets are opened.
 */
const player = 8002;
const packet = { stadium_id: 101, club_id: 9101, total_count: 5, title: '周末一起打球' };
/**
 * Variations on one base packet: an ordinary one, one with packet_status 2, and one meant for a
 * named person.
 */
const packets = {
  可以打开: { ...packet, id: 900 },
  已派完: { ...packet, id: 1, packet_status: 2 },
  指定他人: {
    ...packet,
    id: 2,
    packet_type: 1,
    special_user_name: '吴敏',
    special_user_mobile: '13700020001',
  },
};

/**
 * Takes the record first and returns the press handler, so nothing opens while rendering. The
 * answer callback from ask becomes onClose, which is how closing the dialog settles the question.
 */
const open = (record: object) => () =>
  ask((answer) => (
    <OpenRedPacketDialog packet={rootStore.redPackets.packet(record)} userId={player} onClose={answer} />
  ));

const Members = () => (
  <ScrollPage contentContainerStyle={styles.page}>
    <Text size={28} color="black">
      周三双打的球友
    </Text>
  </ScrollPage>
);
// The title and right button are attached to the component itself, because push(Members) passes no
// props that could carry them.
Members.navigatorStyle = { title: '成员', rightTitle: '添加', rightOnPress: () => toastInfo('添加') };

function FirstPage() {
  // Shown on the first button and passed to EditName as its starting text.
  const [name, setName] = useState('周三双打');
  // Runs when EditName submits: it stores the new name in this page's state, then pops the editor
  // to come back here.
  const submit = (text: string) => {
    setName(text);
    navigate.pop();
  };
  return (
    <Box flex color="bg">
      <NavBar leftHidden title="群资料" />
      <Box style={[styles.page, styles.buttons]}>
        <OutlineButton
          onPress={() =>
            navigate.push(EditName, { title: '群名', text: name, submit, explain: '最多20个字' })
          }
        >
          {name}
        </OutlineButton>
        <OutlineButton onPress={() => navigate.push(Members)}>成员</OutlineButton>
      </Box>
    </Box>
  );
}

/** Components that the players' app shows in its chats. */
export function PlayersChat() {
  // Set the token, as a real chat room does when it opens.
  useState(() => chatClient.setToken(rootStore.stadiumManager.token));
  // The arrow returns what addChatEvent returns, and React calls that as the cleanup on unmount.
  // The empty dependency list keeps it to one subscription per mount.
  useEffect(() => addChatEvent(({ value }) => toastInfo(`通知${value.length}位球友`)), []);
  return (
    <Box style={styles.parts}>
      <Box row wrap style={styles.buttons}>
        {Object.entries(packets).map(([name, record]) => (
          <OutlineButton key={name} small onPress={open(record)}>
            {name}
          </OutlineButton>
        ))}
      </Box>
      <Box left color="bg" padding={24}>
        <AddPlayerPrompt />
      </Box>
      <Box height={700}>
        <PageStack>
          <FirstPage />
        </PageStack>
      </Box>
    </Box>
  );
}
