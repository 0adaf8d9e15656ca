import { failed } from '../error';

/** In memory, until the page closes: the browser keeps none on its disk. */
export async function fetchCopy(url: string): Promise<string> {
  try {
    const reply = await fetch(url, { cache: 'no-store' });
    if (!reply.ok) throw new Error(`HTTP ${reply.status}`);
    return URL.createObjectURL(await reply.blob());
  } catch (cause) {
    throw failed('文件下载失败', cause);
  }
}
