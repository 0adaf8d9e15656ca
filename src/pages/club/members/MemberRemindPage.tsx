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
import { useTypingPause } from '@/components/form/useTypingPause';
import { FillingCard } from '@/components/list/ListCard';
import { clubService, pageSizes } from '@/stores/club/clubService';
import { ownNameOf } from '@/stores/club/texts';
import type { InviteCandidate } from '@/stores/club/types';
import { PersonRow } from './PersonRow';

/** Whom a message of the club's chat is for. `callback` gets the member who was tapped. */
export default observer(function MemberRemindPage(screen: ScreenProps<'MemberRemindPage'>) {
  const { navigation } = screen;
  const { nav, club } = rootStore;
  const [search, setSearch] = useState('');
  const type = useTypingPause((text) => setSearch(text.trim()));
  const callback = getParam(screen, 'callback');

  function choose(member: InviteCandidate) {
    // The second of two fast taps.
    if (!navigation.isFocused()) return;
    callback?.(member);
    nav.pop();
  }

  return (
    <SafeView>
      <Box style={[styles.plr16, styles.pb16]}>
        <SearchField placeholder="搜索用户姓名或手机号" returnKeyType="done" onChange={type} />
      </Box>
      <FillingCard>
        <RefreshView<InviteCandidate>
          flex
          perpage={pageSizes.members}
          question={[club.id, search]}
          api={(page) => clubService.getChooseMembers(page, search)}
          loadingText="加载中"
          // A club of nobody but the manager has nothing to say here.
          renderEmpty={search ? undefined : <Box />}
          empty="找不到符合结果"
          renderItem={({ item }) => (
            <PersonRow
              person={{ ...item, name: ownNameOf(item) }}
              note={phoneText(item.mobile)}
              onPress={() => choose(item)}
            />
          )}
        />
      </FillingCard>
    </SafeView>
  );
});
