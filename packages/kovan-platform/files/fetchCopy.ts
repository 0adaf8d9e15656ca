import { failed } from '../error';

/**
 * Downloads a file and resolves to its local URL. The copy stays in memory until the page closes, and isn't
 * cached on disk.
 */
export async function fetchCopy(url: string): Promise<string> {
  try {
    const reply = await fetch(url, { cache: 'no-store' });
    if (!reply.ok) throw new Error(`HTTP ${reply.status}`);
    return URL.createObjectURL(await reply.blob());
  } catch (cause) {
    throw failed('文件下载失败', cause);
  }
}
