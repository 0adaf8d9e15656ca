import { openLoading, toastClose, toastFail, toastInfo, toastSuccess, toasts } from 'kovan-state/toast';

/** Tells its own loading toasts from those of the app. */
const [passing, blocking] = [{}, {}];

function hide(owner: object): boolean {
  const isShown = toasts.loading?.owner === owner;
  if (isShown) toastClose();
  return isShown;
}

/** The app's toasts as the chats call them. Times are milliseconds. */
export const toast = {
  message: toastInfo,
  info: toastInfo,
  stop: toastInfo,
  success: toastSuccess,
  smile: toastSuccess,
  fail: toastFail,
  sad: toastFail,

  /** The talk goes on meanwhile. */
  loadingShow: (text: string, duration = 10_000) => openLoading(text, passing, duration / 1000, false),
  loadingHide: () => void hide(passing),

  /** Keeps taps from the screen; answers whether it shows: what is under way already stays. */
  modalLoading(text: string, duration = 10_000): boolean {
    if (toasts.loading?.isBlocking) return false;
    openLoading(text, blocking, duration / 1000);
    return true;
  },
  modalLoadingHide: () => hide(blocking),

  toastFail(cause: unknown) {
    const text = typeof cause === 'string' ? cause : (cause as Error | null)?.message;
    if (text) toastFail(text.includes('Network Error') ? '网络异常，请稍后重试' : text);
  },
};
