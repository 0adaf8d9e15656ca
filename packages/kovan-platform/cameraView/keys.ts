import type { ViewCamera } from './types';

export const keyOf = ({ device_id, channel_no }: Pick<ViewCamera, 'device_id' | 'channel_no'>) =>
  `${device_id}_${channel_no}`;

export const entrances = (cameras: ViewCamera[]) => cameras.filter(({ isEntrance }) => isEntrance).map(keyOf);

/** Maximum time in milliseconds to wait for the SDK, which doesn't always respond. */
const maxWait = 200;

export const waitBriefly = (
  start: (resolve: () => void, reject: (cause?: unknown) => void) => unknown,
  limit = maxWait,
) =>
  new Promise<void>((resolve, reject) => {
    setTimeout(resolve, limit);
    start(resolve, reject);
  });

/** Runs every step, even if one throws because the native app lacks that operation. */
export function tryEach(...steps: (() => unknown)[]) {
  for (const step of steps) {
    try {
      step();
    } catch {}
  }
}
