import { Card } from 'kovan-component/layout';
import { FailureBar, Skeleton } from 'kovan-component/states';
import { createStyle } from 'kovan-style/style';
import { eventBus } from 'kovan-util/eventBus';
import { observer } from 'mobx-react-lite';
import { useCallback, useEffect } from 'react';
import { EveryMinute } from '@/components/screen/useNow';
import { clubEvents } from '@/stores/club/events';
import type { ClubActivity } from '@/stores/club/types';
import { ActivityCard } from '../ActivityCard';
import { activityCache } from './activityCache';

/** The placeholder is as tall as most cards, so that the messages hardly move when the activity appears. */
const styles = createStyle({ waiting: { height: 540, padding: 24, gap: 24 } });

const Placeholder = () => (
  <Card zeroMargin color="white" style={styles.waiting}>
    <Skeleton width="70%" height={46} />
    <Skeleton width="40%" height={44} />
    <Skeleton width="100%" height={124} />
  </Card>
);

interface ActivityMessageProps {
  id: number | string;
  clubId?: number | string;
  /** The activity as described in the message. */
  record?: ClubActivity;
}

/** The activity that a message is about, kept up to date while the card is shown. */
export const ActivityMessage = observer(({ id, clubId, record }: ActivityMessageProps) => {
  const { activity = record, failure } = activityCache.find(id);
  const load = useCallback(() => activityCache.load(id, clubId), [id, clubId]);
  useEffect(() => {
    if (!activityCache.find(id).activity || activityCache.isOutdated(id)) load();
    return eventBus.on(clubEvents.activities, load);
  }, [id, load]);

  if (activity)
    return (
      <>
        <ActivityCard activity={activity} />
        <EveryMinute onTick={() => activityCache.isOutdated(id) && load()} />
      </>
    );
  if (!failure) return <Placeholder />;
  return (
    <Card zeroMargin color="white" overflow="hidden">
      <FailureBar text={failure.message} onRetry={load} />
    </Card>
  );
});
