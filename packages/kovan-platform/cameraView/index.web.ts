import { listen, record } from '../simulation/record';
import { hasUser, runOrSimulate } from '../simulation/runOrSimulate';
import { keyOf } from './keys';
import type { Panel } from './look';
import type { CameraView, ViewEvents } from './types';

export type * from './types';

/** The view's events. A test can emit each of them by name: `simulation.emit('cameraView.openDoor')`. */
const names: (keyof ViewEvents)[] = [
  ...(['openDoor', 'keepOpenDoor', 'closeAlarm', 'askDoor', 'rename'] as const),
  ...(['cover', 'setPeriod', 'endPeriod', 'closed'] as const),
];

let viewEvents: ViewEvents | undefined;
let stops: (() => void)[] = [];
let panel: Panel | undefined;
let openCount = 0;
let period: PeriodArgs | undefined;

type PeriodArgs = Parameters<CameraView['setPeriod']>;

function removePanel() {
  openCount++;
  panel?.remove();
  panel = undefined;
}

/** Simulates the camera view with a panel over the page. */
export const cameraView: CameraView = {
  prepare: ({ token }, cameras) =>
    runOrSimulate('cameraView.prepare', [cameras.map(keyOf)], async () => void (await token())),
  open(camera, options) {
    record('cameraView.open', keyOf(camera), options);
    if (!hasUser()) return;
    removePanel();
    const openId = openCount;
    import('./panel').then(({ showPanel }) => {
      if (openId !== openCount) return;
      panel = showPanel(camera, options, () => viewEvents);
      if (period) panel.setPeriod(...period);
    });
  },
  close() {
    record('cameraView.close');
    removePanel();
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
    viewEvents = events;
    for (const stop of stops) stop();
    stops = names.map((name) => listen(`cameraView.${name}`, (value) => (events[name] as any)(value)));
  },
  tell(text) {
    record('cameraView.tell', text);
    panel?.tell(text);
  },
};
