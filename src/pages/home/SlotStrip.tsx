import { Column, Positioned, Row, SizedBox } from 'kovan-component/layout';
import { Text } from 'kovan-component/text';
import type { SlotEntry } from 'kovan-stadium/slot';
import { createStyle, getSize } from 'kovan-style/style';
import { memo, useRef } from 'react';
import { ScrollView } from 'react-native';
import { figures } from './look';

const styles = createStyle({ labels: { left: 0, top: 0 } });

interface ColumnProps {
  time: string;
  left: number | string;
  hour: number;
  onPress: (hour: number) => void;
}

const SlotColumn = memo(({ time, left, hour, onPress }: ColumnProps) => (
  <Column width={120} centerH accessibilityLabel={`${time} 剩余${left}`} onPress={() => onPress(hour)}>
    <Text size={24} lineHeight={40} color="placeholder">
      {time}
    </Text>
    <SizedBox width={2} height={10} color="underline" />
    <SizedBox full height={2} color="underline" />
    <Text size={44} lineHeight={72} color="black" family={figures}>
      {left}
    </Text>
  </Column>
));

interface StripProps {
  slots: SlotEntry[];
  /** Otherwise nobody knows how many grounds are left. */
  isKnown: boolean;
  onPress: (hour: number) => void;
}

/** Most people play in the evening. */
const evening = 17;

/** How many grounds are left in each slot of a day. */
export function SlotStrip({ slots, isKnown, onPress }: StripProps) {
  const strip = useRef<ScrollView>(null);
  const toEvening = () => {
    const index = slots.findIndex(({ hour }) => hour >= evening);
    strip.current?.scrollTo({ x: index * getSize(120), animated: false });
  };
  return (
    <Row height={126}>
      <ScrollView
        ref={strip}
        horizontal
        showsHorizontalScrollIndicator={false}
        onContentSizeChange={toEvening}
      >
        <SizedBox width={80} />
        {slots.map(({ hour, hourMin, avaliable, src_leave_count }) => (
          <SlotColumn
            key={hour}
            time={hourMin}
            left={isKnown ? (avaliable ? src_leave_count : 0) : '-'}
            {...{ hour, onPress }}
          />
        ))}
      </ScrollView>
      <Positioned width={80} height={126} color="white" style={styles.labels} pointerEvents="none">
        <Text size={24} lineHeight={40} color="placeholder">
          时段
        </Text>
        <SizedBox height={12} />
        <Text size={24} lineHeight={72} color="placeholder">
          剩余
        </Text>
      </Positioned>
    </Row>
  );
}
