import { BottomBar } from 'kovan-component/BottomBar';
import { Column } from 'kovan-component/layout';
import { durationText } from 'kovan-stadium/time';
import { rootStore } from 'kovan-state/rootStore';
import { observer } from 'mobx-react-lite';
import { Amount } from '@/components/Amount';
import type { HandBooking } from './HandBooking';

/** Shows the booking's total, the submit button, and what still has to be filled in. */
export const SubmitBar = observer(
  ({ booking, busy, onMissing }: { booking: HandBooking; busy: boolean; onMissing: () => void }) => {
    const { cart, bookingDateStadium: dates } = rootStore;
    const count = cart.selectedList.length;
    // For an unpaid order, the sum is the whole fee.
    const sum = count && cart.data.pay_status ? booking.receivedAmount : booking.fee;
    const isPending = !booking.time.view.hasFailed && !booking.cardFailure;
    return (
      <BottomBar
        text="提交"
        note={`${durationText(dates.period)}，${count}片场地`}
        missing={booking.missing?.text}
        onMissing={onMissing}
        busy={busy}
        onPress={() => booking.submit()}
      >
        {(sum !== undefined || isPending) && (
          <Column centerV height={56}>
            <Amount fen={sum} size={48} color={count ? 'black' : 'text2'} />
          </Column>
        )}
      </BottomBar>
    );
  },
);
