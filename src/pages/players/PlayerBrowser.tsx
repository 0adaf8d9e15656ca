import { useRoute } from '@react-navigation/native';
import { Box } from 'kovan-component/Box';
import { covered } from 'kovan-component/focus';
import { RefreshView } from 'kovan-component/list/RefreshView';
import { SafeView } from 'kovan-component/SafeView';
import { SearchField } from 'kovan-component/SearchField';
import type { Navigator } from 'kovan-state/navigator';
import { rootStore } from 'kovan-state/rootStore';
import type { RouteName } from 'kovan-state/routes';
import { styles } from 'kovan-style/style';
import { observer } from 'mobx-react-lite';
import { type ReactNode, useCallback, useEffect } from 'react';
import { useTypingPause } from '@/components/form/useTypingPause';
import { DropdownArea } from '@/components/list/Dropdown';
import { Options } from '@/components/list/Options';
import { openMember } from '@/components/people/openMember';
import { useListChanges } from '@/stores/members/changes';
import { memberType } from '@/stores/members/memberService';
import { ordinaryType, type VenuePlayer } from '@/stores/people/playerTypes';
import { filters, type PlayerList } from './PlayerList';
import { PlayerListItem } from './PlayerListItem';

interface PlayerBrowserProps {
  navigation: Navigator;
  list: PlayerList;
  /** Whom a tap ticks; it opens all others. */
  canTick?: (player: VenuePlayer) => boolean;
  /** Beside the search field. */
  action?: ReactNode;
  /** Between the search field and the rows. */
  head?: ReactNode;
  /** All that stands over the rows is there to be seen only. */
  isHeadLocked?: boolean;
  /** The one row is the signed-in manager. */
  isMaster?: boolean;
  /** Under the words of an empty list. */
  hint?: string;
  bottomBar: ReactNode;
  /** Stands under the rows. */
  children?: ReactNode;
}

/** For `canTick`. */
export const anybody = () => true;

/** Players to be searched, and to be opened or ticked. */
export const PlayerBrowser = observer((props: PlayerBrowserProps) => {
  const { navigation, list, canTick, action, head, isHeadLocked = false, isMaster, hint } = props;
  const { nav, stadiumCUser } = rootStore;
  const { name } = useRoute();
  const type = useTypingPause(list.searchFor);
  useListChanges(list.reload);
  // It would take the back key from the screen that opens.
  useEffect(() => navigation.addListener('blur', list.closeFilter), [navigation, list]);

  // The same for as long as the screen lives: else each further page would draw all rows anew.
  const open = useCallback(
    (item: VenuePlayer) => {
      if (item.user_type === memberType) openMember(navigation, item.vip_id ?? 0, item, name as RouteName);
      if (item.user_type !== ordinaryType) return;
      stadiumCUser.setInfo(item);
      const updateRemarkName = (remark_name = '') => list.rename(item, remark_name);
      nav.navigate('StadiumInfoSettingUserInfo', { item, title: '用户信息', updateRemarkName });
    },
    [navigation, list, name],
  );

  return (
    <SafeView bottomBar={props.bottomBar}>
      <Box {...covered(isHeadLocked)} pointerEvents={isHeadLocked ? 'none' : 'auto'}>
        <Box row centerV style={[styles.pl16, action ? styles.pr8 : styles.pr16]}>
          <SearchField placeholder="搜索用户姓名、手机号" onChange={type} style={styles.flex} />
          {action}
        </Box>
        {head ?? <Box height={12} />}
      </Box>
      <DropdownArea
        stays
        label="用户类型"
        panel={
          list.isFilterOpen && <Options choices={filters} chosen={list.user_type} choose={list.filterBy} />
        }
        onClose={list.closeFilter}
      >
        <RefreshView<VenuePlayer>
          flex
          question={list.question}
          perpage={list.pageSize}
          loadMore={!isMaster}
          api={list.load}
          beforeMap={list.take}
          getRef={list.setRows}
          loadingText="加载中"
          empty={{ text: '暂无用户信息', hint }}
          renderItem={({ item }) => {
            const isTicked = canTick?.(item);
            return (
              <PlayerListItem
                item={item}
                isMaster={isMaster}
                isChecked={isTicked ? list.ticks.has : undefined}
                onPress={isTicked ? list.ticks.toggle : open}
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
