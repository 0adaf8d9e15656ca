import { useFocusEffect } from '@react-navigation/native';
import { Center, Column } from 'kovan-component/layout';
import { SafeView } from 'kovan-component/SafeView';
import { Empty, FailureBar } from 'kovan-component/states';
import { Illustration } from 'kovan-icon/Illustration';
import { WeekBar } from 'kovan-stadium/components/Week';
import { rootStore } from 'kovan-state/rootStore';
import { eventBus } from 'kovan-util/eventBus';
import { observer } from 'mobx-react-lite';
import { useCallback, useEffect, useRef, useState } from 'react';
import { StyleSheet } from 'react-native';
import { EveryMinute } from '@/components/screen/useNow';
import { orderEvent } from '@/stores/orders/changes';
import type { GroundRecord } from '@/stores/venue/ground';
import { Courts } from './Courts';
import { GroundSlotGrid, type SlotGridHandle } from './GroundSlotGrid';
import { LoadingSign } from './LoadingSign';
import { openBill } from './openBill';

interface Props {
  courts: Courts;
}

const Days = observer(({ courts }: Props) => (
  <WeekBar data={courts.days} date={courts.date} onSelect={(day) => courts.choose(day)} />
));

/** Returns what is shown on top of the grid, if anything. */
function overlayOf({ isEmpty, loading, hasFailed, cells }: Courts) {
  if (isEmpty) return <Empty text="暂无片场" />;
  // Show no spinner for later reloads: they only pick up new bookings by others.
  if (loading && (!cells || hasFailed)) return <LoadingSign />;
  return !cells && <Illustration name="offline" />;
}

const Day = observer(({ courts }: Props) => {
  const grid = useRef<SlotGridHandle>(null);
  const { marks, cells, date, hasFailed } = courts;
  const sign = overlayOf(courts);
  const grounds = rootStore.ground.list.data;

  const onBooked = useCallback(
    ({ id }: GroundRecord, time: string) => openBill(id, `${courts.date.date} ${time}:00`),
    [courts],
  );

  // Reload if a court has been added since the day was loaded: its empty row would look free.
  const lacksCourt = cells !== undefined && grounds.some(({ id }) => !(id in cells));
  useEffect(() => {
    if (lacksCourt) courts.choose();
  }, [lacksCourt, courts]);

  const hasSlots = marks.length > 0;
  useEffect(() => {
    if (!hasSlots) return;
    const { hour } = rootStore.bookingDateStadium;
    grid.current?.scrollToHour(courts.marks.findIndex((mark) => Number.parseInt(mark, 10) >= hour));
  }, [hasSlots, courts]);

  return (
    <>
      <FailureBar text={hasFailed ? '加载失败，点此重试' : undefined} onRetry={() => courts.choose()} />
      <Column flex color="bg">
        <GroundSlotGrid
          ref={grid}
          grounds={grounds}
          marks={marks}
          cells={cells}
          onBooked={onBooked}
          date={date.date}
        />
        {sign && (
          <Center pointerEvents="none" style={StyleSheet.absoluteFill}>
            {sign}
          </Center>
        )}
      </Column>
    </>
  );
});

export default function SituationPage() {
  const [courts] = useState(() => new Courts());
  // Closes the loading toast that the previous screen showed while this one opened.
  useEffect(rootStore.bookingDateStadium.toastClose, []);
  // Reload whenever the screen gets the focus, because an order opened from here may have been cancelled.
  // Also reload whenever orders change while the screen is open.
  useFocusEffect(
    useCallback(() => {
      const read = () => void courts.choose();
      read();
      return eventBus.on(orderEvent, read);
    }, [courts]),
  );

  return (
    <SafeView barStyle="light-content">
      <Column flex color="white">
        <Days courts={courts} />
        <Day courts={courts} />
      </Column>
      <EveryMinute onTick={() => courts.followClock()} />
    </SafeView>
  );
}
