import { backgroundTimer } from 'kovan-platform/backgroundTimer';
import { cameraView, type DoorTexts } from 'kovan-platform/cameraView';
import { device } from 'kovan-platform/device';
import { now } from 'kovan-util/clock';
import { quietly } from 'kovan-util/failure';
import { getCountDown } from 'kovan-util/number';
import type { GateButton, GateButtonStatus } from './types';

/** The device's clock may run ahead of the servers', or behind. */
const [shortestWait, longestWait] = [1000, 60_000];
const second = 1000;

const counted = ['keep_open', 'alarm'];

/** What the view draws its buttons from. */
export function doorTexts(buttons: readonly GateButton[]): DoorTexts {
  const textOf = (code: GateButton['code']) => {
    const button = buttons.find((one) => one.code === code);
    if (!button) return '';
    const left = Number(button.due_date) || 0;
    const countdown = counted.includes(code) && left > 0 ? [getCountDown(left - 1)] : [];
    return [code, button.disable, left, ...countdown].join(',');
  };
  return [textOf('open'), textOf('keep_open'), textOf('alarm'), textOf('keep_open_period')];
}

/** While the camera view is open: asks for the door's buttons whenever the servers say so, and counts down. */
export class DoorSession {
  #buttons: GateButton[] = [];
  #stops: Partial<Record<'poll' | 'tick' | 'foreground', () => void>> = {};
  /** Raised whenever the door is to be asked anew, and by the end: an answer to a former question is dropped. */
  #turn = 0;
  #isOpen = false;
  /** The last answer had no buttons. That is told once, however often it comes. */
  #isMissing = false;

  constructor(private readonly ask: () => Promise<GateButtonStatus>) {}

  open() {
    this.close();
    this.#isOpen = true;
    this.#isMissing = false;
    this.#buttons = [];
    // During a call there may have been no answer.
    this.#stops.foreground = device.onForeground(() => this.#buttons.length && this.refresh());
  }

  close() {
    this.#isOpen = false;
    this.#turn++;
    for (const stop of Object.values(this.#stops)) stop?.();
    this.#stops = {};
  }

  #arm(name: 'poll' | 'tick', ms = 0, run?: () => void) {
    this.#stops[name]?.();
    this.#stops[name] = run && backgroundTimer.after(ms, run);
  }

  refreshIn(ms: number) {
    if (!this.#isOpen) return;
    this.#turn++;
    this.#arm('poll', ms, this.refresh);
  }

  /** A failure ends the asking until the view, a command or the app's return begins it anew. */
  refresh = async () => {
    if (!this.#isOpen) return;
    const turn = ++this.#turn;
    this.#arm('poll');
    const status = await quietly(this.ask());
    if (turn !== this.#turn || !status) return;
    const buttons = status.buttons ?? [];
    if (buttons.length) {
      this.#buttons = buttons.map((button) => ({ ...button }));
      this.#draw();
    } else if (!this.#isMissing) cameraView.tell('网络异常，请稍后再试');
    this.#isMissing = !buttons.length;
    const wait = Number(status.refresh_date) * 1000 - now().valueOf();
    this.refreshIn(Math.min(Math.max(wait || 0, shortestWait), longestWait));
  };

  #draw = () => {
    cameraView.setDoor(doorTexts(this.#buttons));
    const running = this.#buttons.filter(({ code, due_date }) => counted.includes(code) && due_date > 0);
    for (const button of running) button.due_date--;
    this.#arm('tick', second, running.length ? this.#draw : undefined);
  };
}
