import { rootStore } from 'kovan-state/rootStore';
import { now } from 'kovan-util/clock';
import { ignoreFailure } from 'kovan-util/failure';
import { useNow } from '@/components/screen/useNow';

/** State of the venue's subscription to the management system: never bought, paid for, or expired. */
export type Subscription = 'none' | 'valid' | 'over';

function currentSubscription(): Subscription {
  const { isUnRechargedStadiumManage, info } = rootStore.stadium;
  if (isUnRechargedStadiumManage) return 'none';
  return now().isBefore(info.expired_date, 'second') ? 'valid' : 'over';
}

/**
 * Returns the state of the venue's subscription to the management system. The component has to be an
 * `observer`. It re-renders every minute, to notice when the subscription expires.
 */
export function useSubscription(): Subscription {
  useNow();
  return currentSubscription();
}

/**
 * Pays for the management system, and shows an error if that fails. `fee` is in fen; by default, it is the
 * renewal fee.
 */
export const buySubscription = (fee?: number) =>
  void ignoreFailure(rootStore.stadium.stadiumManageRecharge(fee));

export const isBuying = () => rootStore.stadium.loading('stadium-manage-recharge');
