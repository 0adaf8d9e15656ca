import type { ViewCamera } from './types';

export const keyOf = ({ device_id, channel_no }: Pick<ViewCamera, 'device_id' | 'channel_no'>) =>
  `${device_id}_${channel_no}`;

export const entrances = (cameras: ViewCamera[]) => cameras.filter(({ isEntrance }) => isEntrance).map(keyOf);

/** The SDK doesn't always answer; nobody waits longer for it. */
const patience = 200;

export const briefly = (start: (resolve: () => void, reject: (cause?: unknown) => void) => unknown) =>
  new Promise<void>((resolve, reject) => {
    setTimeout(resolve, patience);
    start(resolve, reject);
  });

/** One operation that a shell lacks doesn't stop the others. */
export function each(...steps: (() => unknown)[]) {
  for (const step of steps) {
    try {
      step();
    } catch {}
  }
}
