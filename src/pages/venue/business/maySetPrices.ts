import { rootStore } from 'kovan-state/rootStore';

/**
 * Whether the manager changes grounds and prices himself: players book a WeChat venue by them at once, and no venue
 * goes online without. Of any other customer service changes them.
 */
export function maySetPrices(): boolean {
  const { wechatStadiumId, isApplySetting, hasOpened } = rootStore.stadium;
  return wechatStadiumId > 0 || (isApplySetting && !hasOpened);
}
