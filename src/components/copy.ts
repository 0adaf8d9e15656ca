import { clipboard } from 'kovan-platform/clipboard';
import { toastFail, toastInfo, toastSuccess } from 'kovan-state/toast';
import { quietly } from 'kovan-util/failure';

async function copied(text: string) {
  try {
    await clipboard.copy(text);
    return true;
  } catch {
    toastFail('复制失败');
    return false;
  }
}

export async function copyNumber(value: string | number = '') {
  if (await copied(String(value))) toastSuccess('复制成功');
}

/** Says so only when the clipboard really holds the value. */
export async function onCopy(value: string | number = '') {
  const text = String(value);
  if ((await copied(text)) && (await quietly(clipboard.read())) === text) toastInfo('已复制到粘贴板~');
}
