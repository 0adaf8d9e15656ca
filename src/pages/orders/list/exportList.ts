import { links } from 'kovan-platform/links';
import { confirm } from 'kovan-state/alerts';
import { rootStore } from 'kovan-state/rootStore';
import { whileHere } from 'kovan-state/scope';
import { Failure } from 'kovan-util/failure';

/** Asks under the loading toast, until the screen is left: a file may take two minutes. */
export function calculate<Answer>(ask: () => Promise<Answer>): Promise<Answer> {
  const callback = () => whileHere(ask());
  return rootStore.bill.fetchWith('calculate', { message: '正在计算中...', callback });
}

async function open(address: string) {
  try {
    await links.open(address);
  } catch (cause) {
    if (!(await links.canOpen(address))) throw cause;
    // A browser opens a window only just after a tap, and a long list takes longer than that.
    if (await confirm({ title: '文件已生成', confirmText: '下载' })) await links.open(address);
  }
}

/** The server writes the file; the system opens or downloads it. */
export async function exportList(ask: () => Promise<{ data: string | null }>) {
  try {
    const { data } = await calculate(ask);
    if (!data || typeof data !== 'string') throw new Failure();
    await open(data);
  } catch (cause) {
    const { busy, stale } = Failure.from(cause);
    if (!busy && !stale) rootStore.bill.toast('导出失败', 'fail');
  }
}
