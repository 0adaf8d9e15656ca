import { failed } from '../error';
import { fontUrls } from '../fonts';
import { hasPage, runOrSimulate } from '../simulation/runOrSimulate';
import type { Capture } from './types';

export type { Capture };

/**
 * Returns CSS with the app's fonts embedded. A screenshot is rendered outside the page, where the page's
 * fonts aren't available.
 */
async function fontFaces(): Promise<string> {
  const faces = [...fontUrls].map(async ([family, address]) => {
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
  // Paint white behind the image, because JPEG has no transparency. The option `backgroundColor` of
  // `domToCanvas` would replace the view's own colour.
  const context = canvas.getContext('2d')!;
  context.globalCompositeOperation = 'destination-over';
  context.fillStyle = '#fff';
  context.fillRect(0, 0, canvas.width, canvas.height);
  return jpegOf(canvas, 95);
}

/**
 * Downloads a file through a local `blob:` URL, because browsers open files from other sites instead of
 * downloading them.
 */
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
    runOrSimulate('capture.view', [], async () => {
      if (!hasPage()) return 'file:///capture.jpg';
      return draw(view as HTMLElement).catch((cause) => {
        throw failed('图片生成失败', cause);
      });
    }),
  save: (uri, name) =>
    runOrSimulate('capture.save', [uri, name], async () => {
      if (!hasPage()) return;
      await download(uri, name).catch((cause) => {
        throw failed('图片保存失败', cause);
      });
    }),
};
