import { backgroundTimer } from 'kovan-platform/backgroundTimer';
import { cameraView, type DoorTexts } from 'kovan-platform/cameraView';
import { device } from 'kovan-platform/device';
import { now } from 'kovan-util/clock';
import { ignoreFailure } from 'kovan-util/failure';
import { getCountDown } from 'kovan-util/number';
import type { GateButton, GateButtonStatus } from './types';

/**
 * Limits for the time between two polls, in milliseconds. The servers set the time of the next poll, but the
 * device's clock may differ from theirs.
 */
const [minPollDelay, maxPollDelay] = [1000, 60_000];
const second = 1000;

const countdownCodes = ['keep_open', 'alarm'];

/** Returns the strings from which the camera view draws the door's buttons. */
export function doorTexts(buttons: readonly GateButton[]): DoorTexts {
  const textOf = (code: GateButton['code']) => {
    const button = buttons.find((one) => one.code === code);
    if (!button) return '';
    const left = Number(button.due_date) || 0;
    const countdown = countdownCodes.includes(code) && left > 0 ? [getCountDown(left - 1)] : [];
    return [code, button.disable, left, ...countdown].join(',');
  };
  return [textOf('open'), textOf('keep_open'), textOf('alarm'), textOf('keep_open_period')];
}

/**
 * Keeps the door's buttons up to date while the camera view is open: polls them at the times that the servers
 * set, and counts down.
 */
export class DoorSession {
  #buttons: GateButton[] = [];
  #disposers: Partial<Record<'poll' | 'tick' | 'foreground', () => void>> = {};
  /**
   * Incremented whenever a new poll is sent or scheduled, and on closing. Responses to earlier polls are
   * dropped.
   */
  #pollId = 0;
  #isOpen = false;
  /** Whether the last response had no buttons. Used to tell the manager only once, not after every poll. */
  #hasNoButtons = false;

  constructor(private readonly fetchStatus: () => Promise<GateButtonStatus>) {}

  open() {
    this.close();
    this.#isOpen = true;
    this.#hasNoButtons = false;
    this.#buttons = [];
    // Poll again when the app returns to the foreground: polling may have failed in the background, for
    // example during a phone call.
    this.#disposers.foreground = device.onForeground(() => this.#buttons.length && this.refresh());
  }

  close() {
    this.#isOpen = false;
    this.#pollId++;
    for (const stop of Object.values(this.#disposers)) stop?.();
    this.#disposers = {};
  }

  #setTimer(name: 'poll' | 'tick', ms = 0, run?: () => void) {
    this.#disposers[name]?.();
    this.#disposers[name] = run && backgroundTimer.after(ms, run);
  }

  refreshIn(ms: number) {
    if (!this.#isOpen) return;
    this.#pollId++;
    this.#setTimer('poll', ms, this.refresh);
  }

  /**
   * Polls the door's buttons. A failure stops the polling until the view opens again, a command is sent or
   * the app returns to the foreground.
   */
  refresh = async () => {
    if (!this.#isOpen) return;
    const pollId = ++this.#pollId;
    this.#setTimer('poll');
    const status = await ignoreFailure(this.fetchStatus());
    if (pollId !== this.#pollId || !status) return;
    const buttons = status.buttons ?? [];
    if (buttons.length) {
      this.#buttons = buttons.map((button) => ({ ...button }));
      this.#updateView();
    } else if (!this.#hasNoButtons) cameraView.tell('网络异常，请稍后再试');
    this.#hasNoButtons = !buttons.length;
    const wait = Number(status.refresh_date) * 1000 - now().valueOf();
    this.refreshIn(Math.min(Math.max(wait || 0, minPollDelay), maxPollDelay));
  };

  #updateView = () => {
    cameraView.setDoor(doorTexts(this.#buttons));
    const running = this.#buttons.filter(
      ({ code, due_date }) => countdownCodes.includes(code) && due_date > 0,
    );
    for (const button of running) button.due_date--;
    this.#setTimer('tick', second, running.length ? this.#updateView : undefined);
  };
}
