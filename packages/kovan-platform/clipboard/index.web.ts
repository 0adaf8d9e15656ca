import { failed, PlatformError } from '../error';
import { hasPage, runOrSimulate } from '../simulation/runOrSimulate';
import type { Clipboard } from './types';

export type { Clipboard };

let memory = '';

/**
 * Copies the text by selecting it. Used if the clipboard API refuses or is missing, as on pages loaded without
 * HTTPS.
 */
function copySelection(text: string) {
  const area = document.createElement('textarea');
  area.value = text;
  area.style.cssText = 'position:fixed;opacity:0';
  document.body.append(area);
  area.select();
  const copied = document.execCommand('copy');
  area.remove();
  if (!copied) throw new PlatformError('复制失败');
}

export const clipboard: Clipboard = {
  copy: (text) =>
    runOrSimulate('clipboard.copy', [text], async () => {
      memory = text;
      if (!hasPage()) return;
      await (navigator.clipboard?.writeText(text) ?? Promise.reject()).catch(() => copySelection(text));
    }),
  read: () =>
    runOrSimulate('clipboard.read', [], async () => {
      if (!hasPage()) return memory;
      if (!navigator.clipboard) return memory;
      return navigator.clipboard.readText().catch((cause) => {
        throw failed('无法读取剪贴板', cause);
      });
    }),
};
