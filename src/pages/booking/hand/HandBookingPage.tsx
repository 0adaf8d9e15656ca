import { SafeView, type SafeViewHandle } from 'kovan-component/SafeView';
import { styles } from 'kovan-style/style';
import { observer } from 'mobx-react-lite';
import { useEffect, useRef, useState } from 'react';
import type { TextInput } from 'react-native';
import { EveryMinute } from '@/components/screen/useMinute';
import { useOpenEdits } from '@/components/screen/useOpenEdits';
import { TimeBlock } from '../choice/TimeBlock';
import { useCourtLead } from '../choice/useCourtLead';
import { HandBooking } from './HandBooking';
import { HandBookingExplainModal } from './HandBookingExplainModal';
import { editReceived, OrderCard } from './OrderCard';
import { SubmitBar } from './SubmitBar';

export default observer(() => {
  const [booking] = useState(() => new HandBooking());
  useEffect(() => {
    booking.open();
    return () => booking.close();
  }, [booking]);
  useOpenEdits(() => booking.isBegun);

  const screen = useRef<SafeViewHandle>(null);
  const mobile = useRef<TextInput>(null);
  const { sought, lead } = useCourtLead(booking, screen);
  const leadToMissing = () => {
    const place = booking.missing?.place;
    if (place === 'mobile') return mobile.current?.focus();
    if (place === 'card') return booking.card.pick();
    if (place === 'amount') return editReceived(booking);
    lead();
  };
  return (
    <SafeView
      keyboard
      ref={screen}
      style={styles.bgBack}
      bottomBar={<SubmitBar booking={booking} busy={booking.isSaving} onMissing={leadToMissing} />}
    >
      <TimeBlock booking={booking} sought={sought} />
      <OrderCard booking={booking} mobileRef={mobile} />
      <HandBookingExplainModal />
      <EveryMinute follow={() => booking.followClock()} />
    </SafeView>
  );
});
