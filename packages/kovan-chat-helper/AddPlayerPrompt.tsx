import { MainButton } from 'kovan-component/ActionButton';
import { Box, Button } from 'kovan-component/Box';
import { Text } from 'kovan-component/text';
import { Icons } from 'kovan-icon/Icons';
import { rootStore } from 'kovan-state/rootStore';
import { createStyle } from 'kovan-style/style';
import { ignoreFailure } from 'kovan-util/failure';
import { observer } from 'mobx-react-lite';
import { useEffect, useState } from 'react';
import { emitChatEvent } from './events';
import { PlayerTile } from './PlayerTile';
import { UserProfileCache } from './profiles';
import type { Profile } from './service';

const styles = createStyle({
  panel: { maxWidth: 500, padding: 24, borderRadius: 16 },
  name: { minHeight: 88, gap: 8 },
  ask: { marginTop: 16, marginBottom: 8 },
  tiles: { borderRadius: 8, marginBottom: 16 },
  invite: { width: 136, paddingTop: 16, paddingBottom: 24 },
  word: { flexShrink: 1 },
});

/** Maximum number of players to suggest. */
const maxPlayers = 5;

async function recentPlayers() {
  const players = await UserProfileCache.getRencentPlayerList();
  const ownId = String(rootStore.stadiumManager.info.user_id);
  return players.slice(0, maxPlayers).filter(({ id }) => String(id) !== ownId);
}

/**
 * Suggests players whom the user has recently played with, and lets the user choose which of them to notify
 * of an order. The chat receives the chosen players through `addChatEvent`.
 */
export const AddPlayerPrompt = observer(() => {
  const [players, setPlayers] = useState<Profile[]>([]);
  useEffect(() => {
    let isShown = true;
    ignoreFailure(recentPlayers()).then((found) => isShown && found && setPlayers(found));
    return () => {
      isShown = false;
    };
  }, []);

  return (
    <Box color="white" style={styles.panel}>
      <Button row centerV style={styles.name} onPress={() => rootStore.nav.navigate('Nickname')}>
        <Text bold size={28} color="black" numberOfLines={1} style={styles.word}>
          您的昵称：{rootStore.user.info.username}
        </Text>
        <Icons name="edit" size={26} color="text2" />
      </Button>
      <Text size={26} lineHeight={38} color="text2">
        {'请确保昵称是球友熟悉的\n以便他们知道是您在约球'}
      </Text>
      <Text size={28} lineHeight={42} color="black" numberOfLines={2} style={styles.ask}>
        添加球友：约球或分享订单
      </Text>
      <Box row wrap color="bg" style={styles.tiles}>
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
          style={styles.invite}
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
