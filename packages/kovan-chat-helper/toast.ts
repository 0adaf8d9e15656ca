import { openLoading, toastClose, toastFail, toastInfo, toastSuccess, toasts } from 'kovan-state/toast';

/**
 * Owners of the chats' loading toasts. They keep `hide` from closing a loading toast that another part of the
 * app has opened.
 */
const [loadingOwner, modalOwner] = [{}, {}];

function hide(owner: object): boolean {
  const isShown = toasts.loading?.owner === owner;
  if (isShown) toastClose();
  return isShown;
}

/**
 * The app's toasts, under the names that the chats use. `loadingShow` and `modalLoading` take a duration in
 * milliseconds, the other toasts in seconds.
 */
export const toast = {
  message: toastInfo,
  info: toastInfo,
  stop: toastInfo,
  success: toastSuccess,
  smile: toastSuccess,
  fail: toastFail,
  sad: toastFail,

  /** Shows a loading toast without blocking the chat. */
  loadingShow: (text: string, duration = 10_000) => openLoading(text, loadingOwner, duration / 1000, false),
  loadingHide: () => void hide(loadingOwner),

  /**
   * Shows a loading toast that blocks taps, and returns true. If a blocking toast is already open, shows
   * nothing and returns false.
   */
  modalLoading(text: string, duration = 10_000): boolean {
    if (toasts.loading?.isBlocking) return false;
    openLoading(text, modalOwner, duration / 1000);
    return true;
  },
  modalLoadingHide: () => hide(modalOwner),

  toastFail(cause: unknown) {
    const text = typeof cause === 'string' ? cause : (cause as Error | null)?.message;
    if (text) toastFail(text.includes('Network Error') ? '网络异常，请稍后重试' : text);
  },
};
