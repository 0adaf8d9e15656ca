import { IconButton } from 'kovan-component/IconButton';
import { Container, Row } from 'kovan-component/layout';
import { nextTap } from 'kovan-component/motion';
import { raiseShield } from 'kovan-component/overlay';
import { Awaiting, FailureBar } from 'kovan-component/states';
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
  /** Says that there are none. */
  empty: string;
  /** Without it they are only read. */
  onEdit?: (timer: TimerRecord) => unknown;
  /** What happens at those times. */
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
              // The next one slides under the finger.
              raiseShield({ time: nextTap });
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

/** The timers of a light, without those that are marked to be deleted. */
export const TimerCards = observer(({ empty, ...props }: TimerCardsProps) => {
  const { timers } = props;
  const { failure, fetchList, shown } = timers;
  if (!timers.timers) return <Awaiting failure={failure} onRetry={fetchList} />;
  return (
    <>
      <FailureBar text={failure?.message} onRetry={fetchList} />
      {shown.map((timer) => (
        <TimerCard key={timer.id} {...props} timer={timer} />
      ))}
      {!timers.timers.length && (
        <Text center size={32} color="text2" style={styles.none}>
          {empty}
        </Text>
      )}
    </>
  );
});
