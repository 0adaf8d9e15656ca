import { BottomBar } from 'kovan-component/BottomBar';
import { Box } from 'kovan-component/Box';
import { IconButton } from 'kovan-component/IconButton';
import { type PagedList, RefreshView } from 'kovan-component/list/RefreshView';
import { SafeView } from 'kovan-component/SafeView';
import { SearchField } from 'kovan-component/SearchField';
import type { ScreenProps } from 'kovan-state/navigator';
import { getParams } from 'kovan-state/params';
import { rootStore } from 'kovan-state/rootStore';
import { styles } from 'kovan-style/style';
import { now } from 'kovan-util/clock';
import { markHandled } from 'kovan-util/failure';
import { observer } from 'mobx-react-lite';
import { useCallback, useEffect, useState } from 'react';
import { useDebouncedSearch } from '@/components/form/useDebouncedSearch';
import { TotalsBar } from '@/components/list/TotalsBar';
import { openMember } from '@/components/people/openMember';
import { type PeopleListParams, PushBar } from '@/components/people/PushBar';
import { SortRow } from '@/components/people/SortRow';
import { useOnGoBack } from '@/components/screen/useOnGoBack';
import { useRemoteOrderChanges } from '@/components/screen/useReloadOn';
import { useListChanges } from '@/stores/members/changes';
import type { VenueMember } from '@/stores/members/memberService';
import { VipBatchAddDialog } from '../import/VipBatchAddDialog';
import { VipNoMemberConfirmDialog, VipSettingIntroDialog } from './introDialogs';
import { MemberList, pageSize } from './MemberList';
import { VipMemberItem } from './VipMemberItem';

export interface MemberListParams extends PeopleListParams<VenueMember> {
  forceRefresh?: boolean;
}

/**
 * Lists the venue's members. If `checkbox` is set, the manager ticks the members who will get a marketing
 * message.
 */
export default observer(function MemberListPage(screen: ScreenProps<'StadiumInfoSettingVip'>) {
  const { navigation } = screen;
  const { stadium, stadiumCMember, applyProgress, nav } = rootStore;
  const { checkbox, checkedMap, onCheckedUserCallback, pushCallback, forceRefresh } = getParams(screen);
  const [list] = useState(() => new MemberList(checkedMap));
  const [rows, setRows] = useState<PagedList<VenueMember>>();
  const onSearchChange = useDebouncedSearch(list.searchFor);

  const refresh = useCallback(() => {
    list.resetHasMembers();
    rows?.pull();
  }, [list, rows]);
  useListChanges(refresh);
  useRemoteOrderChanges(() => checkbox || rows?.pull());
  useEffect(() => void (forceRefresh && refresh()), [forceRefresh, refresh]);

  useEffect(() => {
    stadiumCMember.fetchPhotoList();
    if (stadium.is_apply_setting && !applyProgress?.vipIsSetting)
      stadium.once({ key: 'stadiumVipSetting', callback: VipSettingIntroDialog.show });
  }, []);

  const close = () => navigation.isFocused() && nav.pop();
  useOnGoBack(navigation, () => {
    onCheckedUserCallback?.(list.checkedRows.map);
    markHandled(list.onSureAdd(true));
    close();
  });

  // Keep this function stable. Otherwise, every further page that loads would re-render all rows.
  const open = useCallback((row: VenueMember) => openMember(navigation, row.id, row), [navigation]);

  async function next() {
    if (list.hasMembers || (await VipNoMemberConfirmDialog.show())) markHandled(list.onSureAdd().then(close));
  }

  const isApplying = !stadium.is_demo_stadium_or_online;
  const canAdd = stadium.isImportVip();
  const bar = checkbox ? (
    <PushBar
      checkedRows={list.checkedRows}
      onCheckedUserCallback={onCheckedUserCallback}
      pushCallback={pushCallback}
    />
  ) : (
    <>
      <TotalsBar
        prefix={now().format('YYYY.MM.DD HH:mm:ss')}
        count={list.totals?.count}
        unit="人"
        sums={[{ label: '余额合计：', fen: list.totals?.fen }]}
        failed={Boolean(rows?.failure)}
      />
      {isApplying && !stadium.wechatStadiumId && (
        <BottomBar text="下一步" disabled={list.hasMembers === undefined} onPress={next} />
      )}
    </>
  );
  return (
    <SafeView bottomBar={bar}>
      <Box row centerV style={[styles.pl16, canAdd ? styles.pr8 : styles.pr16]}>
        <SearchField placeholder="搜索会员姓名、手机号" onChange={onSearchChange} style={styles.flex} />
        {canAdd && (
          <>
            <IconButton
              name="add_multi"
              size={48}
              color="brand"
              accessibilityLabel="批量添加"
              onPress={VipBatchAddDialog.show}
            />
            <IconButton
              name="add_user"
              size={48}
              color="brand"
              accessibilityLabel="添加会员"
              onPress={() => nav.navigate('StadiumInfoSettingVipAdd')}
            />
          </>
        )}
      </Box>
      <SortRow order={list.order} />
      <RefreshView<VenueMember>
        flex
        queryKey={list.query}
        perpage={pageSize}
        api={list.load}
        getRef={setRows}
        loadingText="加载中"
        empty={{ text: '暂无会员信息', hint: isApplying && canAdd ? '点击右上角添加会员' : undefined }}
        renderItem={({ item }) =>
          checkbox ? (
            <VipMemberItem item={item} onPress={list.checkedRows.toggle} isChecked={list.checkedRows.has} />
          ) : (
            <VipMemberItem item={item} onPress={open} />
          )
        }
      />
    </SafeView>
  );
});
