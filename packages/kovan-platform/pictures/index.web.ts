import { failed } from '../error';
import { fetchCopy } from '../files/fetchCopy';
import { hasPage, runOrSimulate } from '../simulation/runOrSimulate';
import { fit, middle, QUALITY, SQUARE } from './geometry';
import type { Pictures } from './types';

export type * from './types';

/** Placeholder for tests without a page, which have no pictures and need only a URL. */
const NO_PICTURE = 'file:///picture.jpg';

export const pictures: Pictures = {
  pick: (source) =>
    runOrSimulate('pictures.pick', [source], async () => {
      if (!hasPage()) return NO_PICTURE;
      const { chooseFiles } = await import('../documents/choose');
      const [file] = await chooseFiles('image/*', { camera: source === 'camera' });
      return URL.createObjectURL(file);
    }),
  pickMany: (maxCount) =>
    runOrSimulate('pictures.pickMany', [maxCount], async () => {
      if (!hasPage()) return [{ uri: NO_PICTURE }];
      const { chooseFiles } = await import('../documents/choose');
      const files = await chooseFiles('image/*', { multiple: true });
      // Check the number of files afterwards, because a browser's file picker can't limit it.
      if (files.length > maxCount) throw failed(`一次最多选择${maxCount}张图片`);
      return files.map((file) => ({ uri: URL.createObjectURL(file), name: file.name, size: file.size }));
    }),
  sizeOf: (uri) =>
    runOrSimulate('pictures.sizeOf', [uri], async () => {
      if (!hasPage()) return { width: 750, height: 1000 };
      const { naturalWidth: width, naturalHeight: height } = await (await import('./draw')).read(uri);
      return { width, height };
    }),
  crop: (uri, proportion = SQUARE) =>
    runOrSimulate('pictures.crop', [uri, proportion], async () => {
      if (!hasPage()) return uri;
      const { cropAndScale } = await import('./draw');
      return cropAndScale(uri, 100, (picture) => {
        const from = middle(picture, proportion);
        return { from, to: from };
      });
    }),
  resize: (uri, options) =>
    runOrSimulate('pictures.resize', [uri, options], async () => {
      if (!hasPage()) return uri;
      const { cropAndScale } = await import('./draw');
      return cropAndScale(uri, options.quality ?? QUALITY, (picture) => ({
        from: { x: 0, y: 0, ...picture },
        to: fit(picture, options),
      }));
    }),
  hold: (address) => runOrSimulate('pictures.hold', [], () => (hasPage() ? fetchCopy(address) : NO_PICTURE)),
  contentOf: (uri) =>
    runOrSimulate('pictures.contentOf', [uri], async () => {
      if (!hasPage()) return new Blob([uri], { type: 'image/jpeg' });
      const reply = await fetch(uri).catch((cause) => {
        throw failed('文件读取失败', cause);
      });
      return reply.blob();
    }),
};
