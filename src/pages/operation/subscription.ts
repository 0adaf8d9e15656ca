import { rootStore } from 'kovan-state/rootStore';
import { dayjs, now } from 'kovan-util/clock';
import { quietly } from 'kovan-util/failure';
import { useEffect, useReducer } from 'react';

/** Whether the current venue may use the operation system: it was never bought, is paid for, or has run out. */
export type Subscription = 'none' | 'valid' | 'over';

function subscriptionOf(): Subscription {
  const { isUnRechargedStadiumManage, info } = rootStore.stadium;
  if (isUnRechargedStadiumManage) return 'none';
  return now().isBefore(info.expired_date, 'second') ? 'valid' : 'over';
}

/** A browser's timers wait no longer. */
const longestWait = 2 ** 31 - 1;

/** For an observer. The screen is drawn anew in the moment in which it runs out. */
export function useSubscription(): Subscription {
  const { expired_date } = rootStore.stadium.info;
  const [, tick] = useReducer((count) => count + 1, 0);
  useEffect(() => {
    const left = dayjs(expired_date).valueOf() - now().valueOf();
    if (!(left > 0 && left < longestWait)) return;
    const timer = setTimeout(tick, left);
    return () => clearTimeout(timer);
  }, [expired_date]);
  return subscriptionOf();
}

/** Without a fee, in fen, it is that of a renewal. A failure has been told. */
export const buy = (fee?: number) => void quietly(rootStore.stadium.stadiumManageRecharge(fee));

export const isBuying = () => rootStore.stadium.loading('stadium-manage-recharge');
