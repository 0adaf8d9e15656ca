import { Column, Positioned, SizedBox } from 'kovan-component/layout';
import { blockTaps } from 'kovan-component/overlay';
import { scrollSidewaysByWheel } from 'kovan-component/sideWheel';
import type { Color } from 'kovan-style/colors';
import { getSize } from 'kovan-style/style';
import { dayjs } from 'kovan-util/clock';
import {
  type Ref,
  type RefObject,
  useCallback,
  useEffect,
  useImperativeHandle,
  useLayoutEffect,
  useRef,
} from 'react';
import { ScrollView } from 'react-native';
import { type ChosenPeriod, hourStrip, slotFrom } from '../hourStrip';
import { slotAt } from '../reach';
import type { SlotEntry } from '../slot';
import { HourCell } from './HourCell';

export interface HourBetweenHandle {
  /** Scrolls to the chosen start, or else to `time`, or else to a free slot. */
  scrollTo(time?: string): void;
}

export interface HourBetweenProps extends ChosenPeriod {
  srcData?: SlotEntry[];
  onStart?: (slot: SlotEntry, next?: SlotEntry) => void;
  onEnd?: (slot: SlotEntry) => void;
  ref?: Ref<HourBetweenHandle>;
  /**
   * The hour to which the strip is scrolled. If each day has its own strip, give them all the same ref: a new
   * strip then starts where the last one was.
   */
  shownHour?: RefObject<string>;
  getRef?: (scroller: ScrollView | null) => void;
  itemWidth?: number;
  itemHeight?: number;
  width?: number;
  height?: number;
  borderRadius?: number;
  color?: Color;
  selectedBg?: Color;
  selectedTextColor?: Color;
  textColor?: Color;
  disabledTextColor?: Color;
  gradientColorStart?: string;
  gradientColorEnd?: string;
}

/** Milliseconds to wait for new content to be drawn before scrolling. */
const drawDelay = 100;

const atTime = (slots: SlotEntry[], time?: string) =>
  time ? slotAt(slots, dayjs(time).valueOf()) : undefined;

/** A strip with the slots of a day. The first tap chooses the start, the next one the end. */
export function HourBetween({
  srcData = [],
  startTime = '',
  endTime = '',
  onStart,
  onEnd,
  ref,
  shownHour,
  getRef,
  itemWidth = 100,
  itemHeight = 116,
  width = 686,
  height = 116,
  borderRadius = 16,
  color = 'bg',
  selectedBg = 'brand',
  selectedTextColor = '#423E3C',
  textColor = 'black',
  disabledTextColor = 'hint',
  gradientColorStart = 'rgba(244, 244, 244, 0)',
  gradientColorEnd = 'rgba(244, 244, 244, 1)',
}: HourBetweenProps) {
  const scroller = useRef<ScrollView>(null);
  const localHour = useRef('');
  const hour = shownHour ?? localHour;
  const { cells, tapAction } = hourStrip(srcData, { startTime, endTime });
  const slotWidth = getSize(itemWidth);
  /** The strip's scroll position. */
  const offset = useRef(0);

  const show = (requestedSlot?: SlotEntry, animated = true) => {
    const free = srcData.filter(({ tually }) => tually);
    const slot =
      atTime(srcData, startTime) ??
      requestedSlot ??
      free.find(({ hourMin }) => hourMin >= hour.current) ??
      free[0];
    if (!slot) return;
    hour.current = slot.hourMin;
    scroller.current?.scrollTo({ x: srcData.indexOf(slot) * slotWidth, animated });
  };
  useImperativeHandle(ref, () => ({ scrollTo: (time) => show(atTime(srcData, time)) }));
  const handleScroll = (x: number) => {
    offset.current = x;
    // Ignores the scroll event that browsers send after the strip has been removed: it could change the hour
    // at which the next strip starts.
    if (scroller.current) hour.current = srcData[Math.round(x / slotWidth)]?.hourMin ?? hour.current;
  };

  /**
   * Handles a tap on a slot. Checks again whether the slot can be chosen, because time has passed since the
   * strip was drawn.
   */
  const press = (index: number) => {
    const slot = srcData[index]!;
    const chosen = hourStrip(srcData, { startTime, endTime }).tapAction(slot);
    // Blocks a second tap. After a start is chosen, the strip scrolls and a later hour comes under the
    // finger. After an end is chosen, another tap would choose a new start.
    const maxOffset = (srcData.length + 2) * slotWidth - getSize(width);
    const distance = Math.min(index * slotWidth, maxOffset) - offset.current;
    if (chosen === 'end' || (chosen && Math.abs(distance) > slotWidth / 2)) blockTaps();
    if (chosen === 'start') onStart?.(slot, slot.next);
    if (chosen === 'end') onEnd?.(slot);
  };
  const scrollToHour = (animated: boolean) => show(slotFrom(srcData, hour.current), animated);
  const latest = useRef({ press, scrollToHour });
  useLayoutEffect(() => {
    latest.current = { press, scrollToHour };
  });
  const onTap = useCallback((index: number) => latest.current.press(index), []);

  const scrollSoon = (animated: boolean) => {
    const timer = setTimeout(() => latest.current.scrollToHour(animated), drawDelay);
    return () => clearTimeout(timer);
  };
  // Runs when another day is shown. Scrolls to the chosen start, or else to the hour that the previous day
  // showed. Not animated: if the user tapped another day during the animation, that day would open at an hour
  // that the strip was only passing.
  useEffect(() => scrollSoon(false), [srcData]);
  // Keeps the start in view while the user chooses the end.
  useEffect(() => (endTime ? undefined : scrollSoon(true)), [startTime, endTime]);

  const edge = { width: itemWidth, height };
  return (
    <Column width={width} height={height} borderRadius={borderRadius} color={color} overflow="hidden">
      <ScrollView
        horizontal
        nestedScrollEnabled
        keyboardShouldPersistTaps="handled"
        // If no slot can take the focus, the strip itself does, so that it can be scrolled with the keyboard.
        tabIndex={srcData.some(tapAction) ? undefined : 0}
        showsHorizontalScrollIndicator={false}
        scrollEventThrottle={16}
        onScroll={({ nativeEvent }) => handleScroll(nativeEvent.contentOffset.x)}
        ref={(view) => {
          scroller.current = view;
          scrollSidewaysByWheel(view);
          getRef?.(view);
        }}
      >
        <SizedBox {...edge} />
        {cells.map((cell, index) => (
          <HourCell
            key={srcData[index]!.date_time}
            {...cell}
            index={index}
            itemWidth={itemWidth}
            selectedBg={selectedBg}
            selectedTextColor={selectedTextColor}
            textColor={textColor}
            disabledTextColor={disabledTextColor}
            onTap={onTap}
            height={itemHeight}
            canTap={tapAction(srcData[index]!) !== undefined}
          />
        ))}
        <SizedBox {...edge} />
      </ScrollView>
      {/* Taps go through the gradients to the slots beneath. */}
      <Positioned
        {...edge}
        pointerEvents="none"
        gradient={{ horizontal: true, colors: [gradientColorEnd, gradientColorStart] }}
        style={{ left: 0 }}
      />
      <Positioned
        {...edge}
        pointerEvents="none"
        gradient={{ horizontal: true, colors: [gradientColorStart, gradientColorEnd] }}
        style={{ right: 0 }}
      />
    </Column>
  );
}
