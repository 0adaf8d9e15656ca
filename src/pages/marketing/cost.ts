import { confirm, fetchWith } from 'kovan-state/alerts';
import { rootStore } from 'kovan-state/rootStore';
import { whileHere } from 'kovan-state/scope';

export type Cost = 'none' | 'charged' | 'short';

/** Asks what a send would cost. The answer is not for one who has left the screen. */
export const askPrice = <T>(request: () => Promise<T>) =>
  fetchWith('marketing.price', () => whileHere(request()));

/** Asks before a send that costs money; where the balance is too low, it leads to the recharge instead. */
export async function agreeToCost(cost: Cost, message = ''): Promise<boolean> {
  if (cost === 'none') return true;
  const isShort = cost === 'short';
  const agrees = await confirm({
    title: '重要确认',
    contentText: message,
    cancelText: '返回',
    confirmText: isShort ? '去充值' : '确认继续',
  });
  if (agrees && isShort) rootStore.nav.navigate('PlatformRechargePage');
  return agrees && !isShort;
}
