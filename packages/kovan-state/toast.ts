import { networkBrokenText, networkBusyText, noConnectionText } from 'kovan-util/apiResult';
import { action, observable } from 'mobx';

export type ToastKind = 'info' | 'success' | 'fail';

interface TextToast {
  text: string;
  kind: ToastKind;
}

interface LoadingToast {
  text: string;
  /** What opened the toast: a store, a promise, or a single run of an action. */
  owner?: object;
  /**
   * Whether the toast blocks taps on the screen, so that nothing can be started twice. What the back arrow in
   * the header does meanwhile depends on the value:
   * - true: it still works, except on a screen with unsaved edits.
   * - 'change', while a change is being sent: it doesn't work, because the user needs their input again if
   *   the change fails.
   * - 'page', while a file is being uploaded: it works, after a question about unsaved edits. Leaving the
   *   page closes the toast.
   */
  isBlocking: boolean | 'change' | 'page';
}

export const defaultLoadingText = '拼命加载中';

/** What the toast view shows: at most one text toast and one loading toast. */
export const toasts = observable<{ text: TextToast | null; loading: LoadingToast | null }>(
  { text: null, loading: null },
  {},
  { deep: false },
);

let closesTextToasts = true;
let textTimer: ReturnType<typeof setTimeout> | undefined;
let loadingTimer: ReturnType<typeof setTimeout> | undefined;

export const unclearText = '未收到结果，可能已提交';
const connectionTexts = [noConnectionText, networkBusyText, networkBrokenText];

/** For tests: keeps text toasts open until the next one, so that no test depends on the machine's speed. */
export const keepTextToasts = () => {
  closesTextToasts = false;
};

/** Shows a toast. If the same text is already showing, only restarts its timer. */
export const toast = action((text: string, kind: ToastKind = 'info', seconds = 2) => {
  if (!text) return;
  // Keep the toast which says that a change may have been saved. The reload after the change may fail as
  // well, and its toast would replace this one.
  if (kind === 'fail' && toasts.text?.text === unclearText) return;
  if (connectionTexts.includes(text) && toasts.text?.kind === 'success') return;
  clearTimeout(textTimer);
  if (toasts.text?.text !== text || toasts.text.kind !== kind) toasts.text = { text, kind };
  if (!closesTextToasts) return;
  textTimer = setTimeout(
    action(() => {
      toasts.text = null;
    }),
    seconds * 1000,
  );
});

export const toastInfo = (text: string, seconds = 2) => toast(text, 'info', seconds);
export const toastSuccess = (text: string, seconds = 2) => toast(text, 'success', seconds);
export const toastFail = (text: string, seconds = 2) => toast(text, 'fail', seconds);

export const clearTextToast = action(() => {
  toasts.text = null;
});

/** Tells the manager that the outcome of a change is unknown: the servers may or may not have saved it. */
export const toastUnclear = () => toast(unclearText, 'info', 4);

export const openLoading = action(
  (text: string, owner?: object, seconds = 100_000, isBlocking: LoadingToast['isBlocking'] = true) => {
    clearTimeout(loadingTimer);
    toasts.loading = { text, owner, isBlocking };
    loadingTimer = setTimeout(toastClose, seconds * 1000);
  },
);

export const toastLoading = (text = defaultLoadingText) => openLoading(text);
export const toastLoadingShort = (text = defaultLoadingText, seconds = 15) =>
  openLoading(text, undefined, seconds);

/** Closes the loading toast; text toasts disappear by themselves. */
export const toastClose = action(() => {
  clearTimeout(loadingTimer);
  toasts.loading = null;
});

/**
 * Shows a non-blocking loading toast if `work` takes longer than 500 ms. Use it for work started by a tap.
 */
export async function showLoadingIfSlow<T>(work: Promise<T>): Promise<T> {
  const slow = setTimeout(() => {
    if (!toasts.loading) openLoading(defaultLoadingText, work, undefined, false);
  }, 500);
  try {
    return await work;
  } finally {
    clearTimeout(slow);
    if (toasts.loading?.owner === work) toastClose();
  }
}

/** Whether the current screen is still uploading a file. */
export const isUploading = () => toasts.loading?.isBlocking === 'page';

/**
 * Whether dialogs and screens with unsaved edits ignore the back key and the back arrow, because an action is
 * running. False for an upload, because it can be abandoned.
 */
export const isBackBlocked = () => Boolean(toasts.loading?.isBlocking) && !isUploading();
