import { IconButton } from 'kovan-component/IconButton';
import { Container, Row } from 'kovan-component/layout';
import { nextTapMs } from 'kovan-component/motion';
import { blockTaps } from 'kovan-component/overlay';
import { FailureBar, LoadingOrError } from 'kovan-component/states';
import { Text } from 'kovan-component/text';
import { Switch } from 'kovan-component/toggles';
import { createStyle } from 'kovan-style/style';
import { observer } from 'mobx-react-lite';
import type { TimerRecord } from '@/stores/equipment/types';
import { timeDuringText, timeWeekText } from '@/stores/equipment/weekdays';
import type { LightTimers } from './LightTimers';

const styles = createStyle({
  card: { marginTop: 16, paddingRight: 16 },
  words: { padding: 24, gap: 8 },
  none: { paddingVertical: 64 },
});

interface TimerCardsProps {
  timers: LightTimers;
  /** Shown if there are no timers. */
  empty: string;
  /** Opens a timer for editing. Without it, the timers are read-only. */
  onEdit?: (timer: TimerRecord) => unknown;
  /** What the light does during a timer, such as 关灯. */
  effect?: string;
}

const TimerCard = observer(
  ({ timers, timer, onEdit, effect }: Omit<TimerCardsProps, 'empty'> & { timer: TimerRecord }) => {
    const isOn = Number(timer.status) > 0;
    const times = timeDuringText(timer);
    return (
      <Row centerV borderRadius={16} color={isOn ? 'chosen' : 'bg'} style={styles.card}>
        <Container
          flex
          style={styles.words}
          onPress={onEdit && !timers.is_delete ? () => onEdit(timer) : undefined}
        >
          <Text bold size={36} color={isOn ? 'black' : 'text2'}>
            {times}
            {effect && <Text size={28}>{`  ${effect}`}</Text>}
          </Text>
          <Text size={28} lineHeight={40} color={isOn ? 'brandText' : 'text2'}>
            {!onEdit && '每周重复：'}
            {timeWeekText(timer)}
          </Text>
        </Container>
        {!onEdit ? null : timers.is_delete ? (
          <IconButton
            name="delete"
            color="danger"
            accessibilityLabel={`删除 ${times}`}
            onPress={() => {
              // Ignores the second tap of a double tap: it would also mark the next timer, which slides under
              // the finger.
              blockTaps({ time: nextTapMs });
              timers.addDeleteId(timer.id);
            }}
          />
        ) : (
          <Switch
            accessibilityLabel={times}
            enable={isOn}
            busy={timers.isSwitching(timer.id)}
            onPress={() => timers.updateStatus(timer)}
          />
        )}
      </Row>
    );
  },
);

/** The timers of a light, except those marked for deletion. */
export const TimerCards = observer(({ empty, ...props }: TimerCardsProps) => {
  const { timers } = props;
  const { failure, fetchList, visibleTimers } = timers;
  if (!timers.rows) return <LoadingOrError failure={failure} onRetry={fetchList} />;
  return (
    <>
      <FailureBar text={failure?.message} onRetry={fetchList} />
      {visibleTimers.map((timer) => (
        <TimerCard key={timer.id} {...props} timer={timer} />
      ))}
      {!timers.rows.length && (
        <Text center size={32} color="text2" style={styles.none}>
          {empty}
        </Text>
      )}
    </>
  );
});
