/*
 * Shows a searchable list of the players in a chat and reports the one tapped to the screen that
 * opened it. Typed text reaches `keyword` through a debounced handler, and the list uses it as its
 * query key and in its requests. A club's players are requested page by page, those of an order's
 * chat in one response. A tap hands the player to `onSelectUser` and then leaves the screen.
 */
import { Box, Button } from 'kovan-component/Box';
import { Avatar } from 'kovan-component/image';
import { RefreshView } from 'kovan-component/list/RefreshView';
import { SafeView } from 'kovan-component/SafeView';
import { SearchField } from 'kovan-component/SearchField';
import { Text } from 'kovan-component/text';
import { Radio } from 'kovan-component/toggles';
import { type RoomPlayer, redPacketService } from 'kovan-red-package/service';
import type { ScreenProps } from 'kovan-state/navigator';
import { getParams } from 'kovan-state/params';
import { createStyle } from 'kovan-style/style';
import { useState } from 'react';
import { useDebouncedSearch } from '@/components/form/useDebouncedSearch';
import { avatarOf } from '@/components/people/personText';
import { useLeave } from '@/components/screen/useLeave';
import { venueIdOf } from '@/stores/venueParams';

const styles = createStyle({
  search: { marginHorizontal: 16, marginVertical: 12 },
  row: { minHeight: 112, marginHorizontal: 16, marginBottom: 8, paddingHorizontal: 32, gap: 20 },
});

/**
 * The activity figures depend on `initiator` being defined, not on its being above zero, so a
 * player with 0 still gets both lines. `participants` is not tested separately and has to come
 * with it.
 */
const PlayerRow = ({
  player,
  isChosen,
  onPress,
}: {
  player: RoomPlayer;
  isChosen: boolean;
  onPress: () => unknown;
}) => (
  <Button
    row
    centerV
    color="white"
    borderRadius={16}
    accessibilityRole="radio"
    aria-checked={isChosen}
    style={styles.row}
    onPress={onPress}
  >
    <Avatar source={{ uri: avatarOf(player) }} size={64} />
    <Text size={32} lineHeight={46} color="black" numberOfLines={2} style={styles.flex}>
      {player.username}
    </Text>
    {player.initiator !== undefined && (
      <Box right>
        <Text size={24} lineHeight={34} color="text2">
          发起{player.initiator}场活动
        </Text>
        <Text size={24} lineHeight={34} color="text2">
          参与{player.participants}场活动
        </Text>
      </Box>
    )}
    <Radio enable={isChosen} />
  </Button>
);

const pageSize = 10;

export interface SelectRedPacketReceiveUserParams {
  stadium_id: number;
  club_id: number;
  group_id: number;
  /** Id of the player who is already selected. */
  user_id?: number;
  /**
   * Called with the chosen player before the screen leaves; its result is not awaited.
   */
  onSelectUser: (player: RoomPlayer) => unknown;
}

/** Lets the manager choose who in the chat gets the red packet. */
export default function SelectRedPacketReceiveUserPage(
  screen: ScreenProps<'SelectRedPacketReceiveUserPage'>,
) {
  const params = getParams(screen);
  // A `club_id` other than 0 takes precedence, and `group_id` is used only without one. `user_id`
  // marks the chosen row through a strict comparison, so it must have the same type as the ids in
  // the list.
  const { club_id = 0, group_id: bill_id = 0, user_id, onSelectUser } = params;
  const [keyword, setKeyword] = useState('');
  // Only the debounced value goes into state, so the list is not queried anew for each key
  // pressed.
  const onSearchChange = useDebouncedSearch(setKeyword);
  const leave = useLeave(screen.navigation);
  const stadium_id = venueIdOf(params);

  // The callback runs first, so the opening screen has the player by the time it is shown again.
  function choose(player: RoomPlayer) {
    // Ignores taps that arrive once this screen has lost focus, for instance while it is closing.
    // Otherwise a quick second tap could report another player and leave again.
    if (!screen.navigation.isFocused()) return;
    onSelectUser?.(player);
    leave();
  }

  return (
    <SafeView>
      <SearchField
        placeholder="搜索用户昵称、会员备注名或手机号"
        style={styles.search}
        onChange={onSearchChange}
      />
      <RefreshView<RoomPlayer>
        flex
        queryKey={keyword}
        perpage={pageSize}
        // An order's chat has no further pages: the first response contains everyone.
        loadMore={Boolean(club_id)}
        api={(page) =>
          club_id
            ? redPacketService.getClubPlayers({ stadium_id, club_id, page, page_size: pageSize, keyword })
            : redPacketService.getRedPacketBillRoomPlayers({ stadium_id, bill_id, keyword })
        }
        empty="找不到符合结果"
        renderItem={({ item }) => (
          <PlayerRow player={item} isChosen={item.user_id === user_id} onPress={() => choose(item)} />
        )}
      />
    </SafeView>
  );
}
