import { PlatformError } from '../error';
import { listen } from '../simulation/record';
import type { Native } from './types';

export type { Native };

export const native: Native = {
  has: () => false,
  get(_name, what) {
    throw new PlatformError(`浏览器中不支持“${what}”，请在手机上使用`);
  },
  listen: (_name, event, handle) => listen(event, handle),
};
