import { Center } from 'kovan-component/layout';
import { Icons } from 'kovan-icon/Icons';
import type { Color } from 'kovan-style/colors';
import { createStyle } from 'kovan-style/style';

interface ToggleProps {
  on?: boolean;
  onPress?: () => unknown;
  size?: number;
  color?: Color;
}

const styles = createStyle({ area: { minWidth: 88, minHeight: 88 } });

/** An arrow that expands and collapses the section next to it. */
export const Toggle = ({ on = false, onPress, size = 28, color = 'rgba(0, 0, 0, 0.51)' }: ToggleProps) => (
  <Center
    style={styles.area}
    {...(onPress && { onPress, accessibilityLabel: on ? '收起' : '展开', 'aria-expanded': on })}
  >
    <Icons name={on ? 'arrow_up' : 'arrow_down'} size={size} color={color} />
  </Center>
);
