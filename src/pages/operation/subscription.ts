import { rootStore } from 'kovan-state/rootStore';
import { now } from 'kovan-util/clock';
import { quietly } from 'kovan-util/failure';
import { useMinute } from '@/components/screen/useMinute';

/** Whether the current venue may use the operation system: it was never bought, is paid for, or has run out. */
export type Subscription = 'none' | 'valid' | 'over';

function subscriptionOf(): Subscription {
  const { isUnRechargedStadiumManage, info } = rootStore.stadium;
  if (isUnRechargedStadiumManage) return 'none';
  return now().isBefore(info.expired_date, 'second') ? 'valid' : 'over';
}

/** For an observer. It is drawn anew in the minute in which the subscription runs out. */
export function useSubscription(): Subscription {
  useMinute();
  return subscriptionOf();
}

/** Without a fee, in fen, it is that of a renewal. A failure has been told. */
export const buy = (fee?: number) => void quietly(rootStore.stadium.stadiumManageRecharge(fee));

export const isBuying = () => rootStore.stadium.loading('stadium-manage-recharge');
