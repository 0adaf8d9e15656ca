import { rootStore } from 'kovan-state/rootStore';
import { currentScope, inScope, whileHere } from 'kovan-state/scope';
import { runInAction } from 'mobx';
import { type DevopsPackage, type DevopsSettings, devopsService } from '@/stores/payments/devopsService';
import { agreeToRenewal } from '@/stores/payments/renewal';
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

/** Answers the order's number once WeChat has the money; `onPaid` runs wherever the manager is by then. */
export async function payPackage({ money: fee, count }: DevopsPackage, onPaid: () => void): Promise<string> {
  const { venue } = currentScope();
  const { expired_devops: known } = rootStore.stadium.info;
  const { message } = await rootStore.money.sendChange(action, {
    before: async () => {
      const { expired_devops: expiry } = (await whileHere(reloadExpiry())).data;
      return !expiry || agreeToRenewal(expiry !== known, expiry);
    },
    send: () => wechatPaid(devopsService.postDevopsOrder({ stadium_id: venue, fee, count })),
    after: onPaid,
    done: '支付成功',
    reload: reloadExpiry,
    once: { of: `maintenance ${venue}`, act: '支付', records: '缴费记录' },
  });
  return message;
}
