import { aroundButtons } from 'kovan-component/Box';
import { Card, Row, SizedBox } from 'kovan-component/layout';
import { FailureBar } from 'kovan-component/states';
import { Text } from 'kovan-component/text';
import { WeekTiles } from 'kovan-stadium/components/Week';
import { rootStore } from 'kovan-state/rootStore';
import { createStyle } from 'kovan-style/style';
import { observer } from 'mobx-react-lite';
import { type Entry, openEntry } from '@/components/entry';
import { Arrow } from '@/components/list/Arrow';
import type { BookingDay } from '@/stores/booking/BookingDateBase';
import { BoardTourStep } from './guide/tour';
import { SlotStrip, stripHeight } from './SlotStrip';
import { useSlots } from './useSlots';

const styles = createStyle({
  card: { paddingTop: 8 },
  bar: { borderRadius: 16 },
  alone: { height: stripHeight },
});

const grid: Entry = { to: 'StadiumGroundLeaveSituation' };

/** Opens the grid of courts for the selected day at `hour`. The default, 24, stands for the current hour. */
function openGrid(hour = 24) {
  const { bookingDateStadium: booking } = rootStore;
  const isHourGiven = hour < 24;
  booking.onPickerChangeHour(isHourGiven ? Math.floor(hour) : booking.currentHour(), booking.duration);
  if (isHourGiven) booking.lastLookup = { date: booking.date.date, hour: booking.hour };
  booking.toastLoadingShort();
  openEntry(grid);
}

/** Shows the number of free courts in each time slot of the chosen day. */
export const GroundSituation = observer(() => {
  const { bookingDateStadium: booking, env } = rootStore;
  const { slots, isKnown, hasFailed, load } = useSlots(booking.date.date);

  const selectDay = (day: BookingDay) => {
    if (day.date === booking.date.date) load();
    booking.onChangeDate(day, null, { showToast: false });
  };

  return (
    <Card {...aroundButtons} color="white" padding={24} style={styles.card} onPress={() => openGrid()}>
      <Row centerV spread height={88} onPress={() => openGrid()}>
        <Text size={32} bold color="black">
          片场剩余情况
        </Text>
        <Arrow />
      </Row>
      <BoardTourStep>
        <WeekTiles width={670} padding={0} data={booking.dates} date={booking.date} onSelect={selectDay} />
      </BoardTourStep>
      {env.is_long && <SizedBox height={28} />}
      {hasFailed && (
        <FailureBar
          text="加载失败，点此重试"
          onRetry={load}
          style={[styles.bar, isKnown ? styles.mb16 : styles.alone]}
        />
      )}
      {(isKnown || !hasFailed) && <SlotStrip slots={slots} onPress={openGrid} />}
    </Card>
  );
});
