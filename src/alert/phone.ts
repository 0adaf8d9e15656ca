import { links } from 'kovan-platform/links';
import type { AlertBase, AlertConfig } from 'kovan-state/AlertBase';
import { isValidElement } from 'react';

export interface CallOptions extends Partial<AlertConfig> {
  /** Runs right before the dialler opens. */
  onOpenCall?: () => unknown;
}

/** Opens the dialler, or says that this phone can't be called. */
export async function dial(
  store: AlertBase,
  phone: string,
  { onOpenCall, done }: { onOpenCall?: () => unknown; done?: () => unknown } = {},
) {
  const address = `tel:${phone}`;
  const refuse = () => store.toast(`无法拨打电话 ${phone}`, 'fail');
  const canCall = await links.canOpen(address);
  done?.();
  if (!canCall) return refuse();
  onOpenCall?.();
  await links.open(address).catch(refuse);
}

/** A composed title brings its own buttons. */
export const callDialog = (
  store: AlertBase,
  phone: string,
  { onOpenCall, ...options }: CallOptions = {},
): Partial<AlertConfig> => ({
  title: phone,
  confirmText: '立即拨打',
  footerVisible: !isValidElement(options.title),
  callback: (close) => dial(store, phone, { onOpenCall, done: close }),
  ...options,
});
