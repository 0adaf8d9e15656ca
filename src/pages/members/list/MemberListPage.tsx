import { BottomBar } from 'kovan-component/BottomBar';
import { Box } from 'kovan-component/Box';
import { IconButton } from 'kovan-component/IconButton';
import { type PagedList, RefreshView } from 'kovan-component/list/RefreshView';
import { SafeView } from 'kovan-component/SafeView';
import { SearchField } from 'kovan-component/SearchField';
import { fetchWith } from 'kovan-state/alerts';
import type { ScreenProps } from 'kovan-state/navigator';
import { getParams } from 'kovan-state/params';
import { rootStore } from 'kovan-state/rootStore';
import { styles } from 'kovan-style/style';
import { now } from 'kovan-util/clock';
import { handled, quietly } from 'kovan-util/failure';
import { observer } from 'mobx-react-lite';
import { useCallback, useEffect, useState } from 'react';
import { TotalsBar } from '@/components/TotalsBar';
import { useTypingPause } from '@/components/useTypingPause';
import { useWayBack } from '@/components/useWayBack';
import { useListChanges } from '@/stores/members/changes';
import type { VenueMember } from '@/stores/members/memberService';
import { VipBatchAddDialog } from '../import/VipBatchAddDialog';
import { VipNoMemberConfirmDialog, VipSettingIntroDialog } from './introDialogs';
import { type CheckedMap, MemberList, pageSize } from './MemberList';
import { SortRow } from './SortRow';
import { VipMemberItem } from './VipMemberItem';

interface Params {
  /** The list is there to tick those whom a message goes to. */
  checkbox: boolean;
  checkedMap: CheckedMap;
  onCheckedUserCallback: (checked: CheckedMap) => unknown;
  pushCallback: (checked: CheckedMap) => unknown;
  forceRefresh: boolean;
}

/** The venue's members. */
export default observer(function MemberListPage(screen: ScreenProps<Params>) {
  const { navigation } = screen;
  const { stadium, stadiumCMember, applyProgress, nav } = rootStore;
  const { checkbox, checkedMap, onCheckedUserCallback, pushCallback, forceRefresh } = getParams(screen);
  const [list] = useState(() => new MemberList(checkedMap));
  const [rows, setRows] = useState<PagedList<VenueMember>>();
  const type = useTypingPause(list.searchFor);

  const refresh = useCallback(() => {
    list.forgetAnswer();
    // Only the first page comes back: further down the list would end under the finger.
    rows?.scrollTo({ y: 0, animated: false });
    rows?.pull();
  }, [list, rows]);
  useListChanges(refresh);
  useEffect(() => void (forceRefresh && refresh()), [forceRefresh, refresh]);

  useEffect(() => {
    stadiumCMember.fetchPhotoList();
    if (stadium.is_apply_setting && !applyProgress?.vipIsSetting)
      stadium.once({ key: 'stadiumVipSetting', callback: VipSettingIntroDialog.show });
  }, []);

  const close = () => navigation.isFocused() && nav.pop();
  useWayBack(navigation, () => {
    onCheckedUserCallback?.(list.checkedMap);
    handled(list.onSureAdd(true));
    close();
  });

  async function open(row: VenueMember) {
    const item = await quietly(fetchWith('openMember', () => stadiumCMember.fetchInfo(row.id, row)));
    if (item && navigation.isFocused())
      nav.push('StadiumInfoSettingVipInfo', { item, has_vip_card: row.has_vip_card });
  }

  async function next() {
    if (list.hasMembers || (await VipNoMemberConfirmDialog.show())) handled(list.onSureAdd().then(close));
  }

  function push() {
    onCheckedUserCallback?.(list.checkedMap);
    pushCallback?.(list.checkedMap);
  }

  const isApplying = !stadium.is_demo_stadium_or_online;
  const canAdd = stadium.isImportVip();
  const bar = checkbox ? (
    <BottomBar text={`推送(已选 ${list.checked.size}人)`} onPress={push} />
  ) : (
    <>
      <TotalsBar
        lead={now().format('YYYY.MM.DD HH:mm:ss')}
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
        <SearchField placeholder="搜索会员姓名、手机号" onChange={type} style={styles.flex} />
        {canAdd && (
          <>
            <IconButton
              name="add_multi"
              size={48}
              color="brand"
              accessibilityLabel="批量添加"
              onPress={() => VipBatchAddDialog.show({ refresh })}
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
      <SortRow list={list} />
      <RefreshView<VenueMember>
        flex
        question={list.question}
        perpage={pageSize}
        api={list.load}
        getRef={setRows}
        loadingText="加载中"
        empty={{ text: '暂无会员信息', hint: isApplying && canAdd ? '点击右上角添加会员' : undefined }}
        renderItem={({ item }) =>
          checkbox ? (
            <VipMemberItem item={item} onPress={list.toggle} isChecked={list.isChecked} />
          ) : (
            <VipMemberItem item={item} onPress={open} />
          )
        }
      />
    </SafeView>
  );
});
