import { MainButton } from 'kovan-component/ActionButton';
import { Box, Button } from 'kovan-component/Box';
import { Text } from 'kovan-component/text';
import { Icons } from 'kovan-icon/Icons';
import { rootStore } from 'kovan-state/rootStore';
import { createStyle } from 'kovan-style/style';
import { quietly } from 'kovan-util/failure';
import { observer } from 'mobx-react-lite';
import { useEffect, useState } from 'react';
import { emitChatEvent } from './events';
import { PlayerTile } from './PlayerTile';
import { UserProfileCache } from './profiles';
import type { Profile } from './service';

const own = createStyle({
  panel: { maxWidth: 500, padding: 24, borderRadius: 16 },
  name: { minHeight: 88, gap: 8 },
  ask: { marginTop: 16, marginBottom: 8 },
  tiles: { borderRadius: 8, marginBottom: 16 },
  invite: { width: 136, paddingTop: 16, paddingBottom: 24 },
  word: { flexShrink: 1 },
});

/** So many are offered. */
const offered = 5;

async function recentPlayers() {
  const players = await UserProfileCache.getRencentPlayerList();
  const own = String(rootStore.stadiumManager.info.user_id);
  return players.slice(0, offered).filter(({ id }) => String(id) !== own);
}

/** Asks in a chat whom of the latest players an order shall be told to. The chat hears of it by `addChatEvent`. */
export const AddPlayerPrompt = observer(() => {
  const [players, setPlayers] = useState<Profile[]>([]);
  useEffect(() => {
    let isShown = true;
    quietly(recentPlayers()).then((found) => isShown && found && setPlayers(found));
    return () => {
      isShown = false;
    };
  }, []);

  return (
    <Box color="white" style={own.panel}>
      <Button row centerV style={own.name} onPress={() => rootStore.nav.navigate('Nickname')}>
        <Text bold size={28} color="black" numberOfLines={1} style={own.word}>
          您的昵称：{rootStore.user.info.username}
        </Text>
        <Icons name="edit" size={26} color="text2" />
      </Button>
      <Text size={26} lineHeight={38} color="text2">
        {'请确保昵称是球友熟悉的\n以便他们知道是您在约球'}
      </Text>
      <Text size={28} lineHeight={42} color="black" numberOfLines={2} style={own.ask}>
        添加球友：约球或分享订单
      </Text>
      <Box row wrap color="bg" style={own.tiles}>
        {players.map((player) => (
          <PlayerTile
            key={player.id}
            player={player}
            name={player.username ?? ''}
            mark="remove"
            onPress={() => setPlayers((all) => all.filter((one) => one !== player))}
          />
        ))}
        <Button
          centerH
          style={own.invite}
          accessibilityLabel="邀请球友"
          onPress={() => rootStore.nav.open('InvitePage', {})}
        >
          <Box center width={96} height={96} color="white" borderRadius={48}>
            <Icons name="add_" size={40} color="text2" />
          </Box>
        </Button>
      </Box>
      <Box row>
        <MainButton small onPress={() => emitChatEvent({ type: 'updateMembers', value: players })}>
          确认通知
        </MainButton>
      </Box>
    </Box>
  );
});
