import { Column, Positioned, SizedBox } from 'kovan-component/layout';
import { raiseShield } from 'kovan-component/overlay';
import { turnBySideWheel } from 'kovan-component/sideWheel';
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
import { type Chosen, hourStrip, slotFrom } from '../hourStrip';
import { slotAt } from '../reach';
import type { SlotEntry } from '../slot';
import { HourCell } from './HourCell';

export interface HourBetweenHandle {
  /** Brings the chosen start into view, else that time, else a slot that is free. */
  scrollTo(time?: string): void;
}

export interface HourBetweenProps extends Chosen {
  srcData?: SlotEntry[];
  onStart?: (slot: SlotEntry, next?: SlotEntry) => void;
  onEnd?: (slot: SlotEntry) => void;
  ref?: Ref<HourBetweenHandle>;
  /** Where each day has a strip of its own: the hour at which the last one stood, and this one begins. */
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

/** The strip scrolls once what it shows has been drawn. */
const drawn = 100;

const atTime = (slots: SlotEntry[], time?: string) =>
  time ? slotAt(slots, dayjs(time).valueOf()) : undefined;

/** The slots of a day in a strip: the first tap chooses the start, the next one the end. */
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
  const ownHour = useRef('');
  const hour = shownHour ?? ownHour;
  const { cells, tap } = hourStrip(srcData, { startTime, endTime });
  const slotWidth = getSize(itemWidth);
  /** How far the strip has scrolled. */
  const offset = useRef(0);

  const show = (asked?: SlotEntry, animated = true) => {
    const free = srcData.filter(({ tually }) => tually);
    const slot =
      atTime(srcData, startTime) ?? asked ?? free.find(({ hourMin }) => hourMin >= hour.current) ?? free[0];
    if (!slot) return;
    hour.current = slot.hourMin;
    scroller.current?.scrollTo({ x: srcData.indexOf(slot) * slotWidth, animated });
  };
  useImperativeHandle(ref, () => ({ scrollTo: (time) => show(atTime(srcData, time)) }));
  const keepHour = (x: number) => {
    offset.current = x;
    // A browser tells the end of a scroll also of a strip that has gone.
    if (scroller.current) hour.current = srcData[Math.round(x / slotWidth)]?.hourMin ?? hour.current;
  };

  /** Asked again at the tap: time has passed since the strip was drawn. */
  const press = (index: number) => {
    const slot = srcData[index]!;
    const chosen = hourStrip(srcData, { startTime, endTime }).tap(slot);
    // The strip goes to a start as far as it can, and a later hour comes under the finger. An end would begin anew.
    const furthest = (srcData.length + 2) * slotWidth - getSize(width);
    const way = Math.min(index * slotWidth, furthest) - offset.current;
    if (chosen === 'end' || (chosen && Math.abs(way) > slotWidth / 2)) raiseShield();
    if (chosen === 'start') onStart?.(slot, slot.next);
    if (chosen === 'end') onEnd?.(slot);
  };
  const stand = (animated: boolean) => show(slotFrom(srcData, hour.current), animated);
  const latest = useRef({ press, stand });
  useLayoutEffect(() => {
    latest.current = { press, stand };
  });
  const onTap = useCallback((index: number) => latest.current.press(index), []);

  const standSoon = (animated: boolean) => {
    const timer = setTimeout(() => latest.current.stand(animated), drawn);
    return () => clearTimeout(timer);
  };
  // Another day begins where the choice is, or where the last one stood: at once, or a second tap on a day would
  // find the strip on its way. While the end is being chosen the start stays in view.
  useEffect(() => standSoon(false), [srcData]);
  useEffect(() => (endTime ? undefined : standSoon(true)), [startTime, endTime]);

  const edge = { width: itemWidth, height };
  return (
    <Column width={width} height={height} borderRadius={borderRadius} color={color} overflow="hidden">
      <ScrollView
        horizontal
        nestedScrollEnabled
        keyboardShouldPersistTaps="handled"
        // Where no slot takes the focus, keys move the strip itself.
        tabIndex={srcData.some(tap) ? undefined : 0}
        showsHorizontalScrollIndicator={false}
        scrollEventThrottle={16}
        onScroll={({ nativeEvent }) => keepHour(nativeEvent.contentOffset.x)}
        ref={(view) => {
          scroller.current = view;
          turnBySideWheel(view);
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
            canTap={tap(srcData[index]!) !== undefined}
          />
        ))}
        <SizedBox {...edge} />
      </ScrollView>
      {/* What lies under the edges can be tapped through them. */}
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
