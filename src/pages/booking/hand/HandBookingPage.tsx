import { Column } from 'kovan-component/layout';
import { SafeView } from 'kovan-component/SafeView';
import { styles } from 'kovan-style/style';
import { observer } from 'mobx-react-lite';
import { useEffect, useState } from 'react';
import { HandBooking } from './HandBooking';
import { HandBookingExplainModal } from './HandBookingExplainModal';
import { OrderCard } from './OrderCard';
import { TimeBlock } from './TimeBlock';

export default observer(() => {
  const [booking] = useState(() => new HandBooking());
  useEffect(() => {
    booking.open();
    return () => booking.close();
  }, [booking]);
  return (
    <SafeView keyboard style={styles.bgBack}>
      <TimeBlock booking={booking} />
      <Column padding={24}>
        <OrderCard booking={booking} />
      </Column>
      <HandBookingExplainModal />
    </SafeView>
  );
});
