import { failed } from '../error';
import { shippedFonts } from '../fonts';
import { answered, hasPage } from '../simulation/answered';
import type { Capture } from './types';

export type { Capture };

/** A picture is drawn apart from the page: its fonts go along, as data. */
async function fontFaces(): Promise<string> {
  const faces = [...shippedFonts].map(async ([family, address]) => {
    const reader = new FileReader();
    reader.readAsDataURL(await (await fetch(address)).blob());
    await new Promise((resolve) => reader.addEventListener('loadend', resolve));
    return `@font-face{font-family:"${family}";src:url(${reader.result})}`;
  });
  return (await Promise.all(faces)).join('');
}

async function draw(view: HTMLElement): Promise<string> {
  const [{ domToCanvas }, { jpegOf }] = await Promise.all([
    import('modern-screenshot'),
    import('../pictures/draw'),
  ]);
  const font = { cssText: await fontFaces() };
  const canvas = await domToCanvas(view, { scale: devicePixelRatio, font });
  // JPEG has no transparency. The white goes behind: as `backgroundColor` it would replace the view's own colour.
  const context = canvas.getContext('2d')!;
  context.globalCompositeOperation = 'destination-over';
  context.fillStyle = '#fff';
  context.fillRect(0, 0, canvas.width, canvas.height);
  return jpegOf(canvas, 95);
}

/** Only an address of this page's own is downloaded; any other would be shown instead. */
async function download(uri: string, name = '图片') {
  const reply = await fetch(uri);
  if (!reply.ok) throw new Error(`HTTP ${reply.status}`);
  const address = URL.createObjectURL(await reply.blob());
  const link = document.createElement('a');
  link.href = address;
  link.download = name;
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
  save: (uri, name) =>
    answered('capture.save', [uri, name], async () => {
      if (!hasPage()) return;
      await download(uri, name).catch((cause) => {
        throw failed('图片保存失败', cause);
      });
    }),
};
