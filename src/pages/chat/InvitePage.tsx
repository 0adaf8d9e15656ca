import { PlayerTile } from 'kovan-chat-helper/PlayerTile';
import { avatarUrl } from 'kovan-chat-helper/profiles';
import type { Profile } from 'kovan-chat-helper/service';
import { chatSession } from 'kovan-chat-helper/session';
import { OutlineButton } from 'kovan-component/ActionButton';
import { aroundButtons, Box } from 'kovan-component/Box';
import { Avatar } from 'kovan-component/image';
import { Row } from 'kovan-component/layout';
import { LongList } from 'kovan-component/list/LongList';
import { nextTapMs } from 'kovan-component/motion';
import { blockTaps } from 'kovan-component/overlay';
import { SafeView } from 'kovan-component/SafeView';
import { SearchField } from 'kovan-component/SearchField';
import { Empty } from 'kovan-component/states';
import { Text } from 'kovan-component/text';
import { MoreContacts } from 'kovan-contact/MoreContacts';
import { filter_duplicate } from 'kovan-contact/records';
import { device } from 'kovan-platform/device';
import type { ScreenProps } from 'kovan-state/navigator';
import { colors } from 'kovan-style/colors';
import { createStyle } from 'kovan-style/style';
import { phoneText } from 'kovan-util/phone';
import { observer } from 'mobx-react-lite';
import { useEffect, useState } from 'react';
import { ScrollView } from 'react-native';
import { phoneBookQuestion, withPhoneBook } from '@/components/people/phoneBookQuestion';
import { closeScreen } from '@/components/screen/closeScreen';
import { HeaderAction } from '@/components/screen/HeaderBar';
import { Invitation, type PhoneContact } from './Invitation';
import { OrderRoom } from './OrderRoom';

const styles = createStyle({
  ground: { backgroundColor: colors.bg },
  heading: { paddingHorizontal: 32, paddingVertical: 16 },
  people: { paddingHorizontal: 16 },
  search: { marginHorizontal: 32, marginTop: 16 },
  row: { minHeight: 120, paddingHorizontal: 32, gap: 24, borderBottomWidth: 2 },
});

const Heading = ({ text }: { text: string }) => (
  <Text role="heading" size={28} bold color="black" style={styles.heading}>
    {text}
  </Text>
);

interface PeopleProps {
  players: Profile[];
  invitation: Invitation;
  mark: 'add' | 'remove';
  onPress: (player: Profile) => void;
}

const People = observer(({ players, invitation, mark, onPress }: PeopleProps) => (
  <ScrollView
    horizontal
    keyboardShouldPersistTaps="handled"
    showsHorizontalScrollIndicator={false}
    contentContainerStyle={styles.people}
  >
    {players.map((player, at) => {
      const isFixed = mark === 'remove' && invitation.isParticipant(player);
      const move = () => {
        // Ignore a double tap: the next player moves under the finger.
        blockTaps({ time: nextTapMs });
        onPress(player);
      };
      return (
        <PlayerTile
          key={`${player.id}-${player.mobile ?? at}`}
          player={player}
          mark={mark}
          name={invitation.nameOf(player)}
          color={invitation.isManager(player) ? 'brandText' : 'black'}
          onPress={isFixed ? undefined : move}
        />
      );
    })}
  </ScrollView>
));

interface InviteRowProps {
  player: Profile;
  name: string;
  isChosen?: boolean;
  onPress: () => void;
}

