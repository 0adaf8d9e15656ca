import { rootStore } from 'kovan-state/rootStore';
import { currentScope, ifSameScreen, ifSameVenue } from 'kovan-state/scope';
import { runInAction } from 'mobx';
import { type DevopsPackage, type DevopsSettings, devopsService } from '@/stores/payments/devopsService';
import { payByWechat } from '@/stores/payments/payByWechat';
import { confirmRenewal } from '@/stores/payments/renewal';

const action = 'devops/order';

/**
 * Loads the packages of the maintenance service that are on sale. If `counts` returns a truthy value for the
 * response, also updates the expiry date that the drawer shows.
 */
export async function readSettings(counts: (settings: DevopsSettings) => unknown) {
  const { data } = await ifSameVenue(devopsService.getDevopsSettings({ stadium_id: currentScope().venue }));
  const settings = data ?? {};
  if (counts(settings))
    runInAction(() => {
      rootStore.stadium.info.expired_devops = settings.expired_devops;
    });
  return { data: settings };
}

export const reloadExpiry = () => readSettings(({ expired_devops }) => expired_devops);

export const isPaying = () => rootStore.money.loading(action);

/**
 * Pays for a package with WeChat and resolves to the order number. `onPaid` is called even if the manager has
 * left the screen meanwhile.
 */
export async function payPackage({ money: fee, count }: DevopsPackage, onPaid: () => void): Promise<string> {
  const { venue } = currentScope();
  const { expired_devops: shownExpiry } = rootStore.stadium.info;
  const { message } = await rootStore.money.sendChange(action, {
    before: async () => {
      const { expired_devops: expiry } = (await ifSameScreen(reloadExpiry())).data;
      return !expiry || confirmRenewal(expiry !== shownExpiry, expiry);
    },
    send: () => payByWechat(devopsService.postDevopsOrder({ stadium_id: venue, fee, count })),
    onSuccess: onPaid,
    successText: '支付成功',
    reload: reloadExpiry,
    repeatGuard: { key: `maintenance ${venue}`, action: '支付', shownIn: '缴费记录' },
  });
  return message;
}
