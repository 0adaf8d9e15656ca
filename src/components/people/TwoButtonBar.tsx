import { BottomBar, type BottomBarProps } from 'kovan-component/BottomBar';
import { Text } from 'kovan-component/text';

interface TwoButtonBarProps extends Omit<BottomBarProps, 'note' | 'children'> {
  /** Number of people, shown after `prefix`. */
  count?: number;
  prefix: string;
}

/** Bottom bar with a number of people and two buttons, such as 返回 and 确定. */
export const TwoButtonBar = ({ count, prefix, ...bar }: TwoButtonBarProps) => (
  <BottomBar {...bar}>
    <Text size={28} lineHeight={48} color="white">
      {prefix}
      <Text bold size={36} color="brand">
        {count ?? '--'}
      </Text>
      人
    </Text>
  </BottomBar>
);
