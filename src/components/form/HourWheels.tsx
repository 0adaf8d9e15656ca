import { Box } from 'kovan-component/Box';
import { WheelPicker } from 'kovan-component/wheel/WheelPicker';
import { createStyle } from 'kovan-style/style';
import { formatNumber } from 'kovan-util/number';

const styles = createStyle({ wheel: { width: 240, height: 518 } });

export interface Hours {
  hour_from: number;
  hour_to: number;
}

const hourTexts = Array.from({ length: 25 }, (_, hour) => `${formatNumber(hour)}:00`);
const wheels = [
  { name: 'hour_from', label: '开始时间', texts: hourTexts.slice(0, 24) },
  { name: 'hour_to', label: '结束时间', texts: hourTexts },
] as const;

interface HourWheelsProps {
  value: Hours;
  onChange: (change: (now: Hours) => Hours) => void;
}

/** Wheels for picking a start and an end time in whole hours. */
export const HourWheels = ({ value, onChange }: HourWheelsProps) => (
  <Box row center>
    {wheels.map(({ name, label, texts }) => (
      <WheelPicker
        key={name}
        accessibilityLabel={label}
        data={texts}
        visibleItemCount={7}
        renderIndicator
        indicatorColor="#E6E6E6"
        selectedItemPosition={value[name]}
        onItemSelected={({ position }) => onChange((now) => ({ ...now, [name]: position }))}
        style={styles.wheel}
      />
    ))}
  </Box>
);
