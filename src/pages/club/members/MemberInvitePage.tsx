import { BottomBar } from 'kovan-component/BottomBar';
import { Box } from 'kovan-component/Box';
import { SafeView } from 'kovan-component/SafeView';
import { SearchField } from 'kovan-component/SearchField';
import type { ScreenProps } from 'kovan-state/navigator';
import { rootStore } from 'kovan-state/rootStore';
import { styles } from 'kovan-style/style';
import { eventBus } from 'kovan-util/eventBus';
import { ignoreFailure } from 'kovan-util/failure';
import { observer } from 'mobx-react-lite';
import { useEffect, useState } from 'react';
import { useDebouncedSearch } from '@/components/form/useDebouncedSearch';
import { DropdownTab } from '@/components/list/Dropdown';
import { FullHeightCard } from '@/components/list/ListCard';
import { HeaderAction } from '@/components/screen/HeaderBar';
import { clubEvents } from '@/stores/club/events';
import { useListChanges } from '@/stores/members/changes';
import { ClubFilter } from './ClubFilter';
import { Invitation } from './Invitation';
import { InviteRows } from './InviteRows';

const SelectAllAction = observer(({ invitation }: { invitation: Invitation }) => (
  <HeaderAction onPress={invitation.toggleAll}>{invitation.allSelected ? '不选' : '全选'}</HeaderAction>
));

/** Page to add players of the venue to the club. */
export default observer(function MemberInvitePage({ navigation }: ScreenProps) {
  const { nav, club } = rootStore;
  const { postAddMember, loading } = club.memberControllerInstance;
  const [invitation] = useState(() => new Invitation());
  const { rows, count } = invitation;
  const [isFiltering, setFiltering] = useState(false);
  const [hasText, setHasText] = useState(false);
  const search = useDebouncedSearch(invitation.searchFor);
  useListChanges(rows.pull);
  useEffect(() => eventBus.on(clubEvents.members, () => ignoreFailure(invitation.refresh())), [invitation]);
  useEffect(() => {
    rows.fetchList(true);
    navigation.setOptions({ headerRight: () => <SelectAllAction invitation={invitation} /> });
  }, [rows, invitation, navigation]);

  async function add() {
    const ids = await invitation.settle();
    if (!ids.length) return;
    await postAddMember(ids);
    nav.pop();
  }

  return (
    <SafeView
      bottomBar={
        <BottomBar
          text={count ? `添加 (${count}人)` : '添加'}
          missing={!count && '请先选择球友'}
          busy={loading('addMembers')}
          onMissing={add}
          onPress={add}
        />
      }
    >
      <Box row centerV style={[styles.plr16, styles.pb16]}>
        <SearchField
          placeholder="搜索球友昵称、会员名或手机号"
          returnKeyType="done"
          style={styles.flex}
          onChange={(text) => {
            setHasText(text !== '');
            search(text);
          }}
        />
        {!hasText && (
          <DropdownTab
            text="筛选"
            isOpen={isFiltering}
            isSet={invitation.clubIds.length > 0}
            style={styles.plr16}
            onPress={() => setFiltering(true)}
          />
        )}
      </Box>
      <FullHeightCard>
        <InviteRows invitation={invitation} />
      </FullHeightCard>
      <ClubFilter
        visible={isFiltering}
        onClose={() => setFiltering(false)}
        onConfirm={(clubIds) => {
          setFiltering(false);
          invitation.hide(clubIds);
        }}
      />
    </SafeView>
  );
});
