import { failed, PlatformError } from '../error';
import { answered, hasPage } from '../simulation/answered';
import type { Clipboard } from './types';

export type { Clipboard };

let memory = '';

/** Pages that didn't come over https have no clipboard of their own, but may still copy a selection. */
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
    answered('clipboard.copy', [text], async () => {
      memory = text;
      if (!hasPage()) return;
      await (navigator.clipboard?.writeText(text) ?? Promise.reject()).catch(() => copySelection(text));
    }),
  read: () =>
    answered('clipboard.read', [], async () => {
      if (!hasPage()) return memory;
      if (!navigator.clipboard) return memory;
      return navigator.clipboard.readText().catch((cause) => {
        throw failed('无法读取剪贴板', cause);
      });
    }),
};
