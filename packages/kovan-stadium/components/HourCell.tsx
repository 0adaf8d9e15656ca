import { Center, Column } from 'kovan-component/layout';
import { usePalette } from 'kovan-component/palette';
import { Text } from 'kovan-component/text';
import type { Color } from 'kovan-style/colors';
import { getSize } from 'kovan-style/style';
import { memo } from 'react';
import type { SlotState } from '../hourStrip';

export interface HourCellProps {
  index: number;
  /** Time of the slot, such as "19:00". */
  label: string;
  state: SlotState;
  canTap: boolean;
  itemWidth: number;
  height: number;
  selectedBg: Color;
  selectedTextColor: Color;
  textColor: Color;
  disabledTextColor: Color;
  /**
   * Must be the same function on every render: otherwise all cells would be rendered again, not only the few
   * that change.
   */
  onTap: (index: number) => void;
}

const bandColor = '#FFEAB2';
const round = getSize(16);
const leftRound = { borderTopLeftRadius: round, borderBottomLeftRadius: round };
const rightRound = { borderTopRightRadius: round, borderBottomRightRadius: round };
const bounds: Partial<Record<SlotState, { text: string; style: object }>> = {
  start: { text: '开始', style: leftRound },
  end: { text: '结束', style: rightRound },
};

export const HourCell = memo((props: HourCellProps) => {
  const { index, label, state, canTap, itemWidth, height, selectedBg, selectedTextColor } = props;
  const bound = bounds[state];
  const isChosen = Boolean(bound) || state === 'band';
  const { text2 } = usePalette();
  // Uses a readable grey for a taken slot that can still be chosen as the end of a booking.
  const grey = canTap ? text2 : props.disabledTextColor;
  const unselectedColor = state === 'free' ? props.textColor : grey;
  return (
    <Column
      width={itemWidth}
      height={height}
      color={isChosen ? bandColor : undefined}
      style={bound?.style}
      accessibilityLabel={`${label}${bound?.text ?? (isChosen ? '已选' : '')}`}
      disabled={!canTap}
      onPress={() => props.onTap(index)}
    >
      <Center flex borderRadius={bound && 16} color={bound && selectedBg}>
        <Text size={30} bold={isChosen} color={isChosen ? selectedTextColor : unselectedColor}>
          {label}
        </Text>
        {bound && (
          <Text size={24} color={selectedTextColor}>
            {bound.text}
          </Text>
        )}
      </Center>
    </Column>
  );
});
