import { missingInBrowser } from '../error';
import { listen } from '../simulation/record';
import type { Native } from './types';

export type { Native };

export const native: Native = {
  has: () => false,
  get(_name, what) {
    throw missingInBrowser(what);
  },
  constant: () => undefined,
  listen: (_name, event, handle) => listen(event, handle),
};
