import { links } from 'kovan-platform/links';
import { confirm } from 'kovan-state/alerts';
import { rootStore } from 'kovan-state/rootStore';
import { ifSameScreen } from 'kovan-state/scope';
import { Failure } from 'kovan-util/failure';

/**
 * Sends a request and shows a loading toast. Rejects as soon as the manager leaves the screen: the server may
 * need two minutes to create a file, and until then the toast would block the next screen.
 */
export function requestWithToast<Result>(request: () => Promise<Result>): Promise<Result> {
  const callback = () => ifSameScreen(request());
  return rootStore.bill.fetchWith('calculate', { message: '正在计算中...', callback });
}

async function open(address: string) {
  try {
    await links.open(address);
  } catch (cause) {
    if (!(await links.canOpen(address))) throw cause;
    // Browsers only open a window right after a tap. The export took too long for that, so ask for another
    // tap.
    if (await confirm({ title: '文件已生成', confirmText: '下载' })) await links.open(address);
  }
}

/** Exports a list. The server creates the file, and the system opens or downloads it. */
export async function exportList(request: () => Promise<{ data: string | null }>) {
  try {
    const { data } = await requestWithToast(request);
    if (!data || typeof data !== 'string') throw new Failure();
    await open(data);
  } catch (cause) {
    const { busy, stale } = Failure.from(cause);
    if (!busy && !stale) rootStore.bill.toast('导出失败', 'fail');
  }
}
