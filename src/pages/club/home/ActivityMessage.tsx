import { Card } from 'kovan-component/layout';
import { FailureBar, Skeleton } from 'kovan-component/states';
import { createStyle } from 'kovan-style/style';
import { eventBus } from 'kovan-util/eventBus';
import { observer } from 'mobx-react-lite';
import { useCallback, useEffect } from 'react';
import { EveryMinute } from '@/components/screen/useMinute';
import { clubEvents } from '@/stores/club/events';
import type { ClubActivity } from '@/stores/club/types';
import { ActivityCard } from '../ActivityCard';
import { told } from './toldActivities';

/** As high as most cards, so that the messages hardly move when it comes. */
const styles = createStyle({ waiting: { height: 540, padding: 24, gap: 24 } });

const Waiting = () => (
  <Card zeroMargin color="white" style={styles.waiting}>
    <Skeleton width="70%" height={46} />
    <Skeleton width="40%" height={44} />
    <Skeleton width="100%" height={124} />
  </Card>
);

interface ActivityMessageProps {
  id: number | string;
  clubId?: number | string;
  /** What the message itself says of it. */
  record?: ClubActivity;
}

/** The activity that a message is about. It stays true for as long as the card shows. */
export const ActivityMessage = observer(({ id, clubId, record }: ActivityMessageProps) => {
  const { activity = record, failure } = told.find(id);
  const load = useCallback(() => told.load(id, clubId), [id, clubId]);
  useEffect(() => {
    if (!told.find(id).activity || told.isOutdated(id)) load();
    return eventBus.on(clubEvents.activities, load);
  }, [id, load]);

  if (activity)
    return (
      <>
        <ActivityCard activity={activity} />
        <EveryMinute follow={() => told.isOutdated(id) && load()} />
      </>
    );
  if (!failure) return <Waiting />;
  return (
    <Card zeroMargin color="white" overflow="hidden">
      <FailureBar text={failure.message} onRetry={load} />
    </Card>
  );
});
