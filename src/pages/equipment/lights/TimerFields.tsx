import { Row } from 'kovan-component/layout';
import { createStyle } from 'kovan-style/style';
import { observer } from 'mobx-react-lite';
import { HourMin, WeekChoices } from '@/components/form/weekTimes';
import type { TimerDraft } from './TimerDraft';

const styles = createStyle({ times: { gap: 32, marginTop: 24 } });

interface TimerFieldsProps {
  draft: TimerDraft;
  weeks: string;
  start: string;
  end: string;
}

/** Inputs for a timer's weekdays and times. `weeks`, `start` and `end` are their labels. */
export const TimerFields = observer(({ draft, weeks, start, end }: TimerFieldsProps) => {
  const { start_time, end_time } = draft;
  return (
    <>
      <WeekChoices
        label={weeks}
        isChosen={(day) => draft.weeks.includes(day)}
        onToggle={(day) => draft.toggleWeek(day)}
      />
      <Row style={styles.times}>
        {[
          { label: start, time: start_time },
          { label: end, time: end_time },
        ].map(({ label, time }) => (
          <HourMin
            key={label}
            label={label}
            {...time}
            onHourSelect={(hour) => Object.assign(time, { hour })}
            onMinuteSelect={(minute) => Object.assign(time, { minute })}
          />
        ))}
      </Row>
    </>
  );
});
