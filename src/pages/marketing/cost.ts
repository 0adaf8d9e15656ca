import { confirm, fetchWith } from 'kovan-state/alerts';
import { rootStore } from 'kovan-state/rootStore';
import { ifSameScreen } from 'kovan-state/scope';

export type Cost = 'none' | 'charged' | 'short';

/** Requests the cost of sending a message. Rejects if the manager leaves the screen meanwhile. */
export const requestPrice = <T>(request: () => Promise<T>) =>
  fetchWith('marketing.price', () => ifSameScreen(request()));

/** Asks the manager to accept a cost. If the balance is too low, offers a top-up and resolves to false. */
export async function confirmCost(cost: Cost, message = ''): Promise<boolean> {
  if (cost === 'none') return true;
  const needsRecharge = cost === 'short';
  const agrees = await confirm({
    title: '重要确认',
    contentText: message,
    cancelText: '返回',
    confirmText: needsRecharge ? '去充值' : '确认继续',
  });
  if (agrees && needsRecharge) rootStore.nav.navigate('PlatformRechargePage');
  return agrees && !needsRecharge;
}
