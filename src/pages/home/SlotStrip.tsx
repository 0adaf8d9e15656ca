import { Column, Positioned, Row, SizedBox } from 'kovan-component/layout';
import { Skeleton } from 'kovan-component/states';
import { Text } from 'kovan-component/text';
import { createStyle, getSize } from 'kovan-style/style';
import { memo, useRef } from 'react';
import { ScrollView, type ViewStyle } from 'react-native';
import { Figure } from '@/components/Amount';
import type { Slot } from './useSlots';

export const stripHeight = 126;

const styles = createStyle({ labels: { left: 0, top: 0 } });

interface PressProps {
  onPress: (hour: number) => void;
}

const FreeCourtCount = ({ left }: Pick<Slot, 'left'>) => (
  <>
    <SizedBox width={2} height={10} color="underline" />
    <SizedBox full height={2} color="underline" />
    <Figure value={left} size={44} color={left ? 'black' : 'text2'} style={styles.mt10} />
  </>
);

const SlotColumn = memo(({ time, left, hour, onPress }: Slot & PressProps) => (
  <Column
    width={120}
    centerH
    accessibilityLabel={`${time} ${left === undefined ? '加载中' : `剩余${left}`}`}
    onPress={() => onPress(hour)}
  >
    <Text size={28} lineHeight={40} color="text2">
      {time}
    </Text>
    <FreeCourtCount left={left} />
  </Column>
));

/** Placeholders shown until the first response arrives, which also contains the times of the slots. */
const blankColumns = [0, 1, 2, 3, 4].map((index) => (
  <Column key={index} flex centerH>
    <Skeleton width={72} height={24} style={styles.mtb8} />
    <FreeCourtCount />
  </Column>
));

/** In a browser, keeps a swipe beyond the end of the strip from switching to the next tab. */
const containSwipes = { overscrollBehaviorX: 'contain' } as ViewStyle;

/** The hour that the strip initially scrolls to, because most people play in the evening. */
const eveningHour = 17;

/** Shows the number of free courts in each time slot of a day. */
export function SlotStrip({ slots, onPress }: { slots: Slot[] } & PressProps) {
  const scrollView = useRef<ScrollView>(null);
  const scrollToEvening = () => {
    const index = slots.findIndex(({ hour }) => hour >= eveningHour);
    scrollView.current?.scrollTo({ x: index * getSize(120), animated: false });
  };
  return (
    <Row height={stripHeight}>
      {slots.length === 0 ? (
        <Row flex style={styles.ml80}>
          {blankColumns}
        </Row>
      ) : (
        <ScrollView
          ref={scrollView}
          horizontal
          showsHorizontalScrollIndicator={false}
          onContentSizeChange={scrollToEvening}
          style={containSwipes}
        >
          <SizedBox width={80} />
          {slots.map((slot) => (
            <SlotColumn key={slot.hour} {...slot} onPress={onPress} />
          ))}
        </ScrollView>
      )}
      <Positioned width={80} height={stripHeight} color="white" style={styles.labels} pointerEvents="none">
        <Text size={28} lineHeight={40} color="text2">
          时段
        </Text>
        <SizedBox height={12} />
        <Text size={28} lineHeight={72} color="text2">
          剩余
        </Text>
      </Positioned>
    </Row>
  );
}
