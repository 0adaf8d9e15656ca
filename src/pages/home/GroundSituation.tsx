import { Card, Row, SizedBox } from 'kovan-component/layout';
import { Text } from 'kovan-component/text';
import { Icons } from 'kovan-icon/Icons';
import { WeekTiles } from 'kovan-stadium/components/Week';
import { Stadium } from 'kovan-stadium/engines';
import { STATE_SUCCEED } from 'kovan-stadium/slot';
import { rootStore } from 'kovan-state/rootStore';
import { handled } from 'kovan-util/failure';
import { observer } from 'mobx-react-lite';
import { useCallback, useEffect, useState } from 'react';
import { enter } from '@/components/entry';
import type { BookingDay } from '@/stores/booking/BookingDateBase';
import { SlotStrip } from './SlotStrip';

/** The grid opens on the chosen day, at the chosen hour. */
function openGrid(hour = 24) {
  const { bookingDateStadium: booking } = rootStore;
  if (hour < 24) booking.onPickerChangeHour(Math.floor(hour), booking.duration);
  booking.toastLoadingShort();
  enter({ to: 'StadiumGroundLeaveSituation' });
}

/** The slots of the chosen day. The engine is the card's own: bookings choose their days in another. */
function useSlots() {
  const [engine] = useState(() => new Stadium().setCanClearHour(false));
  const [day, setDay] = useState({ slots: engine.src_data, isKnown: false });
  const load = useCallback(() => {
    const { stadium, bookingDateStadium } = rootStore;
    engine.setStadiumId(stadium.info.id).setDate(bookingDateStadium.date.date);
    const shown = () => setDay({ slots: engine.src_data, isKnown: engine.hour_state === STATE_SUCCEED });
    handled(engine.fetchCanUseHours().then(shown));
  }, [engine]);
  return { load, day };
}

/** How many grounds are left, slot by slot, on one of the coming days. */
export const GroundSituation = observer(() => {
  const { bookingDateStadium: booking, env } = rootStore;
  const { load, day } = useSlots();

  useEffect(() => {
    const { home } = rootStore;
    const card = { refresh: load };
    home.situationRef = card;
    load();
    return () => {
      if (home.situationRef === card) home.situationRef = undefined;
    };
  }, [load]);

  const choose = (day: BookingDay) => {
    booking.onChangeDate(day, null, { showToast: false });
    load();
  };

  return (
    // Not a button itself: its days and slots are, and a reader wouldn't find them in one.
    <Card
      color="white"
      padding={24}
      accessible={false}
      accessibilityRole="none"
      focusable={false}
      onPress={() => openGrid()}
    >
      <Row centerV spread onPress={() => openGrid()}>
        <Text size={28} bold={500} color="black">
          片场剩余情况
        </Text>
        <Icons name="next" size={24} color="placeholder" />
      </Row>
      <WeekTiles width={670} padding={0} data={booking.dates} date={booking.date} onSelect={choose} />
      {env.is_long && <SizedBox height={28} />}
      <SlotStrip {...day} onPress={openGrid} />
    </Card>
  );
});
