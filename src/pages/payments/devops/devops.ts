import { rootStore } from 'kovan-state/rootStore';
import { currentScope, inScope } from 'kovan-state/scope';
import { runInAction } from 'mobx';
import { type DevopsPackage, type DevopsSettings, devopsService } from '@/stores/payments/devopsService';
import { wechatPaid } from '@/stores/payments/wechatPaid';

const action = 'devops/order';

/** Reads what is on sale. The venue's record, which the drawer shows, takes the expiry of a reply that `counts`. */
export async function readSettings(counts: (settings: DevopsSettings) => unknown) {
  const { data } = await inScope(devopsService.getDevopsSettings({ stadium_id: currentScope().venue }));
  const settings = data ?? {};
  if (counts(settings))
    runInAction(() => {
      rootStore.stadium.info.expired_devops = settings.expired_devops;
    });
  return { data: settings };
}

export const reloadExpiry = () => readSettings(({ expired_devops }) => expired_devops);

export const isPaying = () => rootStore.money.loading(action);

/** Answers the order's number once WeChat has the money. A failure is told. */
export function payPackage({ money: fee, count }: DevopsPackage, isWanted: () => boolean): Promise<string> {
  const { money } = rootStore;
  return money.fetchWith(action, async () => {
    const order = devopsService.postDevopsOrder({ stadium_id: currentScope().venue, fee, count });
    const { message } = await wechatPaid(order, { isWanted }).catch(money.rejectWith);
    return message ?? '';
  });
}
