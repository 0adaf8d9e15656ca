import { Choice } from 'kovan-component/Choice';
import { Column, Positioned, Row } from 'kovan-component/layout';
import { Text } from 'kovan-component/text';
import { WheelPicker } from 'kovan-component/wheel/WheelPicker';
import { createStyle } from 'kovan-style/style';
import { formatNumber } from 'kovan-util/number';
import { weekList } from 'kovan-util/weekUtil';
import { observer } from 'mobx-react-lite';

const twoDigitNumbers = (count: number) =>
  Array.from({ length: count }, (_, value) => String(formatNumber(value)));
export const hours = twoDigitNumbers(24);
export const allMinutes = twoDigitNumbers(60);

const styles = createStyle({
  days: { columnGap: 16, marginTop: 8 },
  wheel: { flex: 1, width: 'auto', height: 264 },
  band: { top: 88, left: 0, right: 0 },
});

interface WeekChoicesProps {
  label: string;
  isChosen: (day: number) => boolean;
  /** `day` is 0 for Sunday. */
  onToggle: (day: number) => unknown;
}

/**
 * Buttons for selecting one or more weekdays. Re-renders when the observable state read by `isChosen`
 * changes.
 */
export const WeekChoices = observer(({ label, isChosen, onToggle }: WeekChoicesProps) => (
  <>
    <Text size={28} color="text2" style={styles.mt16}>
      {label}
    </Text>
    <Row wrap role="group" aria-label={label} style={styles.days}>
      {weekList.map((day) => (
        <Choice
          key={day.label}
          multiple
          width={126}
          checked={isChosen(day.value)}
          onPress={() => onToggle(day.value)}
        >
          {day.label}
        </Choice>
      ))}
    </Row>
  </>
));

interface HourMinProps {
  label: string;
  /** `hour` and `minute` are indexes on their wheels. */
  hour: number;
  minute: number;
  minutes?: readonly string[];
  onHourSelect: (hour: number) => void;
  onMinuteSelect: (minute: number) => void;
}

/** A time picker with one wheel for the hour and one for the minute. */
export function HourMin({ label, hour, minute, minutes = allMinutes, ...props }: HourMinProps) {
  const wheel = (name: string, data: readonly string[], position: number, choose: (at: number) => void) => (
    <WheelPicker
      accessibilityLabel={`${label} ${name}`}
      data={data}
      visibleItemCount={3}
      selectedItemPosition={position}
      onItemSelected={({ position }) => choose(position)}
      style={styles.wheel}
    />
  );
  return (
    <Column flex>
      <Text center size={28} color="text2">
        {label}
      </Text>
      <Row centerV>
        <Positioned height={88} borderRadius={16} color="bg" style={styles.band} />
        {/* Add hour 24 if needed: an end time from the servers may be 24:00, and a wheel without that
            hour would change the value by itself. */}
        {wheel('时', hour < hours.length ? hours : [...hours, String(hour)], hour, props.onHourSelect)}
        <Text bold size={36} color="black">
          :
        </Text>
        {wheel('分', minutes, minute, props.onMinuteSelect)}
      </Row>
    </Column>
  );
}
