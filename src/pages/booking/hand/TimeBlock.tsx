import { Column } from 'kovan-component/layout';
import { GroundListLine } from 'kovan-stadium/components/ground/GroundListLine';
import { HourBetween } from 'kovan-stadium/components/HourBetween';
import { NetworkException } from 'kovan-stadium/components/NetworkException';
import { Week } from 'kovan-stadium/components/Week';
import { STATE_FAILED } from 'kovan-stadium/slot';
import { rootStore } from 'kovan-state/rootStore';
import { createStyle } from 'kovan-style/style';
import { toYuanWithFen } from 'kovan-util/money';
import { observer } from 'mobx-react-lite';
import type { GroundRecord } from '@/stores/venue/ground';
import type { HandBooking } from './HandBooking';

const styles = createStyle({
  block: { paddingHorizontal: 32, paddingBottom: 24 },
  grounds: { marginTop: 24 },
});

/** When and where: the day, the start and the end, the grounds that are free then. */
export const TimeBlock = observer(({ booking }: { booking: HandBooking }) => {
  const { cart, ground, bookingDateStadium } = rootStore;
  const { time } = booking;
  const { engine, view } = time;
  const price = ({ id }: GroundRecord) => {
    const fee = engine.getGroundPrice(id);
    return fee === '-' ? fee : toYuanWithFen(fee);
  };
  // A chosen ground that somebody else got meanwhile can still be taken out.
  const grounds = ground.list.data.filter(({ id }) => engine.canBeOrdered(id) || cart.selected(id));
  return (
    <Column color="white" style={styles.block}>
      <Week data={bookingDateStadium.dates} date={view.date} onSelect={(day) => time.tapDay(day)} />
      <HourBetween
        srcData={view.src_data}
        startTime={view.start_time}
        endTime={view.end_time}
        onStart={(slot) => time.tapStart(slot)}
        onEnd={(slot) => time.tapEnd(slot)}
      />
      <Column style={styles.grounds}>
        <GroundListLine
          data={grounds}
          text={view.tipText}
          isSelect={({ id }) => cart.selected(id)}
          isDisable={({ id }) => !engine.canBeOrdered(id)}
          getPrice={price}
          onAdd={(one) => booking.addGround(one)}
          onRemove={cart.removeByGround}
        />
        <NetworkException
          enable={[view.hour_state, view.ground_state].includes(STATE_FAILED)}
          onPress={() => time.refresh()}
        />
      </Column>
    </Column>
  );
});
