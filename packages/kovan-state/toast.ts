import { lineBrokenText, networkBrokenText, networkBusyText } from 'kovan-util/apiResult';
import { action, observable } from 'mobx';

export type ToastKind = 'info' | 'success' | 'fail';

interface TextToast {
  text: string;
  kind: ToastKind;
}

interface LoadingToast {
  text: string;
  /** The run or the store that opened it. */
  owner?: object;
  /**
   * Keeps taps from the screen, so that nothing can be started a second time; the arrow in its header still leads away.
   * Not from a 'change': nothing else can be done before its outcome is known, and what was typed may be needed again.
   * With 'page' it ends when that is left, which asks about its edits.
   */
  isBlocking: boolean | 'change' | 'page';
}

export const defaultLoadingText = '拼命加载中';

/** What the toast view draws: one text and one loading toast at the most. */
export const toasts = observable<{ text: TextToast | null; loading: LoadingToast | null }>(
  { text: null, loading: null },
  {},
  { deep: false },
);

let textTimer: ReturnType<typeof setTimeout> | undefined;
let loadingTimer: ReturnType<typeof setTimeout> | undefined;

export const unclearText = '未收到结果，可能已提交';
const lineTexts = [lineBrokenText, networkBusyText, networkBrokenText];

/** The same text is not shown a second time beside itself; its time starts again. */
export const toast = action((text: string, kind: ToastKind = 'info', seconds = 2) => {
  if (!text) return;
  // What is read again after a change may fail as well.
  if (kind === 'fail' && toasts.text?.text === unclearText) return;
  if (lineTexts.includes(text) && toasts.text?.kind === 'success') return;
  clearTimeout(textTimer);
  if (toasts.text?.text !== text || toasts.text.kind !== kind) toasts.text = { text, kind };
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

export const clearText = action(() => {
  toasts.text = null;
});

/** A change was neither done nor refused. */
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

/** Closes the loading toast; text toasts go by themselves. */
export const toastClose = action(() => {
  clearTimeout(loadingTimer);
  toasts.loading = null;
});

/** For a tap: when what it waits for takes its time, that shows, and keeps nobody from going on. */
export async function showSlow<T>(work: Promise<T>): Promise<T> {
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

/** A picture is still going up for the page on top. */
export const isUploading = () => toasts.loading?.isBlocking === 'page';

/** The way back waits, too, for what is under way: only an upload can be given up. */
export const holdsBack = () => Boolean(toasts.loading?.isBlocking) && !isUploading();
