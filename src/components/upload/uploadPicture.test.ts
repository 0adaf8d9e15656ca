import { Base } from 'kovan-state/Base';
import { rootStore } from 'kovan-state/rootStore';
import { settled } from '../../../sandbox/testing';
import { uploadPicture } from './uploadPicture';

test.each([
  { order: [1, 2], shown: [1, 2] },
  { order: [2, 1], shown: [2] },
])(
  'if two uploads for the same slot finish in the order $order, the picture chosen last is kept',
  async ({ order, shown }) => {
    const pendingUploads: ((path: number) => void)[] = [];
    const upload = () => new Promise((resolve) => pendingUploads.push(resolve));
    rootStore.addMulti({ file: Object.assign(new Base(), { upload }) as any });
    const keptPaths: unknown[] = [];
    for (const _ of order) uploadPicture({ slotKey: 'card', onChange: (path) => keptPaths.push(path) });
    await settled();
    for (const choice of order) {
      pendingUploads[choice - 1]!(choice);
      await settled();
    }
    expect(keptPaths).toEqual(shown);
  },
);
