import { Box } from 'kovan-component/Box';
import { RefreshView } from 'kovan-component/list/RefreshView';
import { blockTaps } from 'kovan-component/overlay';
import { SafeView } from 'kovan-component/SafeView';
import { Text } from 'kovan-component/text';
import { Icons } from 'kovan-icon/Icons';
import { confirm } from 'kovan-state/alerts';
import type { ScreenProps } from 'kovan-state/navigator';
import { rootStore } from 'kovan-state/rootStore';
import { createStyle } from 'kovan-style/style';
import { observer } from 'mobx-react-lite';
import { useEffect, useState } from 'react';
import { RemoveButton } from '@/components/form/RemoveButton';
import { EntryRow } from '@/components/list/EntryRow';
import { FullHeightCard } from '@/components/list/ListCard';
import { HeaderAction } from '@/components/screen/HeaderBar';
import { useLeaveQuestion } from '@/components/screen/useLeaveQuestion';
import { useReloadOn } from '@/components/screen/useReloadOn';
import { clubService, pageSizes } from '@/stores/club/clubService';
import { clubEvents } from '@/stores/club/events';
import { nameOf } from '@/stores/club/texts';
import type { ClubMember } from '@/stores/club/types';
import { MuteChanges } from './MuteChanges';
import { PersonRow } from './PersonRow';

type Mode = 'browse' | 'mute' | 'remove';

const styles = createStyle({
  note: { height: 104, paddingHorizontal: 32 },
  action: { paddingHorizontal: 20 },
});

const leaveDialog = {
  title: '确定退出？',
  contentText: '禁言的修改还未生效，点击“完成”后生效',
  danger: true,
};

const activitiesOf = ({ initiator, participants }: ClubMember) =>
  `发起${initiator ?? 0}场活动 参与${participants ?? 0}场活动`;

/** The members of a club. In two other modes, the manager can mute or remove them. */
export default observer(function MemberManagerPage({ navigation }: ScreenProps) {
  const { club } = rootStore;
  const { postForbidMemberTalk, postRemoveMember } = club.memberControllerInstance;
  const [mode, setMode] = useState<Mode>('browse');
  const [muteChanges] = useState(() => new MuteChanges());
  /**
   * Ids of removed members. They are hidden at once: reloading a long list takes a while, and a page of it
   * that was requested before the removal still contains them.
   */
  const [removed, setRemoved] = useState<ClubMember['user_id'][]>([]);
  const getRef = useReloadOn(clubEvents.members);
  const { denied, allowed } = muteChanges;
  useLeaveQuestion(navigation, () => denied.length + allowed.length > 0, leaveDialog);

  // Stop hiding removed members when another screen opens: they can be invited again there.
  useEffect(() => navigation.addListener('blur', () => setRemoved([])), [navigation]);

  const { member_count } = club.info;
  useEffect(() => {
    const switchMode = (next: Mode) => {
      // Ignore the second tap of a double tap: it would hit the button that now appears in the same place.
      blockTaps();
      setMode(next);
    };
    async function finish() {
      await postForbidMemberTalk(muteChanges.denied, muteChanges.allowed, () => muteChanges.clear());
      switchMode('browse');
    }
    const action = (text: string, onPress: () => unknown) => (
      <HeaderAction style={styles.action} onPress={onPress}>
        {text}
      </HeaderAction>
    );
    const actions =
      mode !== 'browse' ? (
        action('完成', finish)
      ) : Number(member_count) > 1 ? (
        <Box row>
          {action('禁言', () => switchMode('mute'))}
          {action('删除', () => switchMode('remove'))}
        </Box>
      ) : null;
    navigation.setOptions({
      title: member_count === undefined ? '成员' : `成员(${member_count ?? 0})人`,
      headerRight: () => actions,
    });
  }, [navigation, mode, member_count, muteChanges, postForbidMemberTalk]);

  async function remove(member: ClubMember) {
    const dialog = { title: '确定将该球友移出俱乐部?', contentText: nameOf(member), danger: true };
    if (!(await confirm(dialog))) return;
    await postRemoveMember(member);
    setRemoved((ids) => [...ids, member.user_id]);
  }

  const renderMember = ({ item }: { item: ClubMember }) => {
    if (removed.includes(item.user_id)) return null;
    const isManager = Number(item.is_manager) === 1;
    const memberMode = !isManager && mode;
    return (
      <PersonRow
        person={item}
        note={activitiesOf(item)}
        isManager={isManager}
        isMuted={Number(item.is_forbid_talk) === 1}
        {...(memberMode === 'mute' && {
          isChecked: muteChanges.has(item),
          onPress: () => muteChanges.toggle(item),
        })}
      >
        {memberMode === 'remove' && (
          <RemoveButton
            center
            width={88}
            accessibilityLabel={`移出${nameOf(item)}`}
            onRemove={() => remove(item)}
          />
        )}
      </PersonRow>
    );
  };

  return (
    <SafeView>
      <FullHeightCard>
        {mode === 'browse' ? (
          <EntryRow
            divide
            label="从用户管理添加成员"
            icon={<Icons name="add_user" size={44} color="brandText" />}
            entry={{ to: 'MemberInvitePage' }}
          />
        ) : (
          <Box centerV bbcolor="underline" style={styles.note}>
            <Text size={28} color="text2">
              {mode === 'remove'
                ? '点击右侧按钮，将球友移出俱乐部'
                : denied.length + allowed.length
                  ? `将禁言${denied.length}人，解除禁言${allowed.length}人`
                  : '勾选的球友不能在俱乐部发言'}
            </Text>
          </Box>
        )}
        <RefreshView<ClubMember>
          flex
          getRef={getRef}
          perpage={pageSizes.members}
          queryKey={club.id}
          api={(page) => clubService.getMembers(page)}
          loadingText="加载中"
          empty="暂无成员信息"
          renderItem={renderMember}
        />
      </FullHeightCard>
    </SafeView>
  );
});