/** Row to invite a contact or a typed phone number. People without an account are notified by SMS. */
function InviteRow({ player, name, isChosen, onPress }: InviteRowProps) {
  const hasAccount = Number(player.id) > 0;
  return (
    <Row
      centerV
      {...aroundButtons}
      color="white"
      bcolor="underline"
      style={styles.row}
      onPress={() => isChosen || onPress()}
    >
      <Avatar size={80} source={{ uri: avatarUrl(player.avatar) }} />
      <Box flex>
        <Text size={32} lineHeight={46} color="black" numberOfLines={2}>
          {phoneText(name)}
        </Text>
        {!hasAccount && name !== player.mobile && (
          <Text size={28} color="text2">
            {phoneText(player.mobile)}
          </Text>
        )}
      </Box>
      <OutlineButton small disabled={isChosen} onPress={onPress}>
        {`${isChosen ? '已' : ''}${hasAccount ? '约球' : '邀请'}`}
      </OutlineButton>
    </Row>
  );
}

const ListHeader = observer(({ invitation }: { invitation: Invitation }) => {
  const { searchText, chosen, suggested, matches } = invitation;
  return (
    <>
      {!searchText && (
        <>
          <Heading text="本场球友" />
          <People players={chosen} invitation={invitation} mark="remove" onPress={invitation.remove} />
          {suggested.length > 0 && (
            <>
              <Heading text="最近约过" />
              <People players={suggested} invitation={invitation} mark="add" onPress={invitation.add} />
            </>
          )}
        </>
      )}
      {matches.length > 0 && <Heading text="通讯录里的好友" />}
      <MoreContacts loadedContacts={invitation.phoneContacts} onAdd={invitation.reloadPhoneBook} />
    </>
  );
});

const Invite = observer(({ invitation }: { invitation: Invitation }) => {
  const { searchText, typedNumber, matches } = invitation;
  const invite = (add: () => void) => {
    // Ignore a double tap: adding someone ends the search, so the second tap would add the contact that has
    // moved under the finger.
    if (searchText) blockTaps();
    add();
  };
  return (
    <>
      <SearchField
        placeholder="姓名/手机号"
        defaultValue={searchText}
        onChange={(text) => {
          invitation.searchText = text;
        }}
        style={styles.search}
      />
      <LongList<PhoneContact>
        data={matches}
        extraData={invitation.chosen}
        keyExtractor={({ mobile }) => mobile}
        ListHeaderComponent={<ListHeader invitation={invitation} />}
        ListEmptyComponent={
          typedNumber ? (
            <InviteRow
              player={{ id: 0, mobile: typedNumber }}
              name={typedNumber}
              onPress={() => invite(() => invitation.addNumber(typedNumber))}
            />
          ) : searchText ? (
            <Empty text="该用户不存在" />
          ) : null
        }
        renderItem={({ item }) => (
          <InviteRow
            player={item}
            name={filter_duplicate(item.localName, item.mobile) ?? ''}
            isChosen={invitation.isChosen(item)}
            onPress={() => invite(() => invitation.addPhoneContact(item))}
          />
        )}
      />
    </>
  );
});

const permissionDialog = {
  ...phoneBookQuestion,
  contentText: '- 方便您一键通知好友一起来打球。\n- 方便您找到更多志同道合的球友。',
};

/** Page to add players to the order of the open chat room. */
export default function InvitePage({ navigation }: ScreenProps) {
  const [invitation] = useState(() => {
    const room = chatSession.open;
    return room instanceof OrderRoom ? new Invitation(room) : undefined;
  });
  useEffect(() => {
    if (!invitation) return;
    navigation.setOptions({
      headerRight: () => (
        <HeaderAction
          onPress={async () => {
            await invitation.room.invitePlayer(invitation.chosen);
            closeScreen(navigation);
          }}
        >
          确认
        </HeaderAction>
      ),
    });
    invitation.loadRecent();
    // Pass no explanation on iOS: the system's own dialog gives the reason.
    withPhoneBook(() => invitation.readPhoneBook(), device.os === 'ios' ? null : permissionDialog);
  }, [invitation, navigation]);

  return (
    <SafeView style={styles.ground}>
      {invitation ? (
        <Invite invitation={invitation} />
      ) : (
        <Empty text="请从订单聊天中添加球友" action={{ text: '返回', onPress: () => navigation.goBack() }} />
      )}
    </SafeView>
  );
}
