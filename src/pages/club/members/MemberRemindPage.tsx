import { Box } from 'kovan-component/Box';
import { RefreshView } from 'kovan-component/list/RefreshView';
import { SafeView } from 'kovan-component/SafeView';
import { SearchField } from 'kovan-component/SearchField';
import type { ScreenProps } from 'kovan-state/navigator';
import { getParam } from 'kovan-state/params';
import { rootStore } from 'kovan-state/rootStore';
import { styles } from 'kovan-style/style';
import { phoneText } from 'kovan-util/phone';
import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { useDebouncedSearch } from '@/components/form/useDebouncedSearch';
import { FullHeightCard } from '@/components/list/ListCard';
import { clubService, pageSizes } from '@/stores/club/clubService';
import { usernameOf } from '@/stores/club/texts';
import type { InviteCandidate } from '@/stores/club/types';
import { PersonRow } from './PersonRow';

/** Page to pick the member to mention in the club's chat. Passes that member to `callback`. */
export default observer(function MemberRemindPage(screen: ScreenProps<'MemberRemindPage'>) {
  const { navigation } = screen;
  const { nav, club } = rootStore;
  const [search, setSearch] = useState('');
  const onSearchChange = useDebouncedSearch((text) => setSearch(text.trim()));
  const callback = getParam(screen, 'callback');

  function choose(member: InviteCandidate) {
    // Ignores the second tap of a double tap.
    if (!navigation.isFocused()) return;
    callback?.(member);
    nav.pop();
  }

  return (
    <SafeView>
      <Box style={[styles.plr16, styles.pb16]}>
        <SearchField placeholder="搜索用户姓名或手机号" returnKeyType="done" onChange={onSearchChange} />
      </Box>
      <FullHeightCard>
        <RefreshView<InviteCandidate>
          flex
          perpage={pageSizes.members}
          queryKey={[club.id, search]}
          api={(page) => clubService.getChooseMembers(page, search)}
          loadingText="加载中"
          // If the list is empty without a search, the manager is the club's only member. Show nothing then.
          renderEmpty={search ? undefined : <Box />}
          empty="找不到符合结果"
          renderItem={({ item }) => (
            <PersonRow
              person={{ ...item, name: usernameOf(item) }}
              note={phoneText(item.mobile)}
              onPress={() => choose(item)}
            />
          )}
        />
      </FullHeightCard>
    </SafeView>
  );
});
