import { useRoute } from '@react-navigation/native';
import { Box } from 'kovan-component/Box';
import { inertIf } from 'kovan-component/focus';
import { RefreshView } from 'kovan-component/list/RefreshView';
import { SafeView } from 'kovan-component/SafeView';
import { SearchField } from 'kovan-component/SearchField';
import type { Navigator } from 'kovan-state/navigator';
import { rootStore } from 'kovan-state/rootStore';
import type { RouteName } from 'kovan-state/routes';
import { styles } from 'kovan-style/style';
import { observer } from 'mobx-react-lite';
import { type ReactNode, useCallback, useEffect } from 'react';
import { useDebouncedSearch } from '@/components/form/useDebouncedSearch';
import { DropdownArea } from '@/components/list/Dropdown';
import { RadioOptions } from '@/components/list/RadioOptions';
import { openMember } from '@/components/people/openMember';
import { useListChanges } from '@/stores/members/changes';
import { memberType } from '@/stores/members/memberService';
import { nonMemberType, type VenuePlayer } from '@/stores/people/playerTypes';
import { filters, type PlayerList } from './PlayerList';
import { PlayerListItem } from './PlayerListItem';

interface PlayerBrowserProps {
  navigation: Navigator;
  list: PlayerList;
  /**
   * Returns whether a tap selects the player. If it returns false or is omitted, a tap opens the player's
   * page.
   */
  canSelect?: (player: VenuePlayer) => boolean;
  /** Shown beside the search field. */
  action?: ReactNode;
  /** Shown between the search field and the rows. */
  head?: ReactNode;
  /** Whether everything above the rows is disabled. */
  isHeadLocked?: boolean;
  /** Whether the only row is the signed-in manager. */
  isMaster?: boolean;
  /** Shown below the message of an empty list. */
  hint?: string;
  bottomBar: ReactNode;
  /** Shown below the rows. */
  children?: ReactNode;
}

/** A `canSelect` that allows every player. */
export const allowAll = () => true;

/** A player list with search. A tap opens or selects a player. */
export const PlayerBrowser = observer((props: PlayerBrowserProps) => {
  const { navigation, list, canSelect, action, head, isHeadLocked = false, isMaster, hint } = props;
  const { nav, stadiumCUser } = rootStore;
  const { name } = useRoute();
  const onSearchChange = useDebouncedSearch(list.searchFor);
  useListChanges(list.reload);
  // Close the filter menu when the manager leaves the screen: an open menu would intercept the back key on
  // the next screen.
  useEffect(() => navigation.addListener('blur', list.closeFilter), [navigation, list]);

  // Memoised: otherwise, loading another page of players would re-render all rows.
  const open = useCallback(
    (item: VenuePlayer) => {
      if (item.user_type === memberType) openMember(navigation, item.vip_id ?? 0, item, name as RouteName);
      if (item.user_type !== nonMemberType) return;
      stadiumCUser.setInfo(item);
      const updateRemarkName = (remark_name = '') => list.rename(item, remark_name);
      nav.navigate('StadiumInfoSettingUserInfo', { item, title: '用户信息', updateRemarkName });
    },
    [navigation, list, name],
  );

  return (
    <SafeView bottomBar={props.bottomBar}>
      <Box {...inertIf(isHeadLocked)} pointerEvents={isHeadLocked ? 'none' : 'auto'}>
        <Box row centerV style={[styles.pl16, action ? styles.pr8 : styles.pr16]}>
          <SearchField placeholder="搜索用户姓名、手机号" onChange={onSearchChange} style={styles.flex} />
          {action}
        </Box>
        {head ?? <Box height={12} />}
      </Box>
      <DropdownArea
        staysOpen
        label="用户类型"
        panel={
          list.isFilterOpen && (
            <RadioOptions choices={filters} chosen={list.user_type} choose={list.filterBy} />
          )
        }
        onClose={list.closeFilter}
      >
        <RefreshView<VenuePlayer>
          flex
          queryKey={list.query}
          perpage={list.pageSize}
          loadMore={!isMaster}
          api={list.load}
          beforeMap={list.take}
          getRef={list.setRows}
          loadingText="加载中"
          empty={{ text: '暂无用户信息', hint }}
          renderItem={({ item }) => {
            const isSelectable = canSelect?.(item);
            return (
              <PlayerListItem
                item={item}
                isMaster={isMaster}
                isChecked={isSelectable ? list.checkedRows.has : undefined}
                onPress={isSelectable ? list.checkedRows.toggle : open}
              />
            );
          }}
        >
          {props.children}
        </RefreshView>
      </DropdownArea>
    </SafeView>
  );
});
