import { failed } from '../error';
import { fetchCopy } from '../files/fetchCopy';
import { answered, hasPage } from '../simulation/answered';
import { fit, middle, QUALITY, SQUARE } from './geometry';
import type { Pictures } from './types';

export type * from './types';

/** Without a page there are no pictures; an address is all that rules and stores need. */
const NO_PICTURE = 'file:///picture.jpg';

export const pictures: Pictures = {
  pick: (source) =>
    answered('pictures.pick', [source], async () => {
      if (!hasPage()) return NO_PICTURE;
      const { chooseFiles } = await import('../documents/choose');
      const [file] = await chooseFiles('image/*', { camera: source === 'camera' });
      return URL.createObjectURL(file);
    }),
  pickMany: (most) =>
    answered('pictures.pickMany', [most], async () => {
      if (!hasPage()) return [{ uri: NO_PICTURE }];
      const { chooseFiles } = await import('../documents/choose');
      const files = await chooseFiles('image/*', { multiple: true });
      // A browser's chooser knows no limit.
      if (files.length > most) throw failed(`一次最多选择${most}张图片`);
      return files.map((file) => ({ uri: URL.createObjectURL(file), name: file.name, size: file.size }));
    }),
  sizeOf: (uri) =>
    answered('pictures.sizeOf', [uri], async () => {
      if (!hasPage()) return { width: 750, height: 1000 };
      const { naturalWidth: width, naturalHeight: height } = await (await import('./draw')).read(uri);
      return { width, height };
    }),
  crop: (uri, proportion = SQUARE) =>
    answered('pictures.crop', [uri, proportion], async () => {
      if (!hasPage()) return uri;
      const { redraw } = await import('./draw');
      return redraw(uri, 100, (picture) => {
        const from = middle(picture, proportion);
        return { from, to: from };
      });
    }),
  resize: (uri, options) =>
    answered('pictures.resize', [uri, options], async () => {
      if (!hasPage()) return uri;
      const { redraw } = await import('./draw');
      return redraw(uri, options.quality ?? QUALITY, (picture) => ({
        from: { x: 0, y: 0, ...picture },
        to: fit(picture, options),
      }));
    }),
  hold: (address) => answered('pictures.hold', [], () => (hasPage() ? fetchCopy(address) : NO_PICTURE)),
  contentOf: (uri) =>
    answered('pictures.contentOf', [uri], async () => {
      if (!hasPage()) return new Blob([uri], { type: 'image/jpeg' });
      const reply = await fetch(uri).catch((cause) => {
        throw failed('文件读取失败', cause);
      });
      return reply.blob();
    }),
};
