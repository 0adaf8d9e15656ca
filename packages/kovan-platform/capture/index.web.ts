import { failed } from '../error';
import { answered, hasPage } from '../simulation/answered';
import type { Capture } from './types';

export type { Capture };

async function draw(view: HTMLElement): Promise<string> {
  const [{ default: html2canvas }, { jpegOf }] = await Promise.all([
    import('html2canvas'),
    import('../pictures/draw'),
  ]);
  return jpegOf(await html2canvas(view, { useCORS: true, logging: false, backgroundColor: '#fff' }), 95);
}

/** Only an address of this page's own is downloaded; any other would be shown instead. */
async function download(uri: string) {
  const reply = await fetch(uri);
  if (!reply.ok) throw new Error(`HTTP ${reply.status}`);
  const address = URL.createObjectURL(await reply.blob());
  const link = document.createElement('a');
  link.href = address;
  link.download = '图片';
  link.click();
  URL.revokeObjectURL(address);
}

export const capture: Capture = {
  view: (view) =>
    answered('capture.view', [], async () => {
      if (!hasPage()) return 'file:///capture.jpg';
      return draw(view as HTMLElement).catch((cause) => {
        throw failed('图片生成失败', cause);
      });
    }),
  save: (uri) =>
    answered('capture.save', [uri], async () => {
      if (!hasPage()) return;
      await download(uri).catch((cause) => {
        throw failed('图片保存失败', cause);
      });
    }),
};
