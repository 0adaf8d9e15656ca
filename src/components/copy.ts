import { clipboard } from 'kovan-platform/clipboard';
import { toastFail, toastInfo, toastSuccess } from 'kovan-state/toast';
import { ignoreFailure } from 'kovan-util/failure';

async function tryCopy(text: string) {
  try {
    await clipboard.copy(text);
    return true;
  } catch {
    toastFail('复制失败');
    return false;
  }
}

export async function copyNumber(value: string | number = '') {
  if (await tryCopy(String(value))) toastSuccess('复制成功');
}

/** Copies `value`. Shows a confirmation only if the clipboard really contains the value. */
export async function onCopy(value: string | number = '') {
  const text = String(value);
  if ((await tryCopy(text)) && (await ignoreFailure(clipboard.read())) === text) toastInfo('已复制到粘贴板~');
}
