import { BottomBar } from 'kovan-component/BottomBar';
import { Box } from 'kovan-component/Box';
import { SafeView } from 'kovan-component/SafeView';
import { Awaiting, FailureBar } from 'kovan-component/states';
import { TextButton } from 'kovan-component/TextButton';
import { Text } from 'kovan-component/text';
import { timeText } from 'kovan-stadium/time';
import type { ScreenProps } from 'kovan-state/navigator';
import { getParam } from 'kovan-state/params';
import { rootStore } from 'kovan-state/rootStore';
import { toastInfo } from 'kovan-state/toast';
import { useAnswer } from 'kovan-state/useAnswer';
import { createStyle } from 'kovan-style/style';
import { existing } from 'kovan-util/apiResult';
import { dayjs } from 'kovan-util/clock';
import { eventBus } from 'kovan-util/eventBus';
import { observer } from 'mobx-react-lite';
import { useEffect, useRef, useState } from 'react';
import { AgreeRow } from '@/components/agreement/AgreeRow';
import { CardPage } from '@/components/form/FormPage';
import { useMinute } from '@/components/screen/useMinute';
import { activityService } from '@/stores/club/activityService';
import { inClub } from '@/stores/club/context';
import { clubEvents } from '@/stores/club/events';
import { activityTitle, activityTypeText } from '@/stores/club/texts';
import type { ClubActivity } from '@/stores/club/types';
import { actionsOf } from './actions';
import { DetailCards } from './DetailCards';

const styles = createStyle({
  agree: { paddingHorizontal: 32 },
});

const openRules = () => rootStore.nav.navigate('ActivityCreateRulePage');

const Agreed = () => (
  <Box row centerV style={styles.agree}>
    <Text size={28} color="text2Dark">
      已阅读并同意
    </Text>
    <TextButton onPress={openRules}>《活动规则》</TextButton>
  </Box>
);

/**
 * Reads an activity anew when its deadline, its start or its end passes while it lies open, and once more a minute
 * later: the servers' clock may be behind.
 */
function useTurns(activity: ClubActivity | null | undefined, reload: () => unknown) {
  const time = timeText(useMinute());
  const shown = useRef({ activity, since: time });
  if (shown.current.activity !== activity) shown.current = { activity, since: time };
  const since = timeText(dayjs(shown.current.since).subtract(1, 'minute'));
  const turns = [activity?.success_deadline, activity?.starttime, activity?.endtime];
  const isOutdated = turns.some((turn) => turn && turn > since && turn <= time);
  const asked = useRef(time);
  useEffect(() => {
    if (!isOutdated || asked.current === time) return;
    asked.current = time;
    reload();
  }, [isOutdated, time, reload]);
}

interface ActionsProps {
  id: number | string;
  activity: ClubActivity;
  /** It is read anew: what could be done may be done. */
  isLoading: boolean;
}

const Actions = observer(({ id, activity, isLoading }: ActionsProps) => {
  const { activityControllerInstance: activities } = rootStore.club;
  const [agrees, setAgrees] = useState(false);
  const { canCancel, canExit, canJoin, mustAgree } = actionsOf(activity, activities.isMine(activity.user_id));
  const busy = isLoading || activities.loading('changeActivity');

  const cancel = { text: '取消发起', onPress: () => activities.onCancelActivity(id) };
  const exit = { text: '取消参与', onPress: () => activities.onExitActivity(id) };
  const isUnagreed = mustAgree && !agrees;
  const join = () =>
    isUnagreed ? toastInfo('您未阅读并同意活动规则') : activities.onJoinActivity(id, activity);

  if (!canJoin) return <BottomBar kind="danger" busy={busy} {...(canExit ? exit : cancel)} />;
  return (
    <Box color="black">
      {mustAgree && (
        <Box style={styles.agree}>
          <AgreeRow
            lead="阅读并同意"
            title="活动规则"
            checked={agrees}
            onCheck={() => setAgrees(!agrees)}
            onRead={openRules}
          />
        </Box>
      )}
      <BottomBar
        text={`我要参与${activityTypeText(activity.activity_type)}`}
        busy={busy}
        other={canCancel ? cancel : undefined}
        missing={isUnagreed && '请先同意活动规则'}
        onMissing={join}
        onPress={join}
      />
    </Box>
  );
});

/** A game or a challenge, and what the manager can do with it. */
export default observer(function ActivityDetailPage(screen: ScreenProps<'ActivityDetailPage'>) {
  const { navigation } = screen;
  const id = getParam(screen, 'activityId', 0);
  const { isMine } = rootStore.club.activityControllerInstance;
  const { data, loading, failure, reload } = useAnswer(
    () => existing(inClub(activityService.getActivityDetail(id)), '活动不存在'),
    [id],
    { quiet: true },
  );
  useEffect(() => eventBus.on(clubEvents.activities, reload), [reload]);
  // Whoever goes back has seen here who plays by now.
  useEffect(() => () => void eventBus.emit(clubEvents.activities, Number(id)), [id]);
  const type = data?.activity_type;
  useEffect(() => {
    // Whoever has led here may not know it.
    if (type) navigation.setParams({ title: activityTitle(type) });
  }, [navigation, type]);
  useTurns(data, reload);
  if (!data)
    return (
      <SafeView>
        <Awaiting failure={failure} onRetry={reload} text="努力加载中..." />
      </SafeView>
    );
  const { canCancel, canExit, canJoin, mustAgree } = actionsOf(data, isMine(data.user_id));
  const hasActions = canCancel || canExit || canJoin;
  return (
    <CardPage {...(hasActions && { bottomBar: <Actions id={id} activity={data} isLoading={loading} /> })}>
      <FailureBar text={failure?.message} onRetry={reload} />
      <DetailCards activity={data} />
      {!mustAgree && <Agreed />}
    </CardPage>
  );
});
