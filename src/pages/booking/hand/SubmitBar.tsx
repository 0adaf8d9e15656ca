import { BottomBar } from 'kovan-component/BottomBar';
import { Column } from 'kovan-component/layout';
import { lengthText } from 'kovan-stadium/time';
import { rootStore } from 'kovan-state/rootStore';
import { observer } from 'mobx-react-lite';
import { Amount } from '@/components/Amount';
import type { HandBooking } from './HandBooking';

/** What the booking comes to, or what it still lacks. */
export const SubmitBar = observer(
  ({ booking, busy, onMissing }: { booking: HandBooking; busy: boolean; onMissing: () => void }) => {
    const { cart, bookingDateStadium: dates } = rootStore;
    const count = cart.selectedList.length;
    // What is still to be paid is the whole fee.
    const sum = count && cart.data.pay_status ? booking.received : booking.fee;
    const isComing = !booking.time.view.hasFailed && !booking.cardFailure;
    return (
      <BottomBar
        text="提交"
        note={`${lengthText(dates.period)}，${count}片场地`}
        missing={booking.missing?.text}
        onMissing={onMissing}
        busy={busy}
        onPress={() => booking.submit()}
      >
        {(sum !== undefined || isComing) && (
          <Column centerV height={56}>
            <Amount fen={sum} size={48} color={count ? 'black' : 'text2'} />
          </Column>
        )}
      </BottomBar>
    );
  },
);
