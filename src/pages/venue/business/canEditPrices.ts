import { rootStore } from 'kovan-state/rootStore';

/**
 * Whether managers can change courts and prices themselves. Normally, only customer service can.
 *
 * The exceptions are a WeChat venue, where new prices apply to bookings immediately, and an approved venue
 * that hasn't opened yet, because it needs prices to go online.
 */
export function canEditPrices(): boolean {
  const { wechatStadiumId, isApplySetting, hasOpened } = rootStore.stadium;
  return wechatStadiumId > 0 || (isApplySetting && !hasOpened);
}
