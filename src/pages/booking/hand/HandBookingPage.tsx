import { SafeView, type SafeViewHandle } from 'kovan-component/SafeView';
import { dismissKeyboard } from 'kovan-platform/keyboard';
import { styles } from 'kovan-style/style';
import { observer } from 'mobx-react-lite';
import { useEffect, useRef, useState } from 'react';
import type { TextInput } from 'react-native';
import { EveryMinute } from '@/components/useMinute';
import { HandBooking, type Missing } from './HandBooking';
import { HandBookingExplainModal } from './HandBookingExplainModal';
import { editReceived, OrderCard } from './OrderCard';
import { SubmitBar } from './SubmitBar';
import { TimeBlock } from './TimeBlock';

export default observer(() => {
  const [booking] = useState(() => new HandBooking());
  useEffect(() => {
    booking.open();
    return () => booking.close();
  }, [booking]);

  const screen = useRef<SafeViewHandle>(null);
  const mobile = useRef<TextInput>(null);
  const [sought, setSought] = useState<Missing>();
  const { missing } = booking;
  if (sought && sought.text !== missing?.text) setSought(undefined);
  const leadToMissing = () => {
    setSought(missing);
    if (missing?.place === 'mobile') return mobile.current?.focus();
    if (missing?.place === 'amount') return editReceived(booking);
    dismissKeyboard();
    screen.current?.scrollToTop();
    if (missing?.place === 'retry') booking.time.refresh();
  };
  return (
    <SafeView
      keyboard
      ref={screen}
      style={styles.bgBack}
      bottomBar={<SubmitBar booking={booking} onMissing={leadToMissing} />}
    >
      <TimeBlock booking={booking} sought={sought?.place} />
      <OrderCard booking={booking} mobileRef={mobile} />
      <HandBookingExplainModal />
      <EveryMinute follow={() => booking.followClock()} />
    </SafeView>
  );
});
