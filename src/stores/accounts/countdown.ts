import { now } from 'kovan-util/clock';
import { computed, observable } from 'mobx';

const seconds = 60;

/** The pause between two SMS codes. It counts on while no screen shows it and while the phone sleeps. */
class Countdown {
  @observable private accessor left = 0;
  #end = 0;
  #timer: ReturnType<typeof setInterval> | undefined;

  @computed get running() {
    return this.left > 0;
  }

  /** What a button shows: 59 at once, 0 in the last second, 60 at rest. */
  @computed get time() {
    return this.running ? this.left - 1 : seconds;
  }

  start() {
    this.stop();
    this.#end = now().valueOf() + seconds * 1000;
    this.left = seconds;
    this.#timer = setInterval(() => this.#step(), 1000);
  }

  stop() {
    clearInterval(this.#timer);
    this.left = 0;
  }

  #step() {
    const time = now().valueOf();
    const left = Math.round((this.#end - time) / 1000);
    // The phone's clock was put back: the pause goes on from where it was.
    if (left > this.left) this.#end = time + (this.left - 1) * 1000;
    this.left = Math.max(0, Math.min(left, this.left - 1));
    if (!this.left) this.stop();
  }
}

const countdowns = new Map<string, Countdown>();

/** The countdown of that name: a form that is left and opened again finds it where it is. */
export function countdownOf(name: string): Countdown {
  const known = countdowns.get(name) ?? new Countdown();
  countdowns.set(name, known);
  return known;
}

export function stopCountdowns() {
  for (const countdown of countdowns.values()) countdown.stop();
}
