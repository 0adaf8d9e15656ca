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
      const { chooseFile } = await import('../documents/choose');
      return URL.createObjectURL(await chooseFile('image/*', source === 'camera'));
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
