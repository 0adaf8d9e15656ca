import { Center } from 'kovan-component/layout';
import { Icons } from 'kovan-icon/Icons';
import type { Color } from 'kovan-style/colors';

interface ToggleProps {
  on?: boolean;
  onPress?: () => unknown;
  size?: number;
  color?: Color;
}

/** Opens and closes what stands by it. */
export const Toggle = ({ on = false, onPress, size = 28, color = 'rgba(0, 0, 0, 0.51)' }: ToggleProps) => (
  <Center padding={20} accessibilityLabel={on ? '收起' : '展开'} aria-expanded={on} onPress={onPress}>
    <Icons name={on ? 'arrow_up' : 'arrow_down'} size={size} color={color} />
  </Center>
);
