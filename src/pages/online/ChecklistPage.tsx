import { useFocusEffect } from '@react-navigation/native';
import { BottomBar } from 'kovan-component/BottomBar';
import { Column } from 'kovan-component/layout';
import { Status } from 'kovan-component/Status';
import { FailureBar, LoadingOrError } from 'kovan-component/states';
import { Text } from 'kovan-component/text';
import { confirm } from 'kovan-state/alerts';
import { rootStore } from 'kovan-state/rootStore';
import { toastInfo } from 'kovan-state/toast';
import { useRequest } from 'kovan-state/useRequest';
import { createStyle } from 'kovan-style/style';
import { ignoreFailure, markHandled } from 'kovan-util/failure';
import { observer } from 'mobx-react-lite';
import { useCallback, useRef, useState } from 'react';
import { openEntry } from '@/components/entry';
import { CardPage, Group } from '@/components/form/FormPage';
import { EntryRow } from '@/components/list/EntryRow';
import { showAtHome } from '@/stores/home/showAtHome';
import type { ChecklistItem } from '@/stores/online/checklist';
import { OnlineShareDialog } from './OnlineShareDialog';
import { statusChecks } from './statusChecks';

const styles = createStyle({ answer: { paddingHorizontal: 32, paddingVertical: 24, gap: 8 } });

async function load() {
  const { applyProgress, applyJoin } = rootStore;
  // Load the venue's application, too: it determines whether the checklist includes an agreement.
  return { data: await Promise.all([applyProgress.fetchList(), applyJoin.fetchInfo()]) };
}

async function reportStatus(item: ChecklistItem) {
  const { applyProgress } = rootStore;
  // If a step isn't available to the venue, the manager has seen a preview of the venue instead. Report that.
  if (applyProgress.isUnavailable(item)) return applyProgress.updatePreviewed();
  const status = !applyProgress.isDone(item) && (await statusChecks[item.code]?.());
  if (status) await applyProgress.updateStatus(item.code, status);
}

function renderStatus(item: ChecklistItem, isChecking: boolean) {
  const { applyProgress } = rootStore;
  if (applyProgress.isDone(item)) return <Status kind="done">已完成</Status>;
  if (isChecking) return <Status kind="waiting">确认中</Status>;
  if (applyProgress.isUnavailable(item)) return <Status kind="past">暂不符合</Status>;
  return item === applyProgress.left[0] ? (
    <Status kind="now">去设置</Status>
  ) : (
    <Status kind="past">未完成</Status>
  );
}

const offerPreview = () =>
  confirm({
    title: '场馆暂不符合首批智能场馆申请条件',
    contentText: '不符合条件：片场数\n后期有新的申请机会将第一时间通知您\n请完成上线预览，订场平台一键上线',
    confirmText: '上线预览',
  });

async function goOnline() {
  const { applyProgress, nav, share } = rootStore;
  if (!(await confirm({ title: '确定上线场馆吗？', contentText: '上线后，球友即可在线订场' }))) return;
  await applyProgress.stadiumBookingOnline();
  nav.navigate('HomeTab');
  // Wait for the home screen before showing the poster: the server takes a moment to draw it, and the manager
  // may have opened another screen by then.
  if (await share.fetchImageWithTry(share.ORDER_ONLINE, 2)) showAtHome(OnlineShareDialog.show);
}

/** Lists what a venue still has to set up before players can book, with the button that puts it online. */
export default observer(function ChecklistPage() {
  const { applyProgress, stadium } = rootStore;
  const { menus, left } = applyProgress;
  const { data, failure, reload } = useRequest(load, [], { quiet: true });
  const openedItem = useRef<ChecklistItem>(undefined);
  const [checkingItem, setCheckingItem] = useState<ChecklistItem>();

  useFocusEffect(
    useCallback(() => {
      const item = openedItem.current;
      openedItem.current = undefined;
      if (!item) return;
      setCheckingItem(item);
      ignoreFailure(reportStatus(item).catch(rootStore.applyProgress.rejectWith))
        .then(reload)
        .then(() => setCheckingItem(undefined));
    }, [reload]),
  );

  if (!data) return <LoadingOrError failure={failure} onRetry={reload} />;

  const [next] = left;
  const open = async (item: ChecklistItem) => {
    const isPreview = applyProgress.isUnavailable(item);
    if (isPreview && !(await offerPreview())) return;
    if (next && left.indexOf(item) > 0) return toastInfo(`请先完成${next.label}`);
    openedItem.current = item;
    openEntry({ to: isPreview ? 'StadiumInfoSettingPreviewNew' : item.route });
  };
  const done = stadium.isAudit ? '等待审核通过' : '可以上线了';
  const missing = stadium.isAudit ? '审核通过后才能上线' : next && `请先完成${next.label}`;
  const bar = (
    <BottomBar
      text="一键上线"
      busy={applyProgress.loading('stadiumBookingOnline')}
      missing={missing}
      onMissing={() => next && open(next)}
      onPress={() => markHandled(goOnline())}
    />
  );
  return (
    <CardPage bottomBar={stadium.is_online ? undefined : bar}>
      <FailureBar text={failure?.message} onRetry={reload} />
      <Column style={styles.answer}>
        <Text bold role="heading" size={48} lineHeight={64} color="white">
          {stadium.is_online ? '场馆已上线' : next ? `还差${left.length}项` : done}
        </Text>
        <Text size={28} lineHeight={42} color="text2Dark">
          {stadium.is_online ? '球友可以在线订场' : '上线后，球友即可在线订场'}
        </Text>
      </Column>
      <Group>
        {menus.map((item) => (
          <EntryRow
            key={item.code}
            label={item.label}
            value={renderStatus(item, item === checkingItem)}
            entry={{ act: () => open(item) }}
          />
        ))}
      </Group>
    </CardPage>
  );
});
