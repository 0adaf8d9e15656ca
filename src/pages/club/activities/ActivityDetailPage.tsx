/*
 * Shows one activity with the actions that its state allows. The activity is loaded by the id from
 * the route and passed to the detail cards and to the bar of actions. `actionsOf` decides what is
 * possible, for the page and for the bar alike. The activities event, the clock and the retry
 * buttons all lead to the same `reload`, whose result replaces what is shown.
 */
import { BottomBar } from 'kovan-component/BottomBar';
import { Box } from 'kovan-component/Box';
import { SafeView } from 'kovan-component/SafeView';
import { FailureBar, LoadingOrError } from 'kovan-component/states';
import { TextButton } from 'kovan-component/TextButton';
import { Text } from 'kovan-component/text';
import { timeText } from 'kovan-stadium/time';
import type { ScreenProps } from 'kovan-state/navigator';
import { getParam } from 'kovan-state/params';
import { rootStore } from 'kovan-state/rootStore';
import { toastInfo } from 'kovan-state/toast';
import { useRequest } from 'kovan-state/useRequest';
import { createStyle } from 'kovan-style/style';
import { requireRecord } from 'kovan-util/apiResult';
import { dayjs } from 'kovan-util/clock';
import { eventBus } from 'kovan-util/eventBus';
import { observer } from 'mobx-react-lite';
import { useEffect, useRef, useState } from 'react';
import { AgreeRow } from '@/components/agreement/AgreeRow';
import { CardPage } from '@/components/form/FormPage';
import { useNow } from '@/components/screen/useNow';
import { activityService } from '@/stores/club/activityService';
import { ifSameClub } from '@/stores/club/context';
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
 * Reloads the activity on the screen when its deadline, start or end passes. Reloads it again a minute later,
 * because the servers' clock may be behind.
 */
function useTimedReload(activity: ClubActivity | null | undefined, reload: () => unknown) {
  // `useNow` renders the component again as time passes. The times are compared as strings below,
  // so those of the activity need the same zero-padded format as `timeText`, with the largest unit
  // first.
  const time = timeText(useNow());
  const loaded = useRef({ activity, since: time });
  // A reload that delivers a new object starts a new period. This happens during the render and
  // not in an effect, so that `since` is already right in the next line.
  if (loaded.current.activity !== activity) loaded.current = { activity, since: time };
  const since = timeText(dayjs(loaded.current.since).subtract(1, 'minute'));
  const changeTimes = [activity?.success_deadline, activity?.starttime, activity?.endtime];
  // With a deadline of 10:00 and data loaded at 09:50, this turns true at 10:00. Data that arrives
  // at 10:00 sets `since` to 09:59, so it is true again at 10:01. Data that arrives then sets
  // `since` to 10:00, and the deadline no longer counts.
  const isOutdated = changeTimes.some((changeTime) => changeTime && changeTime > since && changeTime <= time);
  // Starts with the current minute, so a page that has just loaded doesn't send a second request
  // within that minute.
  const requestedAt = useRef(time);
  useEffect(() => {
    // Allows one request a minute. Without the check, new data that still counts as outdated could
    // be requested again at once.
    if (!isOutdated || requestedAt.current === time) return;
    requestedAt.current = time;
    reload();
  }, [isOutdated, time, reload]);
}

interface ActionsProps {
  id: number | string;
  activity: ClubActivity;
  /**
   * Whether the activity is reloading. Its buttons are blocked meanwhile, because the actions may no longer
   * be possible.
   */
  isLoading: boolean;
}

const Actions = observer(({ id, activity, isLoading }: ActionsProps) => {
  const { activityControllerInstance: activities } = rootStore.club;
  const [agrees, setAgrees] = useState(false);
  const { canCancel, canExit, canJoin, mustAgree } = actionsOf(activity, activities.isMine(activity.user_id));
  const busy = isLoading || activities.loading('changeActivity');

  const cancel = { text: '取消发起', onPress: () => activities.onCancelActivity(id) };
  const exit = { text: '取消参与', onPress: () => activities.onExitActivity(id) };
  // `mustAgree` comes from the activity and the tick from this bar, so the tick matters only where
  // agreement is required.
  const needsAgreement = mustAgree && !agrees;
  // Serves both `onPress` and `onMissing`. It checks the agreement itself, so neither way can join
  // without it.
  const join = () =>
    needsAgreement ? toastInfo('您未阅读并同意活动规则') : activities.onJoinActivity(id, activity);

  // The page shows this bar only if at least one action is possible. So if joining and leaving are
  // both ruled out, cancelling must be the one left. If leaving and cancelling are both possible,
  // leaving is offered.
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
        missing={needsAgreement && '请先同意活动规则'}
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
  const { data, loading, failure, reload } = useRequest(
    () => requireRecord(ifSameClub(activityService.getActivityDetail(id)), '活动不存在'),
    [id],
    { quiet: true },
  );
  // The effect returns the result of `eventBus.on`, which React calls as the cleanup.
  useEffect(() => eventBus.on(clubEvents.activities, reload), [reload]);
  // When this page closes, update the activity in the lists, which may still show its earlier players.
  useEffect(() => () => void eventBus.emit(clubEvents.activities, Number(id)), [id]);
  const type = data?.activity_type;
  useEffect(() => {
    // Set the title here: the screen that opened this page may not have known whether this is a game or a
    // challenge.
    if (type) navigation.setParams({ title: activityTitle(type) });
  }, [navigation, type]);
  // Has to stay above the early return, because hooks must run in the same order on every render.
  // It accepts missing data for that reason.
  useTimedReload(data, reload);
  // Once there is data, a failed reload doesn't end up here but in the failure bar above the
  // cards.
  if (!data)
    return (
      <SafeView>
        <LoadingOrError failure={failure} onRetry={reload} text="努力加载中..." />
      </SafeView>
    );
  const { canCancel, canExit, canJoin, mustAgree } = actionsOf(data, isMine(data.user_id));
  const hasActions = canCancel || canExit || canJoin;
  // Without actions, `hasActions &&` gives false, and spreading false adds no props, so the page
  // has no bottom bar.
  return (
    <CardPage {...(hasActions && { bottomBar: <Actions id={id} activity={data} isLoading={loading} /> })}>
      <FailureBar text={failure?.message} onRetry={reload} />
      <DetailCards activity={data} />
      {!mustAgree && <Agreed />}
    </CardPage>
  );
});
