import { useInk } from 'kovan-component/ground';
import { Center, Column } from 'kovan-component/layout';
import { Text } from 'kovan-component/text';
import type { Color } from 'kovan-style/colors';
import { getSize } from 'kovan-style/style';
import { memo } from 'react';
import type { HourLook } from '../hourStrip';

export interface HourCellProps {
  index: number;
  /** "19:00" */
  label: string;
  look: HourLook;
  canTap: boolean;
  itemWidth: number;
  height: number;
  selectedBg: Color;
  selectedTextColor: Color;
  textColor: Color;
  disabledTextColor: Color;
  /** The same function at every drawing: most taps change few cells. */
  onTap: (index: number) => void;
}

const bandColor = '#FFEAB2';
const round = getSize(16);
const leftRound = { borderTopLeftRadius: round, borderBottomLeftRadius: round };
const rightRound = { borderTopRightRadius: round, borderBottomRightRadius: round };
const bounds: Partial<Record<HourLook, { text: string; style: object }>> = {
  start: { text: '开始', style: leftRound },
  end: { text: '结束', style: rightRound },
};

export const HourCell = memo((props: HourCellProps) => {
  const { index, label, look, canTap, itemWidth, height, selectedBg, selectedTextColor } = props;
  const bound = bounds[look];
  const isChosen = Boolean(bound) || look === 'band';
  const { text2 } = useInk();
  // A taken slot at which a booking can still end is grey too, but has to be read.
  const grey = canTap ? text2 : props.disabledTextColor;
  const plain = look === 'free' ? props.textColor : grey;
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
        <Text size={30} bold={isChosen} color={isChosen ? selectedTextColor : plain}>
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
