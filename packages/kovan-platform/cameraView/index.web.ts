import { answered, hasUser } from '../simulation/answered';
import { listen, record } from '../simulation/record';
import { keyOf } from './keys';
import type { Panel } from './look';
import type { CameraView, ViewEvents } from './types';

export type * from './types';

/** By its name, a test raises each of them: `simulation.emit('cameraView.openDoor')`. */
const names: (keyof ViewEvents)[] = [
  ...(['openDoor', 'keepOpenDoor', 'closeAlarm', 'askDoor', 'rename'] as const),
  ...(['cover', 'setPeriod', 'endPeriod', 'closed'] as const),
];

let heard: ViewEvents | undefined;
let stops: (() => void)[] = [];
let panel: Panel | undefined;
let opened = 0;
let period: PeriodArgs | undefined;

type PeriodArgs = Parameters<CameraView['setPeriod']>;

function leave() {
  opened++;
  panel?.remove();
  panel = undefined;
}

/** A panel over the page takes the place of the picture. */
export const cameraView: CameraView = {
  prepare: ({ token }, cameras) =>
    answered('cameraView.prepare', [cameras.map(keyOf)], async () => void (await token())),
  open(camera, options) {
    record('cameraView.open', keyOf(camera), options);
    if (!hasUser()) return;
    leave();
    const turn = opened;
    import('./panel').then(({ showPanel }) => {
      if (turn !== opened) return;
      panel = showPanel(camera, options, () => heard);
      if (period) panel.setPeriod(...period);
    });
  },
  close() {
    record('cameraView.close');
    leave();
  },
  setDoor(texts) {
    record('cameraView.setDoor', ...texts);
    panel?.setDoor(texts);
  },
  setPeriod(...given) {
    record('cameraView.setPeriod', ...given);
    period = given;
    panel?.setPeriod(...given);
  },
  askCovers(cameras) {
    record('cameraView.askCovers', cameras.map(keyOf));
  },
  listen(events) {
    heard = events;
    for (const stop of stops) stop();
    stops = names.map((name) => listen(`cameraView.${name}`, (value) => (events[name] as any)(value)));
  },
  tell(text) {
    record('cameraView.tell', text);
    panel?.tell(text);
  },
};
