import { rootStore } from 'kovan-state/rootStore';

/**
 * Whether managers can change courts and prices themselves. They can at a WeChat venue, where players book at
 * the new prices immediately, and at an approved venue that hasn't opened yet, because it needs prices to go
 * online. At all other venues customer service changes them.
 */
export function canEditPrices(): boolean {
  const { wechatStadiumId, isApplySetting, hasOpened } = rootStore.stadium;
  return wechatStadiumId > 0 || (isApplySetting && !hasOpened);
}
