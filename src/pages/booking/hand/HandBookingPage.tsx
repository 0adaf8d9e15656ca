import { SafeView, type SafeViewHandle } from 'kovan-component/SafeView';
import { styles } from 'kovan-style/style';
import { observer } from 'mobx-react-lite';
import { useEffect, useRef, useState } from 'react';
import type { TextInput } from 'react-native';
import { EveryMinute } from '@/components/screen/useNow';
import { useUnsavedInput } from '@/components/screen/useUnsavedInput';
import { CourtPicker } from '../choice/CourtPicker';
import { useScrollToMissing } from '../choice/useScrollToMissing';
import { BookingFields, editReceived } from './BookingFields';
import { HandBooking } from './HandBooking';
import { HandBookingExplainModal } from './HandBookingExplainModal';
import { SubmitBar } from './SubmitBar';

export default observer(() => {
  const [booking] = useState(() => new HandBooking());
  useEffect(() => {
    booking.open();
    return () => booking.close();
  }, [booking]);
  useUnsavedInput(() => booking.hasInput);

  const screen = useRef<SafeViewHandle>(null);
  const mobile = useRef<TextInput>(null);
  const { highlight, scrollToMissing } = useScrollToMissing(booking, screen);
  const focusMissing = () => {
    const place = booking.missing?.place;
    if (place === 'mobile') return mobile.current?.focus();
    if (place === 'card') return booking.card.pick();
    if (place === 'amount') return editReceived(booking);
    scrollToMissing();
  };
  return (
    <SafeView
      keyboard
      ref={screen}
      style={styles.bgBack}
      bottomBar={<SubmitBar booking={booking} busy={booking.isSaving} onMissing={focusMissing} />}
    >
      <CourtPicker booking={booking} highlight={highlight} />
      <BookingFields booking={booking} mobileRef={mobile} />
      <HandBookingExplainModal />
      <EveryMinute onTick={() => booking.followClock()} />
    </SafeView>
  );
});
