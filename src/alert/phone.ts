import { links } from 'kovan-platform/links';
import type { AlertBase, AlertConfig } from 'kovan-state/AlertBase';
import { isValidElement } from 'react';

export interface CallOptions extends Partial<AlertConfig> {
  /** Called right before the dialler opens. */
  onOpenCall?: () => unknown;
}

/** Opens the dialler, or shows a toast if this device can't call the number. */
export async function dial(
  store: AlertBase,
  phone: string,
  { onOpenCall, done }: { onOpenCall?: () => unknown; done?: () => unknown } = {},
) {
  const address = `tel:${phone}`;
  const showError = () => store.toast(`无法拨打电话 ${phone}`, 'fail');
  const canCall = await links.canOpen(address);
  done?.();
  if (!canCall) return showError();
  onOpenCall?.();
  await links.open(address).catch(showError);
}

/**
 * Returns the options of a dialog that asks for confirmation before calling `phone`. If the title is a React
 * element, it contains the buttons, so the dialog shows none of its own.
 */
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
